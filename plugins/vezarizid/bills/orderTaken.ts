// Orders from outside. While one becomes a bill here, a colleague may have booked it, and it would be booked twice.
import { isOn } from '@shared/helpers/records'
import { where } from '@shared/server/listQuery'
import { Source } from '@shop/pricing/lineKinds'
import { asQuantity, figure, sumOf } from '@shop/pricing/rounding'
import { orderImportApi } from '@shop/supply/orderImportApi'
import { supplyMallApi } from '@shop/supply/supplyMallApi'
import { draftOfOrder } from './draftOfOrder'
import { importsAgain } from './questions'
import type { WriteOff } from './records'

interface Ordered {
  master: { OpBillType?: number; OpBillID?: string; OpBillNo?: string; FlagUnSettle?: number }
  details: { Amount: number }[]
}

type OfferedStill = () => Promise<boolean>

/**
 * How to ask for the orders that were still offered when they came into a bill, by their ids. Only these can have been taken
 * since: that another is not offered was either told before, or is this server's way to search.
 */
const offered = new Map<string, OfferedStill>()

/**
 * To be asked before an order comes into a bill: its list may have been read hours ago. Whoever leaves its screen meanwhile
 * does not want it any more.
 */
export async function mayImport(screen: { isTop(): boolean }, ID: string, isOffered: OfferedStill) {
  const isOpen = await isOffered()
  if (isOpen) offered.set(`${ID}`, isOffered)
  else offered.delete(`${ID}`)
  return screen.isTop() && (isOpen || importsAgain())
}

const isTakenSince = async (ID?: string) => (await offered.get(`${ID}`)?.()) === false

/** Whether another bill delivers an order that this new one writes off. */
export async function isDelivered(rows: WriteOff[]) {
  for (const ID of new Set(rows.map(({ OpBillID }) => OpBillID))) if (await isTakenSince(ID)) return true
  return false
}

/** The shop's own mall marks an order when its sale is settled. */
async function isSold(WxBillNo: string) {
  const param = [where('WxBillNo', '%_%', WxBillNo)]
  const { rows } = await orderImportApi.getWXList({ param, pageIndex: 1, pageSize: 10, orderBy: 'BillDate desc' })
  return rows.some((order) => order.WxBillNo === WxBillNo && isOn(order.WxIsSettlement))
}

/**
 * Whether the bill would take a mall's delivery into stock again. The store may also receive one without a purchase bill.
 * After 重新结算, the mall may still count what the bill itself has brought.
 */
export async function isReceived({ master, details }: Ordered) {
  const { OpBillType, OpBillNo, FlagUnSettle } = master
  if (Number(OpBillType) !== Source.mallOrder || !OpBillNo || isOn(FlagUnSettle)) return false
  const delivered = await supplyMallApi.getShopBillDetail({ BillNo: OpBillNo })
  // Of another line, more may have come than was sent.
  const open = sumOf(delivered, (line) => Math.max(line.Amount - figure(line.InAmount), 0))
  return sumOf(delivered, (line) => line.InAmount) > 0 && asQuantity(open - sumOf(details, (line) => line.Amount)) < 0
}

/** Whether another bill, or a receipt, has the order that this new bill is made of. */
export async function isOrderTaken(billType: number, bill: Ordered) {
  const { OpBillType, OpBillID, OpBillNo } = bill.master
  const hasDraft = async () => !!(await draftOfOrder(billType, bill.master))
  switch (Number(OpBillType)) {
    case Source.sourcingOrder:
      return isTakenSince(OpBillID)
    case Source.weChatShopOrder:
      return (await hasDraft()) || (!!OpBillNo && isSold(OpBillNo))
    case Source.mallOrder:
      return (await hasDraft()) || isReceived(bill)
  }
  return false
}
