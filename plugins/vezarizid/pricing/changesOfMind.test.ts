// What holds for every line, in whichever order people change their minds.
import { shopStored } from '@shop/core/stored'
import { beforeEach, expect, test } from 'vitest'
import { openTestShop } from '../../../tests/support/shopOptions'
import { checkCardState } from './discounts'
import { itemManHour, itemTaxInPrice } from './itemMoney'
import { partAmount } from './partMoney'
import { blankItem, blankPart, type Item, type Part } from './records'
import { beforeNewTerms } from './terms'

beforeEach(() => openTestShop())

/** Each key counts, as in the box: 1.2 has been 1 before. */
function typeHours(line: Item, hours: string) {
  for (const end of hours.split('').keys()) {
    line.ManHour = Number(hours.slice(0, end + 1))
    itemManHour(line)
  }
}

test.each<[string, Partial<Item>, hours: string]>([
  ['by the hour', { OldPrice: 100 }, '2'],
  ['by the hour, without hours yet', { OldPrice: 100 }, ''],
  ['at a fixed sum', { OldMoney: 300, TaxInMoney: 300 }, '12'],
  ['that the list has not', {}, ''],
])('an hourly price that was typed for a job %s holds for all hours that follow', (_, fields, hours) => {
  for (const TaxInPrice of [90, 400])
    for (const corrected of ['3', '0.5', '12', '1.2']) {
      const line: Item = { ...blankItem(), Agio: 1, ...fields }
      typeHours(line, hours)
      itemTaxInPrice(Object.assign(line, { TaxInPrice }))
      typeHours(line, corrected)
      expect(line).toMatchObject({ TaxInPrice, TaxInMoney: TaxInPrice * Number(corrected) })
    }
})

const card = { card: { CardCode: 'C', PartAgio: 0.8, ItemAgio: 0.7 } }
interface Lines {
  Part: Part[]
  Item: Item[]
}
const CHANGES = {
  count({ Part, Item }: Lines) {
    for (const line of Part) partAmount(Object.assign(line, { Amount: 3 }))
    for (const line of Item) typeHours(line, '0.5')
  },
  card(lines: Lines) {
    beforeNewTerms(lines)()
    checkCardState(lines, card)
  },
  none: (lines: Lines) => beforeNewTerms(lines, card)(),
}

test.each([0, 0.95])('a card that came and went leaves no trace, for a customer at the factor %d', (factor) => {
  shopStored.currentClientInfo.set({ master: { ClientPartAgio: factor, ClientItemAgio: factor } })
  function moneyAfter(...changes: (keyof typeof CHANGES)[]) {
    const prices = [{ OldPrice: 100, TaxInPrice: 100 }, { TaxInPrice: 50 }]
    const Part = prices.map((price) => ({ ...blankPart(), Agio: 1, Amount: 2, ...price }))
    const Item = [...prices.map((price) => ({ ManHour: 2, ...price })), { TaxInMoney: 220 }].map((fields) => ({
      ...blankItem(),
      Agio: 1,
      ...fields,
    }))
    Part.forEach(partAmount)
    for (const line of Item) if (line.ManHour) itemManHour(line)
    for (const change of changes) CHANGES[change]({ Part, Item })
    return [...Part, ...Item].map((line) => Number(line.TaxInMoney))
  }
  expect(moneyAfter('card', 'none')).toEqual(moneyAfter())
  expect(moneyAfter('card', 'none', 'count')).toEqual(moneyAfter('count'))
  expect(moneyAfter('card', 'count', 'none')).toEqual(moneyAfter('count'))
  expect(moneyAfter('count', 'card', 'none')).toEqual(moneyAfter('count'))
})
