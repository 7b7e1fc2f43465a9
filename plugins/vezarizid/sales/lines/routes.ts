import type { SaleLineQuery, SaleLines } from './saleLine'
import { screenRoute, type Named } from '@shared/screens'

export const lineScreens = {
  saleEditPart: screenRoute<SaleLineQuery, Named<{ editpart: SaleLines }>>(
    '/saleEditPart',
    () => import('./SaleEditPart.vue'),
  ),
}
