/*
 * Checks the arithmetic of a stock-taking line by entering figures as a user would and comparing
 * all six results. The table covers single entries and pairs in which the second starts from what
 * the first left behind. Two further tests cover rounded prices and stock below zero.
 */
import { beforeEach, expect, test } from 'vitest'
import { openTestShop } from '../../../../tests/support/shopOptions'
import { asBooked, calcPriceByChange } from './counting'

beforeEach(() => openTestShop())

type Entry = [field: keyof typeof calcPriceByChange, typed: number]

// The books hold 5 pieces worth 50. Expected: counted quantity, price, money; then those of the gain or loss.
test.each<[Entry[], string]>([
  [[['NewAmount', 3]], '3 10 30 | -2 10 -20'],
  [[['NewAmount', 5.004]], '5 10 50 | 0 0 0'],
  [[['CheckAmount', 2]], '7 10 70 | 2 10 20'],
  [[['CheckAmount', -5]], '0 0 0 | -5 10 -50'],
  // Goods that are lost after all are worth something.
  [
    [
      ['NewAmount', 5],
      ['CheckAmount', -2],
    ],
    '3 10 30 | -2 10 -20',
  ],
  // Goods that turn up after all, too.
  [
    [
      ['CheckAmount', -5],
      ['NewAmount', 3],
    ],
    '3 10 30 | -2 10 -20',
  ],
  [[['NewMoney', 60]], '5 12 60 | 0 0 10'],
  [[['NewPrice', 12]], '5 12 60 | 0 10 10'],
  [
    [
      ['NewAmount', 8],
      ['CheckMoney', 10],
    ],
    '8 7.5 60 | 3 3.33 10',
  ],
  [
    [
      ['NewAmount', 8],
      ['CheckPrice', 2],
    ],
    '8 7 56 | 3 2 6',
  ],
  [
    [
      ['NewAmount', 0],
      ['CheckPrice', 8],
    ],
    '0 10 10 | -5 8 -40',
  ],
])('entering %j gives %s', (entries, expected) => {
  const line = asBooked({ Amount: 5, CostMoney: 50, CostPrice: 10 })
  // The figure is written first and worked out after, since each function reads its entry from the
  // line. With 8 and then a `CheckMoney` of 10, the money is 50 + 10 = 60 and the price 60 / 8 =
  // 7.5.
  for (const [field, typed] of entries) calcPriceByChange[field](Object.assign(line, { [field]: typed }))
  const { NewAmount, NewPrice, NewMoney, CheckAmount, CheckPrice, CheckMoney } = line
  expect([NewAmount, NewPrice, NewMoney, '|', CheckAmount, CheckPrice, CheckMoney].join(' ')).toBe(expected)
})

test('a rounded price makes no loss a gain', () => {
  // 300 clips worth 137: one is worth 0.4567, and the books say 0.46.
  const line = asBooked({ Amount: 300, CostMoney: 137, CostPrice: 0.46 })
  // 299 × 0.46 is 137.54, which is more than the 137 on the books although a piece is missing. So
  // the loss is priced instead: 1 × 0.46 off 137 leaves 136.54.
  calcPriceByChange.NewAmount(Object.assign(line, { NewAmount: 299 }))
  expect(line).toMatchObject({ NewMoney: 136.54, CheckAmount: -1, CheckPrice: 0.46, CheckMoney: -0.46 })
  // The full count must return to 137, and not to 300 × 0.46 = 138.
  calcPriceByChange.NewAmount(Object.assign(line, { NewAmount: 300 }))
  expect(line).toMatchObject({ NewMoney: 137, CheckAmount: 0, CheckMoney: 0 })
})

test('goods sold before they were booked in keep their price, also when the count was 0 in between', () => {
  const line = asBooked({ Amount: -2, CostMoney: 0, CostPrice: 10 })
  // -2 + 2 makes the count 0, which leaves `NewPrice` at 0. The next entry takes 10 back from
  // `CheckPrice`, and 3 × 10 gives 30.
  calcPriceByChange.CheckAmount(Object.assign(line, { CheckAmount: 2 }))
  calcPriceByChange.NewAmount(Object.assign(line, { NewAmount: 3 }))
  expect(line).toMatchObject({ NewPrice: 10, NewMoney: 30 })
})
