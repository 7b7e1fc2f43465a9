import { onShown } from '@shared/screens'
import type { PagedList } from '@shared/ui/lists/listPagingMixin'

let changes = 0
/** A bill was settled or reversed, or a card disabled: the lists below may lack it, or hold its former state or sums. */
export const outdateLists = () => void changes++

/**
 * Takes a bill's rows off the list when its detail screen hands back "delBill". Another list that is outdated loads anew
 * once it is shown again.
 */
export function dropDeletedBills<Row>(list: PagedList<Row>) {
  let known = changes
  onShown(({ handed }) => {
    const isOutdated = known !== changes
    known = changes
    if (handed?.paramName !== 'delBill' || !handed.billID) return isOutdated && list.reload()
    list.remove((row) => {
      const { BillID, ID } = row as { BillID?: unknown; ID?: unknown }
      return [BillID, ID].includes(handed.billID)
    })
  })
}
