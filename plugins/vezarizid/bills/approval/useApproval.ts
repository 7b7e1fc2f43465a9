import { ownCompany } from '@shared/session/operator'
import { refuse } from '@shared/ui/form/refusal'
import { EXPENSE_CLAIM, PURCHASE_ORDER } from '@shop/core/billTypes'
import { computed, reactive } from 'vue'
import { isSettled } from '../records'
import type { Work } from '../useCommands'
import { approvalRecords } from './recordsAction'
import { hasPassed, isApprovalOn, settleObjection } from './standing'
import { type ApprovedBill, needsApproval, useApprovalSteps } from './useApprovalSteps'
import { useStanding } from './useStanding'

/** A bill's way through approval. It follows the bill by itself. */
export function useApproval(bill: ApprovedBill, reloaded?: Work) {
  const { held, head, facts, standing, factsAsked } = useStanding(bill)
  const isNeeded = async () => (await factsAsked()).needed !== false
  const { submit, withdraw, reverse, decide } = useApprovalSteps(bill, isNeeded, reloaded)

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

    /** For an editor's menu. `checkAndSave` ends with the server's record, and answers whether it got there. */
    entries: (checkAndSave: () => Promise<boolean>) => [
      ...offer(standing.value?.maySubmit, '提交审核', () => submit(checkAndSave)),
      ...offer(standing.value?.mayWithdraw, '撤销申请', withdraw),
      ...offer(standing.value?.mayDecide, '审核', () => decide(checkAndSave)),
      ...offer(standing.value?.mayReverse, '反审核', reverse),
      ...approvalRecords(held()?.master),
    ],

    /** For an approval page's bar. */
    pageActions(settle: Work) {
      if (!standing.value?.on) return []
      const { mayWithdraw, mayReverse, mayDecide } = standing.value
      const type = Number(head().BillType)
      const isOurs = head().EntInnerCode === ownCompany() || type === EXPENSE_CLAIM
      const operations = [
        ...offer(mayWithdraw, '撤销申请', withdraw),
        ...offer(mayReverse, '反审核', reverse),
        ...offer(mayDecide, '审核', () => decide()),
        ...offer(hasPassed(head()) && isOurs, type === PURCHASE_ORDER ? '生成订单' : '结算', settle),
      ]
      const actions = [...(isSettled(head()) ? [] : operations), ...approvalRecords(head())]
      return actions.length === 2 ? actions.reverse() : actions
    },

    /** Ends a save, whose success is told only when the bill's new standing is known. */
    async known() {
      await factsAsked()
      return true
    },

    /** Before the save. Tells the user when the answer is no, as `maySettle` does. */
    mayTrySettling: () => allows(!!facts.value.needed),

    /** After the save, which may have raised the bill above the shop's limit. A head without a state is not trusted. */
    async maySettle() {
      const asks = isApprovalOn(head().BillType) && !isSettled(head())
      return allows(asks && ((await needsApproval(head())) || (head().AuditState !== 0 && !hasPassed(head()))))
    },
  })
}
