/*
 * Checks the selectors' pure helpers directly, and the fetching of prices against a faked server.
 * One fixture part with two units serves the line and price tests, so changing its codes, defaults
 * or multiples shifts the expected figures.
 */
import type { Entry } from '@shared/screens/stack'
import { ENTRY } from '@shared/screens/useScreen'
import { beforeEach, expect, test, vi } from 'vitest'
import { createApp } from 'vue'
import { serverAnswers, shopSession } from '../../../../tests/support/wire'
import type { PartSelectorQuery } from '../pickers'
import { type ListedPart, offerPart, partSelectorLine, setListPrice, stockText } from './lines'
import { usePartOffers } from './partOffers'
import { toggled } from './suitParts'

const part = {
  PartTypeInnerCode: '0101',
  Unit: '瓶',
  SaleDefault: 1,
  BuyDefault: 2,
  Prices: [
    { Unit: '瓶', BarCode: '1', UnitMultiple: 1 },
    { Unit: '箱', BarCode: '2', UnitMultiple: 12 },
  ],
} as ListedPart

const clientInfo = { ClientPartAgio: 0.85 }
/**
 * The part's code 0101 equals the first category and starts with the second. The card case expects
 * 95, so the later entry decides, although the first is the closer match.
 */
const cardInfo = {
  card: { CardCode: 'A', PartAgioKind: 1 },
  partAgiods: [
    { PartTypeInnerCode: '0101', Agio: 0.7 },
    { PartTypeInnerCode: '01', Agio: 0.95 },
  ],
}

// The operator's limit is 0.9 and MaxAgio is the lower of it and the factor: 0.9 for a factor of 1
// or 0.95, but 0.85 for the customer's 0.85.
beforeEach(() => void localStorage.setItem('operatorbaseinfo', JSON.stringify({ PartAgio: 0.9 })))

// Each case names only the fields it is about, since `toMatchObject` ignores the others. A return
// is priced at 100 while its MaxAgio stays 0.85: only the offered factor is reset to 1. By the
// box, two times 12 gives a BaseUnitAmount of 24.
test.each<[string, Partial<PartSelectorQuery>, object]>([
  ['a customer without a factor', { clientInfo: { ClientPartAgio: 0 } }, { TaxInPrice: 100, MaxAgio: 0.9 }],
  ["the customer's factor", { clientInfo }, { TaxInPrice: 85, TaxInMoney: 170, OldMoney: 200, MaxAgio: 0.85 }],
  ["the card's last category that fits", { clientInfo, cardInfo }, { TaxInPrice: 95, MaxAgio: 0.9 }],
  ['a return, at the list price', { clientInfo, billType: 'serviceChargeback' }, { TaxInPrice: 100, MaxAgio: 0.85 }],
  ['a sale, by the bottle', { stockType: 'sale' }, { Unit: '瓶', BaseUnitAmount: 2, StorageAmount: '' }],
  ['a purchase, by the box', { stockType: 'buy' }, { Unit: '箱', BaseUnit: '瓶', BarCode: '2', BaseUnitAmount: 24 }],
])('two of a part at 100: %s', (_name, query, line) => {
  const row = { ...offerPart(part, 'id', query), num: 2 }
  setListPrice(row, 100)
  expect(partSelectorLine(row, query)).toMatchObject(line)
})

// The server answers 0 for the box and 6.5 for any other unit, so the box costs 12 × 6.5 = 78.
// Without a customer or card the factor is 1.
test('a box without a price of its own is offered at that of its bottles', async () => {
  shopSession()
  serverAnswers(({ body }) => {
    const asked: { ID: string; Unit: string }[] = JSON.parse(body).data
    return { code: 0, data: asked.map(({ ID, Unit }) => ({ ID, DefaultPrice: Unit === '箱' ? 0 : 6.5 })) }
  })
  // `usePartOffers` reaches `useScreen` through `useSelection`, so it must run in an app that
  // provides a screen entry.
  const app = createApp({}).provide(ENTRY, { query: {}, route: { params: {} } } as Entry)
  const [row] = app.runWithContext(() => usePartOffers({ stockType: 'buy' })).offer([part])
  // `offer` returns its rows before the prices have arrived, hence the wait.
  await vi.waitFor(() => expect(row).toMatchObject({ Unit: '箱', nowPrice: 78 }))
})

// A warehouse amount of 0 is an answer and is shown; only a missing one falls back to the total.
test.each([
  [{ StorageAmount: 5, StorageName: null, ChooseStorageAmount: null }, '库存 5'],
  [{ StorageAmount: 5, StorageName: '总仓', ChooseStorageAmount: 0 }, '总仓 0'],
])('the stock of %j reads "%s"', (row, text) => expect(stockText(row as object)).toBe(text))

// The ticks grow to 1_BY, then 1_BY and 2_; 3_BY then drops 1_BY but leaves 2_, which holds no
// "BY".
test('of the kinds of maintenance only the newest stays ticked', () => {
  expect(['1_BY', '2_', '3_BY'].reduce(toggled, [])).toEqual(['2_', '3_BY'])
})
