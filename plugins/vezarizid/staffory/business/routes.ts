import { screenRoute } from '@shared/screens'

export default [
  screenRoute('/billRecheckList', () => import('./RecheckList.vue')),
  screenRoute('/addBillRecheck', () => import('./RecheckEditor.vue')),
  screenRoute('/businessStatisticList', () => import('./StatisticList.vue')),
  screenRoute('/detailBusinessStatistic', () => import('./StatisticDetail.vue')),
  screenRoute('/addBusinessStatistic', () => import('./StatisticEditor.vue')),
  screenRoute('/businessStatisticItem', () => import('./StatisticBill.vue')),
  screenRoute('/CarTypeSelector', () => import('@shop/customers/carModels/CarTypeSelector.vue')),
]
