import { shopStored } from '@shop/core/stored'
import { beforeEach, expect, test } from 'vitest'
import { openTestShop } from '../../../tests/support/shopOptions'
import { watchToasts } from '../../../tests/support/wire'
import { checkCardState, checkPartAgio, checkSaleCardState, getCardAgio, getMaxAgio } from './discounts'
import { checkAgioState, checkAgioStateWash, checkCardNum } from './limits'
import { blankItem, blankPart, type Item, type Part } from './records'
import { beforeNewTerms } from './terms'

beforeEach(() => {
  openTestShop()
  shopStored.currentClientInfo.set({ master: { ClientPartAgio: 0.85 } })
})

const card = {
  card: { CardCode: 'C1', PartAgioKind: 1, ItemAgioKind: 0, ItemAgio: 0.7 },
  partAgiods: [
    { PartTypeInnerCode: '01', Agio: 0.9 },
    { PartTypeInnerCode: '0102', Agio: 0.8 },
  ],
}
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
  expect([getCardAgio('part', elsewhere, card), checkPartAgio(elsewhere, card)]).toEqual([1, 0.5])
})

test('a card and an authorisation lower the limit, the customer’s own factor does not', () => {
  expect([getCardAgio('part', part()), getMaxAgio('part', part())]).toEqual([0.85, 0.9])
  expect(getMaxAgio('item', item({ MaxAgio: 0.5 }), card)).toBe(0.7)
  expect(getMaxAgio('item', item({ MaxAgio: 0.5, AuthorizerID: 'e1' }), card)).toBe(0.5)
})

test('a card reprices the ordinary lines only', () => {
  const Part = [part(), part({ FlagCard: 1 }), part({ OpBillType: 90200 })]
  const Item = [item(), item({ PackageID: 'p' }), item({ OpBillType: 90200 })]
  checkCardState({ Part, Item }, card)
  expect([...Part, ...Item].map((line) => line.TaxInMoney)).toEqual([90, 50, 50, 70, 50, 50])

  const details = [part({ FlagCard: 1 }), part({ FlagSend: 1 }), part({ OpBillType: 90201 })]
  checkSaleCardState({ details }, card)
  expect(details).toMatchObject([{ FlagCard: 0, TaxInMoney: 90 }, { TaxInMoney: 50 }, { TaxInMoney: 50 }])
})

test('another customer pays by their own terms, and what was agreed stays', () => {
  const Part = [
    part({ TaxInPrice: 80, TaxInMoney: 80 }),
    part({ TaxInPrice: 60, TaxInMoney: 60 }),
    part({ TaxInPrice: 0, TaxInMoney: 0, FlagCard: 1, CardID: 'c' }),
    part({ TaxInPrice: 70, TaxInMoney: 70, FlagCard: 1, PackageID: 'p' }),
  ]
  const Item = [item({ TaxInPrice: 70, TaxInMoney: 70 }), item({ TaxInPrice: 120, TaxInMoney: 120, RecvMoneyType: 0 })]
  shopStored.currentClientInfo.set({ master: { ClientPartAgio: 0.85, ItemPrice: 120 } })
  const reprice = beforeNewTerms({ Part, Item }, card, true)
  shopStored.currentClientInfo.set({ master: { ClientPartAgio: 0.95 } })
  reprice()
  expect([...Part, ...Item].map((line) => line.TaxInMoney)).toEqual([95, 60, 95, 70, 100, 100])
  expect(Part.some(({ FlagCard }) => FlagCard)).toBe(false)
})

const unlisted = { OldPrice: 0, OldMoney: 0, Agio: 0.85 }
const free = { TaxInPrice: 0, TaxInMoney: 0 }

test.each<[string, object, object, number[]]>([
  ['typed, for a customer with a discount', { ClientItemAgio: 0.85 }, { ...unlisted, TaxInPrice: 50 }, [35, 50]],
  ['typed as a sum, without hours', { ItemPrice: 120 }, { ...unlisted, ...free, ManHour: 0, TaxInMoney: 50 }, [35, 50]],
  ['free, for a customer with an agreed hour', { ItemPrice: 120 }, { ...unlisted, ...free }, [0, 0]],
])('an item that the list has not, %s, under a card and without it', (_, master, fields, expected) => {
  shopStored.currentClientInfo.set({ master })
  const Item = [item(fields)]
  const money = [card, {}].map((next, at) => {
    beforeNewTerms({ Item }, at ? card : {})()
    checkCardState({ Item }, next)
    return Item[0]!.TaxInMoney
  })
  expect(money).toEqual(expected)
})

test('what was agreed stays to the cent when a card goes, or comes without a discount for it', () => {
  const Part = [
    part({ PartTypeInnerCode: '02', OldPrice: 15000, OldMoney: 15000, TaxInPrice: 14000, TaxInMoney: 14000 }),
  ]
  const Item = [item({ ManHour: 0, OldPrice: 0, TaxInPrice: 0, OldMoney: 300, TaxInMoney: 220 })]
  beforeNewTerms({ Part, Item }, card)()
  checkCardState({ Part }, card)
  expect([...Part, ...Item].map((line) => line.TaxInMoney)).toEqual([14000, 220])
})

test('what was made free stays free for another customer', () => {
  const bill = { Part: [part({ ...free, Agio: 0 })], Item: [item({ ...free, Agio: 0 })] }
  beforeNewTerms(bill)()
  expect([...bill.Part, ...bill.Item].map((line) => line.TaxInMoney)).toEqual([0, 0])
})

test('the first line below its limit stops a save', () => {
  const toasts = watchToasts()
  expect(checkAgioState({ Part: [part({ FlagCard: 1 }), part({ PackageID: 'p' }), part({ FlagFalse: 1 })] })).toBe(true)
  expect(checkAgioStateWash({ items: [item({ FlagSend: 1 }), item({ Agio: 0.8 })] })).toBe(true)
  expect(checkAgioState({ Part: [part()], Item: [item()] })).toBe(false)
  expect(checkAgioState({ Item: [item({ FlagSend: 1 })] })).toBe(false)
  expect(toasts).toEqual(['info: 用料‘机油’的折扣不能小于0.9!', 'info: 服务项目‘洗车’的折扣不能小于0.8!'])
})

test.each([
  ['123451', true],
  ['123456', false],
])('lines of the cards %s', (ids, passes) => {
  expect(checkCardNum({ Part: [...ids].map((CardID) => part({ FlagCard: 1, CardID })) })).toBe(passes)
})
