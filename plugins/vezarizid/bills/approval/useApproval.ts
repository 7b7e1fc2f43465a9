import { EXPENSE_CLAIM, PURCHASE_ORDER } from '@shop/core/billTypes'
import { latest } from '@shared/helpers/async'
import type { ExamineRow } from '@shared/helpers/examine'
import { reportUncaught } from '@shared/server/failure'
import { ownCompany } from '@shared/session/operator'
import { stored } from '@shared/session/stored'
import type { BarAction } from '@shared/ui/frame/OtActionBar.vue'
import { computed, reactive, shallowRef, watch } from 'vue'
import { refuse } from '@shared/ui/form/refusal'
import { shownBy } from '../demandAsSeen'
import { isSettled } from '../records'
import type { Work } from '../useCommands'
import { approvalRecords } from './recordsAction'
import type { ApprovedHead } from './records'
import { hasPassed, isApprovalOn, isSubmitted, settleObjection, standingOf } from './standing'
import { approversOf, needsApproval, useApprovalSteps, type ApprovedBill } from './useApprovalSteps'

interface Facts {
  needed?: boolean
  approvers?: ExamineRow[]
}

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
  const { submit, withdraw, reverse, decide } = useApprovalSteps(bill, () => facts.value.approvers)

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
