import { formatDate } from '@shared/helpers/date'
import { sameId } from '@shared/helpers/records'
import { mayImport } from '@shop/bills/orderTaken'
import { weChatOrderApi, type HeadOfficeOrder } from '@shop/supply/weChatOrderApi'

/** The head office's WeChat shop lists an order until the workshop (0) or the counter (2) has delivered it. */
async function isOffered({ order_id, order_no, WxBillNo, BillDate }: HeadOfficeOrder, kind: 0 | 2) {
  // Which of its two numbers is searched for is the server's matter.
  for (const strwhere10 of [order_no, WxBillNo].filter(Boolean)) {
    const { rows } = await weChatOrderApi.getZongBuWX({
      strwhere1: 10,
      strwhere2: 1,
      strwhere3: formatDate(BillDate),
      strwhere4: `${formatDate()} 23:59:59`,
      strwhere7: kind,
      strwhere10,
    })
    if (rows.some((order) => sameId(order.order_id, order_id))) return true
  }
  return false
}

/** What a colleague has delivered meanwhile would be handed out twice. */
export const isStillOpen = (screen: { isTop(): boolean }, order: HeadOfficeOrder, kind: 0 | 2) =>
  mayImport(screen, order.order_id, () => isOffered(order, kind))
