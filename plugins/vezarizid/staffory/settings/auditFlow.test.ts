/*
 * Checks the way of an audit flow from stored rows to levels and back: what is reported as
 * lacking, and how the levels are numbered when the flow is sent.
 */
import { expect, it } from 'vitest'
import { flowOf, gapIn, settingOf } from './auditFlow'

const users = [{ UserID: 'u', UserName: '刘强' }]
const auditor = (Step: number | string, id: string) => ({ Step, AuditPersonID: id, AuditPerson: id })
/**
 * Of four levels, only 1 and 3 have an auditor, given out of order and once with a text as step; 9
 * lies beyond the last level. That leaves 2 and 4 to be reported as gaps.
 */
const gappy = () =>
  flowOf({ SetID: 's', users, Steps: 4, flows: [auditor('3', 'c'), auditor(1, 'a'), auditor(9, 'x')] })

it.each([
  [{ users: [], levels: [] }, '请至少添加一个员工'],
  [{ users, levels: [] }, '请至少添加一级审核'],
  [gappy(), '请添加2级,4级审核人员'],
  [{ users, levels: [users] }, undefined],
])('finds what a flow lacks, case %#', (flow, gap) => expect(gapIn(flow)).toBe(gap))

// With the empty levels filtered out, 'a' stays at level 1 and 'c' moves from 3 to 2, so two steps
// remain and 'x' is gone.
it('numbers the levels that remain anew, and drops auditors beyond the last', () => {
  const levels = gappy().levels.filter((auditors) => auditors.length)
  const { flows, steps } = settingOf({ users, levels }, '2')
  expect([steps, ...flows.map(({ step, AuditPersonID }) => step + AuditPersonID)]).toEqual([2, '1a', '2c'])
})
