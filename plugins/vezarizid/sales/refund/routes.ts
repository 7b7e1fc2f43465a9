import { screenRoute } from '@shared/screens'

export default [
  screenRoute('/refundIndex', () => import('./RefundEditor.vue')),
  screenRoute('/refundSettleBill', () => import('./RefundSettle.vue')),
  screenRoute('/refundDrafts', () => import('./RefundDrafts.vue')),
  screenRoute('/refundQueryTemp', () => import('./SoldBills.vue')),
  screenRoute('/detailsExport', () => import('./SoldLines.vue')),
  screenRoute('/refundDetail', () => import('./RefundDetail.vue')),
  screenRoute('/refundSearch', () => import('./RefundList.vue'), { funCode: 1465 }),
]
