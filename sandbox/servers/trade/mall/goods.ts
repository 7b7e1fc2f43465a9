/*
 * Holds the goods that the mall's dealers sell and answers the queries for the class tree, brands,
 * search, detail and favourites. The goods are built from sample rows, each joined with its class,
 * its dealer and a picture address. Searches filter that collection and then page the result,
 * while lookups by id go through goodsOf, which refuses what it cannot find. Stock is changeable
 * state in the same objects, and putBack raises it when an order is cancelled.
 */
import { type Fields, refuse } from '../../../core/http'
import { collection } from '../../../core/world'
import { pageOf, tradeActions } from '../server'
import { companyOf, isFavourite, toggleFavourite } from './companies'
import { type GoodsShape, picture } from './pictures'

/** Top class, group and class, with the picture and the unit of its goods. */
const CLASSES = [
  ['保养件', '滤清器', '机油滤', 'oilFilter', '个'],
  ['保养件', '滤清器', '空气滤', 'airFilter', '个'],
  ['保养件', '油品', '机油', 'oil', '桶'],
  ['保养件', '易耗品', '火花塞', 'plug', '支'],
  ['保养件', '易耗品', '雨刮', 'wiper', '对'],
  ['底盘件', '制动', '刹车片', 'pads', '套'],
  ['底盘件', '制动', '刹车盘', 'brakeDisc', '只'],
  ['底盘件', '行驶', '减振器', 'shock', '支'],
  ['底盘件', '行驶', '轮胎', 'tyre', '条'],
  ['电器工具', '电器', '蓄电池', 'battery', '只'],
  ['电器工具', '电器', '车灯', 'lamp', '只'],
  ['电器工具', '工具', '诊断仪', 'scanner', '台'],
] as const satisfies [string, string, string, GoodsShape, string][]

/**
 * The position of a brand is its colour number, for the goods pictures as well as the brand logos,
 * so reordering the list recolours both.
 */
const BRANDS = ['卓驰', '安刹', '净源', '润途', '星焰', '劲能', '远踏', '明界']

type Sample = [
  dealer: string,
  kind: (typeof CLASSES)[number][2],
  brand: string,
  name: string,
  oe: string,
  price: number,
  car: string,
]

const SAMPLES: Sample[] = [
  ['store-3', '刹车片', '安刹', '陶瓷前刹车片', '5Q0698151B', 168, '大众 朗逸'],
  ['store-3', '机油滤', '净源', '机油滤清器', '04E115561H', 19.99, '大众 朗逸'],
  ['store-4', '火花塞', '星焰', '双铱金火花塞', '90919-01275', 45, '丰田 卡罗拉'],
  ['dealer-2', '机油', '润途', '全合成机油 5W-30 4L', 'RT-5W30-4', 188, ''],
  ['store-3', '蓄电池', '劲能', '启停蓄电池 60Ah', '5TD915105', 620, '大众 帕萨特'],
  ['dealer-2', '轮胎', '远踏', '静音轮胎 205/55R16', 'YT-2055516', 339, ''],
  ['dealer-1', '刹车盘', '卓驰', '打孔通风前刹车盘', '34116860907', 486, '宝马 5系'],
  ['store-4', '雨刮', '明界', '无骨雨刮 26+14寸', '85212-02340', 39.9, '丰田 卡罗拉'],
  ['dealer-1', '减振器', '卓驰', '前减振器总成', '2053230900', 758, '奔驰 C级'],
  ['store-3', '空气滤', '净源', '空气滤清器', '04E129620A', 32, '大众 朗逸'],
  ['dealer-1', '车灯', '明界', 'LED 左前大灯总成', '4K0941033', 4680, '奥迪 A6L'],
  ['dealer-3', '诊断仪', '星焰', '全车系故障诊断仪', 'XY-D900', 3280, ''],
  ['store-3', '刹车片', '卓驰', '半金属后刹车片', '5Q0698451', 126, '大众 帕萨特'],
  ['store-3', '刹车盘', '安刹', '防锈涂层前刹车盘', '5Q0615301F', 215, '大众 途观'],
  ['store-3', '机油', '劲能', '半合成机油 5W-40 4L', 'JN-5W40-4', 118, ''],
  ['store-3', '火花塞', '卓驰', '铂金火花塞', '06K905601', 36, '奥迪 A4L'],
  ['store-3', '减振器', '远踏', '后减振器', '23229683', 265, '别克 君威'],
  ['store-3', '雨刮', '卓驰', '镀膜静音雨刮 24+18寸', '5GG955425', 58, '大众 朗逸'],
  ['store-3', '车灯', '星焰', '右前雾灯总成', '18D941700', 96, '大众 朗逸'],
  ['store-3', '机油滤', '润途', '长效机油滤清器', '06L115562', 28, '奥迪 Q5'],
  ['store-4', '机油滤', '卓驰', '机油滤清器', '15400-RTA-003', 16.5, '本田 雅阁'],
  ['store-4', '空气滤', '安刹', '高流量空气滤清器', '16546-3RC0A', 29, '日产 轩逸'],
  ['store-4', '刹车片', '净源', '低尘前刹车片', '04465-33480', 152, '丰田 凯美瑞'],
  ['store-4', '机油', '星焰', '全合成机油 0W-20 4L', 'XY-0W20-4', 228, ''],
  ['store-4', '蓄电池', '卓驰', '免维护蓄电池 45Ah', '31500-TBA', 358, '本田 思域'],
  ['dealer-1', '刹车片', '明界', '运动型前刹车片', '34106878876', 420, '宝马 3系'],
  ['dealer-1', '空气滤', '润途', '空气滤清器', '2740940004', 88, '奔驰 E级'],
  ['dealer-1', '火花塞', '安刹', '激光铱金火花塞', '12120040551', 92, '宝马 3系'],
  ['dealer-2', '轮胎', '卓驰', '新能源专用轮胎 245/45R19', 'ZC-2454519', 869, '比亚迪 汉'],
  ['dealer-2', '轮胎', '安刹', '越野轮胎 225/65R17', 'AS-2256517', 528, '吉利 博越'],
  ['dealer-2', '机油', '净源', '自动变速箱油 4L', 'JY-ATF6-4', 260, ''],
  ['dealer-3', '蓄电池', '润途', '免维护蓄电池 70Ah', 'RT-L3-400', 465, '福特 福克斯'],
  ['dealer-3', '雨刮', '安刹', '三段式雨刮 26+16寸', '98350-F2000', 32, '现代 伊兰特'],
  ['dealer-4', '机油滤', '劲能', '重卡机油滤清器', 'VG1246070031', 54, '重汽 豪沃'],
  ['dealer-4', '刹车片', '远踏', '重卡后刹车片', '3502407-A0E', 236, '解放 J6'],
  ['dealer-5', '轮胎', '净源', '全钢载重轮胎 12R22.5', 'JY-12R225', 1380, '东风 天龙'],
]

export const goods = collection(() =>
  SAMPLES.map(([companyId, goodsType, goodsBrand, name, goodsOe, goodsQuotePrice, car], index) => {
    // The find cannot miss, because the Sample type allows just the class names that stand third
    // in a row of CLASSES.
    const [topClass, , , shape, goodsUnit] = CLASSES.find((row) => row[2] === goodsType)!
    const colour = BRANDS.indexOf(goodsBrand)
    const goodsMainPicUrl = picture(shape, colour, goodsBrand)
    // There are two ids: the first row has id goods-1 and goodsId SP10001. Lookups, favourites and
    // flash sales use the former. The stock comes to between 40 and 199, for example 40 + 185 %
    // 160 = 65 for the sixth row. An empty car means that the goods suit any car, and they are
    // then marked 通用.
    return {
      id: `goods-${index + 1}`,
      goodsId: `SP${10001 + index}`,
      companyId,
      topClass,
      goodsType,
      goodsBrand,
      goodsOe,
      goodsQuotePrice,
      goodsUnit,
      goodsMainPicUrl,
      supplierName: companyOf(companyId).name,
      supplierTel: companyOf(companyId).tel,
      goodsName: car ? `${name} 适用${car.replace(' ', '')}` : name,
      goodsQuality: ['品牌件', '原厂件', '品牌件', '同质件'][index % 4],
      urls: [{ url: goodsMainPicUrl }, { url: picture('logo', colour, goodsBrand) }],
      goodsSpec: `1${goodsUnit}装`,
      goodsModel: `${goodsBrand}-${310 + index * 7}`,
      goodsAmount: 40 + ((index * 37) % 160),
      goodsOrigin: ['浙江', '江苏', '广东'][index % 3],
      goodsCarType: car || '通用',
      carTypeList: (car ? [`${car} 2018-2021款`, `${car} 2022-2024款`] : ['通用']).map((cTimerModelName) => ({
        cTimerModelName,
      })),
      goodsContent: `<p><b>${goodsBrand}${name}</b>，按原车尺寸与标准生产。</p><ul><li>每件带防伪码，可扫码验真</li><li>下午四点前下单，当天发货</li></ul>`,
      goodsAfterSale: '<p>未安装且包装完好，七天内可退换。</p><p>质保十二个月或两万公里，以先到者为准。</p>',
    }
  }),
)

export type MallGoods = (typeof goods)[number]

/**
 * With a companyId the goods must also belong to that dealer, otherwise they are refused as if
 * they did not exist.
 */
export const goodsOf = (id: unknown, companyId?: unknown) =>
  goods.find((one) => one.id === id && (!companyId || one.companyId === companyId)) ?? refuse('该商品已下架')

/** What a cancelled order had taken. */
export function putBack(lines: Fields[]) {
  // The goodsId of an order line is compared with id, not with the SP number. Number keeps a
  // quantity sent as text from being appended to the stock as a string. Two lines for the same
  // goods both count, and calling this twice for one order would add the stock twice.
  for (const one of goods) for (const { goodsId, num } of lines) if (goodsId === one.id) one.goodsAmount += Number(num)
}

/** A class or a brand has its name for an id. */
function branches(depth: number, rows: readonly (typeof CLASSES)[number][]): object[] | undefined {
  // Depths 0 to 2 are the three class names in a row, so a class at depth 2 gets undefined for its
  // children and ends the branch.
  if (depth > 2) return
  // The Set merges repeated names in the order of CLASSES, and the rows are narrowed before going
  // deeper. Thus 保养件 holds 滤清器, which holds 机油滤 and 空气滤.
  return [...new Set(rows.map((row) => row[depth]))].map((label) => ({
    id: label,
    label,
    children: branches(
      depth + 1,
      rows.filter((row) => row[depth] === label),
    ),
  }))
}

/**
 * The ids come as one string parted by commas, and a blank string or none lets everything through.
 */
const isAmong = (ids: string | undefined, id: string) => !ids || ids.split(',').includes(id)
/**
 * Case is ignored on both sides, so "04e115" finds the oil filter 04E115561H. The default text is
 * blank, which every product contains.
 */
const mentions = (one: MallGoods, text = '') =>
  [one.goodsName, one.goodsOe, one.goodsId, one.goodsType, one.goodsBrand]
    .join()
    .toLowerCase()
    .includes(text.toLowerCase())
/**
 * The model alone is compared: 大众 朗逸 fits when the wanted car mentions 朗逸. The split relies on a
 * space between make and model, as each sample row with a car has.
 */
const fits = ({ goodsCarType }: MallGoods, cartype?: string) =>
  !cartype || goodsCarType === '通用' || cartype.includes(goodsCarType.split(' ')[1]!)

/** Every dealer delivers to the whole country, so the city narrows nothing. */
function search({ searchKey, thirdCategrays, brands, cartype, price }: Fields) {
  // The four conditions apply together, and one that the query leaves out narrows nothing.
  const found = goods.filter(
    (one) =>
      mentions(one, searchKey) &&
      isAmong(thirdCategrays, one.goodsType) &&
      isAmong(brands, one.goodsBrand) &&
      fits(one, cartype),
  )
  // "0" for the lowest price first, "1" for the highest. A server may well read it as a number.
  const direction = { 0: 1, 1: -1 }[String(price)]
  // The sort changes found, which filter has newly made, so the shared goods stay in their own
  // order. Without a known price value the direction is undefined and that order is kept.
  return direction ? found.sort((a, b) => (a.goodsQuotePrice - b.goodsQuotePrice) * direction) : found
}

// The dealer's own list is filtered before paging, so that its pages are cut from that dealer's
// goods alone. Collecting goes through goodsOf first, which refuses an unknown id before it can
// become a favourite.
tradeActions({
  'v1/api/mall/goodsType/getTreeData': () => [{ id: 'all', label: '全部', children: branches(0, CLASSES) }],
  'v1/api/mall/brand/getBrand': () =>
    BRANDS.map((brandName, colour) => ({ id: brandName, brandName, brandLogo: picture('logo', colour, brandName) })),
  'v1/client/goods/queryAll': (query) => pageOf(search(query), query),
  'v1/client/goods/selectMyAllByCompany': (query) =>
    pageOf(
      search(query).filter(({ companyId }) => companyId === query.companyId),
      query,
    ),
  'v1/client/goods/selectGoodsDetail': ({ id, companyId }, caller) => ({
    ...goodsOf(id, companyId),
    flagCollect: Number(isFavourite(id, caller)),
  }),
  'v1/client/mall/myGoods/collect': ({ goodsId, companyId }, caller) =>
    toggleFavourite(goodsOf(goodsId, companyId).id, caller),
})
