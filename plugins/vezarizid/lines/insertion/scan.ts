/*
 * Turns a scanned barcode into an instruction for the bill: add to a line that is there, make a
 * new line, or do nothing. The bill's own lines are searched first, and a match needs no request.
 * Otherwise the server looks the code up, and `candidate` gathers price, supplier and attributes
 * for a new line. Nothing here changes the bill; the caller gets its own line object back, or the
 * new record, and applies it.
 */
import type { Numeric } from '@shared/helpers/numbers'
import { isOn } from '@shared/helpers/records'
import { where } from '@shared/server/listQuery'
import { toast } from '@shared/ui/toast'
import { listPrice } from '@shop/bills/listPrices'
import { ADJUSTMENT, SALE_RETURN, SERVICE, STOCK_TAKING, TRANSFER_OUT, TRANSFER_REQUEST } from '@shop/core/billTypes'
import { partApi } from '@shop/parts/partApi'
import type { SelectorPart } from '@shop/parts/records'
import { getCardAgio } from '@shop/pricing/discounts'
import {
  isAnyWeChatLine,
  isCardLine,
  isFree,
  isGift,
  isPackageLine,
  isReturnLine,
  type LineMarks,
} from '@shop/pricing/lineKinds'
import { pricedAmount } from '@shop/pricing/partMoney'
import type { CardDiscounts, Part, PartUnit } from '@shop/pricing/records'
import { asMoney, asPrice, figure } from '@shop/pricing/rounding'
import { attributesOf, getPartClient, WITHOUT_SUPPLIER } from './partLookups'

type Scannable = LineMarks & Pick<Part, 'BarCode' | 'FlagOut' | 'State'>

interface Scan<Line> {
  barcode: string
  /** The lines that the scan may add to. */
  partList: Line[]
  billType?: Numeric
  clientID?: string
  cardInfo?: CardDiscounts
  taxRate?: Numeric
}

type ScannedPart = Awaited<ReturnType<typeof candidate>>

/** More of a line that is there, a new part, or nothing. `amount` counts base units. */
type ScanResult<Line> =
  | { addType: 'amount'; line: Line; amount: number }
  | { addType: 'kind'; info: ScannedPart; amount: number }
  | { addType: '' }

/** Transfers and stock-taking count in base units. */
const BASE_UNIT_BILLS = [TRANSFER_REQUEST, TRANSFER_OUT, STOCK_TAKING]
/**
 * Not the same bills as above: an adjustment is priced as a service but keeps the scanned unit,
 * while stock-taking counts in base units at its own price.
 */
const PRICED_AS_SERVICE = [TRANSFER_REQUEST, TRANSFER_OUT, ADJUSTMENT]

/** A scanned piece must not join a line that a card pays for, or nobody. On a return it may. */
const isUnpaid = (line: Scannable) =>
  !isReturnLine(line) && Number(line.OpBillType) !== SALE_RETURN && (isCardLine(line) || isFree(line))

const hasFreeQuantity = (line: Scannable) =>
  !isOn(line.FlagOut) && !isPackageLine(line) && !isGift(line) && !isAnyWeChatLine(line) && !isUnpaid(line)

/**
 * `Amount` counts in `unit`, so the cost is multiplied up to base units. At a cost of 30, one box
 * of six gives 30 × 1 × 6 = 180, and six bottles give 30 × 6 × 1, the same.
 */
async function candidate(part: SelectorPart, unit: PartUnit, Amount: number, scan: Scan<unknown>) {
  const { PartID } = part
  const type = Number(scan.billType)
  const BillType = PRICED_AS_SERVICE.includes(type) ? String(SERVICE) : scan.billType
  const [price, supplier, PartAttr] = await Promise.all([
    listPrice(
      { ID: '', PartID, ClientID: scan.clientID, BillType, Unit: unit.Unit },
      { ...unit, BaseUnit: part.Prices[0]?.Unit },
    ),
    WITHOUT_SUPPLIER.includes(type) ? { ClientID: undefined, ClientName: undefined } : getPartClient(PartID),
    attributesOf(part),
  ])
  // Without a card the factor is 1, and the line is charged at its list price.
  const factor = scan.cardInfo ? getCardAgio('part', part, scan.cardInfo) : 1
  return {
    ...part,
    ...supplier,
    PartBrand: part.Brand,
    PartSpec: part.Spec,
    Pic: part.MainPic,
    PartAttr,
    Unit: unit.Unit,
    BarCode: unit.BarCode,
    UnitMultiple: unit.UnitMultiple,
    BaseUnit: part.Prices[0]?.Unit,
    ...pricedAmount(Amount, unit, price, asPrice(price * factor)),
    CostMoney: asMoney(figure(part.CostPrice) * Amount * unit.UnitMultiple),
    TaxRate: figure(scan.taxRate),
  }
}

/** What a scanned code means for a bill. A scan that was cancelled gives an empty code, which means nothing. */
export async function checkBarCode<Line extends Scannable>(scan: Scan<Line>): Promise<ScanResult<Line>> {
  const { barcode, partList, billType = '', clientID = '' } = scan
  if (!barcode) return { addType: '' }
  // Lines without a barcode are common ground for a false match: an empty `code` would equal their
  // empty `BarCode`, hence the check on `code` itself.
  const lineWith = (code: string) => partList.find((line) => code && line.BarCode === code && hasFreeQuantity(line))
  const line = lineWith(barcode)
  if (line) return { addType: 'amount', line, amount: 1 }

  const { rows } = await partApi.getSelectorList({
    BillType: Number(billType) === TRANSFER_REQUEST ? SERVICE : billType,
    param: [where('BarCode', '=', barcode), where('ClientID', '=', clientID)],
  })
  const part = rows[0]
  if (!part) toast.info('此条码不存在')
  const [base, second] = part?.Prices ?? []
  // A part has one barcode per unit, so the code also tells whether a bottle or a box was scanned.
  const unit = part?.Prices.find(({ BarCode }) => BarCode === barcode)
  if (!part || !base || !unit) return { addType: '' }

  const amount = unit.UnitMultiple
  // The new line holds one of the scanned unit, while `amount` beside it says 6 for a box of six.
  if (!BASE_UNIT_BILLS.includes(Number(billType)))
    return { addType: 'kind', amount, info: await candidate(part, unit, 1, scan) }
  // A scanned box can still join the line of single bottles, which the first search missed because
  // it carries the bottle's code. That line then grows by 6.
  const baseLine = unit === second && lineWith(base.BarCode)
  if (baseLine) return { addType: 'amount', line: baseLine, amount }
  return { addType: 'kind', amount, info: await candidate(part, base, amount, scan) }
}
