import { screenRoute } from '@shared/screens'

export default [screenRoute('/saleEditPart', () => import('./SaleEditPart.vue'))]
