import { screenRoute } from '@shared/screens'

export default [screenRoute('/purchaseSettle', () => import('./bill/PurchaseSettle.vue'))]
