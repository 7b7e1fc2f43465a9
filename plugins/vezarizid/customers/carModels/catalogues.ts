/*
 * Offers two vehicle catalogues in one form, as five loaders that each turn the choices so far
 * into titled groups of entries. The general one asks for the children of the last chosen id; the
 * system one sends the choices themselves by name. Every entry carries the fields it adds to the
 * model, and `modelOf` merges them in the order of choice. `useModelWalk` picks the loader by the
 * number of choices made, so the order of the loaders must match `STEPS`.
 */
import { type BrandGroup, carApi, type SystemCatalogueQuery } from '../carApi'

/** What the selector hands back under `CarType`. Only the general catalogue knows ids and man-hour classes. */
export interface CarModel {
  CarType?: string
  CarTypeID?: string
  LevelID?: string
  CarBrand?: string
  CarVender?: string
  CarSeries?: string
  CarVolume?: string
  CarYear?: string
  ManHourKind?: number
}

export interface Entry {
  text: string
  /** What the next step of the general catalogue is asked by. */
  id?: string
  /** What choosing it adds to the model. */
  adds: CarModel
}

export interface Group {
  title: string
  entries: Entry[]
}

export const STEPS = ['品牌', '车系', '排量', '年款', '车型']

/** One loader for each step, given what was chosen at the steps before. */
type Catalogue = ((chosen: Entry[]) => Promise<Group[]>)[]

/** A sales model names itself; short of one, the choices' texts do. */
export const modelOf = (chosen: Entry[]): CarModel =>
  Object.assign({ CarType: chosen.map(({ text }) => text).join(' ') }, ...chosen.map(({ adds }) => adds))

/**
 * A missing list becomes one untitled group without entries.
 */
const ungrouped = (entries: Entry[] = []): Group[] => [{ title: '', entries }]

/**
 * Drops groups whose mark contains no Latin letter, a null mark included: "B" stays, "#" goes.
 */
const lettered = <Brand>(groups: BrandGroup<Brand>[], entry: (brand: Brand) => Entry): Group[] =>
  groups
    .filter(({ CarTypeMark }) => /[a-z]/i.test(CarTypeMark ?? ''))
    .map(({ CarTypeMark, BrandLst }) => ({ title: CarTypeMark, entries: BrandLst.map(entry) }))

const lastId = (chosen: Entry[]) => chosen[chosen.length - 1]?.id ?? ''
/**
 * Every level below the brand writes `CarTypeID` and `LevelID`, and in `modelOf` the later choice
 * wins. After a series with id "S1" and a volume with id "V1", the model has `CarTypeID` "V1".
 */
const node = (id: string, LevelID: string, text: string, adds: CarModel): Entry => ({
  id,
  text,
  adds: { ...adds, CarTypeID: id, LevelID },
})

/**
 * A brand's id serves only to ask for the next step; it is not among what the brand adds to the
 * model.
 */
const general: Catalogue = [
  async () =>
    lettered(await carApi.getBrandList({ kind: 1 }), ({ id, brand }) => ({
      id,
      text: brand,
      adds: { CarBrand: brand },
    })),
  async (chosen) =>
    (await carApi.getCarType({ kind: 2, ID: lastId(chosen) })).map(({ Vender, TypeLst }) => ({
      title: Vender,
      entries: TypeLst.map(({ id, LevelID, carType }) =>
        node(id, LevelID, carType, { CarVender: Vender, CarSeries: carType }),
      ),
    })),
  async (chosen) => {
    const volumes = await carApi.getVolume({ kind: 3, ID: lastId(chosen) })
    return ungrouped(volumes.map(({ ID, LevelID, Volume }) => node(ID, LevelID, Volume, { CarVolume: Volume })))
  },
  async (chosen) => {
    const years = await carApi.getCarYear({ kind: 4, ID: lastId(chosen) })
    return ungrouped(years.map(({ ID, LevelID, CarYear = '' }) => node(ID, LevelID, CarYear, { CarYear })))
  },
  async (chosen) => {
    // The same call as for the years, but `kind` 5 returns sales models. Their `CarType` replaces
    // the name that `modelOf` joins from the texts, and only this step adds `ManHourKind`.
    const models = await carApi.getCarYear({ kind: 5, ID: lastId(chosen) })
    return ungrouped(
      models.map(({ ID, LevelID, SaleName = '', ManHourKind }) =>
        node(ID, LevelID, SaleName, { CarType: SaleName, ManHourKind }),
      ),
    )
  },
]

/**
 * What the one call returns for each `Type`. It is applied by a cast in `askSystem`, so nothing
 * checks a reply against it at run time.
 */
interface SystemReplies {
  brand: BrandGroup<string>[]
  series: { NameShow: string; Name: string; SeriesLst: string[] }[]
  volume: { VolumeLst?: string[] | null }
  year: { YearLst?: string[] | null }
  cartype: { SaleName: string }[]
}

/**
 * Reads the question out of the merged model: after brand "A" and series "B" it sends `oem_brand`
 * "A", `series` "B" and the maker that the series added, with volume and year undefined. The reply
 * may be null, so each loader falls back to an empty list.
 */
function askSystem<Type extends SystemCatalogueQuery['Type']>(Type: Type, chosen: Entry[]) {
  const {
    CarBrand: oem_brand,
    CarVender: oem_name,
    CarSeries: series,
    CarVolume: displacement,
    CarYear: year,
  } = modelOf(chosen)
  const asked = { Type, oem_brand, oem_name, series, displacement, year }
  return carApi.getOrtavType2(asked) as Promise<SystemReplies[Type] | null>
}

/**
 * Makes an entry from a bare text, which serves both as label and as the value of `field`. `more`
 * adds what the group knows, as the maker's `Name` for a series, whose group is titled by
 * `NameShow` instead.
 */
const named = (field: keyof CarModel, more?: CarModel) => (text: string) => ({ text, adds: { ...more, [field]: text } })

const system: Catalogue = [
  async (chosen) => lettered((await askSystem('brand', chosen)) ?? [], named('CarBrand')),
  async (chosen) =>
    ((await askSystem('series', chosen)) ?? []).map(({ NameShow, Name, SeriesLst }) => ({
      title: NameShow,
      entries: SeriesLst.map(named('CarSeries', { CarVender: Name })),
    })),
  async (chosen) => ungrouped((await askSystem('volume', chosen))?.VolumeLst?.map(named('CarVolume'))),
  async (chosen) => ungrouped((await askSystem('year', chosen))?.YearLst?.map(named('CarYear'))),
  async (chosen) => ungrouped((await askSystem('cartype', chosen))?.map(({ SaleName }) => named('CarType')(SaleName))),
]

/**
 * The keys are the values of `catalogue` in `useModelWalk`, which starts with `tongyong`.
 */
export const CATALOGUES = {
  tongyong: { label: '通用车型', steps: general },
  ortav: { label: '系统车型', steps: system },
}
