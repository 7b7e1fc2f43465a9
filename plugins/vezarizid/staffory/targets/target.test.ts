/*
 * Checks the rules for goal rows: pricing, twins, gaps, and what is sent after copying.
 */
import { expect, it } from 'vitest'
import { blankGoal, copied, gapIn, outgoing, priced, twinObjection } from './target'

/**
 * A row with employee, type and item filled in, so that a test overrides only what it is about.
 */
const goal = (fields = {}) => ({
  ...blankGoal(),
  UserID: 'u',
  UserName: '刘强',
  PlanType: '业务',
  PlanItem: '保养',
  ...fields,
})

// 1000 / 4 gives "250.00" and 100 / 3 gives "33.33"; a zero amount or an empty quantity keeps the
// 9.
it.each([
  [4, 1000, '250.00'],
  ['3', '100', '33.33'],
  [4, 0, 9],
  ['', 1000, 9],
])('prices %j for %j at %j, when it was 9', (GoalNum, GoalMoney, price) =>
  expect(priced(goal({ GoalNum, GoalMoney, GoalUnitPrice: 9 })).GoalUnitPrice).toBe(price),
)

// Each of the three others differs in just one key.
it('lets an employee have each item of a type once', () => {
  expect(
    twinObjection(goal(), [goal({ UserID: 'v' }), goal({ PlanType: '产品' }), goal({ PlanItem: '钣喷' })]),
  ).toBeUndefined()
  expect(twinObjection(goal(), [goal({ GoalNum: 5 })])).toBe('刘强已存在该项目的目标！')
})

it('names a missing item before a missing type, whichever row lacks it', () =>
  expect(gapIn([goal({ PlanType: '' }), goal({ PlanItem: '' })])).toBe('请为所有人员添加项目'))

it("sends copied rows in the new month, with numbers and without the source's ids", () => {
  const details = copied([goal({ ID: 'row', MainID: 'old', GoalDate: '2026-01-01', GoalNum: '4' })])
  // `toEqual` ignores undefined properties, so the undefined `MainID` passes.
  expect(outgoing({ GoalName: '三月', GoalDate: '2026-03', details })).toEqual({
    GoalName: '三月',
    GoalDate: '2026-03-01',
    details: [goal({ GoalDate: '2026-03-01', GoalNum: 4, GoalMoney: 0, GoalUnitPrice: 0 })],
  })
})
