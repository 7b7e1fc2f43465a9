import { put } from '@shared/helpers/records'
import { EXPENSE_CLAIM, PURCHASE_ORDER } from '@shop/core/billTypes'
import { latest } from '@shared/helpers/async'
import type { ExamineRow } from '@shared/helpers/examine'
import { reportUncaught } from '@shared/server/failure'
import { ownCompany } from '@shared/session/operator'
import { stored } from '@shared/session/stored'
import { dialog } from '@shared/ui/dialog'
import type { BarAction } from '@shared/ui/frame/OtActionBar.vue'
import { showPopup } from '@shared/ui/frame/showPopup'
import { computed, reactive, shallowRef, watch } from 'vue'
import { refuse } from '@shared/ui/form/refusal'
import { demandAsSeen, shownBy, type ShownBill } from '../demandAsSeen'
import { isSettled, keyOf, type BillKey } from '../records'
import type { Bill } from '../useBill'
import type { Work } from '../useCommands'
import { approvalRecords } from './recordsAction'
import { examineApi } from './examineApi'
import ExamineDecision from './ExamineDecision.vue'
import type { ApprovedHead, Decision, Operate } from './records'
import { hasPassed, isApprovalOn, isSubmitted, settleObjection, standingOf } from './standing'

type Whole = { master: ApprovedHead }

type ApprovedBill = ShownBill<Whole> & Pick<Bill, 'run' | 'once' | 'reload'> & { readonly isChanged?: boolean }

interface Facts {
  needed?: boolean
  approvers?: ExamineRow[]
}

const needsApproval = async ({ BillType, BillNo }: ApprovedHead) =>
  !!(await examineApi.isNeedCheck({ BillType, BillNo }))?.NeedAudit
const approversOf = ({ ID }: BillKey) => examineApi.checkState({ BillID: ID })
const decisionsIn = (approvers: ExamineRow[] = []) => approvers.filter(({ IsAudit }) => IsAudit).length
const confirmed = (question: string) => dialog.confirm(question, { title: '提示' })

async function factsOf(head?: ApprovedHead): Promise<Facts> {
  if (!head?.BillNo || !isApprovalOn(head.BillType)) return {}
  return isSubmitted(head) ? { approvers: await approversOf(head) } : { needed: await needsApproval(head) }
}

/** A bill's way through approval. It follows the bill by itself: every load asks anew where it stands. */
export function useApproval(bill: ApprovedBill) {
  const operatorId = stored.loginMess.get()?.OperatorID
  const held = () => shownBy(bill)
  const head = () => held()!.master
  const facts = shallowRef<Facts>({})
  const askFacts = latest(factsOf)
  watch(
    held,
    (record) => {
      facts.value = {}
      askFacts(record?.master).then((found) => (facts.value = found), reportUncaught)
    },
    { immediate: true, flush: 'sync' },
  )
  const standing = computed(() => held() && standingOf(head(), facts.value.approvers, operatorId))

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
    const send = () => examineApi.checkResult({ Operate, BillType, BillNo, BillID: ID, ...decision })
    const key = keyOf(head())
    return bill.once(send, () => isDone(key), finish)
  }
  const isNowSubmitted = async (key: BillKey) => isSubmitted((await bill.kind.load(key)).master)
  function decisionsMove(direction: 1 | -1) {
    const before = decisionsIn(facts.value.approvers)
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

  const isWaiting = () => !!standing.value?.submitted && !hasPassed(head())
  /** A bill that waits is read again: its approvers may have decided since it was opened. */
  const readWaiting = async () => isWaiting() && !bill.isChanged && bill.reload()

  const offer = (applies: unknown, text: string, onClick: Work) => (applies ? [{ text, onClick }] : [])
  function allows(needed: boolean) {
    const objection = settleObjection(head(), needed)
    return !objection || refuse(objection)
  }

  return reactive({
    /** Submitted, in a shop that uses approval for this type. */
    readOnly: computed(() => !!standing.value?.submitted),
    /** The approver of the current step may add vouchers. */
    showAppendImg: computed(() => !!standing.value?.mayDecide),
    /** Locks the few fields that the current approver may change, and that are free again once the bill has passed. */
    disabledSpecial: computed(() => !!standing.value?.disabledSpecial),

    /** An editor's buttons, of which the last settles. What a waiting bill holds back looks so, and a tap says why. */
    bar(actions: BarAction[]): BarAction[] {
      if (!isWaiting()) return actions
      const sayWhy = async () => (await readWaiting(), allows(false))
      return actions.map((action, index) => {
        const settles = index === actions.length - 1
        // The approver may still change a few fields.
        if (!settles && !standing.value!.disabledSpecial) return action
        return { ...action, isHeld: true, onClick: settles ? action.onClick : sayWhy }
      })
    },

    /**
     * For an editor's menu. `checkAndSave` ends with the server's record, and answers whether it got there. `keepBeside`
     * saves what is entered on the screen, and is no part of the record.
     */
    entries(checkAndSave: () => Promise<boolean>, keepBeside?: Work) {
      const keep = async () => (!bill.isChanged || (await checkAndSave())) && keepBeside?.()
      return [
        ...offer(standing.value?.maySubmit, '提交审核', () => submit(checkAndSave)),
        ...offer(standing.value?.mayWithdraw, '撤销申请', () => withdraw(keep)),
        ...offer(standing.value?.mayDecide, '审核', () => decide(keep)),
        ...offer(standing.value?.mayReverse, '反审核', () => reverse(keep)),
        ...approvalRecords(held()?.master),
      ]
    },

    /** For an approval page's bar. `keep` saves what can be entered there. */
    pageActions(settle: Work, keep?: Work) {
      if (!standing.value?.on) return []
      const { mayWithdraw, mayReverse, mayDecide } = standing.value
      const type = Number(head().BillType)
      const isOurs = head().EntInnerCode === ownCompany() || type === EXPENSE_CLAIM
      const operations = [
        ...offer(mayWithdraw, '撤销申请', () => withdraw(keep)),
        ...offer(mayReverse, '反审核', () => reverse(keep)),
        ...offer(mayDecide, '审核', () => decide(keep)),
        ...offer(hasPassed(head()) && isOurs, type === PURCHASE_ORDER ? '生成订单' : '结算', settle),
      ]
      const actions = [...(isSettled(head()) ? [] : operations), ...approvalRecords(head())]
      return actions.length === 2 ? actions.reverse() : actions
    },

    /**
     * Before the save, by what is known. Tells the user when the answer is no, as `maySettle` does.
     */
    async mayTrySettling() {
      await readWaiting()
      return allows(!!facts.value.needed)
    },

    /** After the save, which may have raised the bill above the shop's limit. A head without a state is not trusted. */
    async maySettle() {
      const asks = isApprovalOn(head().BillType) && !isSettled(head())
      return allows(asks && ((await needsApproval(head())) || (head().AuditState !== 0 && !hasPassed(head()))))
    },
  })
}
