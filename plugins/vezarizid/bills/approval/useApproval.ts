import { EXPENSE_CLAIM, PURCHASE_ORDER } from '@shop/core/billTypes'
import { ownCompany } from '@shared/session/operator'
import type { BarAction } from '@shared/ui/frame/OtActionBar.vue'
import { computed, reactive } from 'vue'
import { refuse } from '@shared/ui/form/refusal'
import { isSettled } from '../records'
import type { Work } from '../useCommands'
import { approvalRecords } from './recordsAction'
import { hasPassed, isApprovalOn, settleObjection } from './standing'
import { needsApproval, useApprovalSteps, type ApprovedBill } from './useApprovalSteps'
import { useStanding } from './useStanding'

/** A bill's way through approval. It follows the bill by itself. */
export function useApproval(bill: ApprovedBill) {
  const { held, head, facts, standing } = useStanding(bill)
  const { submit, withdraw, reverse, decide } = useApprovalSteps(bill)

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
      async function sayWhy() {
        await readWaiting()
        allows(false)
      }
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
     * Before the save, by what is known: whether the bill as it now is needs approval, only the save tells. Tells the user when
     * the answer is no, as `maySettle` does.
     */
    async mayTrySettling() {
      await readWaiting()
      return allows(!!facts.value.needed && !bill.isChanged)
    },

    /** After the save, which may have raised the bill above the shop's limit. A head without a state is not trusted. */
    async maySettle() {
      const asks = isApprovalOn(head().BillType) && !isSettled(head())
      return allows(asks && ((await needsApproval(head())) || (head().AuditState !== 0 && !hasPassed(head()))))
    },
  })
}
