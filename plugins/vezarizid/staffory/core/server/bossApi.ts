/*
 * Holds the requests behind the boss's views: home figures, meetings, points, targets and shares.
 * All but one are declared through `actions`, with their path and the shape of their reply. The
 * company travels differently from one request to the next, so a request body must not be copied
 * between them. `useHome` sends the company's code as `Name` and its `PentID` as `ID`, while
 * `OfMonth` puts the code in `Remark` and the id in `Name`.
 */
import { action, actions } from '@shared/server/actions'
import type { Meeting, MeetingHead } from '../../meetings/records'
import type { ScoreRecord } from '../../points/records'
import type { CompanyPlanProgress, TargetRow } from '../../targets/records'
import type { Company, Figure, Person } from '../records'
import type { ListRequest } from './listRequest'
import { type ByID, fetchPost, type OfCompany, staffServer, stillThere } from './staffServer'
import type { HomePageData } from './webApi'

/** `ID` is the month's first day, `Remark` the company's code and `Name` its id. */
type OfMonth = { ID: string; Remark: string; Name: string }

/**
 * The declared actions are spread in beside the handwritten one, so callers use both in the same
 * way.
 */
export const bossApi = {
  ...actions(staffServer, {
    GetHomePageData: action<OfCompany, HomePageData | null>('/Boss/GetHomePageData'),
    GetBossMeetingList: action.list<ListRequest, MeetingHead>('/Boss/GetBossMeetingList'),
    /** Serves every reader of a meeting, not only the owner. */
    GetBossMeeting: stillThere(action<ByID, Meeting>('/Boss/GetBossMeeting', { lists: ['users', 'records', 'plans'] })),
    GetBossUserScores: action.list<ListRequest, Person & { ScoreDetail: Figure }>('/Boss/GetBossUserScores'),
    GetBossUserScoreDetail: action.list<ListRequest, ScoreRecord>('/Boss/GetBossUserScoreDetail'),
    GetBossMonthlyPlanList: action.list<ListRequest, TargetRow>('/Boss/GetBossMonthlyPlanList'),
    GetBossMonthlyPlanDetail: action<ByID, CompanyPlanProgress>('/Boss/GetBossMonthlyPlanDetail'),
    GetBossItemProportion: action.list<OfMonth, { PlanItem: string; money: Figure }>('/Boss/GetBossItemProportion'),
  }),

  /** The one action that names its company in the address. */
  GetBossEmployeeItemProportion: (request: Omit<ListRequest, 'conditionalModel'>, { PentID, EntInnerCode }: Company) =>
    fetchPost<Record<string, Figure>[] | null>(
      `/Boss/GetBossEmployeeItemProportion?${new URLSearchParams({ PentID, EntInnerCode })}`,
      request,
    ),
}
