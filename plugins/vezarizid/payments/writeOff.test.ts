/*
 * Checks the arithmetic of payment and receipt lines on plain objects, without a server. Sources
 * become lines through `addBills` or `addParts`, edits to a line or to the head are followed by
 * the matching follow function, and `lineObjection` says why a line cannot stand. The functions
 * change the bill in place, so the later steps of a test build on the earlier ones.
 */
import { expect, test } from 'vitest'
import { openTestShop } from '../../../tests/support/shopOptions'
import type { MoneyLine } from './records'
import { PAYMENT, RECEIPT, type SideName, SIDES } from './sides'
import { keepTwo } from './sources/useSources'
import { addBills, addParts, emptyBill, followEntered, followWaiver, lineObjection } from './writeOff'

// The two sides differ for returns: a payment may settle -50 of -100, but a receipt compares with
// the sign, and -50 is more than -100. The 0.3 rows need the sum rounded first, as 0.1 + 0.2 comes
// out slightly above 0.3 in floating point.
test.each<[SideName, number, number, number, string | undefined]>([
  ['pay', 0.3, 0.1, 0.2, undefined],
  ['pay', 100, 100, 50, '付款金额不能大于应付款'],
  ['pay', 100, 0, 100, '付款金额应大于0'],
  ['pay', 100, 1, 101, '免付金额不能大于应付款'],
  ['pay', -100, 50, 0, '付款金额应小于0'],
  ['pay', -100, -50, 0, undefined],
  ['rece', 0.3, 0.1, 0.2, undefined],
  ['rece', 100, 60, 50, '收款金额与免收金额之和不能大于应收款'],
  ['rece', 100, 0, 100, undefined],
  ['rece', 100, 0, 0, '收款金额和免收金额不能都为0'],
  ['rece', -100, -100, 0, undefined],
  ['rece', -100, -50, 0, '收款金额与免收金额之和不能大于应收款'],
  ['rece', -100, -100, -50, '收款金额与免收金额之和不能大于应收款'],
  ['rece', -100, 0, -100, '收款金额应小于0'],
])('%s: of %d, %d now and %d waived: %s', (name, ShouldMoney, money, CheapMoney, objection) => {
  const line = { ShouldMoney, [SIDES[name].money]: money, CheapMoney } as unknown as MoneyLine
  expect(lineObjection(SIDES[name], line, false)).toBe(objection)
})

test.each([
  [-3, undefined],
  [0, '支付数量应小于0'],
  [-4, '支付数量不能大于可支付数量'],
])('of three returned parts, %d: %s', (PayAmount, objection) => {
  // The money fits exactly, so only the quantity can raise an objection.
  const line = { ShouldAmount: -3, ShouldMoney: -30, PayAmount, PayMoney: -30, CheapMoney: 0 } as MoneyLine
  expect(lineObjection(PAYMENT, line, true)).toBe(objection)
})

// Halves go towards the larger number, so -0.125 becomes -0.12. 1.005 has to go up although its
// binary value lies just below the half.
test('an open amount goes up at a half', () =>
  expect([12, 0.125, -0.125, 1.005].map(keepTwo)).toEqual(['12.00', '0.13', '-0.12', '1.01']))

test('a source is taken once, and its text is added as a number', () => {
  const bill = PAYMENT.bill.blank()
  // `ShouldMoney` is a decoy: whole bills are taken over at `RemainMoney`, so the sums must be 0.3
  // and not 18.
  const rows = ['0.10', '0.20'].map((RemainMoney) => ({ OpBillID: RemainMoney, RemainMoney, ShouldMoney: 9 }))
  addBills(PAYMENT, bill, rows)
  addBills(PAYMENT, bill, rows)
  expect(bill.master).toMatchObject({ PayMoneySum: 0.3, ShouldMoneySum: 0.3 })
})

test('a receipt by part follows its waiver, and keeps nothing of it as an advance', () => {
  const bill = RECEIPT.bill.blank()
  // Both parts share one bill, and both must get a line, because parts are told apart by
  // `OpDetailID`.
  const part = { OpBillID: 'sale', RecvAccID: 'entry', ShouldAmount: 2, TaxInPrice: 15, ShouldMoney: 30 }
  addParts(RECEIPT, bill, [
    { ...part, OpDetailID: 'a' },
    { ...part, OpDetailID: 'b' },
  ])
  const line = Object.assign(bill.details[1]!, { RecvAmount: 1, CheapMoney: 5 })
  // The waiver comes off the price of the quantity: 1 × 15 - 5 = 10, not 30 - 5.
  followWaiver(RECEIPT, line, true)
  expect(line).toMatchObject({ RecvMoney: 10, RecvAccID: 'entry' })

  // With the advance flag on, `sumUp` leaves the sums alone, so `emptyBill` has to clear them
  // itself.
  Object.assign(bill.master, { FlagPreRecv: 1, ServiceOrderNo: 'YY1' })
  emptyBill(RECEIPT, bill)
  expect(bill).toMatchObject({ details: [], master: { RecvMoneySum: 0, ShouldMoneySum: 0, ServiceOrderNo: '' } })
  bill.master.ThisRecvMoney = '100'
  followEntered(RECEIPT, bill.master)
  expect(bill.master).toMatchObject({ RecvMoneySum: 100, ShouldMoneySum: 100 })
})

test('in a shop that counts whole yuan, only the deposit that it receives is rounded', () => {
  openTestShop({ 102002: '0' })
  const [paid, received] = [PAYMENT.bill.blank(), RECEIPT.bill.blank()]
  // A payment's amount is its sum already, and `followEntered` doesn't touch it. A receipt's sums
  // are written anew through `asMoney`, which makes 1001 of 1000.5.
  Object.assign(paid.master, { FlagPrePay: 1, PayMoneySum: 1000.5 })
  Object.assign(received.master, { FlagPreRecv: 1, ThisRecvMoney: 1000.5 })
  followEntered(PAYMENT, paid.master)
  followEntered(RECEIPT, received.master)
  expect([paid.master.PayMoneySum, received.master.RecvMoneySum]).toEqual([1000.5, 1001])
})
