import { put } from '@shared/helpers/records'
import type { ExamineRow } from '@shared/helpers/examine'
import { useScreen } from '@shared/screens'
import { Refusal, reportUnexpected } from '@shared/server/failure'
import { stored } from '@shared/session/stored'
import { showPopup } from '@shared/ui/frame/showPopup'
import { reactive } from 'vue'
import { refuse } from '@shared/ui/form/refusal'
import { demandAsSeen, shownBy, type ShownBill } from '../demandAsSeen'
import { keyOf, type BillKey } from '../records'
import type { Bill } from '../useBill'
import type { Work } from '../useCommands'
import { examineApi } from './examineApi'
import ExamineDecision from './ExamineDecision.vue'
import type { ApprovedHead, Decision, Operate } from './records'
import { isSubmitted } from './standing'

type Whole = { master: ApprovedHead }

export type ApprovedBill = ShownBill<Whole> & Pick<Bill, 'run' | 'once' | 'reload'> & { readonly isChanged?: boolean }

export const needsApproval = async ({ BillType, BillNo }: ApprovedHead) =>
  !!(await examineApi.isNeedCheck({ BillType, BillNo }))?.NeedAudit
export const approversOf = ({ ID }: BillKey) => examineApi.checkState({ BillID: ID })
const decisionsIn = (approvers: ExamineRow[] = []) => approvers.filter(({ IsAudit }) => IsAudit).length

/** What people do to a bill under approval. `approvers` are those that the screen shows. */
export function useApprovalSteps(bill: ApprovedBill, approvers: () => ExamineRow[] | undefined) {
  const screen = useScreen()
  const operatorId = stored.loginMess.get()?.OperatorID
  const head = () => shownBy(bill)!.master
  const confirmed = (question: string) => screen.ask(question, { title: '提示' })

  /**
   * What the user has entered himself goes with it: `keep` saves that. A second decision would count for the next step,
   * so a lost answer is asked after and never repeated.
   */
  async function operate(
    Operate: Operate,
    keep: Work | undefined,
    isDone: (key: BillKey) => Promise<boolean>,
    decision?: Decision,
    finish: Work = bill.reload,
  ) {
    await demandAsSeen(bill, keep)
    const { BillType, BillNo, ID } = head()
    async function send() {
      try {
        await examineApi.checkResult({ Operate, BillType, BillNo, BillID: ID, ...decision })
      } catch (error) {
        // Its maker may have withdrawn it, or another approver decided: the screen must no longer offer this.
        if (error instanceof Refusal) await bill.reload().catch(reportUnexpected)
        throw error
      }
    }
    const key = keyOf(head())
    return bill.once(send, () => isDone(key), finish)
  }
  const isNowSubmitted = async (key: BillKey) => isSubmitted((await bill.kind.load(key)).master)
  function decisionsMove(direction: 1 | -1) {
    const before = decisionsIn(approvers())
    return async (key: BillKey) => Math.sign(decisionsIn(await approversOf(key)) - before) === direction
  }

  async function submit(checkAndSave: () => Promise<boolean>) {
    if (head().BillNo && head().OperatorID !== operatorId) return refuse('非制单人不允许提交审核!')
    if (!(await checkAndSave())) return
    if (!(await needsApproval(head()))) return refuse('该单据不需要提交审核！')
    if (await confirmed('确定提交审核吗？')) await operate('tijiaoshenqing', undefined, isNowSubmitted)
  }

  async function withdraw(keep?: Work) {
    if (await confirmed('确定撤销申请吗？'))
      await operate('chexiaoshenqing', keep, async (key) => !(await isNowSubmitted(key)))
  }

  async function reverse(keep?: Work) {
    if (await confirmed('确定反审核吗？')) await operate('fanshenhe', keep, decisionsMove(-1))
  }

  /** What was chosen and typed stays for another try, until the server has taken it. */
  const PASS: Decision = { AuditPass: '1', Remark: '' }
  const decision = reactive({ ...PASS })
  function decided() {
    put(decision, PASS)
    return bill.reload()
  }
  function decide(keep?: Work) {
    const onDecide = () => bill.run(() => operate('shenhe', keep, decisionsMove(1), { ...decision }, decided))
    showPopup(ExamineDecision, { decision, onDecide })
  }

  return { submit, withdraw, reverse, decide }
}
