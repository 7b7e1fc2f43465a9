import { isOn } from '@shared/helpers/records'
import { stored } from '@shared/session/stored'
import { isSettled } from '../records'
import { type ExamineRow, fmtExamine } from './examine'
import type { ApprovedHead } from './records'

/** A bill type that the shop has said nothing about needs approval. */
export function isApprovalOn(billType?: number | string) {
  const setting = stored.otherInfo.get()?.checkSet?.find(({ BillType }) => Number(BillType) === Number(billType))
  return !setting || isOn(setting.OpenAudit)
}

export const isSubmitted = (head: Pick<ApprovedHead, 'AuditState'>) => Number(head.AuditState) === 2
export const hasPassed = (head: Pick<ApprovedHead, 'AuditResult'>) => Number(head.AuditResult) === 1

/** Where a bill stands, and what this operator may do about it. `approvers` is absent until the server has named them. */
export function standingOf(head: ApprovedHead, approvers: ExamineRow[] | undefined, operatorId?: string) {
  const on = isApprovalOn(head.BillType)
  const submitted = on && isSubmitted(head)
  const steps = submitted && approvers && fmtExamine(approvers)
  const result = Number(head.AuditResult) || 0
  const mayDecide = !!steps && ![1, -1].includes(result) && steps.thisAuditPersonList.includes(operatorId!)
  return {
    on,
    submitted,
    maySubmit: on && !submitted,
    mayWithdraw: !!steps && !result && head.OperatorID === operatorId,
    mayDecide,
    mayReverse: !!steps && steps.lastAuditPersonID === operatorId,
    disabledSpecial: submitted && !mayDecide && !hasPassed(head),
  }
}

/** Why approval holds the bill back from being settled, if it does. */
export function settleObjection(head: ApprovedHead, needsApproval: boolean) {
  if (isSettled(head)) return '单据已结算'
  if (!isApprovalOn(head.BillType)) return
  if (isSubmitted(head)) return hasPassed(head) ? undefined : '该单据审核未完成！'
  if (needsApproval) return '该单据需要审核请提交审核'
}
