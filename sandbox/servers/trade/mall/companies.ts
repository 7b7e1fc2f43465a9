/*
 * Builds the mall's directory of dealers and repair shops from sample rows and answers the queries
 * that list, count and look up those companies. A list query passes through matching, and the
 * companies it leaves are either sorted by distance and paged, or counted by business type or car
 * brand. Lookup by id goes through companyOf, which tries the directory, then the registered
 * stores, and then refuses. Favourites are kept per user in one list that goods share, so ids of
 * companies and goods must not coincide.
 */
import type { CompanyDetail } from '../../../../plugins/master/mall/records'
import { type Fields, refuse } from '../../../core/http'
import { collection, removeWhere } from '../../../core/world'
import { stores, users } from '../people'
import { type Caller, pageOf, requireOrganisation, tradeActions } from '../server'
import { picture } from './pictures'

/** A store as the mall shows it to others. */
interface MallCompany extends CompanyDetail {
  id: string
  isDealer: boolean
}

type Sample = [id: string, name: string, place: string, lng: number, lat: number, brands: string, business: string]

const DEALERS: Sample[] = [
  [
    'store-3',
    '恒达汽配城北店',
    '浙江省 杭州市 拱墅区 石祥路575号',
    120.142,
    30.334,
    '大众 奥迪 别克',
    '刹车片 滤清器 蓄电池',
  ],
  [
    'store-4',
    '顺通汽配总店',
    '浙江省 杭州市 萧山区 通惠北路18号',
    120.283,
    30.196,
    '丰田 本田 日产',
    '滤清器 火花塞 雨刮',
  ],
  [
    'dealer-1',
    '德驰高端汽车配件',
    '浙江省 杭州市 滨江区 秋溢路96号',
    120.196,
    30.191,
    '宝马 奔驰 奥迪',
    '刹车片 减振器 车灯',
  ],
  [
    'dealer-2',
    '杭州金轮轮胎与汽车养护用品贸易有限公司',
    '浙江省 杭州市 余杭区 勾运路31号',
    120.118,
    30.362,
    '比亚迪 吉利 大众',
    '轮胎 润滑油 举升机',
  ],
  [
    'dealer-3',
    '京联汽配',
    '北京 北京市 丰台区 南四环西路76号',
    116.329,
    39.836,
    '现代 福特 长安',
    '蓄电池 润滑油 诊断仪',
  ],
  ['dealer-4', '北方重汽配件', '北京 北京市 大兴区 京开路12号', 116.352, 39.781, '解放 东风 重汽', '滤清器 刹车片'],
  ['dealer-5', '浙运商用车配件', '浙江省 杭州市 临平区 望梅路208号', 120.281, 30.421, '解放 东风', '滤清器 轮胎'],
]

const REPAIR_SHOPS: Sample[] = [
  [
    'store-1',
    '远行汽车服务滨江总店',
    '浙江省 杭州市 滨江区 江南大道588号',
    120.222,
    30.212,
    '大众 丰田',
    '综合维修 保养 钣金喷漆',
  ],
  [
    'store-2',
    '远行汽车服务西湖店',
    '浙江省 杭州市 西湖区 文三西路216号',
    120.104,
    30.282,
    '本田 别克',
    '保养 美容洗车',
  ],
  ['store-5', '钱塘养护下沙店', '浙江省 杭州市 钱塘区 学源街99号', 120.371, 30.321, '比亚迪 吉利', '保养 轮胎服务'],
  ['garage-1', '京顺汽车修理厂', '北京 北京市 朝阳区 来广营西路9号', 116.452, 40.026, '奔驰 宝马', '综合维修 钣金喷漆'],
]

/**
 * A type that is absent here falls back to 易损件, so 轮胎 becomes 易损件 while 举升机 becomes 汽保工具.
 */
const BUSINESS_KINDS: Record<string, string> = {
  举升机: '汽保工具',
  诊断仪: '汽保工具',
  润滑油: '汽车用品',
  雨刮: '汽车用品',
}

/**
 * Curried so that the result can be handed to map, which supplies the index. The index counts
 * within one list and feeds the phone number, colours, counts and floor area, so moving a row
 * changes what its store shows.
 */
const company =
  (isDealer: boolean) =>
  ([id, name, place, lng, lat, brands, business]: Sample, index: number): MallCompany => {
    const [province, city, county, address] = place.split(' ')
    const carKind = brands.includes('解放') ? '商用车' : '乘用车'
    // The digit 2 or 3 keeps dealers and repair shops apart, since both lists count from zero. The
    // third dealer, in 杭州市, gets 0571-00002200.
    const tel = `${city === '北京市' ? '010' : '0571'}-0000${isDealer ? 2 : 3}${index}00`
    const trades = business
      .split(' ')
      .map((type) => ({ carKind, businessKind: BUSINESS_KINDS[type] ?? '易损件', businessType: type }))
    // Lorry dealers get one more trade under the car kind 工程类, so a query for that kind finds them
    // too.
    const engines =
      carKind === '商用车' ? [{ carKind: '工程类', businessKind: '柴油动力', businessType: '柴油动力' }] : []
    // Repair shops start at colour 7, just after the seven dealers. The city is cut from the name
    // first, or 杭州金轮轮胎 would have 杭州 on its logo instead of 金轮.
    const companyLogo = picture('logo', index + (isDealer ? 0 : 7), name.replace('杭州', '').slice(0, 2))
    return {
      id,
      isDealer,
      name,
      province,
      city,
      county,
      address,
      lng,
      lat,
      tel,
      companyLogo,
      linkTel: isDealer ? `1380571${2000 + index}` : '',
      companyType: isDealer ? '' : '二类维修',
      pics: [{ url: picture('front', index + (isDealer ? 0 : 7), name.replace('杭州', '').slice(0, 10)) }],
      mainCarType: [{ carKind, carType: brands.split(' ') }],
      businessType: [...trades, ...engines],
      [isDealer ? 'xbjBillNum' : 'xbjXunNum']: 1286 - index * 173,
      companyTime: '08:00-18:30',
      compnayArea: `${320 + index * 60}㎡`,
      companyDesc: `<p>${name}主营${business.replaceAll(' ', '、')}，${isDealer ? '正品现货，市区两小时送达。' : '明码标价，配件可追溯。'}</p>`,
      shareTitle: name,
      shareContent: `主营${brands.replaceAll(' ', '、')}`,
    }
  }

export const companies = collection(() => [...DEALERS.map(company(true)), ...REPAIR_SHOPS.map(company(false))])

export const dealers = () => companies.filter(({ isDealer }) => isDealer)

/** A store that was registered here trades like any other, though the directory has nothing to show of it. */
function registered(storeId: unknown): (CompanyDetail & { id: string }) | undefined {
  const store = stores.find(({ id }) => id === storeId)
  if (!store) return
  // Stores may lack a province or city, and blanks stand in for them. The result has no isDealer,
  // trades or position, so callers of companyOf cannot count on those.
  const { id, name, companyLogo, phone: tel, province = '', city = '', county, address } = store
  return { id, name, companyLogo, tel, province, city, county, address }
}

/**
 * The directory wins when an id is in both places, because its entry holds more than the
 * registered store does.
 */
export const companyOf = (id: unknown) =>
  companies.find((one) => one.id === id) ?? registered(id) ?? refuse('无法找到该商家')

/** The store that speaks for the caller in the current organisation. */
export function ownCompany(caller: Caller) {
  const own = stores.filter(({ clientId }) => clientId === requireOrganisation(caller).id)
  // The user's own store comes first, then the first store of the organisation. A companyId that
  // belongs to another organisation is not found in own, so it falls back in the same way.
  return companyOf((own.find(({ id }) => id === caller.user.companyId) ?? own[0] ?? refuse('请先创建门店')).id)
}

/** Of companies and goods alike. */
const favourites = collection(() => [{ userId: 'user-1', id: 'store-3' }])

export const isFavourite = (id: unknown, { user }: Caller) =>
  favourites.some((one) => one.userId === user.id && one.id === id)

export function toggleFavourite(id: string, caller: Caller) {
  if (isFavourite(id, caller)) removeWhere(favourites, (one) => one.userId === caller.user.id && one.id === id)
  else favourites.push({ userId: caller.user.id, id })
}

const liesIn = (one: MallCompany, { province, city }: Fields) =>
  (!province || one.province === province) && (!city || one.city === city)

const FAVOURITES = 2

function matching(isDealer: boolean, query: Fields, caller: Caller) {
  // With kind 2 the favourites replace the filters on place, brand and trade, while the name and
  // the split between dealers and repair shops still apply.
  const { carKind, businessKind, businessType, mainCarType, kind } = query
  // A single trade has to meet all the wanted values at once. 杭州金轮 sells 轮胎 and also has a 汽保工具
  // trade, yet a query for both finds nothing there, as its 轮胎 trade is 易损件.
  const inTrade = (trade: Fields) =>
    Object.entries({ carKind, businessKind, businessType }).every(([key, wanted]) => !wanted || trade[key] === wanted)
  const hasBrand = (one: MallCompany) =>
    !mainCarType || mainCarType === '全部' || one.mainCarType!.some(({ carType }) => carType.includes(mainCarType))
  return companies
    .filter((one) => one.isDealer === isDealer && one.name.includes(query.queryKey || query.companyName || ''))
    .filter((one) =>
      Number(kind) === FAVOURITES
        ? isFavourite(one.id, caller)
        : liesIn(one, query) && hasBrand(one) && one.businessType!.some(inTrade),
    )
}

/** Flat enough within one country. */
const metresTo = (one: MallCompany, { lng, lat }: Fields) =>
  Number(lng) ? Math.round(Math.hypot((Number(one.lng) - lng) * 96_000, (Number(one.lat) - lat) * 111_000)) : 999_999

/**
 * Sorting works on the new array that matching returns, so the collection keeps its order. Without
 * a longitude each company is 999999 metres away and the stable sort leaves them as listed. From
 * the position of store-3, store-4 is 13536 m east and 15318 m south, which gives a juli of
 * "20442".
 */
const directory = (isDealer: boolean) => (query: Fields, caller: Caller) =>
  pageOf(
    matching(isDealer, query, caller).sort((a, b) => metresTo(a, query) - metresTo(b, query)),
    query,
    (one) => ({ ...one, juli: String(metresTo(one, query)), flagCollect: Number(isFavourite(one.id, caller)) }),
  )

const counted = (names: string[]) =>
  [...new Set(names)].map((name) => [name, names.filter((other) => other === name).length] as const)

/**
 * The kind is filtered again because matching keeps whole companies, with their trades of other
 * kinds. No sample row repeats a type, so counting names counts companies: 滤清器 gives 4 among all
 * dealers.
 */
const businessIndex = (isDealer: boolean) => (query: Fields, caller: Caller) =>
  counted(
    matching(isDealer, query, caller)
      .flatMap((one) => one.businessType!)
      .filter(({ businessKind }) => !query.businessKind || businessKind === query.businessKind)
      .map(({ businessType }) => businessType),
  ).map(([businessType, companyCount]) => ({ businessType, companyCount }))

/**
 * Each pair is a letter and the first character of a brand, so 比亚迪 is filed under B. A brand whose
 * first character is not listed gets no letter.
 */
const INITIALS = 'A奥 B宝 B奔 B本 B比 B别 C长 D大 D东 F丰 F福 J吉 J解 R日 X现 Z重'.split(' ')
/**
 * The lookup comes first so that an unknown id is refused instead of being stored as a favourite.
 */
const collect = ({ companyId }: Fields, caller: Caller) => toggleFavourite(companyOf(companyId).id, caller)

tradeActions({
  'v1/xbj/supplier/getSupplierList': directory(true),
  'v1/xbj/supplier/getSupplierBusinessTypeList': businessIndex(true),
  'v1/xbj/supplier/getSupplierCarTypeList': (query, caller) =>
    counted(matching(true, query, caller).flatMap((one) => one.mainCarType!.flatMap(({ carType }) => carType))).map(
      ([mainCartype, companyCount]) => ({
        letter: INITIALS.find((pair) => pair[1] === mainCartype[0])?.[0],
        mainCartype,
        companyCount,
      }),
    ),
  'v1/client/client/selectByUserId': (_data, caller) => ({ sysClient: requireOrganisation(caller) }),
  'v1/xbj/supplier/collect': collect,
  'v1/xbj/maintenance/getMaintenanceList': directory(false),
  'v1/xbj/maintenance/getMaintenanceBusinessTypeList': businessIndex(false),
  'v1/xbj/maintenance/collect': collect,
  'v1/client/company/selectByCompanyId': ({ id }) => ({
    ...companyOf(id),
    userList: users
      .filter(({ companyId }) => companyId === id)
      .map(({ id, name, headPic, phone }) => ({ id, name, headPic, phone, yxId: `trade_${id}` })),
  }),
})
