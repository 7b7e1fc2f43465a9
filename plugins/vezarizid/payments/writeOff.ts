// The lines of a payment or a receipt: how they are made, what they may write off, and their sums.
import { newGuid } from '@shared/helpers/ids'
import { blanks, isOn, put, zeros } from '@shared/helpers/records'
import { asMoney, figure, sumOf } from '@shop/pricing/rounding'
import type { MoneyBill, MoneyHead, MoneyLine, SourceBill, SourcePart } from './records'
import type { Side } from './sides'

// prettier-ignore
const COPIED = [
  'OpBillID', 'OpBillNo', 'OpBillType', 'OpBillDate', 'OpMoneyKind', 'Summary', 'EntInnerCode', 'EntCode', 'EntName',
  'Unit', 'PartID', 'PartCode', 'PartName', 'PartNameSpell', 'PartBrand', 'BrandModel', 'BrandSeries', 'PackingSpec',
  'PartSpec', 'Quality', 'OriginalCode', 'CarType', 'CarTypeSpell', 'CommonCarType', 'ReplaceCode', 'CarCode', 'CarID',
]

const UNCHECKED = { QryExamine: 0, QryExamineReMark: '', QryExamineOK: -1, QryExaminePerson: '', InvoiceCode: '' }

type Source = Partial<SourceBill & SourcePart>

function lineFrom(side: Side, BillID: string, row: Source, ShouldMoney: number) {
  const ShouldAmount = figure(row.ShouldAmount)
  const line: Partial<MoneyLine> = {
    ...Object.fromEntries(COPIED.map((field) => [field, row[field as keyof Source] ?? ''])),
    ...UNCHECKED,
    ID: newGuid(),
    BillID,
    RowNO: 1,
    OpDetailID: row.OpDetailID ?? 0,
    ShouldAmount,
    ShouldPrice: figure(row.TaxInPrice),
    ShouldMoney,
    CheapMoney: 0,
    DetailRemark: '',
    [side.entry]: row[side.entry],
    [side.quantity]: ShouldAmount,
    [side.money]: ShouldMoney,
  }
  return line as MoneyLine
}

/** A source that the bill has already is left out. */
const adding =
  (key: 'OpBillID' | 'OpDetailID', open: 'RemainMoney' | 'ShouldMoney') =>
  (side: Side, bill: MoneyBill, rows: Source[]) => {
    for (const row of rows)
      if (!bill.details.some((line) => line[key] === row[key]))
        bill.details.push(lineFrom(side, bill.master.ID, row, figure(row[open])))
    sumUp(side, bill)
  }

export const addBills = adding('OpBillID', 'RemainMoney')
export const addParts = adding('OpDetailID', 'ShouldMoney')

/** Money paid ahead has no lines: its sums follow the amount when that is entered. */
export function sumUp(side: Side, { master, details }: Omit<MoneyBill, 'flag'>) {
  if (isOn(master[side.ahead])) return
  const total = (field: keyof MoneyLine) => asMoney(sumOf(details, (line) => line[field]))
  master[side.sum] = total(side.money)
  master.ShouldMoneySum = total('ShouldMoney')
  master.CheapMoneySum = total('CheapMoney')
}

/** A receipt repeats the entered amount in its sums. A payment's is its sum. */
export function followEntered(side: Side, head: MoneyHead) {
  if (side.name === 'rece') head.RecvMoneySum = head.ShouldMoneySum = asMoney(head.ThisRecvMoney)
}

/** Before the bill turns to paying ahead or back, and before the server chooses its lines. */
export function emptyBill(side: Side, bill: MoneyBill) {
  bill.details = []
  put(bill.master, zeros(side.sum, side.entered, 'ShouldMoneySum', 'CheapMoneySum'), blanks(side.orderNo, side.orderId))
}

const exceeds = (value: number, open: number) => Math.abs(value) > Math.abs(open)

export function followQuantity(side: Side, line: MoneyLine) {
  line[side.money] = asMoney(figure(line[side.quantity]) * line.ShouldPrice - figure(line.CheapMoney))
}

export function followWaiver(side: Side, line: MoneyLine, byPart: boolean) {
  line.CheapMoney = asMoney(line.CheapMoney)
  if (!byPart) line[side.money] = asMoney(line.ShouldMoney - figure(line.CheapMoney))
  else if (figure(line[side.quantity])) followQuantity(side, line)
}

function quantityObjection(quantity: number, open: number) {
  if (open < 0 && quantity >= 0) return '支付数量应小于0'
  if (open >= 0 && quantity <= 0) return '支付数量应大于0'
  if (exceeds(quantity, open)) return '支付数量不能大于可支付数量'
}

function paymentObjection(open: number, paid: number, waived: number) {
  if (exceeds(waived, open)) return '免付金额不能大于应付款'
  if (exceeds(paid, open) || exceeds(asMoney(paid + waived), open)) return '付款金额不能大于应付款'
  if (open < 0 && paid >= 0) return '付款金额应小于0'
  if (open >= 0 && paid <= 0) return '付款金额应大于0'
}

function receiptObjection(open: number, received: number, waived: number) {
  const both = asMoney(received + waived)
  if (both > open) return '收款金额与免收金额之和不能大于应收款'
  if (!received && !waived) return '收款金额和免收金额不能都为0'
  if (exceeds(waived, open)) return '免收金额不能大于应收款'
  if (exceeds(received, open)) return '收款金额不能大于应收款'
  if (exceeds(both, open)) return '收款金额与免收金额之和不能大于应收款'
  if (open < 0 && received >= 0) return '收款金额应小于0'
}

/** Why an edited line cannot be taken. For a return, all amounts are negative. */
export function lineObjection(side: Side, line: MoneyLine, byPart: boolean) {
  const aboutMoney = side.name === 'pay' ? paymentObjection : receiptObjection
  return (
    (byPart && quantityObjection(figure(line[side.quantity]), line.ShouldAmount)) ||
    aboutMoney(asMoney(line.ShouldMoney), asMoney(line[side.money]), asMoney(line.CheapMoney))
  )
}
