import { onShown } from '@shared/screens'
import type { PagedList } from '@shared/ui/lists/listPagingMixin'

let reversals = 0
/** Lists that hold no row of the bill may hold sums that it was a part of. */
export const noteReversal = () => void reversals++

/**
 * Takes a bill's rows off the list when its detail screen hands back "delBill". A list further below loads anew once it is
 * shown again.
 */
export function dropDeletedBills<Row>(list: PagedList<Row>) {
  let known = reversals
  onShown(({ handed }) => {
    const isOutdated = known !== reversals
    known = reversals
    if (handed?.paramName !== 'delBill' || !handed.billID) return isOutdated && list.reload()
    list.remove((row) => {
      const { BillID, ID } = row as { BillID?: unknown; ID?: unknown }
      return [BillID, ID].includes(handed.billID)
    })
  })
}
