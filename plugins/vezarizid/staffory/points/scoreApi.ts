/*
 * Declares the server calls for point items, requests, their audits and the points that were
 * granted. A request travels as one body, its detail together with its pictures, whether it is
 * added or edited. Reading, deleting and auditing name it by ID instead.
 */
import { action, actions } from '@shared/server/actions'
import type { AuditFlowRow } from '../audit/records'
import type { ListRequest } from '../core/server/listRequest'
import { type ByID, type Remarked, staffServer, stillThere, type WholeReply } from '../core/server/staffServer'
import type { AuditedScoreApply, ScoreApply, ScoreItem, ScoreRecord, ScoreRequest } from './records'

/**
 * Calls made with `action.list` are typed by their row alone. `GetMyScoreDetails` is typed as the
 * whole reply instead, because its sum stands in `msg` beside the rows and would be lost if only
 * the rows came back; `useFigureOverPages` takes a reply of this shape.
 */
export const scoreApi = actions(staffServer, {
  /** `nameOrID` is the type's name. */
  GetScoreItems: action.list<ByID, ScoreItem>('/Score/GetScoreItems'),
  /** `nameOrID` is who gets the points. */
  GetScoreAudits: action.list<ByID, AuditFlowRow>('/Score/GetScoreAudits'),
  AddScoreApply: action<ScoreApply>('/Score/AddScoreApply', { loading: true }),
  EditScoreApply: action<ScoreApply>('/Score/EditScoreApply', { loading: true }),
  DeleteScoreDetail: action<ByID>('/Score/DeleteScoreDetail'),
  GetScoreDetailList: action.list<ListRequest, ScoreRequest>('/Score/GetScoreDetailList'),
  GetCheckScoreDetailList: action.list<ListRequest, ScoreRequest>('/Score/GetCheckScoreDetailList'),
  GetCheckScoreDetailByID: stillThere(
    action<ByID, AuditedScoreApply>('/Score/GetCheckScoreDetailByID', { lists: ['imgs'] }),
  ),
  CheckScoreApply: action<Remarked>('/Score/CheckScoreApply'),
  RejectScoreApply: action<Remarked>('/Score/RejectScoreApply'),
  /** `msg` is the sum of the period. */
  GetMyScoreDetails: action<ListRequest, WholeReply<ScoreRecord>>('/Score/GetMyScoreDetails?returnAll=1'),
})
