/*
 * Serves a small car catalogue for decoding VINs and for choosing a model step by step. SERIES is
 * expanded once into models, and every answer is a selection from that list. A place in the tree
 * is written as a path of brand, maker, series, displacement and year, joined by slashes. The
 * GENERAL and SYSTEM tables offer two shapes of the same tree: the first takes a path as an ID,
 * the second takes the levels as separate fields.
 */
import type { DecodedModel } from '../../../../plugins/vezarizid/customers/records'
import { refuse, route } from '../../../core/http'
import { brandLogo } from '../../pictures'
import { shopActions } from '../server'
import { spell } from './spelling'

/** Brand, maker, series, displacement, price in ten thousand yuan, and how the series' VINs begin. */
const SERIES = [
  ['奥迪', '一汽奥迪', 'A4L', '2.0T', 32.18, 'LFV3A28W'],
  ['宝马', '华晨宝马', '3系', '2.0T', 31.99, 'LBV5U510'],
  ['本田', '广汽本田', '雅阁', '1.5T', 19.68, 'LHGCV164'],
  ['本田', '东风本田', 'CR-V', '1.5T', 20.18, 'LVHRW184'],
  ['比亚迪', '比亚迪', '秦PLUS', '1.5L', 10.58, 'LGXC76C4'],
  ['别克', '上汽通用', 'GL8', '2.0T', 28.99, 'LSGUL83L'],
  ['大众', '上汽大众', '朗逸', '1.6L', 12.49, 'LSVNV218'],
  ['大众', '上汽大众', '帕萨特', '2.0T', 21.79, 'LSVCZ6A4'],
  ['大众', '一汽大众', '速腾', '1.4T', 14.59, 'LFV2A2BU'],
  ['丰田', '一汽丰田', '卡罗拉', '1.2T', 11.98, 'LFMAP86C'],
  ['丰田', '广汽丰田', '凯美瑞', '2.5L', 21.98, 'LVGBM74K'],
  ['吉利', '吉利汽车', '帝豪', '1.5L', 7.59, 'L6T7824S'],
  ['日产', '东风日产', '轩逸', '1.6L', 11.9, 'LGBH52E0'],
  ['五菱', '上汽通用五菱', '宏光', '1.5L', 5.28, 'LZWADAGA'],
] as const

/**
 * With 14 series, three years and two trims, the list holds 84 models.
 */
const YEARS = ['2019', '2021', '2023']
const TRIMS = ['舒适版', '豪华版']

/**
 * The second trim costs 1.5 more, and toFixed drops floating-point tails: 32.18 becomes 33.68.
 * ManHourKind goes by the series' base price, so both trims share it: 11.98 gives 1, 12.49 gives 2
 * and 28.99 gives 3.
 */
export const models = SERIES.flatMap(([Brand, Vender, Serial, Volume, price, vinStart], number) =>
  YEARS.flatMap((CarYear) =>
    TRIMS.map((trim, index) => ({
      ID: `model-${number}-${CarYear}-${index}`,
      LevelID: `CM${number}Y${CarYear}T${index}`,
      SaleName: `${Serial} ${CarYear}款 ${Volume} ${trim}`,
      Brand,
      Vender,
      Serial,
      Volume,
      CarYear,
      vinStart,
      GearExp: '自动',
      EngineType: `EA${211 + number}`,
      FactoryPrice: Number((price + 1.5 * index).toFixed(2)),
      OilType: '汽油',
      InletForm: Volume.endsWith('T') ? '涡轮增压' : '自然吸气',
      OilSupplyMode: '直喷',
      ManHourKind: price < 12 ? 1 : price < 28 ? 2 : 3,
    })),
  ),
) satisfies DecodedModel[]

type Model = (typeof models)[number]

/** A known VIN decodes to both trims of its series. */
const modelsOfVin = (vin: string) =>
  models.filter(({ vinStart, CarYear }) => vin.toUpperCase().startsWith(vinStart) && CarYear === '2021')

/**
 * This order is the order of the path, so changing it changes every node's ID.
 */
const LEVELS = ['Brand', 'Vender', 'Serial', 'Volume', 'CarYear'] as const
type Level = (typeof LEVELS)[number]

/** A node's id is the path that leads to it. */
const idAt = (model: Model, level: Level) =>
  LEVELS.slice(0, LEVELS.indexOf(level) + 1)
    .map((key) => model[key])
    .join('/')
/**
 * The slash at the end of both texts makes the last step match as a whole: "本田/广汽" does not find
 * "本田/广汽本田". An empty path matches nothing, so the brand lists read models directly.
 */
const under = (...path: string[]) =>
  models.filter((model) => `${idAt(model, 'CarYear')}/`.startsWith(`${path.join('/')}/`))
const distinct = (among: Model[], level: Level) => [...new Set(among.map((model) => model[level]))]
/**
 * A child's ID extends its parent's, so the client can send it back as the ID of the next request.
 */
const nodes = (id: string, level: Level) =>
  distinct(under(id), level).map((text) => ({
    ID: `${id}/${text}`,
    LevelID: `L-${spell(`${id}/${text}`)}`,
    [level]: text,
  }))

/**
 * Groups brands by the first character of their spelling. Groups and brands keep the order in
 * which SERIES first names them.
 */
function brandGroups<Brand>(entry: (name: string) => Brand) {
  const brands = distinct(models, 'Brand')
  return [...new Set(brands.map((name) => spell(name).charAt(0)))].map((CarTypeMark) => ({
    CarTypeMark,
    BrandLst: brands.filter((name) => spell(name).startsWith(CarTypeMark)).map(entry),
  }))
}

const GENERAL: Record<number, (id: string) => unknown> = {
  1: () => brandGroups((brand) => ({ id: brand, brand })),
  // Two levels come at once here: "大众" yields its makers, and under "上汽大众" the series 朗逸 and 帕萨特.
  2: (id) =>
    distinct(under(id), 'Vender').map((Vender) => ({
      Vender,
      TypeLst: nodes(`${id}/${Vender}`, 'Serial').map(({ ID, LevelID, Serial }) => ({
        id: ID,
        LevelID,
        carType: Serial,
      })),
    })),
  3: (id) => nodes(id, 'Volume'),
  4: (id) => nodes(id, 'CarYear'),
  5: under,
}

/**
 * The models passed in are already narrowed to the chosen levels, so each entry only shapes the
 * next list.
 */
const SYSTEM: Record<string, (among: Model[]) => unknown> = {
  brand: () => brandGroups(String),
  series: (among) =>
    distinct(among, 'Vender').map((Name) => ({
      Name,
      NameShow: Name,
      SeriesLst: distinct(
        among.filter(({ Vender }) => Vender === Name),
        'Serial',
      ),
    })),
  volume: (among) => ({ VolumeLst: distinct(among, 'Volume') }),
  year: (among) => ({ YearLst: distinct(among, 'CarYear') }),
  cartype: (among) => among.map(({ SaleName }) => ({ SaleName })),
}

shopActions({
  // A missing VIN becomes the text "undefined", which begins like no series, so the answer is an
  // empty list.
  TY04017: ({ vin }) => modelsOfVin(String(vin)),
  TY01017: ({ kind, ID }) => (GENERAL[kind] ?? refuse('参数错误'))(ID),
  // Empty levels are dropped before the path is joined. The levels must therefore be filled from
  // the brand downwards: a brand and a series without the maker form a path that matches nothing.
  TY04023: ({ Type, oem_brand, oem_name, series, displacement, year }) =>
    (SYSTEM[Type] ?? refuse('参数错误'))(under(...[oem_brand, oem_name, series, displacement, year].filter(Boolean))),
})

/** The file server's brand logos. */
route(/^\/image\/public\/flags\/cyc\//, ({ path }) =>
  brandLogo(decodeURIComponent(path).replace(/^.*\/|\.png$/g, ''), distinct(models, 'Brand')),
)
