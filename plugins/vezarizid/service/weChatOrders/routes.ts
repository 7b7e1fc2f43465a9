import { screenRoute } from '@shared/screens'
import type { HeadOfficeOrder } from '@shop/supply/weChatOrderApi'
import type { OrderLine } from './orderLines'

export const weChatOrderScreens = {
  repairOrders: screenRoute<{ frompage: string }>('/repairZbWxOrder', () => import('./RepairOrders.vue'), {
    addressFunCodes: [1615],
  }),
  orderDetail: screenRoute<{ frompage?: string; item: HeadOfficeOrder }>(
    '/repairZbWxOrderDetail',
    () => import('./OrderDetail.vue'),
  ),
  matchLines: screenRoute<{ item: OrderLine }>('/repairZbWxMatch', () => import('./MatchLines.vue')),
}
