import { PURCHASE } from '@shop/core/billTypes'
import { draftsOf } from './describeBill'

/** The number of the purchase that was saved of a mall's delivery. The mall offers that one until its goods are in. */
export async function purchaseOf({ OpBillNo }: { OpBillNo?: string }) {
  if (!OpBillNo) return
  const { rows } = await draftsOf<{ BillNo: string; OpBillNo?: string }>(PURCHASE)({ pageIndex: 1, pageSize: -1 })
  return rows.find((draft) => draft.OpBillNo === OpBillNo)?.BillNo
}
