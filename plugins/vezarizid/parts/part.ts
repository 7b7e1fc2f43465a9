// A part between the server and the screens.
import { currDate, dayOf } from '@shared/helpers/date'
import { checkInputValue, type Numeric } from '@shared/helpers/numbers'
import { given, isBlank, isOn, put } from '@shared/helpers/records'
import { shopOption } from '@shared/session/options'
import { NOT_SHARED } from '@shop/core/settings/sharing'
import type { CarModel } from '@shop/customers/carModels/catalogues'
import { asPrice, figure } from '@shop/pricing/rounding'
import { blankPart, filled, UNIT_PRICE_FIELDS } from './blanks'
import { commissionToServer } from './commission'
import type { CommonCarType, PartRecord, StandardPart, UnitPriceField } from './records'

const LISTS = [
  'StorageWarn',
  'PartInit',
  'PartPics',
  'PartCarType',
  'AttrList',
  'PartShare',
  'PartReplaceInfo',
] as const
const SECOND_UNIT_PRICES = [
  ...UNIT_PRICE_FIELDS.filter((field) => field.startsWith('Unit2')),
  'Unit2LastInPrice',
  'Unit2LastOutPrice',
]

/** Sent with every save of a part or an item. */
export const changeBill = () => (shopOption(400068) === '1' ? '1' : '0')

export function partFromServer(reply: PartRecord): PartRecord {
  const blank = blankPart(reply.master.ID)
  const master = { ...blank.master, ...given(reply.master) }
  const PartEnt = { ...blank.PartEnt, ...given(reply.PartEnt) }
  const PartUnits = { ...blank.PartUnits, ...given(reply.PartUnits) }
  master.Disabled = Number(isOn(master.Disabled))
  master.FlagShare = String(reply.master.FlagShare ?? NOT_SHARED)
  PartEnt.NotVipPoint = Number(isOn(PartEnt.NotVipPoint))
  PartEnt.WarnBeginDate = dayOf(PartEnt.WarnBeginDate)
  PartEnt.WarnEndDate = dayOf(PartEnt.WarnEndDate)
  return { ...blank, ...given(reply), flag: 2, master, PartEnt, PartUnits }
}

/** Changes the record that it is given. */
export function partToServer(record: PartRecord): PartRecord {
  const { master, PartEnt, PartUnits } = record
  checkInputValue(PartUnits, [...UNIT_PRICE_FIELDS, 'BuyDefault', 'SaleDefault'])
  checkInputValue(PartEnt, ['SupplyCycle'])
  commissionToServer(PartEnt)

  if (!PartUnits.Unit2) {
    put(PartUnits, filled(SECOND_UNIT_PRICES, 0), { Unit2: '' })
    for (const usual of ['BuyDefault', 'SaleDefault'] as const) if (PartUnits[usual] === 2) PartUnits[usual] = 0
  }
  for (const usual of ['BuyDefault', 'SaleDefault'] as const)
    for (const unit of [1, 2] as const) PartUnits[`Unit${unit}${usual}`] = PartUnits[usual] === unit
  put(master, { Unit1: PartUnits.Unit1 ?? '', Unit2: PartUnits.Unit2 })

  if (!master.CreateTime) delete master.CreateTime
  for (const part of [master, PartUnits]) if (!part.EditTime) delete part.EditTime
  record.PartPics.forEach((picture, index) => (picture.RowNo = index + 1))
  for (const part of [PartEnt, PartUnits, ...LISTS.flatMap((list): { PartID?: string }[] => record[list])])
    part.PartID = master.ID
  return { ...record, changeBill: changeBill() }
}

/**
 * Rounds a price that was changed; one that was cleared is 0. A unit's first purchase price brings its first sale price, by
 * the category's markup.
 */
export function leavePrice({ master, PartUnits }: PartRecord, field: UnitPriceField, before: Numeric) {
  const isCleared = isBlank(PartUnits[field])
  if (isCleared && !isBlank(before)) PartUnits[field] = 0
  if (isCleared || figure(PartUnits[field]) === figure(before)) return
  const price = (PartUnits[field] = asPrice(PartUnits[field]))
  const markup = figure(master.MarkupRate)
  if (!markup || !field.endsWith('InPrice1')) return
  PartUnits[field === 'Unit1InPrice1' ? 'Unit1SalePrice1' : 'Unit2SalePrice1'] = asPrice((1 + markup) * price)
}

export function takeStandard(record: PartRecord, entry: StandardPart) {
  const { master } = record
  put(master, { FlagStandardization: 1, PartName: entry.name, Quality: entry.type, Brand: entry.brand })
  if (entry.type === '品牌') master.BrandCode = entry.kps_code
  if (entry.type === '原厂') master.OriginalCode = entry.kps_code
  record.StandardizationInfo = { ...entry, PartID: master.ID }
}

export const commonCarType = (model: CarModel, PartID: string): CommonCarType => ({
  PartID,
  flagAdd: false,
  CarType: model.CarType ?? '',
  CarTypeID: model.CarTypeID ?? '',
  LevelID: model.CarTypeID ?? '',
  Brand: model.CarBrand ?? '',
  Serial: model.CarSeries ?? '',
  Volume: model.CarVolume ?? '',
  Vender: model.CarVender ?? '',
  EditTime: currDate(),
})
