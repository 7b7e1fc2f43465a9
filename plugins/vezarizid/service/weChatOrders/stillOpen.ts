import { formatDate } from '@shared/helpers/date'
import { sameId } from '@shared/helpers/records'
import { importsAgain } from '@shop/bills/questions'
import { weChatOrderApi, type HeadOfficeOrder } from '@shop/supply/weChatOrderApi'

/** The list of orders may have been read hours ago. What a colleague has delivered since would be handed out twice. */
export async function isStillOpen({ order_id, order_no, BillDate }: HeadOfficeOrder, kind: 0 | 2) {
  const { rows } = await weChatOrderApi.getZongBuWX({
    strwhere1: 10,
    strwhere2: 1,
    strwhere3: formatDate(BillDate),
    strwhere4: `${formatDate()} 23:59:59`,
    strwhere7: kind,
    strwhere10: order_no,
  })
  return rows.some((order) => sameId(order.order_id, order_id)) || importsAgain()
}
