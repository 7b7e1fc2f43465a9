import { latest } from '@shared/helpers/async'
import { reportUncaught } from '@shared/server/failure'
import { stored } from '@shared/session/stored'
import { computed, shallowRef, watch } from 'vue'
import type { ExamineRow } from './examine'
import type { ApprovedHead } from './records'
import { isApprovalOn, isSubmitted, standingOf } from './standing'
import { type ApprovedBill, approversOf, needsApproval, shownBy } from './useApprovalSteps'

interface Facts {
  needed?: boolean
  approvers?: ExamineRow[]
}

async function factsOf(head?: ApprovedHead): Promise<Facts> {
  if (!head?.BillNo || !isApprovalOn(head.BillType)) return {}
  return isSubmitted(head) ? { approvers: await approversOf(head) } : { needed: await needsApproval(head) }
}

/** Where a bill stands in its approval. Every load asks anew. */
export function useStanding(bill: ApprovedBill) {
  const operatorId = stored.loginMess.get()?.OperatorID
  const held = () => shownBy(bill)
  const head = () => held()!.master
  const facts = shallowRef<Facts>({})
  const askFacts = latest(factsOf)
  let asked: Promise<Facts>
  watch(
    held,
    (record) => {
      facts.value = {}
      asked = askFacts(record?.master)
      asked.then((found) => (facts.value = found), reportUncaught)
    },
    { immediate: true, flush: 'sync' },
  )
  const standing = computed(() => held() && standingOf(head(), facts.value.approvers, operatorId))

  return { held, head, facts, standing, factsAsked: () => asked }
}
