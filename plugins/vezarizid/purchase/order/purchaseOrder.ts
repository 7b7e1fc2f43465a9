/*
 * Tells the shared bill code how a purchase order begins, loads, sums, saves and is placed. The
 * purchase order's head and load step come from what it shares with bills and returns, without
 * their delivery fields. Beside that stand the texts for its priorities and states, the balance
 * after payments, and the message once it is placed.
 */
import { addDay, formatDate } from '@shared/helpers/date'
import { blanks } from '@shared/helpers/records'
import { stored } from '@shared/session/stored'
import { toast } from '@shared/ui/toast'
import { describeBill } from '@shop/bills/describeBill'
import { notify } from '@shop/bills/notices/colleagues'
import { PURCHASE_ORDER } from '@shop/core/billTypes'
import { asMoney, figure } from '@shop/pricing/rounding'
import { purchasePrice } from '@shop/pricing/sums'
import { blankHead, incoming } from '../heads'
import { purchaseApi } from '../purchaseApi'
import type { PurchaseOrder, PurchaseOrderHead } from '../records'

/**
 * The position becomes the value, so the order of the texts matters: '一般' is '0', which a blank
 * order starts with.
 */
export const PRIORITIES = ['一般', '紧急', '加急'].map((text, level) => ({ text, value: String(level) }))

/** By `FlagFinish`, with the badge's colour code. */
export const DELIVERY_STATES = [
  { status: '未完成', color: '1' },
  { status: '已完成', color: '6' },
  { status: '强制关闭', color: '3' },
]

/** An order has no freight payer to choose. */
const NO_FREIGHT = 10

/**
 * A function, so that each order gets its own ID, head and list of lines. Delivery is expected a
 * day after today.
 */
const blank = (): PurchaseOrder => ({
  flag: 1,
  ClientPriceType: '0',
  master: {
    ...blankHead(PURCHASE_ORDER),
    ...blanks('ClientID', 'ClientCode', 'ClientName', 'ClientNameSpell', 'ClientLinkMan', 'ClientLinkManSpell'),
    ...blanks('ClientTel', 'ClientMobile', 'ClientAddr', 'ClientTypeInnerCode', 'ClientTypeCode', 'ClientTypeName'),
    ...blanks('StorageCode', 'DeptInnerCode', 'DeptName', 'BillSettlePerson', 'BillSettleTime'),
    ...blanks('TransportMethod', 'ServiceOrderID', 'ServiceOrderNo'),
    EntCode: stored.loginMess.get()?.EntCode,
    PriorityLevel: '0',
    ExceptDate: formatDate(addDay(formatDate(), 1)),
    OrderMoney: 0,
    WuLiuPayType: NO_FREIGHT,
  },
  details: [],
})

export const purchaseOrder = describeBill<PurchaseOrder>({
  type: PURCHASE_ORDER,
  right: 1100,
  blank,
  load: purchaseApi.getOrderBillInfo,
  incoming,
  sum: purchasePrice,
  save(order) {
    // The deposit may be held as a text. It becomes a number in the order itself, not in a copy.
    order.master.OrderMoney = figure(order.master.OrderMoney)
    return purchaseApi.saveOrderBillInfo(order)
  },
  void: purchaseApi.delOrderBill,
  settle: purchaseApi.settleOrderBillInfo,
})

/** What is still to be paid; nothing while the server does not say what has been. */
export const finalMoney = ({ TaxInMoneySum, PayedMoney }: PurchaseOrderHead) =>
  PayedMoney === undefined ? 0 : asMoney(TaxInMoneySum - PayedMoney)

export function announcePlaced(head: PurchaseOrderHead) {
  toast.succeed('操作成功！')
  const deposit = figure(head.OrderMoney)
  // Colleagues hear of the order only when its deposit is above 0; otherwise the toast is all.
  if (deposit > 0) notify.dingdandingjin(head, deposit)
}
