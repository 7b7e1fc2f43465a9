// The rules of a receipt: what was inspected, where it is put away, and whether it may be audited.
import { currDate } from '@shared/helpers/date'
import { put, zeros } from '@shared/helpers/records'
import type { Objection } from '@shared/ui/form/refusal'
import {
  companyFields,
  defaultStorage,
  makerFields,
  putStorage,
  shopDefaults,
  storageFields,
} from '@shop/bills/defaults'
import { PURCHASE } from '@shop/core/billTypes'
import { removeLines } from '@shop/lines/frame/section'
import type { PartStock } from '@shop/parts/records'
import { costOf, partAmount } from '@shop/pricing/partMoney'
import { asQuantity, figure, sumOf } from '@shop/pricing/rounding'
import { purchasePrice } from '@shop/pricing/sums'
import { Freight } from '@shop/purchase/records'
import type { Receipt, ReceiptLine } from '../records'

/** The location that holds what is not put away yet. */
const ARRIVAL_AREA = '到货区'

function warehouseFor(ownID?: string) {
  const known = [defaultStorage(), ownID].map((id) => id && storageFields(id))
  return known.find(Boolean) || storageFields() || { StorageID: '', StorageName: '' }
}

/** Nothing is paid with a receipt, and its goods come in with it. */
export function newReceipt({ master, details, huowei, signpic, ...rest }: Omit<Receipt, 'flag'>): Receipt {
  const head = {
    ...master,
    ...zeros('TaxRate', 'OtherFree', 'BillCheapMoney', 'ThisPayMoney', 'UsePreMoney', 'PayMoneySum'),
    ...makerFields(),
    ...companyFields(),
    ...shopDefaults('PersonID'),
    BillType: PURCHASE,
    BillDate: currDate(),
    BillCreateTime: currDate(),
    WuLiuPayType: Freight.advanced,
    FlagSettleStorageIn: 1,
  }
  return {
    ...rest,
    flag: 1,
    ClientPriceType: '0',
    master: putStorage(head, warehouseFor(master.StorageID)),
    details: details.map((line) => ({ ...line, selected: true, FlagSend: 0, UnStorageAmount: line.UnAmount })),
    huowei: huowei.map((row) => ({ ...row, BillID: master.ID })),
    signpic,
  }
}

/** Gives each line its part's cost, stock and proposed location. */
export function placeLines({ details }: Receipt, stocks: PartStock[]) {
  for (const line of details) {
    partAmount(line)
    const stock = stocks.find(({ PartID }) => PartID === line.PartID)
    if (!stock) continue
    const { CostPrice, StorageID, StorageCode, StorageName, Amount, Location } = stock
    put(line, { CostPrice, StorageID, StorageCode, StorageName, StorageAmount: Amount, Location })
    line.CostMoney = costOf(line)
  }
}

export const locationRows = ({ huowei }: Receipt, { ID }: ReceiptLine) =>
  huowei.filter(({ DetailID }) => DetailID === ID)

/** For a line that has left its warehouse, or the bill. */
export const dropLocations = (receipt: Receipt, line: ReceiptLine) =>
  removeLines(receipt.huowei, locationRows(receipt, line))

/** Every change of a quantity comes through here. A single location row follows it; of several, the arrival area does. */
export function inspect(receipt: Receipt, line: ReceiptLine, amount: number) {
  line.Amount = amount
  partAmount(line)
  // Without a stock record, the cost that the delivery named stands.
  if (figure(line.CostPrice)) line.CostMoney = costOf(line)
  const rows = locationRows(receipt, line)
  const follower = rows.length === 1 ? rows[0] : rows.find(({ Location }) => Location === ARRIVAL_AREA)
  const rest = asQuantity(amount - sumOf(rows, (row) => (row === follower ? 0 : row.Amount)))
  if (follower && rest >= 0) put(follower, { Amount: rest, BaseUnitAmount: asQuantity(rest * line.UnitMultiple) })
}

/** The line that a scan counts on: of those with this code, the first that is not complete. */
export function scannedLine({ details }: Receipt, code: string) {
  const byBarCode = details.filter(({ BarCode }) => BarCode === code)
  const lines = byBarCode.length ? byBarCode : details.filter(({ PartCode }) => PartCode === code)
  return lines.find(({ Amount, UnAmount }) => Amount + 1 <= UnAmount) ?? lines[0]
}

export const auditObjection = ({ details }: Receipt): Objection =>
  (!details.length && '没有商品信息无法进行收货') ||
  (details.some(({ StorageID }) => !StorageID) && '必须选择仓库') ||
  (!sumOf(details, (line) => line.Amount) && '未进行验货')

/** What was not inspected leaves the bill, and stays out whatever becomes of the audit. */
export function closeInspection(receipt: Receipt) {
  const missing = receipt.details.filter(({ Amount }) => !figure(Amount))
  for (const line of missing) dropLocations(receipt, line)
  // Rows that name no location go with them.
  if (missing.length) receipt.huowei = receipt.huowei.filter(({ Location }) => Location)
  removeLines(receipt.details, missing)
  receipt.details.forEach(partAmount)
  purchasePrice(receipt)
  receipt.signpic.forEach((picture, index) => put(picture, { RowNo: index + 1 }))
}

export const lacksVoucher = ({ master, signpic }: Receipt) =>
  figure(master.BStorageInAmountSum) !== master.BAmountSum && !signpic.length

export const differsFromNote = ({ master }: Receipt) => figure(master.StorageInAmountSum) !== master.AmountSum
