import { action, actions } from '@shared/server/actions'
import type { ListQuery } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'
import type { ExamineRow } from './examine'
import type { ApprovalRecord, ApprovalRow, ApprovedHead, Decision, Operate } from './records'

type ByNumber = Pick<ApprovedHead, 'BillType' | 'BillNo'>
type ById = { BillID: string }

export const examineApi = actions(shopServer, {
  isNeedCheck: action<ByNumber, { NeedAudit: number | boolean }>('TY03052'),
  /** One row for each person of each step. */
  checkState: action.list<ById, ExamineRow>('TY03053'),
  checkResult: action<ByNumber & ById & { Operate: Operate } & Partial<Decision>>('TY03054'),
  getResult: action.list<ById, ApprovalRecord>('TY03058'),
  getList: action.page<ListQuery, ApprovalRow>('TY03056'),
  /** How many bills wait for the operator. */
  getNum: action.list<{ Flag: 1 }, { BillType: number | string; BillCount: number }>('TY03057'),
})
