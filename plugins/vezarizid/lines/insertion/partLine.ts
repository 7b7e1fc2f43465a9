// Changes of a goods line that need the server. Until its answer is there, the line stays as it was.
import { put } from '@shared/helpers/records'
import { PURCHASE_RETURN, SALE_RETURN } from '@shop/core/billTypes'
import { partApi } from '@shop/parts/partApi'
import { isCardLine } from '@shop/pricing/lineKinds'
import { changeUnit, costOf, setPartBaseAmount } from '@shop/pricing/partMoney'
import type { Part, PartUnit } from '@shop/pricing/records'
import { asMoney } from '@shop/pricing/rounding'
import type { LinesHead } from './newLine'
import { getStorageInfo } from './partLookups'

const RETURNS = [SALE_RETURN, PURCHASE_RETURN]

export async function partUnit(line: Part, unit: PartUnit, { master }: { master: Partial<LinesHead> }) {
  if (unit.Unit === line.Unit) return
  const { PartID, PartTypeInnerCode } = line
  const { ClientID, BillType } = master
  // One bottle of a box comes back at its share of what the box was sold for, whatever a bottle costs today.
  const comesBack = line.BackServicePartdID || (line.OpBillNo && RETURNS.includes(Number(BillType)))
  const price = comesBack
    ? 0
    : await partApi.getPartPrice({ ID: '', PartID, ClientID, BillType, Unit: unit.Unit, PartTypeInnerCode })
  changeUnit(line, unit, price, BillType)
}

/** The whole remainder of a transfer is taken at its recorded money, so that no cent is left over. */
export const transferredMoney = ({ Amount, TaxInPrice, CanInAmount, CanInMoney }: Part) =>
  asMoney(Amount === CanInAmount && CanInMoney != null ? CanInMoney : Amount * TaxInPrice)

/** Moves a line to another warehouse, with the stock and the cost there. */
export async function partChangeStorage(
  line: Part,
  StorageID: string,
  { keepLocation = false, transfer = false } = {},
) {
  const { place, Location, CostPrice, CostMoney } = await getStorageInfo(line.PartID, StorageID)
  put(line, place, { CostPrice }, !keepLocation && { Location })
  line.CostMoney = costOf(line)
  if (!transfer) return
  setPartBaseAmount(line)
  line.OldCostMoney = asMoney(CostMoney)
  line.TaxInMoney = line.TaxOutMoney = transferredMoney(line)
}

type WithUnits = Partial<Pick<Part, keyof PartUnit | 'Prices' | 'BaseUnit' | 'FlagCard'>> &
  Partial<Record<'SaleDefault' | 'BuyDefault', number | string>>

/** Counts a record in the unit that it is sold or bought in, or else in its own. A card's goods go by the base unit. */
export function fmtPartUnit<Row extends WithUnits>(
  record: Row,
  key: 'SaleDefault' | 'BuyDefault' = 'SaleDefault',
  toBase = false,
) {
  const units = record.Prices ?? []
  const base = units.find(({ UnitMultiple }) => Number(UnitMultiple) === 1)
  const usual = units[Number(record[key]) - 1] ?? units.find(({ Unit }) => Unit === record.Unit)
  const unit = toBase || isCardLine(record) ? base : usual
  return Object.assign(record, {
    Unit: unit?.Unit ?? record.Unit ?? '',
    UnitMultiple: unit?.UnitMultiple ?? record.UnitMultiple ?? 1,
    BarCode: unit?.BarCode ?? '',
    BaseUnit: base?.Unit ?? record.BaseUnit ?? '',
  })
}

/** Gives the lines their parts' attribute text and picture. */
export async function getPartAttr(lines: Pick<Part, 'PartID' | 'AttrVal' | 'Pic'>[]) {
  if (!lines.length) return
  const rows = await partApi.getPartAttrPic({ PartID: lines.map(({ PartID }) => PartID).join(',') })
  const byPart = new Map(rows.map(({ PartID, AttrVal, Pic }) => [PartID, { AttrVal, Pic }]))
  for (const line of lines) put(line, byPart.get(line.PartID))
}
