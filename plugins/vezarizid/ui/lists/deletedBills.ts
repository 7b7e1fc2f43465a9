import { onShown } from '@shared/screens'
import type { PagedList } from '@shared/ui/lists/listPagingMixin'

/** Takes a bill's rows off the list when its detail screen hands back "delBill". */
export function dropDeletedBills<Row>(list: PagedList<Row>) {
  onShown(({ handed }) => {
    if (handed?.paramName !== 'delBill' || !handed.billID) return
    list.remove((row) => {
      const { BillID, ID } = row as { BillID?: unknown; ID?: unknown }
      return [BillID, ID].includes(handed.billID)
    })
  })
}
