import { newGuid } from '@shared/helpers/ids'
import { put } from '@shared/helpers/records'
import { asMoney, asQuantity, figure } from '@shop/pricing/rounding'
import type { InnerOutPart, TakeLine } from '../records'

// prettier-ignore
const KEPT = [
  'PartID', 'PartName', 'PartTypeInnerCode', 'PartTypeCode', 'PartTypeName', 'PartAttr', 'Unit', 'OpBillNo',
  'OpBillID', 'OpDetailID', 'DetailRemark', 'TaxInPrice', 'TaxInMoney', 'StorageID', 'StorageCode', 'StorageName',
  'Location', 'CanBackAmount',
] as const

/** After another `Amount`. A line that goes back has a negative quantity, and yet positive money. */
export function followAmount(line: TakeLine) {
  line.BaseUnitAmount = asQuantity(line.Amount * line.UnitMultiple)
  line.TaxInMoney = asMoney(line.TaxInPrice * -line.Amount)
}

function returnLine(taken: InnerOutPart) {
  const amount = figure(taken.Amount)
  const line = {
    ...Object.fromEntries(KEPT.map((field) => [field, taken[field]])),
    ID: newGuid(),
    BarCode: '',
    BrandCode: taken.BrandCode ?? '',
    BaseUnit: taken.Unit,
    // What left by the box comes back by the box.
    UnitMultiple: figure(taken.BaseUnitAmount) / amount || 1,
    Amount: -amount,
    BaseUnitAmount: -figure(taken.BaseUnitAmount),
    StorageAmount: amount,
  } as TakeLine
  const open = taken.CanBackAmount ?? amount
  if (open < amount) followAmount(put(line, { Amount: -open }))
  return line
}

/** No line comes back twice, and none with more than is still out. */
export function addReturnLines(lines: TakeLine[], taken: InnerOutPart[]) {
  const isNew = (source: InnerOutPart) => !lines.some(({ OpDetailID }) => OpDetailID === source.OpDetailID)
  lines.push(...taken.filter(isNew).map(returnLine))
}
