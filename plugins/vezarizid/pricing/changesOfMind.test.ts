// What holds for every line, in whichever order people change their minds.
import { shopStored } from '@shop/core/stored'
import { beforeEach, expect, test } from 'vitest'
import { openTestShop } from '../../../tests/support/shopOptions'
import { checkCardState } from './discounts'
import { itemAgio, itemManHour, itemTaxInPrice } from './itemMoney'
import { partAgio, partAmount, partTaxInPrice } from './partMoney'
import { blankItem, blankPart, type Item, type Part } from './records'
import { beforeNewTerms } from './terms'

beforeEach(() => openTestShop())

/** Each key counts, as in the box: 1.2 has been 1 before. */
function typeHours(line: Item, hours: string) {
  // '0.5' is counted as 0, 0 and 0.5, so a line passes through zero hours on the way. An empty
  // text counts nothing.
  for (const end of hours.split('').keys()) {
    line.ManHour = Number(hours.slice(0, end + 1))
    itemManHour(line)
  }
}

test.each<[string, Partial<Item>, hours: string]>([
  ['by the hour', { OldPrice: 100 }, '2'],
  ['by the hour, without hours yet', { OldPrice: 100 }, ''],
  ['at a fixed sum', { OldMoney: 300, TaxInMoney: 300 }, '12'],
  ['at a fixed sum, without hours yet', { OldMoney: 200, TaxInMoney: 200 }, ''],
  ['that the list has not', {}, ''],
])('an hourly price that was typed for a job %s holds for all hours that follow', (_, fields, hours) => {
  // One price lies below the hourly list price of 100 and one above it.
  for (const TaxInPrice of [90, 400])
    for (const corrected of ['3', '0.5', '12', '1.2']) {
      const line: Item = { ...blankItem(), Agio: 1, ...fields }
      typeHours(line, hours)
      itemTaxInPrice(Object.assign(line, { TaxInPrice }))
      // The hours typed after the price must not bring back the list price or the fixed sum, not
      // even by way of 0 hours. 90 at '1.2' ends at 108.
      typeHours(line, corrected)
      expect(line).toMatchObject({ TaxInPrice, TaxInMoney: TaxInPrice * Number(corrected) })
    }
})

/**
 * Without a kind the factors are flat: 0.8 for all parts and 0.75 for all work.
 */
const card = { card: { CardCode: 'C', PartAgio: 0.8, ItemAgio: 0.75 } }
interface Lines {
  Part: Part[]
  Item: Item[]
}
const CHANGES = {
  count({ Part, Item }: Lines) {
    for (const line of Part) partAmount(Object.assign(line, { Amount: 3 }))
    // A quarter of an hour rounds its price.
    for (const line of Item) for (const hours of ['0.25', '1.5']) typeHours(line, hours)
  },
  // The function that `beforeNewTerms` returns runs before the card's discounts are put on, in the
  // same order as in `pay` below.
  card(lines: Lines) {
    beforeNewTerms(lines)()
    checkCardState(lines, card)
  },
  // The card is named as the one in force until now. No `checkCardState` follows, so the returned
  // function alone has to undo the discounts.
  none: (lines: Lines) => beforeNewTerms(lines, card)(),
}

test.each([0, 0.95])('a card that came and went leaves no trace, for a customer at the factor %d', (factor) => {
  // A factor of 0 counts as none, the same as 1. It is set before any line is made, so that it
  // holds for the whole comparison.
  shopStored.currentClientInfo.set({ master: { ClientPartAgio: factor, ClientItemAgio: factor } })
  // Makes fresh lines on each call, since pricing changes them in place. Called without changes,
  // it gives the money to compare with.
  function moneyAfter(...changes: (keyof typeof CHANGES)[]) {
    const prices = [{ OldPrice: 98, TaxInPrice: 98 }, { TaxInPrice: 50 }]
    const Part = prices.map((price) => ({ ...blankPart(), Agio: 1, Amount: 2, ...price }))
    const Item = [...prices.map((price) => ({ ManHour: 2, ...price })), { TaxInMoney: 220 }].map((fields) => ({
      ...blankItem(),
      Agio: 1,
      ...fields,
    }))
    Part.forEach(partAmount)
    // The job at a sum of 220 has no hours yet, and counting it here would reprice it before any
    // change.
    for (const line of Item) if (line.ManHour) itemManHour(line)
    for (const change of changes) CHANGES[change]({ Part, Item })
    return [...Part, ...Item].map((line) => Number(line.TaxInMoney))
  }
  expect(moneyAfter('card', 'none')).toEqual(moneyAfter())
  expect(moneyAfter('card', 'none', 'count')).toEqual(moneyAfter('count'))
  // Here the quantity changes while the card is on, so restoring the old sums would not do: the
  // result must be that of the new quantity without a card.
  expect(moneyAfter('card', 'count', 'none')).toEqual(moneyAfter('count'))
  expect(moneyAfter('count', 'card', 'none')).toEqual(moneyAfter('count'))
})

const CUSTOMERS = [{}, { agio: 0.95 }, { hour: 120 }, { agio: 0.9, hour: 150 }]
/**
 * The factor 0 gives an empty card code, which counts as no card.
 */
const cardAt = (agio: number) => ({ card: { CardCode: agio ? 'C' : '', PartAgio: agio, ItemAgio: agio } })

/** A line of goods, or of work, at a list price or at a typed one; with what a piece or an hour of it must cost by now. */
function startLine(isItem: boolean, isListed: boolean) {
  // A line without a list price still starts at 100, so the same expected figures serve both
  // kinds.
  const first = { OldPrice: isListed ? 100 : 0, TaxInPrice: 100 }
  const [part, item] = [Object.assign(blankPart(), first), Object.assign(blankItem(), first)]
  const lines = isItem ? { Item: [item] } : { Part: [part] }
  // What is in force now. `pay` changes it and `mustCost` reads it, so the expected price never
  // comes from the line itself.
  const terms = { customer: CUSTOMERS[0]!, card: 0 }
  /** By hand. It holds until a card takes its place. */
  let decided: number | undefined

  // The field is written first, as the recount starts from it.
  const byHand = (fields: Partial<Part & Item>, recountPart: (line: Part) => void, recountItem: typeof itemAgio) => {
    if (isItem) recountItem(Object.assign(item, fields))
    else recountPart(Object.assign(part, fields))
  }
  // The order matters: `beforeNewTerms` is called while the old customer and card still stand, and
  // its result only runs once the new customer is stored. A change of customer also takes the card
  // off, unless a card is given. Only a new card ends a price given by hand; taking one off does
  // not bring an earlier one back.
  function pay(by: Partial<typeof terms>) {
    const reprice = beforeNewTerms(lines, cardAt(terms.card))
    const { agio, hour } = Object.assign(terms, { card: 0 }, by).customer
    shopStored.currentClientInfo.set({ master: { ClientPartAgio: agio, ClientItemAgio: agio, ItemPrice: hour } })
    reprice()
    checkCardState(lines, cardAt(terms.card))
    if (terms.card) decided = undefined
  }
  return {
    count(amount: string) {
      if (isItem) typeHours(item, amount)
      else partAmount(Object.assign(part, { Amount: Number(amount) }))
    },
    price(TaxInPrice: number) {
      byHand({ TaxInPrice }, partTaxInPrice, itemTaxInPrice)
      decided = TaxInPrice
    },
    // The factor applies to the list price of 100, so 0.87 must cost 87.
    discount(Agio: number) {
      byHand({ Agio }, partAgio, itemAgio)
      decided = 100 * Agio
    },
    card: (card: number) => pay({ card }),
    customer: (customer: (typeof CUSTOMERS)[number]) => pay({ customer }),
    cost: () => Number((isItem ? item : part).TaxInPrice),
    // A price by hand goes first, then the card, then the customer. For a listed job an agreed
    // hourly price replaces the factor: 0.9 with 150 an hour gives 150 for work, but 90 for goods.
    // Without a list price the customer's terms change nothing, while a card of 0.7 still gives
    // 70.
    mustCost() {
      const { card, customer } = terms
      const ofCustomer = isListed ? (isItem && customer.hour) || 100 * (customer.agio ?? 1) : 100
      return decided ?? (card ? 100 * card : ofCustomer)
    },
  }
}

type Change = (line: ReturnType<typeof startLine>) => void
const BY_TERMS: Change[] = [
  (line) => line.count('3'),
  (line) => line.count('1.2'),
  (line) => line.card(0.7),
  (line) => line.card(0.8),
  (line) => line.card(0),
  ...CUSTOMERS.map<Change>((customer) => (line) => line.customer(customer)),
]
const BY_HAND: Change[] = [(line) => line.price(88), (line) => line.price(400), (line) => line.discount(0.87)]

test.each([
  ['goods', false, true],
  ['goods that the list has not', false, false],
  ['a job', true, true],
  ['a job that the list has not', true, false],
])('in whichever order people change their minds, %s cost what was agreed last', (_, isItem, isListed) => {
  const changes = isListed ? [...BY_TERMS, ...BY_HAND] : BY_TERMS
  // A fixed start makes the same sequence of changes in every run, so a failure can be repeated.
  // The products stay well below 2^53 and are therefore exact.
  let die = 7919
  for (let life = 0; life < 300; life++) {
    const line = startLine(isItem, isListed)
    const told: string[] = []
    // Clears the customer that the previous life left in the store.
    line.customer({})
    line.count('2')
    for (let step = 0; step < 6; step++) {
      die = (die * 48271) % 2147483647
      const change = changes[die % changes.length]!
      change(line)
      told.push(String(change))
      // The steps so far stand on both sides. They never decide the result, but a failure shows
      // them next to the price.
      expect([line.cost(), ...told]).toEqual([line.mustCost(), ...told])
    }
  }
})
