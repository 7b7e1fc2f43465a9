import { screenRoute } from '@shared/screens'

export default [
  screenRoute('/repairZbWxOrder', () => import('./RepairOrders.vue')),
  screenRoute('/repairZbWxOrderDetail', () => import('./OrderDetail.vue')),
  screenRoute('/repairZbWxMatch', () => import('./MatchLines.vue')),
]
