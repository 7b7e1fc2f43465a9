/*
 * Checks which discount factor a line gets from a card, the customer or an authorisation, and
 * which lines keep their price. Most tests run the same plain lines through the service-type and
 * the sale functions, which change them in place, and then read the money. The stored customer's
 * factor of 0.85 is set before each test and is what a line falls back to without a card. The last
 * tests cover the limits that stop a save.
 */
import { shopStored } from '@shop/core/stored'
import { beforeEach, expect, test } from 'vitest'
import { openTestShop } from '../../../tests/support/shopOptions'
import { watchToasts } from '../../../tests/support/wire'
import { checkCardState, checkPartAgio, checkSaleCardState, getCardAgio, getMaxAgio } from './discounts'
import { checkAgioState, checkAgioStateWash, checkCardNum } from './limits'
import { blankItem, blankPart, type CardDiscounts, type Item, type Part } from './records'

beforeEach(() => {
  openTestShop()
  shopStored.currentClientInfo.set({ master: { ClientPartAgio: 0.85 } })
})

/**
 * Parts go by category and work by the flat 0.7. Both categories are beginnings of the code 010203
 * used below, so their order decides.
 */
const card = {
  card: { CardCode: 'C1', PartAgioKind: 1, ItemAgioKind: 0, ItemAgio: 0.7 },
  partAgiods: [
    { PartTypeInnerCode: '01', Agio: 0.9 },
    { PartTypeInnerCode: '0102', Agio: 0.8 },
  ],
}
/**
 * The line starts at half price, a factor that neither the card nor the customer gives, so any
 * repricing shows in the money.
 */
const priced = { OldPrice: 100, OldMoney: 100, TaxInMoney: 50, Agio: 0.5 }
const part = (fields?: Partial<Part>): Part => ({
  ...blankPart(),
  ...priced,
  PartName: '机油',
  PartTypeInnerCode: '010203',
  Amount: 1,
  ...fields,
})
const item = (fields?: Partial<Item>): Item => ({ ...blankItem(), ...priced, ItemName: '洗车', ManHour: 1, ...fields })

test('a new line takes the last category that fits, a line on the bill the first', () => {
  const elsewhere = part({ PartTypeInnerCode: '02' })
  expect([getCardAgio('part', part(), card), checkPartAgio(part(), card)]).toEqual([0.8, 0.9])
  // Where no category fits, a new line pays in full, while a line on the bill keeps its 0.5.
  expect([getCardAgio('part', elsewhere, card), checkPartAgio(elsewhere, card)]).toEqual([1, 0.5])
})

test('a card and an authorisation lower the limit, the customer’s own factor does not', () => {
  expect([getCardAgio('part', part()), getMaxAgio('part', part())]).toEqual([0.85, 0.9])
  // `MaxAgio` counts only together with an authoriser. Without one the card's 0.7 is the limit.
  expect(getMaxAgio('item', item({ MaxAgio: 0.5 }), card)).toBe(0.7)
  expect(getMaxAgio('item', item({ MaxAgio: 0.5, AuthorizerID: 'e1' }), card)).toBe(0.5)
})

test('a card reprices the ordinary lines only', () => {
  const Part = [part(), part({ FlagCard: 1 }), part({ OpBillType: 90200 })]
  const Item = [item(), item({ PackageID: 'p' }), item({ OpBillType: 90200 })]
  checkCardState({ Part, Item }, card)
  // A factor of 0.9 makes 90 of the part and 0.7 makes 70 of the item; lines that keep their price
  // stay at 50.
  expect([...Part, ...Item].map((line) => line.TaxInMoney)).toEqual([90, 50, 50, 70, 50, 50])

  // Unlike on a service bill, a sale's card line is released first and then gets the discount like
  // any other.
  const details = [part({ FlagCard: 1 }), part({ FlagSend: 1 }), part({ OpBillType: 90201 })]
  checkSaleCardState({ details }, card)
  expect(details).toMatchObject([{ FlagCard: 0, TaxInMoney: 90 }, { TaxInMoney: 50 }, { TaxInMoney: 50 }])
})

const ofCustomer = { OldPrice: 100, OldMoney: 100, TaxInPrice: 85, TaxInMoney: 85, Agio: 0.85 }
const flat = (PartAgio: number) => ({ card: { CardCode: 'C2', PartAgio } })

// All rows have just lost a card with the factors 0.9 and 0.8. Only a line at one of these, and
// not at the customer's own factor, falls back to 0.85; 0.6 passes for a price given by hand. The
// last row must not be recomputed at all, since 15000 × 0.93 would be 13950.
test.each<[string, Partial<Part>, CardDiscounts, money: number]>([
  ['without a card takes the customer’s own discount', { ...ofCustomer, TaxInMoney: 90, Agio: 0.9 }, {}, 85],
  ['under another card takes its discount', { TaxInMoney: 90, Agio: 0.9 }, flat(0.7), 70],
  ['at a price given by hand keeps it', { TaxInMoney: 60, Agio: 0.6 }, {}, 60],
  ['to the cent', { OldMoney: 15000, TaxInMoney: 14000, Agio: 0.93 }, {}, 14000],
])('once its card is taken off, a part %s', (_, fields, next, money) => {
  // Each function gets its own copy, because the first would otherwise reprice the line for the
  // second.
  const bill = { Part: [part(fields)], details: [part(fields)] }
  checkCardState(bill, next, card)
  checkSaleCardState(bill, next, card)
  expect([...bill.Part, ...bill.details].map((line) => line.TaxInMoney)).toEqual([money, money])
})

test('what a card was to pay on a sale is bought after all', () => {
  // A line paid by card has the factor 0, so it must first get the customer's 0.85, or it would
  // stay free.
  const details = [part({ TaxInPrice: 0, TaxInMoney: 0, Agio: 0, FlagCard: 1, CardID: 'c' })]
  checkSaleCardState({ details }, {}, card)
  expect(details).toMatchObject([{ FlagCard: 0, CardID: '', TaxInMoney: 85 }])
})

test('the first line below its limit stops a save', () => {
  const toasts = watchToasts()
  // All three are far below the limit at 0.5, but such lines are not checked.
  expect(checkAgioState({ Part: [part({ FlagCard: 1 }), part({ PackageID: 'p' }), part({ FlagFalse: 1 })] })).toBe(true)
  expect(checkAgioStateWash({ items: [item({ FlagSend: 1 }), item({ Agio: 0.8 })] })).toBe(true)
  // Both lines are too low, yet only the part is reported, because the check stops at the first.
  expect(checkAgioState({ Part: [part()], Item: [item()] })).toBe(false)
  // Here a gift among the items is checked, while the wash check above lets one pass.
  expect(checkAgioState({ Item: [item({ FlagSend: 1 })] })).toBe(false)
  expect(toasts).toEqual(['info: 用料‘机油’的折扣不能小于0.9!', 'info: 服务项目‘洗车’的折扣不能小于0.8!'])
})

// Each digit is a card. Six lines with five different cards pass, as the repeated 1 counts once;
// six different cards do not.
test.each([
  ['123451', true],
  ['123456', false],
])('lines of the cards %s', (ids, passes) => {
  expect(checkCardNum({ Part: [...ids].map((CardID) => part({ FlagCard: 1, CardID })) })).toBe(passes)
})
