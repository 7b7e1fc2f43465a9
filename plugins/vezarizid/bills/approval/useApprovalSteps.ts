import { put } from '@shared/helpers/records'
import { useScreen } from '@shared/screens'
import { stored } from '@shared/session/stored'
import { refuse } from '@shared/ui/form/refusal'
import { showPopup } from '@shared/ui/frame/showPopup'
import { reactive } from 'vue'
import type { BillKey } from '../records'
import type { Work } from '../useCommands'
import { examineApi } from './examineApi'
import ExamineDecision from './ExamineDecision.vue'
import type { ApprovedHead, Decision, Operate } from './records'

interface Whole {
  master: ApprovedHead
}

/** An editor's bill, or one on show. */
export type ApprovedBill = {
  readonly isChanged?: boolean
  run(command: Work): Promise<void>
  reload(): Promise<void>
} & ({ readonly record: Whole } | { readonly data: Whole | undefined })

export const shownBy = (bill: ApprovedBill) => ('record' in bill ? bill.record : bill.data)

export const needsApproval = async ({ BillType, BillNo }: ApprovedHead) =>
  !!(await examineApi.isNeedCheck({ BillType, BillNo }))?.NeedAudit
export const approversOf = ({ ID }: BillKey) => examineApi.checkState({ BillID: ID })

/**
 * What people do to a bill under approval. `isNeeded` is what the server said when the bill was loaded. `reloaded` runs
 * after each step.
 */
export function useApprovalSteps(bill: ApprovedBill, isNeeded: () => Promise<boolean>, reloaded?: Work) {
  const screen = useScreen()
  const operatorId = stored.loginMess.get()?.OperatorID
  const head = () => shownBy(bill)!.master
  const confirmed = (question: string) => screen.ask(question, { title: '提示' })

  async function operate(Operate: Operate, decision?: Decision) {
    const { BillType, BillNo, ID } = head()
    await examineApi.checkResult({ Operate, BillType, BillNo, BillID: ID, ...decision })
    await bill.reload()
    await reloaded?.()
  }

  async function submit(checkAndSave: () => Promise<boolean>) {
    if (head().BillNo && head().OperatorID !== operatorId) return refuse('非制单人不允许提交审核!')
    if (!(await checkAndSave())) return
    if (!(await isNeeded())) return refuse('该单据不需要提交审核！')
    if (await confirmed('确定提交审核吗？')) await operate('tijiaoshenqing')
  }

  async function withdraw() {
    if (await confirmed('确定撤销申请吗？')) await operate('chexiaoshenqing')
  }

  async function reverse() {
    if (await confirmed('确定反审核吗？')) await operate('fanshenhe')
  }

  const PASS: Decision = { AuditPass: '1', Remark: '' }
  /** What was chosen and typed stays for another try, until the server has taken it. */
  const decision = reactive({ ...PASS })
  /** An approver's own changes are saved with `checkAndSave`: the reload would drop them. */
  function decide(checkAndSave?: () => Promise<boolean>) {
    async function send() {
      if (bill.isChanged && !(await checkAndSave?.())) return
      await operate('shenhe', { ...decision })
      put(decision, PASS)
    }
    showPopup(ExamineDecision, { decision, onDecide: () => bill.run(send) })
  }

  return { submit, withdraw, reverse, decide }
}
