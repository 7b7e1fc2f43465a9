import { useLoad } from '@shared/helpers/async'
import { shallowRef, watch } from 'vue'

/** A new query empties `listed` at once. Chart and totals draw on `report`, which keeps the last reply. */
export function useReportRows<Row>(ask: () => Promise<Row[]>) {
  const listed = shallowRef<Row[]>([])
  const report = useLoad(() => {
    listed.value = []
    return ask()
  })
  watch(
    () => report.data,
    (rows = []) => (listed.value = rows),
  )
  return { report, listed }
}
