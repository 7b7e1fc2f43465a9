import type { Credentials } from '@shared/account/credentials'
import { action, actions } from '@shared/server/actions'
import { loginApi } from '@shared/server/shopApi'
import type { Figure, Permissions, TargetProgress } from '../records'
import type { ListRequest } from './listRequest'
import { staffServer } from './staffServer'

type Figures<Name extends string> = Partial<Record<Name, Figure>> | null

type Series = `${'Monthly' | 'Date'}${'Money' | 'Score'}`
/** A series' name alone is the present month or day; a number after it leads back in time. */
export type HomePageData = Partial<Record<`${Series}${number | ''}`, Figure>> & { types?: TargetProgress[] | null }

const { getVinByPic, getCarCodeByPic, getShortMsg, checkMsgCode, setPwd } = loginApi

export const webApi = {
  ...actions(staffServer, {
    LoginGV: action.list<Credentials, { GvToken: string }>('/Web/Login', { fixed: { clienttype: 'app' } }),
    GetUserPermissions: action<void, Permissions>('/Web/GetUserPermissions'),
    GetAuditHistoryNum: action<void, Figures<'ScoreNum' | 'ReportNum' | 'RecheckNum'>>('/Web/GetAuditHistoryNum'),
    GetCurrentScore: action<void, Figures<'TotalScore' | 'MonthScore' | 'LastMonthScore'>>('/Web/GetCurrentScore'),
    GetMonthlyPlanFinished: action.list<void, TargetProgress>('/Web/GetMonthlyPlanFinished'),
    GetScoreList: action.list<ListRequest, { UserID: string; UserName: string; Score: Figure }>('/Web/GetScoreList'),
  }),

  // The accounts are the shop's, so these go to the shop server.
  getVinByPic,
  getCarCodeByPic,
  getShortMsg,
  checkMsgCode,
  setPwd,
}
