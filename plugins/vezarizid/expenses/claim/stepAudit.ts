import { newGuid } from '@shared/helpers/ids'
import { openScreen, useScreen } from '@shared/screens'
import { demandRight, Right } from '@shared/session/rights'
import { stored } from '@shared/session/stored'
import { dialog } from '@shared/ui/dialog'
import { refuse } from '@shared/ui/form/refusal'
import { showPopup } from '@shared/ui/frame/showPopup'
import { toast } from '@shared/ui/toast'
import ExamineDecision from '@shop/bills/approval/ExamineDecision.vue'
import type { Decision } from '@shop/bills/approval/records'
import type { BillView } from '@shop/bills/useBillView'
import { reactive } from 'vue'
import { feeApi } from '../feeApi'
import { type Claim, ClaimState, type StepDecision } from '../records'
import { expenseScreens } from '../routes'
import { termsOf } from './claim'

const [SETTLE_CLAIMS, FORCE_REJECTION] = [1805, 1808]
const REJECTION = { AuditResult: 1, Remark: '' }

/** The step-by-step audit that the server runs for a claim handed in with 申报, up to the settlement. */
export function useStepAudit(bill: BillView<Claim>) {
  const screen = useScreen()
  const head = () => bill.data!.master
  const isIn = (state: number) => Number(bill.data?.master.BillState) === state

  const isApprover = () =>
    !!bill.data?.baflist?.some(
      ({ Step, AuditPersonID }) =>
        Number(Step) === Number(head().AuditStep) && AuditPersonID === stored.loginMess.get()?.OperatorID,
    )
  const canShenhe = () => isIn(ClaimState.awaitsAudit) && isApprover()
  const awaitsSettlement = () => isIn(ClaimState.awaitsSettlement)

  async function decide(question: string, verdict: Omit<StepDecision['feeAudit'], 'ID'>, IsForce: 0 | 1 = 0) {
    if (!(await dialog.confirm(question, { title: '提示' }))) return
    const { AuditStep: step, Steps: steps } = head()
    await feeApi.rejectBill({ ...termsOf(bill.data!), IsForce, step, steps, feeAudit: { ID: newGuid(), ...verdict } })
    toast.succeed('操作成功')
    await screen.close()
  }

  const decision = reactive<Decision>({ AuditPass: '1', Remark: '' })
  const verdict = () => ({ AuditResult: decision.AuditPass === '1' ? '0' : '1', Remark: decision.Remark })
  const onDecide = () => bill.run(() => decide('您确定要审核此单据吗？', verdict()))

  const settle = () =>
    demandRight(SETTLE_CLAIMS, Right.settle) &&
    (!!head().BillSettleDate || refuse('请选择结算日期', 'BillSettleDate')) &&
    (!!head().CashBankCode || refuse('请选择结算账户', 'CashBankCode')) &&
    openScreen(expenseScreens.claimSettle, { info: bill.data! })

  const decisions = [
    { text: '驳回', onClick: () => decide('您确定要驳回此单据吗？', REJECTION) },
    { text: '审核', onClick: () => showPopup(ExamineDecision, { decision, onDecide }) },
  ]
  const rejectByForce = () =>
    demandRight(FORCE_REJECTION, Right.open) && decide('您确定要强制驳回此单据吗？', REJECTION, 1)

  return {
    canShenhe,
    awaitsSettlement,
    /** Changed lines go out with the decision or the settlement. */
    mayAllocate: () => canShenhe() || (awaitsSettlement() && isApprover()),
    actions: () => [
      ...(canShenhe() ? decisions : []),
      ...(awaitsSettlement() ? [{ text: '结算', onClick: settle }] : []),
    ],
    /** For those who are no approvers, too. */
    more: () => (isIn(ClaimState.awaitsAudit) ? [{ text: '强制驳回', onClick: rejectByForce }] : []),
  }
}
