import { screenRoute } from '@shared/screens'

export const lineScreens = {
  saleEditPart: screenRoute('/saleEditPart', () => import('./SaleEditPart.vue')),
}
