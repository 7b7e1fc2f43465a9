/*
 * Settles adjustments of sample service bills and compares the ledgers and reports before and
 * after, so that each case states only what moved.
 */
import { beforeEach, expect, test } from 'vitest'
import { resetWorld } from '../../../core/world'
import { entriesOf, openEntries, paidBy, personOf, sum, totalOf } from '../books'
import { businessIn, linesMoney, outputOf } from '../reports/business'
import { serviceBills } from '../service/serviceBills'
import { adjustments } from './adjustments'

// Loading the modules registers their bills, actions and hooks, also of those not imported by
// name.
await Promise.all(Object.values(import.meta.glob(['../**/*.ts', '!**/*.test.ts'])).map((load) => load()))

beforeEach(resetWorld)

const figures = () => [
  totalOf(entriesOf('account')),
  sum(openEntries('receivable'), ({ left }) => left),
  outputOf(businessIn({})).Worth,
  linesMoney(businessIn({})),
]

test.each([
  ['more, paid', 'work-9', 100, {}, [100, 0, 100, 0]],
  ['more, on account', 'work-9', 100, { ThisRecvMoney: 0, CashBankCode: '' }, [0, 100, 100, 0]],
  ['less, paid back', 'work-9', -30, {}, [-30, 0, -30, 0]],
  ['less of what is still owed', 'work-18', -30, {}, [0, -30, -30, 0]],
])('cash, debts and reports take only the difference of an adjustment: %s', (_, ID, more, head, moved) => {
  const clerk = { person: personOf(1) }
  const source = structuredClone(serviceBills.get({ ID }))
  // `head` comes last, so a case can undo the full payment: with 0 received, the 100 more become a
  // debt.
  const master = { ...source.master, ...paidBy('现金', source.master.ShouldMoney + more), ...head }
  const before = figures()
  adjustments.settle(adjustments.save({ ...source, master }, clerk), clerk)
  // Rounding can give -0, which `toEqual` tells from 0, so `|| 0` evens them out.
  expect(figures().map((after, index) => Math.round(after - before[index]!) || 0)).toEqual(moved)
})
