import { addDay, addYear, dayOf, formatDate } from '@shared/helpers/date'
import type { Numeric } from '@shared/helpers/numbers'
import { filledOnly } from '@shared/helpers/records'
import { VIN_LENGTH } from '@shared/helpers/vin'
import { shopOption } from '@shared/session/options'
import { stored } from '@shared/session/stored'
import type { Objection } from '@shared/ui/form/refusal'
import { hourClassName } from '@shop/ui/choosers/selectorOptions'
import type { CarHead, Flag } from '@shop/ui/customers/records'
import type { CarModel } from './carModels/catalogues'
import type { CarRecord, DecodedModel } from './records'

export const INSURANCE_DATES = [
  'ForceInsuranceStart',
  'ForceInsuranceEnd',
  'BusiInsuranceStart',
  'BusiInsuranceEnd',
] as const

/** Whether a save carries its changes into the existing bills. */
export const changeBill = (): Flag => ((shopOption(400068) ?? '1') === '1' ? 1 : 0)

export const insuranceEnd = (start: string) => formatDate(addDay(addYear(start, 1), -1))

export const batteryNumbers = (text?: string | null) => (text ?? '').split(/[,，]/).filter(Boolean)

export const hourClass = (ManHourKind: Numeric) => ({ ManHourKind, ManHourKindName: hourClassName(ManHourKind) })

const grades = () => stored.otherInfo.get()?.CarLevel ?? []

/** The grade with its man-hour class; nothing for an unknown one. */
export function gradeNamed(name?: string): Partial<CarHead> {
  const grade = grades().find(({ SimpleName }) => SimpleName === name)
  return grade ? { CarLevel: grade.SimpleName, ...hourClass(grade.Remark ?? '') } : {}
}

/** The grade whose price range holds this price. The limits themselves belong to no grade. */
export const gradeOfPrice = (price: number) =>
  gradeNamed(
    grades().find(({ NumValue, NumValue2 }) => Number(NumValue) < price && price < Number(NumValue2))?.SimpleName,
  )

export const fromDecodedModel = (model: DecodedModel): Partial<CarHead> => ({
  Type: model.SaleName,
  LevelID: model.LevelID,
  Brand: model.Brand,
  Serial: model.Serial,
  Volume: model.Volume,
  CarYear: model.CarYear,
  GearBoxType: model.GearExp ?? model.GearBoxType,
  EngineerType: model.EngineType ?? model.EngineerType,
  FactoryPrice: Math.round(Number(model.FactoryPrice)) || 0,
  OilType: model.OilType,
  InletForm: model.InletForm ?? '',
  OilSupplyMode: model.OilSupplyMode ?? '',
  ...gradeOfPrice(Number(model.FactoryPrice)),
})

/** Only the fields that the catalogue knows. */
export function fromCatalogue(model: CarModel): Partial<CarHead> {
  const { CarType: Type, CarBrand: Brand, CarVolume: Volume, CarSeries: Serial, CarTypeID, LevelID, CarYear } = model
  const given = filledOnly({ Type, Brand, Volume, Serial, CarTypeID, LevelID, CarYear })
  return { ...given, ...(model.ManHourKind ? hourClass(model.ManHourKind) : {}) }
}

/** Why the shop's options refuse the car, if they do. */
export function optionFault({ CarCode, VIN }: Pick<CarHead, 'CarCode' | 'VIN'>, isNew: boolean): Objection {
  if (isNew && shopOption(400069) === '0' && CarCode.length < 7) return '车牌号不能少于7位'
  if (shopOption(400001) === '1' && VIN?.length !== VIN_LENGTH) return 'VIN码必须为17位'
}

export function carFromServer({ master, caritem, carpart, ...rest }: CarRecord): CarRecord {
  const selected = <Row>(rows: Row[]) => rows.map((row) => ({ ...row, selected: true }))
  return {
    ...rest,
    master: {
      ...master,
      FlagShare: String(master.FlagShare ?? 0),
      ManHourKindName: hourClassName(master.ManHourKind) || master.ManHourKindName,
    },
    caritem: selected(caritem),
    carpart: selected(carpart),
  }
}

export const carToServer = ({ master, ...parts }: CarRecord): CarRecord => ({
  ...parts,
  changeBill: changeBill(),
  master: {
    ...master,
    RegDate: master.RegDate || undefined,
    ManHourKind: master.ManHourKind || undefined,
    CheckDate: dayOf(master.CheckDate),
    FactoryPrice: master.FactoryPrice || 0,
    BatteryPackNo: batteryNumbers(master.BatteryPackNo).join(','),
    BatteryBarCode: batteryNumbers(master.BatteryBarCode).join(','),
  },
})

/** An inspection, and any advice on maintenance, needs the car's age and mileage. */
export const knowsUsage = (buyDate?: string, mileage?: Numeric) => !!buyDate && !!Number(mileage)
