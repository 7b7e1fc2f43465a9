import { draftsOf } from './describeBill'

/** The number of the draft that was saved of an order from outside, which is offered until that draft is settled. */
export async function draftOfOrder(billType: number, { OpBillNo }: { OpBillNo?: string }) {
  if (!OpBillNo) return
  const { rows } = await draftsOf<{ BillNo: string; OpBillNo?: string }>(billType)({ pageIndex: 1, pageSize: -1 })
  return rows.find((draft) => draft.OpBillNo === OpBillNo)?.BillNo
}
