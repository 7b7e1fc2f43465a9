import { isHeadOfficeOrderOpen } from '@shop/bills/orderTaken'
import { importsAgain } from '@shop/bills/questions'
import type { HeadOfficeOrder } from '@shop/supply/weChatOrderApi'

/** The list of orders may have been read hours ago. What a colleague has delivered since would be handed out twice. */
export const isStillOpen = async (order: HeadOfficeOrder, kind: 0 | 2) =>
  (await isHeadOfficeOrderOpen(order, kind)) || importsAgain()
