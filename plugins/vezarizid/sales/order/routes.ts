import { screenRoute } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'

export default [
  screenRoute('/saleOrderIndex', () => import('./OrderEditor.vue')),
  screenRoute('/saleOrderQueryTemp', () => import('./OrderDrafts.vue')),
  screenRoute('/saleOrderDetail', () => import('./OrderDetail.vue')),
  screenRoute('/saleOrderlist', () => import('./OrderList.vue'), { funCode: 1414 }),
  conditionRoute('/saleOrderCondition'),
]
