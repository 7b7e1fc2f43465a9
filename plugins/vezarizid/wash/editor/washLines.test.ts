/*
 * Pins down how wash lines are priced by a card, what survives a change of card and how washers
 * share the commission. The cases build a bill in memory and run the real line functions on it,
 * with the shop's options opened afresh before each.
 */
import type { CardInfo } from '@shop/cards/records'
import { beforeEach, expect, test } from 'vitest'
import { openTestShop } from '../../../../tests/support/shopOptions'
import { newWashBill } from '../records'
import { newWasher, rebuildLines, shareOut, type WashItem, washLine } from './washLines'

beforeEach(() => openTestShop())

/**
 * A list price of 30 with a commission of 0.1, hence the 3 expected below.
 */
const wash = {
  ItemID: 'wash',
  ItemTypeInnerCode: '0501',
  TaxInMoney: 30,
  WorkerPerfType: 1,
  WorkerPerfTypeVal: 0.1,
} as WashItem
/**
 * `terms` changes the card itself, which otherwise gives no discount; `more` adds contents or
 * categories beside it.
 */
const card = (more: object, terms?: object) =>
  ({ card: { ID: 'card', CardCode: 'V1', ItemAgio: 1, ...terms }, ...more }) as CardInfo
/**
 * With `FlagNoLimit` at 1 a content stays usable even at an `Amount` of 0.
 */
const row = (ID: string, Amount: number, TaxInPrice: number, FlagNoLimit = 0) => ({
  ID,
  ItemID: 'wash',
  Amount,
  TaxInPrice,
  FlagNoLimit,
})
/**
 * Both codes fit '0501'. The first in the list wins, not the closest: 30 × 0.9 = 27, where the
 * second would give 15.
 */
const categories = [
  { ItemTypeInnerCode: '05', Agio: 0.9 },
  { ItemTypeInnerCode: '0501', Agio: 0.5 },
]

// Tax is contained in the price: 30 / 1.25 = 24, which leaves 6. In the last case 'c' is used up,
// so 'b' is the last usable one, and its 20 against a list price of 30 shows as 0.67.
test.each<[string, CardInfo, object]>([
  ['no card', {}, { TaxInMoney: 30, FlagCard: 0, WorkerNormPerf: 3, TaxOutPrice: 24, TaxOutMoney: 24, TaxMoney: 6 }],
  ['a flat factor', card({}, { ItemAgio: 0.8 }), { TaxInMoney: 24, Agio: 0.8 }],
  ['the first category that fits', card({ itemAgiods: categories }, { ItemAgioKind: 1 }), { TaxInMoney: 27 }],
  ['contents that are used up', card({ cardItems: [row('a', 0, 20)] }), { TaxInMoney: 30, FlagCard: 0 }],
  [
    'the last usable content',
    card({ cardItems: [row('a', 2, 25), row('b', 0, 20, 1), row('c', 0, 10)] }),
    { TaxInMoney: 20, Agio: 0.67, FlagCard: 1, CardItemID: 'b', CardID: 'card' },
  ],
])('a wash line is priced by %s', (_, cardInfo, expected) => {
  expect(washLine(wash, { ...newWashBill().master, TaxRate: 0.25 }, cardInfo)).toMatchObject(expected)
})

test('a line keeps its list price when the card goes', () => {
  const bill = newWashBill()
  const cardInfo = card({ cardItems: [row('a', 1, 20)] })
  const { ID } = (bill.items[0] = washLine(wash, bill.master, cardInfo))
  // The list now says 99, yet the line must return to the 30 it was made with, under the same ID.
  rebuildLines(bill, [{ ...wash, TaxInMoney: 99 }], {})
  expect(bill.items).toMatchObject([{ ID, TaxInMoney: 30, FlagCard: 0, CardID: '' }])
})

test('a gift stays free, whichever card comes', () => {
  const bill = newWashBill()
  bill.items[0] = { ...washLine(wash, bill.master, {}), FlagSend: 1, TaxInMoney: 0 }
  // The factor of 0.8 would make 24 of the list price if the gift were priced anew.
  rebuildLines(bill, [wash], card({}, { ItemAgio: 0.8 }))
  expect(bill.items).toMatchObject([{ FlagSend: 1, TaxInMoney: 0 }])
})

test('a wash at a typed price, as the list has none, is not free once a card is chosen', () => {
  const bill = newWashBill()
  // Made at a list price of 0 and then typed as 50, so the factor must work on the typed sum: 50 ×
  // 0.8 = 40.
  bill.items[0] = { ...washLine({ ...wash, TaxInMoney: 0 }, bill.master, {}), TaxInPrice: 50, TaxInMoney: 50 }
  rebuildLines(bill, [wash], card({}, { ItemAgio: 0.8 }))
  expect(bill.items).toMatchObject([{ OldMoney: 50, TaxInMoney: 40 }])
})

// Two washes at 3 each give 6 to share. Each share is rounded to cents by itself, so seven washers
// get 0.86 each, 6.02 together.
test.each([
  [1, 6],
  [2, 3],
  [4, 1.5],
  [7, 0.86],
])('%d washers share the commission of two washes: %d each', (count, share) => {
  const bill = newWashBill()
  bill.items = [washLine(wash, bill.master, {}), washLine(wash, bill.master, {})]
  bill.persons = Array.from({ length: count }, (_, at) => newWasher({ EmpID: `e${at}`, EmpName: '王' }, 'bill'))
  shareOut(bill)
  expect(bill.persons.map(({ WorkerActualPerf }) => WorkerActualPerf)).toEqual(Array(count).fill(share))
})
