import { onShown } from '@shared/screens'
import type { PagedList } from '@shared/ui/lists/listPagingMixin'

let changes = 0
/** A bill was settled or reversed, or a card disabled: the lists below may lack it, or hold its former state or sums. */
export const outdateLists = () => void changes++

/**
 * Takes a bill's row off the list when its detail screen hands back "delBill". Another list that is outdated loads anew: it
 * may hold a balance that counted the bill, and a journal's rows have ids of their own.
 */
export function dropDeletedBills<Row>(list: PagedList<Row>) {
  let known = changes
  onShown(({ handed }) => {
    const isOutdated = known !== changes
    known = changes
    const isGone = (row: Row) => {
      const { BillID, ID } = row as { BillID?: unknown; ID?: unknown }
      return handed?.paramName === 'delBill' && [BillID, ID].includes(handed.billID)
    }
    if (list.items.some(isGone)) list.remove(isGone)
    else if (isOutdated) return list.reload()
  })
}
