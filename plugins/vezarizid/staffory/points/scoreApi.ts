import { action, actions } from '@shared/server/actions'
import type { AuditFlowRow } from '../audit/records'
import type { ListRequest } from '../core/server/listRequest'
import { staffServer, type ByID, type Remarked, type WholeReply } from '../core/server/staffServer'
import type { AuditedScoreApply, ScoreApply, ScoreItem, ScoreRecord, ScoreRequest } from './records'

export const scoreApi = actions(staffServer, {
  /** `nameOrID` is the type's name. */
  GetScoreItems: action<ByID, ScoreItem[] | null>('/Score/GetScoreItems'),
  /** `nameOrID` is who gets the points. */
  GetScoreAudits: action<ByID, AuditFlowRow[] | null>('/Score/GetScoreAudits'),
  AddScoreApply: action<ScoreApply>('/Score/AddScoreApply', { loading: true }),
  EditScoreApply: action<ScoreApply>('/Score/EditScoreApply', { loading: true }),
  DeleteScoreDetail: action<ByID>('/Score/DeleteScoreDetail'),
  GetScoreDetailList: action<ListRequest, ScoreRequest[] | null>('/Score/GetScoreDetailList'),
  GetCheckScoreDetailList: action<ListRequest, ScoreRequest[] | null>('/Score/GetCheckScoreDetailList'),
  GetCheckScoreDetailByID: action<ByID, AuditedScoreApply>('/Score/GetCheckScoreDetailByID', { lists: ['imgs'] }),
  CheckScoreApply: action<Remarked>('/Score/CheckScoreApply'),
  RejectScoreApply: action<Remarked>('/Score/RejectScoreApply'),
  /** `msg` is the sum of the period. */
  GetMyScoreDetails: action<ListRequest, WholeReply<ScoreRecord>>('/Score/GetMyScoreDetails?returnAll=1'),
})
