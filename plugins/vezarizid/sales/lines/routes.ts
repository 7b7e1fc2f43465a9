import type { Named } from '@shared/screens'
import type { SaleLineQuery, SaleLines } from './saleLine'
import { screenRoute } from '@shared/screens'

export const lineScreens = {
  saleEditPart: screenRoute<SaleLineQuery, Named<{ editpart: SaleLines }>>(
    '/saleEditPart',
    () => import('./SaleEditPart.vue'),
  ),
}
