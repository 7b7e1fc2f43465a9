import { onShown } from '@shared/screens'
import type { PagedList } from '@shared/ui/lists/listPagingMixin'

let changes = 0
/** A bill was settled or reversed, or a card disabled: the lists below may lack it, or hold its former state or sums. */
export const outdateLists = () => void changes++

/**
 * Takes a bill's rows off the list at once when its detail screen hands back "delBill". A list that is outdated then loads
 * anew: other rows may hold a balance that counted the bill, and a journal's rows have ids of their own.
 */
export function dropDeletedBills<Row>(list: PagedList<Row>) {
  let known = changes
  onShown(({ handed }) => {
    const isOutdated = known !== changes
    known = changes
    if (handed?.paramName === 'delBill' && handed.billID)
      list.remove((row) => {
        const { BillID, ID } = row as { BillID?: unknown; ID?: unknown }
        return [BillID, ID].includes(handed.billID)
      })
    return isOutdated && list.reload()
  })
}
