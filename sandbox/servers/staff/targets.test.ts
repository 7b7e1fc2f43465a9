/*
 * Checks that the rows of `progressOf`, and the totals that `byType` makes of them, account for
 * all reported 业务 money, even for an item nobody has a goal for.
 */
import { beforeEach, expect, test } from 'vitest'
import { resetWorld } from '../../core/world'
import { sum } from '../shop/books/bills'
import { linesOf, passedReports, totalsOf } from './dailyReports'
import { byType, monthOf, progressOf, targets } from './targets'

// Runs every module beside this one, tests excepted, before the first reset, so that whatever they
// register is in place.
await Promise.all(Object.values(import.meta.glob(['./*.ts', '!**/*.test.ts'])).map((load) => load()))

beforeEach(resetWorld)

test('the rows of a target come to what was reported, also of items that have no goal', () => {
  const target = targets[1]!
  const reports = passedReports(target.EntInnerCode, monthOf(target))
  const line = { TypeName: '业务', FieldName: '代办年检', FinishNum: 3, FinishMoney: 450, GrossProfit: 200 }
  reports[0]!.details.push(line)
  reports[1]!.details.push(line)
  const reported = totalsOf(linesOf(reports, '业务')).money
  const rows = progressOf(target)
  expect(sum(rows, ({ PlanType, money }) => PlanType === '业务' && money)).toBe(reported)
  expect(byType(rows).find(({ PlanType }) => PlanType === '业务')!.FinishGoalMoney).toBe(reported)
})
