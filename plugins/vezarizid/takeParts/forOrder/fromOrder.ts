// What a take-part bill gets from its repair order.
import { headStorage, taxRateOf } from '@shop/bills/defaults'
import type { WriteOff } from '@shop/bills/records'
import { Source } from '@shop/pricing/lineKinds'
import { figure } from '@shop/pricing/rounding'
import type { ServiceHead } from '@shop/service/records'
import { FROM_ORDER, type OrderPart, type TakeHead } from '../records'
import { accountFields } from '../takeBills'

export const headOfOrder = (order: ServiceHead): Partial<TakeHead> => ({
  ...Object.fromEntries(FROM_ORDER.map((field) => [field, order[field] ?? ''])),
  ...headStorage(),
  ...accountFields(),
  ServiceBillID: order.ID,
  ServiceBillNo: order.BillNo,
  ServiceBillDate: order.BillDate,
  ServiceName: order.PersonName,
  BillKind: order.BillKind,
  TaxRate: taxRateOf(order.InvoiceType),
  CardID: order.MCardID ?? '',
  CardCode: order.MCardCode ?? '',
  BillRemark: '',
})

/** A return offers all that can still come back. */
export function partOfOrder(row: OrderPart, goesBack: boolean, writeOffs: WriteOff[]) {
  const part = { ...row, ServiceDetailID: row.DetailID, calculate: true }
  if (goesBack) part.Amount = 0 - figure(row.CanBackAmount)
  const delivered = writeOffs.find(({ DetailID }) => DetailID === row.DetailID)
  if (!delivered) return part
  const { OpBillID, OpBillNo, OpDetailID } = delivered
  return { ...part, OpBillType: Source.weChatOrder, OpBillID, OpBillNo, OpDetailID }
}
