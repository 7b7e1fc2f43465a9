/*
 * Builds the sample parts of the shop from a table grouped by part type. The groups are flattened
 * in the order they are written, and a part's place in that list, counted from 1, yields its id,
 * code, bar codes and shelf. Each part starts as a blank record whose nested objects are filled in
 * place: master data, prices for a single unit and for a box, commission, and a place in its home
 * warehouse. The helpers for homes and shelves are exported, so that other modules follow the same
 * layout.
 */
import { blankPart } from '../../../../plugins/vezarizid/parts/blanks'
import type { PartRecord } from '../../../../plugins/vezarizid/parts/records'
import { warehouses } from '../company'
import { spell } from '../customers/spelling'
import { categoryNamed, PART_TYPES } from './categories'
import { photoOf } from './looks'

/**
 * `buy` and `sell` are for one `unit`, never for a box. Without `carType` the part gets an empty
 * car type and no original code.
 */
type Sample = [name: string, brand: string, spec: string, unit: string, buy: number, sell: number, carType?: string]

/**
 * Append new parts at the end. One put earlier renumbers all that follow, and the `Sort` marks go
 * by number: 1, 16 and 27 are now the first oil, the first oil filter and the first brake pads.
 */
const SAMPLES: Record<string, Sample[]> = {
  机油: [
    ['全合成机油 5W-30', '美孚', '4L', '桶', 228, 368],
    ['全合成机油 5W-40', '嘉实多', '4L', '桶', 245, 398],
    ['全合成机油 0W-20', '壳牌', '4L', '桶', 268, 438],
    ['半合成机油 5W-30', '壳牌', '4L', '桶', 128, 218],
    ['全合成机油 5W-30 小瓶', '美孚', '1L', '瓶', 62, 98],
    ['矿物机油 10W-40', '长城', '4L', '桶', 78, 138],
  ],
  变速箱油: [
    ['自动变速箱油', '爱信', '1L', '瓶', 58, 108],
    ['双离合变速箱油', '福斯', '1L', '瓶', 76, 138],
    ['无级变速箱油', '爱信', '4L', '桶', 236, 398],
  ],
  养护液: [
    ['制动液 DOT4', '博世', '1L', '瓶', 38, 78],
    ['防冻液 -35℃', '长城', '4kg', '桶', 45, 98],
    ['玻璃水', '蓝星', '2L', '瓶', 5, 15],
    ['燃油系统清洗剂', '3M', '296ml', '瓶', 32, 88],
    ['节气门清洗剂', '3M', '450ml', '瓶', 14, 38],
    ['空调制冷剂 R134a', '巨化', '300g', '瓶', 22, 60],
  ],
  机油滤: [
    ['机油滤清器 大众', '曼牌', 'W712/94', '个', 21, 45, '大众 朗逸'],
    ['机油滤清器 丰田', '马勒', 'OX416D', '个', 16, 38, '丰田 卡罗拉'],
    ['机油滤清器 本田', '马勒', 'OC617', '个', 15, 35, '本田 雅阁'],
    ['机油滤清器 宝马', '曼牌', 'HU6014', '个', 48, 98, '宝马 3系'],
  ],
  空气滤: [
    ['空气滤清器 大众', '曼牌', 'C27009', '个', 32, 68, '大众 朗逸'],
    ['空气滤清器 丰田', '马勒', 'LX3773', '个', 28, 60, '丰田 卡罗拉'],
    ['空气滤清器 本田', '马勒', 'LX4484', '个', 30, 65, '本田 雅阁'],
  ],
  空调滤: [
    ['活性炭空调滤 大众', '曼牌', 'CUK26009', '个', 42, 98, '大众 朗逸'],
    ['活性炭空调滤 丰田', '博世', 'AF4273', '个', 36, 88, '丰田 卡罗拉'],
    ['高效空调滤 比亚迪', '马勒', 'LAK1675', '个', 45, 108, '比亚迪 秦'],
  ],
  燃油滤: [['汽油滤清器', '曼牌', 'WK69/2', '个', 55, 118, '大众 朗逸']],
  制动: [
    ['前刹车片 大众', '博世', '陶瓷', '套', 155, 298, '大众 朗逸'],
    ['后刹车片 大众', '博世', '陶瓷', '套', 118, 238, '大众 朗逸'],
    ['前刹车片 丰田', '菲罗多', '陶瓷', '套', 142, 278, '丰田 卡罗拉'],
    ['前刹车片 宝马', '天合', '低金属', '套', 385, 720, '宝马 3系'],
    ['前刹车盘', '天合', '288mm', '个', 186, 340, '大众 朗逸'],
    ['后刹车盘', '天合', '272mm', '个', 148, 280, '大众 朗逸'],
  ],
  悬挂: [
    ['前减震器', '萨克斯', '气压式', '个', 265, 480, '大众 朗逸'],
    ['后减震器', '萨克斯', '气压式', '个', 178, 330, '丰田 卡罗拉'],
    ['下摆臂总成', '伦福德', '左前', '个', 236, 430, '本田 雅阁'],
    ['平衡杆球头', '伦福德', '前', '个', 48, 98],
    ['前轮轴承', '舍弗勒', '带法兰', '个', 198, 360, '大众 朗逸'],
  ],
  点火: [
    ['铱金火花塞', 'NGK', 'ILKAR7B11', '个', 42, 88],
    ['双铂金火花塞', '博世', 'FR6KPP332S', '个', 35, 75],
    ['点火线圈', '德尔福', '笔式', '个', 128, 248, '大众 朗逸'],
  ],
  传动与冷却: [
    ['发电机皮带', '盖茨', '6PK1000', '条', 52, 118],
    ['正时皮带套装', '盖茨', '含张紧轮', '套', 420, 780, '大众 朗逸'],
    ['水泵总成', '爱信', '带垫片', '个', 245, 450, '丰田 卡罗拉'],
    ['节温器', '马勒', '87℃', '个', 68, 138],
  ],
  蓄电池: [
    ['蓄电池 60Ah', '瓦尔塔', 'L2-400', '个', 335, 520],
    ['启停蓄电池 70Ah', '瓦尔塔', 'AGM H6', '个', 820, 1280],
    ['蓄电池 45Ah', '骆驼', '6-QW-45', '个', 228, 380],
  ],
  灯具: [
    ['大灯灯泡 H7', '欧司朗', '12V 55W', '个', 18, 45],
    ['LED 大灯 H4', '飞利浦', '6000K', '套', 185, 360],
    ['刹车灯泡', '欧司朗', 'P21W', '个', 2.5, 10],
  ],
  雨刮: [
    ['无骨雨刮片 24寸', '博世', '600mm', '条', 26, 58],
    ['无骨雨刮片 18寸', '博世', '450mm', '条', 22, 48],
  ],
  轮胎: [
    ['轮胎 205/55R16', '米其林', '91V', '条', 438, 599],
    ['轮胎 215/55R17', '马牌', '94V', '条', 525, 729],
    ['轮胎 225/45R18', '普利司通', '95W', '条', 690, 950],
    ['轮胎 195/65R15', '朝阳', '91H', '条', 215, 320],
    ['气门嘴', '朝阳', 'TR414', '个', 2, 10],
  ],
  美容精品: [
    ['水晶镀膜剂', '龟牌', '100ml', '瓶', 95, 260],
    ['车载香薰', '3M', '海洋', '个', 18, 49],
    ['行车记录仪', '盯盯拍', '1600P', '个', 239, 399],
  ],
}

/** Small goods that are bought by the box, and how many a box holds. */
const BOXES: Record<string, number> = { '全合成机油 5W-30 小瓶': 12, 自动变速箱油: 12, 玻璃水: 12, 铱金火花塞: 4 }

/** Oils and tyres have warehouses of their own. */
export const homeOf = (innerCode: string) => warehouses[{ '01': 1, '06': 2 }[innerCode.slice(0, 2)] ?? 0]!

/**
 * The aisle letter comes from the warehouse's position in `warehouses`, so reordering that list
 * renames the shelves. The second warehouse has B-01 to B-08. An unknown id is found at -1, which
 * has no letter, and gives an empty list, as does a fourth warehouse.
 */
export const locationsOf = (storageId: string) => {
  const aisle = 'ABC'[warehouses.findIndex(({ ID }) => ID === storageId)]
  return aisle ? [1, 2, 3, 4, 5, 6, 7, 8].map((shelf) => `${aisle}-0${shelf}`) : []
}

/**
 * Pads with zeros but never cuts: a longer number keeps all its digits.
 */
const digits = (number: number, length: number) => String(number).padStart(length, '0')

function part(
  typeName: string,
  [name, brand, spec, unit, buy, sell, carType = '']: Sample,
  number: number,
): PartRecord {
  const record = blankPart(`part-${number}`)
  const { id, commission } = categoryNamed(PART_TYPES, typeName)
  const home = homeOf(id)
  // 0 means that the part isn't sold by the box. It then leaves the second unit and its bar code
  // empty and makes the prices of that unit 0.
  const box = BOXES[name] ?? 0
  const units = { Unit1: unit, Unit2: box ? '箱' : '' }
  // `OriginalCode` is made up from the number, so it stays the same on each start: part 16 gives
  // 16 * 7919 = 126704, hence 04E126704. The remainder keeps it to six digits.
  Object.assign(record.master, units, {
    PartCode: `P${digits(number, 4)}`,
    PartName: name,
    PartNameSpell: spell(name),
    PartTypeName: typeName,
    PartTypeCode: id,
    PartTypeInnerCode: id,
    MarkupRate: 0.5,
    Brand: brand,
    BrandSpell: spell(brand),
    Spec: spec,
    CarType: carType,
    CarTypeSpell: spell(carType),
    OriginalCode: carType && `04E${digits((number * 7919) % 1e6, 6)}`,
    Quality: '品牌',
    PartUseState: 'A',
    FlagShare: 3,
    Multiple: box,
    Unit1BarCode: `69012345${digits(number, 5)}`,
    Unit2BarCode: box ? `69112345${digits(number, 5)}` : '',
    Sort: [1, 16, 27].includes(number) ? 1 : '',
  })
  // The second and third prices step away from the first by 5 and 10 percent, upwards for buying
  // and downwards for selling. The lowest price is what the part cost.
  const prices = {
    InPrice1: buy,
    InPrice2: buy * 1.05,
    InPrice3: buy * 1.1,
    SalePrice1: sell,
    SalePrice2: sell * 0.95,
    SalePrice3: sell * 0.9,
    LowestPrice: buy,
  }
  // Each price is written twice, under `Unit1` and `Unit2`. The box price is taken from the
  // rounded unit price: a small bottle bought at 62 has an `InPrice2` of 65.1, and its box of 12
  // costs round(781.2) = 781.
  for (const [price, value] of Object.entries(prices)) {
    const rounded = Math.round(value * 10) / 10
    Object.assign(record.PartUnits, { [`Unit1${price}`]: rounded, [`Unit2${price}`]: Math.round(rounded * box) })
  }
  // The unit names stand in `PartUnits` as well as in the master and must agree. Parts with a box
  // are bought by the box by default, but sold singly.
  Object.assign(record.PartUnits, units, { SaleDefault: 1, BuyDefault: box ? 2 : 1 })
  Object.assign(record.PartEnt, commission)
  // The remainder is 0 to 7 and so fits the eight shelves: part 7 lies on shelf 8, part 8 on shelf
  // 1. `homeOf` picks among the first three warehouses, the ones that have an aisle letter, so the
  // location is there.
  record.StorageWarn.push({
    StorageID: home.ID,
    StorageName: home.StorageName,
    Location: locationsOf(home.ID)[number % 8]!,
    HighStorageAmount: 80,
    LowStorageAmount: 4,
    SafeAmount: 7,
  })
  // A type without a photo leaves `PartPics` as the blank record has it.
  const Pic = photoOf(id)
  if (Pic) record.PartPics.push({ ID: `photo-${number}`, PartID: record.master.ID, Pic, RowNo: 1 })
  return record
}

export const sampleParts = () =>
  Object.entries(SAMPLES)
    .flatMap(([typeName, samples]) => samples.map((sample) => [typeName, sample] as const))
    .map(([typeName, sample], index) => part(typeName, sample, index + 1))
