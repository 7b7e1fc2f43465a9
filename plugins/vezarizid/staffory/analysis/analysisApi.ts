import { action, actions } from '@shared/server/actions'
import type { Company, Figure } from '../core/records'
import type { ListRequest } from '../core/server/listRequest'
import { type ByID, staffServer } from '../core/server/staffServer'

export interface Bar {
  name: string
  /** The series. */
  type?: string
  value: Figure
}

export type CompanyGoals = Company & { name: string } & Record<
    `${'Business' | 'Product' | 'Card' | 'Sale'}Money`,
    Figure
  >

/** A month is named by its first day. */
export const analysisApi = actions(staffServer, {
  GetMeetingStatistic: action.list<ByID, Bar>('/Analysis/GetMeetingStatistic'),
  GetProductiveRank: action.list<ByID, Bar>('/Analysis/GetProductiveRank'),
  /** `othercondition` is the month, `othercondition2` a part of the company's name. */
  GetGoalList: action.list<ListRequest, CompanyGoals>('/Analysis/GetGoalList'),
})
