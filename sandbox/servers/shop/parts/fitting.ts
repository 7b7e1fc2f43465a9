// What fits which car: maintenance kits, and the standardised part data.
import { refuse } from '../../../core/http'
import { carById } from '../customers/cars'
import { shopActions } from '../server'
import { partRow, parts } from './catalogue'
import { fits } from './prices'

const KIT_TYPES = [
  { ID: 'care', CarItemTypeName: '常规保养' },
  { ID: 'wear', CarItemTypeName: '易损件' },
]

/** Each with the categories of its parts. The two kinds of maintenance exclude each other. */
const KITS = [
  { ID: 'small', CarItemTypeID: 'care', CarItemName: '小保养', Exclude: 'BY', of: ['0101', '0201'] },
  { ID: 'large', CarItemTypeID: 'care', CarItemName: '大保养', Exclude: 'BY', of: ['0101', '02', '0401'] },
  { ID: 'brakes', CarItemTypeID: 'wear', CarItemName: '刹车', Exclude: '', of: ['0301'] },
  { ID: 'wipers', CarItemTypeID: 'wear', CarItemName: '雨刮', Exclude: '', of: ['0503'] },
]

const STANDARD_PARTS = [
  { name: '机油滤清器', type: '原厂', brand: '大众', kps_code: '04E115561H', car_oem: '上汽大众', price: 48 },
  { name: '机油滤清器', type: '品牌', brand: '曼牌', kps_code: 'W712/95', car_oem: '上汽大众', price: 32 },
  { name: '空气滤清器', type: '原厂', brand: '大众', kps_code: '04E129620A', car_oem: '上汽大众', price: 86 },
  { name: '前刹车片', type: '副厂', brand: '信义', kps_code: 'D1760', car_oem: '上汽大众', price: 120 },
]

const STANDARD_CAR_TYPES = ['朗逸', '帕萨特'].map((series, index) => ({
  tid: `standard-${index + 1}`,
  c_oem_brand: '大众',
  c_oem_name: '上汽大众',
  c_series_BBG: series,
  c_timer_model_name: `${series} 1.4T 双离合`,
}))

/**
 * Refuses an empty result, so callers may rely on at least one row.
 */
const found = <Row>(rows: Row[]) => (rows.length ? rows : refuse('抱歉,查询无结果'))
const standardPart = (code: string) => found(STANDARD_PARTS.filter(({ kps_code }) => kps_code === code))[0]!

shopActions({
  // The category codes in `of` stay on the server; the client gets only the kit.
  JC16015: () => ({ ItemType: KIT_TYPES, Item: KITS.map(({ of, ...kit }) => kit) }),
  JC16016({ param }) {
    const car = carById(param?.[0]?.v)
    // Parts are narrowed to the car once, before the kits pick from them.
    const rows = parts.filter((part) => fits(part, car.master)).map(partRow)
    // Codes match by prefix, so '02' in the large kit takes in every filter, from '0201' to
    // '0204'. An engine oil under '0101' is returned twice, once for each maintenance kit, told
    // apart by CarItemID.
    return KITS.flatMap(({ ID, of }) =>
      rows
        .filter(({ PartTypeInnerCode }) => of.some((code) => PartTypeInnerCode.startsWith(code)))
        .map((row) => ({ ...row, CarItemID: ID, Price: row.Unit1SalePrice2, Amount: 1 })),
    )
  },

  // Matches in both directions: the shorter '机油' finds '机油滤清器', and so does a longer name that
  // contains it.
  FW20001: ({ name }) =>
    found(STANDARD_PARTS.filter((entry) => entry.name.includes(name) || String(name).includes(entry.name))),
  // The lookup serves as a check: an unknown code is refused, and any known one gets the same car
  // types.
  FW20004: ({ orginalcode }) => standardPart(orginalcode) && STANDARD_CAR_TYPES,
  FW20006({ orginalcode }) {
    const part = standardPart(orginalcode)
    // Alternatives share the name but are not the part itself. '04E115561H' finds 'W712/95', while
    // 'D1760' is the only one of its name and is refused.
    return found(STANDARD_PARTS.filter((other) => other !== part && other.name === part.name)).map((other) => ({
      S_KpsCodeTmp: other.kps_code,
      Quality: other.type,
      S_Brand: other.brand,
      S_COemAbbrebiation: other.car_oem,
      S_EpcNo: '115-00',
    }))
  },
})
