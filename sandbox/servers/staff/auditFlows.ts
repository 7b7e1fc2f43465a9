import { collection } from '../../core/world'
import { HEAD_OFFICE, PENT_ID } from '../shop/people'

export const Audited = { reports: '2', points: '1' } as const

/** Those who have figures: the head office without its owner and its newcomer. */
export const SAMPLE_STAFF = [2, 3, 4, 5, 6, 7, 8, 9, 10, 11].map((number) => `emp-${number}`)
export const [OWNER, ADVISER, TECH] = ['emp-1', 'emp-2', 'emp-3']

const flow = (ID: string, detailType: string, users: string[], ...levels: string[][]) => ({
  ID,
  EntInnerCode: HEAD_OFFICE.EntInnerCode,
  PentID: PENT_ID,
  detailType,
  users,
  levels,
})
const crew = SAMPLE_STAFF.filter((id) => id !== ADVISER)

/** People stand in them by their ids. */
export const auditFlows = collection(() => [
  flow('flow-1', Audited.reports, crew, [ADVISER, 'emp-10'], [OWNER]),
  flow('flow-2', Audited.reports, [ADVISER], [OWNER]),
  flow('flow-3', Audited.points, crew, [ADVISER]),
  flow('flow-4', Audited.points, [ADVISER], [OWNER]),
])

/** The auditors of somebody's records, level by level. */
export const levelsFor = (kind: string, userId: string) =>
  auditFlows.find(({ detailType, users }) => detailType === kind && users.includes(userId))?.levels ?? []

export const audits = (kind: string, userId: string) =>
  auditFlows.some(({ detailType, levels }) => detailType === kind && levels.flat().includes(userId))
