// Orders from outside. While one becomes a bill here, a colleague may have booked it, and it would be booked twice.
import { formatDate } from '@shared/helpers/date'
import { sameId } from '@shared/helpers/records'
import { where, type QueryCondition } from '@shared/server/listQuery'
import { Source } from '@shop/pricing/lineKinds'
import { asQuantity, sumOf } from '@shop/pricing/rounding'
import { orderImportApi } from '@shop/supply/orderImportApi'
import { supplyMallApi } from '@shop/supply/supplyMallApi'
import { weChatOrderApi, type HeadOfficeOrder } from '@shop/supply/weChatOrderApi'
import { draftOfOrder } from './draftOfOrder'
import type { WriteOff } from './records'

type HeadOfficeKey = Pick<HeadOfficeOrder, 'order_id' | 'order_no' | 'BillDate'>

/** A bill does not know when its order was placed. */
const LONG_AGO = '2000-01-01'

interface Ordered {
  master: { OpBillType?: number; OpBillID?: string; OpBillNo?: string }
  details: { Amount: number }[]
}

/** The platform offers an order until it is imported. */
export async function isPlatformOrderOpen(ID: string, BillNo: string, billType: number) {
  const param = [where('FlagImport', '=', 0, 'int'), where('BillType', '=', billType), where('BillNo', '%_%', BillNo)]
  const { rows } = await orderImportApi.getGYLList({ param, pageIndex: 1, pageSize: 10, orderBy: '' })
  return rows.some((order) => sameId(order.ID, ID))
}

/** The shop's own mall offers an order until its sale is settled. The server takes this condition without a type. */
export const UNSETTLED = { f: 'WxIsSettlement', o: '=', v: 0 } as QueryCondition

async function isWeChatOrderOpen(WxBillNo: string) {
  const param = [UNSETTLED, where('WxBillNo', '%_%', WxBillNo)]
  const { rows } = await orderImportApi.getWXList({ param, pageIndex: 1, pageSize: 10, orderBy: 'BillDate desc' })
  return rows.some((order) => order.WxBillNo === WxBillNo)
}

/** The head office's WeChat shop lists an order until the workshop (0) or the counter (2) has delivered it. */
export async function isHeadOfficeOrderOpen({ order_id, order_no, BillDate }: HeadOfficeKey, kind: 0 | 2) {
  const { rows } = await weChatOrderApi.getZongBuWX({
    strwhere1: 10,
    strwhere2: 1,
    strwhere3: formatDate(BillDate),
    strwhere4: `${formatDate()} 23:59:59`,
    strwhere7: kind,
    strwhere10: order_no,
  })
  return rows.some((order) => sameId(order.order_id, order_id))
}

/** Whether another bill delivers an order that this new one writes off. */
export async function isDelivered(rows: WriteOff[], kind: 0 | 2) {
  for (const [order_id, order_no] of new Map(rows.map(({ OpBillID = '', OpBillNo = '' }) => [OpBillID, OpBillNo])))
    if (!(await isHeadOfficeOrderOpen({ order_id, order_no, BillDate: LONG_AGO }, kind))) return true
  return false
}

/** Whether the bill would take a mall's delivery into stock again. The store may also receive one without a purchase bill. */
export async function isReceived({ master: { OpBillType, OpBillNo }, details }: Ordered) {
  if (Number(OpBillType) !== Source.mallOrder || !OpBillNo) return false
  const delivered = await supplyMallApi.getShopBillDetail({ BillNo: OpBillNo })
  const received = sumOf(delivered, (line) => line.InAmount)
  const open = sumOf(delivered, (line) => line.Amount) - received
  return received > 0 && asQuantity(open - sumOf(details, (line) => line.Amount)) < 0
}

/** Whether another bill, or a receipt, has the order that this new bill is made of. */
export async function isOrderTaken(billType: number, bill: Ordered) {
  const { OpBillType, OpBillID = '', OpBillNo } = bill.master
  if (!OpBillNo) return false
  const hasDraft = async () => !!(await draftOfOrder(billType, bill.master))
  switch (Number(OpBillType)) {
    case Source.sourcingOrder:
      return !(await isPlatformOrderOpen(OpBillID, OpBillNo, billType))
    case Source.weChatShopOrder:
      return (await hasDraft()) || !(await isWeChatOrderOpen(OpBillNo))
    case Source.mallOrder:
      return (await hasDraft()) || isReceived(bill)
  }
  return false
}
