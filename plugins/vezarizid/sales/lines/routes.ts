import type { SaleLineQuery } from './saleLine'
import { screenRoute } from '@shared/screens'

export const lineScreens = {
  saleEditPart: screenRoute<SaleLineQuery>('/saleEditPart', () => import('./SaleEditPart.vue')),
}
