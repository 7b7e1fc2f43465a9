import { beforeEach, expect, test } from 'vitest'
import type { Fields } from '../../../core/http'
import { resetWorld } from '../../../core/world'
import { balanceOf, entriesOf, goodsLine, openEntries, paidBy, personOf, sum, totalOf } from '../books'
import { businessIn, linesMoney, outputOf } from '../reports/business'
import { serviceBills } from '../service/serviceBills'
import { adjustments } from './adjustments'

await Promise.all(Object.values(import.meta.glob(['../**/*.ts', '!**/*.test.ts'])).map((load) => load()))

beforeEach(resetWorld)

const figures = () => [
  totalOf(entriesOf('account')),
  sum(openEntries('receivable'), ({ left }) => left),
  outputOf(businessIn({})).Worth,
  linesMoney(businessIn({})),
]

test.each([
  ['more, paid', 100, {}, [100, 0, 100, 0]],
  ['more, on account', 100, { ThisRecvMoney: 0, CashBankCode: '' }, [0, 100, 100, 0]],
  ['less, paid back', -30, {}, [-30, 0, -30, 0]],
])('cash, debts and reports take only the difference of an adjustment: %s', (_, more, head, moved) => {
  const clerk = { person: personOf(1) }
  const source = structuredClone(serviceBills.get({ ID: 'work-9' }))
  const master = { ...source.master, ...paidBy('现金', source.master.ShouldMoney + more), ...head }
  const before = figures()
  adjustments.settle(adjustments.save({ ...source, master }, clerk), clerk)
  expect(figures().map((after, index) => Math.round(after - before[index]!) || 0)).toEqual(moved)
})

test('a returned card line goes back to its card, and leaves the customer no credit', () => {
  const clerk = { person: personOf(1) }
  const held = () => balanceOf('uses', 'card-4', 'opening-4-goods-1')
  const line: Fields = { ...goodsLine('part-1', -1), FlagCard: 1, CardID: 'card-4', CardPartID: 'opening-4-goods-1' }
  const money = { ShouldMoney: line.TaxInMoney, BillMoneySum: line.TaxInMoney, ThisRecvMoney: 0 }
  const before = held()
  const bill = { master: { ID: 'back', BillKind: 2, ClientID: 'client-1', ...money }, Part: [{ ...line, ID: 'line' }] }
  serviceBills.settle(serviceBills.save(bill, clerk), clerk)
  expect([held() - before, balanceOf('receivable', 'client-1', 'back')]).toEqual([1, 0])
})
