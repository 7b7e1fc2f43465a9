/*
 * Checks `fmtExamine` with no approval, with one, and with all steps approved.
 */
import { expect, it } from 'vitest'
import { fmtExamine } from './examine'

it.each([
  [[], { lastSetp: null, lastAuditPersonID: '', thisStep: 1, thisAuditPersonList: ['a', 'b'] }],
  [['b'], { lastSetp: 1, lastAuditPersonID: 'b', thisStep: 2, thisAuditPersonList: ['c'] }],
  [['a', 'c'], { lastSetp: 2, lastAuditPersonID: 'c', thisStep: null, thisAuditPersonList: [] }],
])('knows who approves after %j', (done: string[], outcome) => {
  // Step 1 has two approvers and step 2 has one; approval by `b` alone is enough to move on to
  // `c`.
  const rows = Object.entries({ a: 1, b: 1, c: 2 }).map(([id, Step]) => ({
    Step,
    AuditPersonID: id,
    AuditPerson: id,
    IsAudit: done.includes(id),
  }))
  expect(fmtExamine(rows)).toMatchObject({ ...outcome, maxStep: 2 })
})
