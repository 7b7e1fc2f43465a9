import { screenRoute } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'
import type { BillQuery, DraftQuery } from '@shop/bills/records'

export const orderScreens = {
  orderEditor: screenRoute<{ id?: string }>('/saleOrderIndex', () => import('./OrderEditor.vue')),
  orderDrafts: screenRoute<DraftQuery>('/saleOrderQueryTemp', () => import('./OrderDrafts.vue')),
  orderDetail: screenRoute<BillQuery>('/saleOrderDetail', () => import('./OrderDetail.vue')),
  orderList: screenRoute<{ ClientCode?: string; clientName?: string }>(
    '/saleOrderlist',
    () => import('./OrderList.vue'),
    { funCode: 1414 },
  ),
  saleOrderCondition: conditionRoute('/saleOrderCondition'),
}
