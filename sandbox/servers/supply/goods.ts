// What the supply chain sells, under which promotions, and for which cars.
import { type Fields, refuse } from '../../core/http'
import { treeOf } from '../../core/tree'
import { type GoodsShape, picture } from '../trade/mall/pictures'
import { chainPage, supplyActions, WholeReply } from './server'

/**
 * price() in the orders module applies these: factor multiplies the sale price, and giftEvery is
 * the number of pieces that earns one gift, with 0 for none. The order here is also the order of
 * the groups in a priced answer.
 */
export const PROMOTIONS = [
  {
    Id: 'promotion-1',
    MealName: '机油满4赠1',
    SecondType: '满赠',
    content: '每4桶赠机油滤清器1个',
    factor: 1,
    giftEvery: 4,
  },
  { Id: 'promotion-2', MealName: '季度九折', SecondType: '折扣', content: '按九折结算', factor: 0.9, giftEvery: 0 },
]
/**
 * Goods ids come from the position in SAMPLES, so this is the fourth sample, the oil filter at
 * 19.5. A row inserted above it would make another article the gift.
 */
export const GIFT = 'goods-4'

/**
 * LevelID ties a car to the goods made for it, and vin is the beginning of the chassis numbers
 * that belong to it.
 */
const CARS = [
  {
    LevelID: 'L1',
    letter: 'D',
    brand: '大众',
    Vender: '上汽大众',
    carType: '朗逸',
    volumes: ['1.4T', '1.5L'],
    vin: 'LSV',
  },
  {
    LevelID: 'L2',
    letter: 'F',
    brand: '丰田',
    Vender: '一汽丰田',
    carType: '卡罗拉',
    volumes: ['1.2T', '1.8L'],
    vin: 'LFM',
  },
  { LevelID: 'L3', letter: 'B', brand: '本田', Vender: '广汽本田', carType: '雅阁', volumes: ['1.5T'], vin: 'LHG' },
]

// prettier-ignore
const CLASSES: Record<string, string> = {
  '01': '保养件', '0101': '油品', '010101': '机油', '0102': '滤清器', '010201': '机油滤', '010202': '空气滤',
  '02': '易损件', '0201': '制动', '020101': '刹车片', '020102': '刹车盘', '0202': '电器', '020201': '蓄电池', '020202': '火花塞', '020203': '雨刮',
}

/**
 * The fields in more are laid over the finished article, so they can replace defaults such as
 * Multiple.
 */
type Sample = [
  name: string,
  brand: string,
  spec: string,
  unit: string,
  price: number,
  type: string,
  shape: GoodsShape,
  more?: Fields,
]
/**
 * Takes positions in PROMOTIONS, not ids. The first one becomes the article's preset promotion and
 * all are listed: offer(0, 1) presets promotion-1 and lists both.
 */
const offer = (...promotions: number[]) => ({
  ProductPromotionID: PROMOTIONS[promotions[0]!]!.Id,
  ProductPromotionList: promotions.map((index) => PROMOTIONS[index]!).map(({ Id, MealName }) => ({ Id, MealName })),
})
/**
 * Append new goods at the end, because ids and part codes follow the position and the sample
 * orders refer to them.
 */
const SAMPLES: Sample[] = [
  ['全合成机油 5W-30', '美孚', '4L', '桶', 218, '010101', 'oil', offer(0, 1)],
  ['全合成机油 0W-20', '壳牌', '4L', '桶', 256, '010101', 'oil', offer(1)],
  ['半合成机油 5W-30', '壳牌', '4L', '桶', 122, '010101', 'oil'],
  ['机油滤清器', '曼牌', 'W712/94', '个', 19.5, '010201', 'oilFilter', { LevelID: 'L1' }],
  ['机油滤清器', '马勒', 'OX416D', '个', 15, '010201', 'oilFilter', { LevelID: 'L2' }],
  ['空气滤清器', '马勒', 'LX4484', '个', 28, '010202', 'airFilter', { LevelID: 'L3' }],
  ['前刹车盘', '天合', '288mm', '个', 178, '020102', 'brakeDisc', { LevelID: 'L1', Multiple: 2 }],
  ['前刹车片', '博世', '陶瓷', '套', 148, '020101', 'pads', { LevelID: 'L1', ...offer(1) }],
  ['后刹车片', '菲罗多', '陶瓷', '套', 112, '020101', 'pads', { LevelID: 'L2' }],
  ['蓄电池 60Ah', '瓦尔塔', 'L2-400', '个', 322, '020201', 'battery'],
  ['铱金火花塞', 'NGK', 'ILKAR7B11', '个', 39, '020202', 'plug', { Multiple: 4 }],
  ['无骨雨刮片 24寸', '博世', '600mm', '条', 24, '020203', 'wiper'],
]

/**
 * The fourth sample, index 3, becomes goods-4 with code JC1004 and, being tied to a car,
 * OriginalCode 04E115564. Goods without a LevelID count as universal.
 */
const goods = SAMPLES.map(([PartName, Brand, Spec, Unit1, SalePrice, TypeInnerCode, shape, more], index): Fields => {
  const car = CARS.find(({ LevelID }) => LevelID === more?.LevelID)
  return {
    PartID: `goods-${index + 1}`,
    PartCode: `JC${1001 + index}`,
    OriginalCode: car ? `04E${115_561 + index}` : '',
    CarType: car ? `${car.brand} ${car.carType}` : '通用',
    PartPic: [{ Pic: picture(shape, index % 8, Brand) }],
    DiscountPrice: SalePrice,
    Multiple: 1,
    PartName,
    Brand,
    Spec,
    Unit1,
    SalePrice,
    TypeInnerCode,
    ...more,
  }
})

/**
 * Hands out the shared object, so callers must copy it before they change anything, as
 * pricedLine() does with a spread.
 */
export const goodsOf = (id: unknown) => goods.find(({ PartID }) => PartID === id) ?? refuse('商品不存在或已下架')

/**
 * The class is matched by its beginning, so a parent finds what lies beneath it: 0102 covers
 * 010201 and 010202 and gives three filters.
 */
function listGoods(query: Fields) {
  const { TypeInnerCode = '', LevelID, Brand } = query
  // Goods without a LevelID fit any car. Asking for L1 therefore keeps the battery and drops only
  // what is tied to L2 or L3.
  const fits = (row: Fields) => !LevelID || !row.LevelID || row.LevelID === LevelID
  const found = goods.filter(
    (row) => row.TypeInnerCode.startsWith(TypeInnerCode) && fits(row) && (!Brand || row.Brand === Brand),
  )
  return chainPage(found, query)
}

/**
 * Each text repeats its id, as in 010101:机油. The leading zero of the ids also keeps them in the
 * order written, since JavaScript moves keys like '10' to the front of an object.
 */
const classTexts = Object.entries(CLASSES).map(([id, name]) => [id, `${id}:${name}`])

supplyActions({
  TY004: listGoods,
  SC014: listGoods,
  // The root is added by hand, as CLASSES has no entry for all classes.
  TR103: () => ({ id: '', text: '全部类别', children: treeOf(Object.fromEntries(classTexts)) }),
  // The set drops repeats, so a brand with several articles appears once, at its first place.
  MD500: () => ({ rows: [...new Set(goods.map(({ Brand }) => Brand))].map((SimpleName) => ({ SimpleName })) }),

  // An unknown PartID is refused before any text is built.
  SC017({ PartID }) {
    const row = goodsOf(PartID)
    const texts = {
      CommonCarType: row.LevelID ? row.CarType : '',
      CommodityDetails: `<ul><li>品牌：${row.Brand}</li><li>规格：${row.Spec}</li><li>总部统一采购，厂家直供</li></ul>`,
      AftersalesService: '<p>未拆封的商品，<b>七天内</b>可以退换。</p>',
    }
    // The pictures go into outData beside data, which a plain return value could not express.
    return new WholeReply({ data: { rows: { ...row, ...texts } }, outData: row.PartPic })
  },

  // One row per engine size: a VIN that begins with LSV gives 朗逸 1.4T and 朗逸 1.5L. A missing VIN
  // turns into the text 'undefined' and matches no car.
  TY030: ({ VIN }) =>
    CARS.filter(({ vin }) => String(VIN).startsWith(vin)).flatMap(({ LevelID, Vender, carType, volumes }) =>
      volumes.map((volume) => ({ LevelID, CarTypeNameAll: `${Vender} ${carType} ${volume}` })),
    ),
  // Serves two steps of one choice. Without a brand it lists the brands by letter, B, D, F; with
  // one it lists that brand's makers and car types.
  MD120: ({ brand }) =>
    brand
      ? CARS.filter((car) => car.brand === brand).map(({ Vender, carType, LevelID }) => ({
          Vender,
          TypeLst: [{ carType, LevelID }],
        }))
      : CARS.map(({ letter, brand }) => ({ CarTypeMark: letter, BrandLst: [brand] })).sort((a, b) =>
          a.CarTypeMark.localeCompare(b.CarTypeMark),
        ),
  // The years are the same for any car, while volume is undefined for an unknown LevelID.
  MD530: ({ LevelID }) => ({
    volume: CARS.find((car) => car.LevelID === LevelID)?.volumes.map((Volume) => ({ Volume })),
    carYear: ['2019', '2021', '2023'].map((CarYear) => ({ CarYear })),
    saleName: [],
  }),
})
