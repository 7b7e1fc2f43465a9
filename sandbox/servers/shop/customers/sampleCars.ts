/*
 * Builds the sample cars from a short table of plates, owners and series. Each head is laid down
 * in layers: blank columns, then figures derived from the car's position and its catalogue model,
 * then ids and owner, and last the row's own exceptions. Later layers win, so their order matters.
 * The figures follow from the position, so moving a row changes its car's id, mileage and dates.
 */
import type { CarRecord } from '../../../../plugins/vezarizid/customers/records'
import type { CarHead } from '../../../../plugins/vezarizid/ui/customers/records'
import { daysAgo } from '../../../core/time'
import { HEAD_OFFICE } from '../people'
import { models } from './catalogue'

/** The server's columns that hold "" until they are filled. */
const TEXTS = `VIN Type CarTypeID LevelID Brand Serial Volume CarYear VenderSimple Color CarLevel ManHourKindName OilName
  EngineOilLevel OilType EnergyType InletForm OilSupplyMode CarTypeKind CarTypeKindName CarTypeKindNo EngineerNo EngineerType
  GearBoxType BuyDate CheckDate RegDate DriverLicRegDate ForceInsuranceComID ForceInsuranceCom ForceInsuranceStart
  ForceInsuranceEnd BusiInsuranceComID BusiInsuranceCom BusiInsuranceStart BusiInsuranceEnd DriverName DriverMobile DriverTel
  DriverLic DriverLicDate DriverBirthday BatteryPackNo BatteryBarCode Remark ClientID NextMaintainDate NextMaintainMileage`

/**
 * Returns a new object at each call, so callers can fill it without touching another car's head.
 */
export const emptyHead = () =>
  ({
    ...Object.fromEntries(TEXTS.split(/\s+/).map((column) => [column, ''])),
    EntInnerCode: HEAD_OFFICE.EntInnerCode,
    NatureOfUse: 2,
    ManHourKind: 0,
    FactoryPrice: 0,
    FlagShare: 0,
    Disabled: 0,
    MileageLast: 0,
  }) as CarHead

/**
 * Taken in turn by car number: car 1 is white, and so is car 13.
 */
const COLOURS = ['白色', '黑色', '银色', '灰色', '红色', '蓝色']

/**
 * The series must have a 2021 model in the catalogue; the `!` relies on it, and a series without
 * one would fail when Brand is read.
 */
function described(series: string, number: number): Partial<CarHead> {
  const model = models.find(({ Serial, CarYear }) => Serial === series && CarYear === '2021')!
  const { Brand, Serial, Volume, CarYear, LevelID, OilType, InletForm, ManHourKind } = model
  // Stays from 18,000 to 107,999. Car 1 gets 48,260; for car 3, 90,780 wraps to 780 and gives
  // 18,780.
  const MileageLast = 18_000 + ((number * 30_260) % 90_000)
  // Days since the insurance began, from 0 to 399. The cover ends 364 days after its start, so
  // above 364 it has lapsed: car 9 has 369 and ran out five days ago.
  const insured = (number * 41) % 400
  // The dates spread over past and future, because daysAgo with a negative number lies ahead. The
  // inspection falls due 221 days ahead for car 1 and is overdue from car 13 (13 × 19 − 240 = 7);
  // maintenance is overdue from car 14 (14 × 11 − 150 = 4).
  return {
    Brand,
    Serial,
    Volume,
    CarYear,
    LevelID,
    OilType,
    InletForm,
    ManHourKind,
    MileageLast,
    VIN: `${model.vinStart}2E${2_100_000 + number}`,
    Type: model.SaleName,
    VenderSimple: model.Vender,
    Color: COLOURS[(number - 1) % COLOURS.length],
    EnergyType: '燃油车',
    EngineOilLevel: '全合成',
    BuyDate: daysAgo(900 + number * 23),
    RegDate: daysAgo(400 + number),
    CheckDate: daysAgo(number * 19 - 240),
    ForceInsuranceComID: 'client-25',
    ForceInsuranceCom: '安澜财产保险',
    ForceInsuranceStart: daysAgo(insured),
    ForceInsuranceEnd: daysAgo(insured - 364),
    NextMaintainDate: daysAgo(number * 11 - 150),
    NextMaintainMileage: MileageLast + 5000,
  }
}

/** Plate, the owner's number, series, and whatever else is special. */
const SAMPLES: [string, number, string, Partial<CarHead>?][] = [
  ['浙A8K21F', 1, '朗逸', { BusiInsuranceStart: daysAgo(376), BusiInsuranceEnd: daysAgo(12) }],
  ['浙A5T668', 2, '3系'],
  ['浙AD12086', 3, '秦PLUS', { NatureOfUse: 1, EnergyType: '油电混合', BatteryPackNo: 'PK2108A，PK2108B' }],
  ['浙AD30517', 3, '秦PLUS', { NatureOfUse: 1, EnergyType: '油电混合' }],
  ['浙A0Q935', 3, 'GL8', { NatureOfUse: 1, DriverName: '蒋师傅', DriverMobile: '13666600935' }],
  ['浙A7M302', 4, '卡罗拉'],
  ['浙B6H129', 5, ''],
  ['皖A3C770', 0, '宏光'],
  ['浙A2W518', 1, 'CR-V'],
  ['浙A9P043', 6, '雅阁', { LevelID: '20417' }],
  ['浙A1R286', 7, '帕萨特'],
  ['浙A6E951', 8, '轩逸'],
  ['浙A3N774', 9, 'A4L'],
  ['沪C82J16', 10, '速腾'],
  ['浙A4B390', 11, '凯美瑞'],
  ['浙A7Y625', 12, '帝豪'],
  ['浙F0D847', 13, '朗逸'],
  ['浙A5G113', 14, '卡罗拉'],
  ['苏E9L502', 15, '3系'],
  ['浙A2X469', 16, 'CR-V'],
  ['浙A8U730', 17, '轩逸'],
  ['浙D1S258', 18, '雅阁'],
  ['浙A6V094', 19, '速腾'],
  ['浙A3Z881', 20, 'GL8'],
  ['浙A0J377', 21, '帝豪', { Disabled: 1 }],
]

/**
 * An empty series adds nothing, so car-7 keeps its blank head. Owner 0 leaves ClientID "", as on
 * car-8; other owner numbers must match those given to `partner`, since both sides build the same
 * `client-` id.
 */
export const sampleCars = (): CarRecord[] =>
  SAMPLES.map(([CarCode, owner, series, special], index) => ({
    master: {
      ...emptyHead(),
      ...(series && described(series, index + 1)),
      ID: `car-${index + 1}`,
      CarCode,
      ClientID: owner ? `client-${owner}` : '',
      ...special,
    },
    caritem: [],
    carpart: [],
    shared: [],
    otherImage: [],
  }))
