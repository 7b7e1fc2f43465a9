// Orders from outside. While one becomes a bill here, a colleague may have booked it, and it would be booked twice.
import { sameId } from '@shared/helpers/records'
import { where, type QueryCondition } from '@shared/server/listQuery'
import { Source } from '@shop/pricing/lineKinds'
import { figure, sumOf } from '@shop/pricing/rounding'
import { orderImportApi } from '@shop/supply/orderImportApi'
import { supplyMallApi } from '@shop/supply/supplyMallApi'
import { draftOfOrder } from './draftOfOrder'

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

/** A delivery may also be received without a purchase bill. */
async function isDeliveryOpen(BillNo: string, { details }: Ordered) {
  const delivered = await supplyMallApi.getShopBillDetail({ BillNo })
  const open = sumOf(delivered, (line) => line.Amount - figure(line.InAmount))
  return !delivered.length || open >= sumOf(details, (line) => line.Amount)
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
      return (await hasDraft()) || !(await isDeliveryOpen(OpBillNo, bill))
  }
  return false
}
