import { useScreen } from '@shared/screens'
import type { ConditionRecord } from '@shared/ui/conditions/conditions'
import { thisMonthHere } from '@shop/bills/lists'
import { ref } from 'vue'
import { debtLines } from '../routes'

/** The first conditions of a detail ledger: party, company and period of the total ledger's row, if one led here. */
export function useDetailStart() {
  const { start, clientName } = useScreen(debtLines.receivable).query
  return {
    con: ref<ConditionRecord>({ ...thisMonthHere(), ...start }),
    keyword: ref(clientName ?? ''),
  }
}
