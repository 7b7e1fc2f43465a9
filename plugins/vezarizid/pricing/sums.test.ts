/*
 * Runs the summing functions on small bills and checks the totals that they write into `master`
 * and the list-price total that some return. `part`, `item` and `fee` build the lines from a
 * charged sum.
 */
import { beforeEach, expect, test } from 'vitest'
import { openTestShop } from '../../../tests/support/shopOptions'
import { blankItem, blankPart, type Item, type Other, type Part } from './records'
import { Calculation } from './serviceSums'
import { purchasePrice, refundPrice, salePrice } from './sums'

beforeEach(() => openTestShop())

/**
 * The list money is 1 above what is charged, so a total taken from the wrong field shows up.
 */
const costing = (TaxInMoney: number) => ({ State: 'zifei' as const, TaxInMoney, OldMoney: TaxInMoney + 1 })
const part = (money: number, fields?: Partial<Part>): Part => ({
  ...blankPart(),
  ...costing(money),
  Amount: 2,
  ...fields,
})
const item = (money: number, fields?: Partial<Item>): Item => ({
  ...blankItem(),
  ...costing(money),
  ManHour: 1,
  ...fields,
})
const fee = (TaxInMoney: number) => ({ TaxInMoney, CostMoney: 5 }) as Other

test('the customer owes for their own lines, the fees and the management fee on their own lines', () => {
  const bill = {
    master: { FlagManageMoney: 1, ItemManageRate: 0.1, PartManageRate: 0.05 },
    Part: [part(100), part(30, { State: 'zengsong' }), part(7, { State: 'shoubao' })],
    Item: [item(50, { State: 'baoxian', TaxInMoney: '50.00' }), item(80, { State: 'fanxiu', FlagCard: 1 })],
    Other: [fee(20)],
  }
  // At list prices the goods come to 101 + 31 + 8 = 140 and the items to 51 + 81 = 132. The fee of
  // 20 and the management fee of 13 make it 305.
  expect(Calculation(bill)).toBe(305)
  expect(bill.master).toMatchObject({
    ZFPartMoneySum: 100,
    BXMoneySum: 50,
    SBMoneySum: 7,
    partMoney: 137,
    itemMoney: 130,
  })
  // The insured item is not paid by card, so its 50 is what remains of 130 after the card's 80.
  expect(bill.master).toMatchObject({ ManageMoney: 13, UseMCardItemPartMoney: 80, UnUseCardItemMoneySum: 50 })
  expect(bill.master).toMatchObject({ BillMoneySum: 213, ShouldMoney: 213, CostMoneySum: 5 })
  expect(bill.Part.map((line) => line.RowNO)).toEqual([1, 2, 3])
})

test('a return stays negative however often it is summed, and its goods lines are left as they are', () => {
  const bill = {
    master: {},
    Part: [part(100, { State: 'baoxian' })],
    Item: [item(80, { FlagCard: 1 })],
    Other: [fee(20)],
  }
  Calculation(bill, 'serviceChargeback')
  // The second call meets items and fees that are negative already, but goods that are still
  // positive.
  Calculation(bill, 'serviceChargeback')
  // The insured goods are counted as the customer's on a return, hence -100 - 80 - 20 = -200. The
  // card line is in both card sums below.
  expect(bill.master).toMatchObject({ BillMoneySum: -200, ZFPartAmountSum: -2 })
  expect(bill.master).toMatchObject({ UseMCardItemPartMoney: -80, UnUseCardMoneySum: -180 })
  expect(bill).toMatchObject({ Part: [{ Amount: 2 }], Item: [{ ManHour: -1 }], Other: [{ CostMoney: -5 }] })
})

test('an add-on order leaves out what is not confirmed', () => {
  // The third part has no flag and counts as confirmed: 1 + 100 = 101, with an amount of 2 each.
  // The fee then brings the bill to 121.
  const Part = [part(1, { FlagAdd: 1 }), part(10, { FlagAdd: 0 }), part(100)]
  const bill = { master: {}, Part, Item: [item(40, { FlagAdd: 0 })], Other: [fee(20)] }
  Calculation(bill, 'zhuijia')
  expect(bill.master).toMatchObject({ PartMoneySum: 101, PartAmountSum: 4, ItemMoneySum: 0, BillMoneySum: 121 })
  expect(bill.Other[0]?.FlagAdd).toBe(1)
})

test('a dispatch bill counts the goods of the other bill', () => {
  // The bill's own part of 1 must not show up: 100 + 40 = 140.
  const [bill, other] = [
    { master: {}, Part: [part(1)], Item: [item(40)] },
    { master: {}, Part: [part(100)] },
  ]
  Calculation(bill, 'diaodu', other)
  expect(bill.master).toMatchObject({ BillMoneySum: 140 })
  expect(other.master).toEqual({ partMoney: 100, itemMoney: 0 })
})

// Only way 1 adds the freight of 30 to what is owed. In plain floating point 0.1 + 0.2 is not
// exactly 0.3, so the expected sums also depend on rounding.
test.each([
  [0, 0.3],
  [1, 30.3],
  [2, 0.3],
])('a purchase whose freight is paid in way %d owes %d', (WuLiuPayType, owed) => {
  const bill = { master: { WuLiuPayType, WuLiuFee: '30' }, details: [part(0.1), part(0.2)] }
  purchasePrice(bill)
  expect(bill.master).toMatchObject({ TaxInMoneySum: 0.3, AmountSum: 4, BillMoneySum: owed, ShouldMoney: owed })
})

test('a sale and its return each have their own name for what the card paid', () => {
  // Both functions write into the same head, so it ends up with both names. The 32 is the list
  // money, 11 + 21.
  const bill = { master: {}, details: [part(10), part(20, { FlagCard: 1 })] }
  expect(salePrice(bill)).toBe(32)
  refundPrice(bill)
  expect(bill.master).toMatchObject({ TaxInMoneySum: 30, UseMCardItemPartMoney: 20, UseCardItemPartMoney: 20 })
})
