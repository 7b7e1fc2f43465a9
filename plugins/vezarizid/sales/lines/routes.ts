import { type Named, screenRoute } from '@shared/screens'
import type { SaleLineQuery, SaleLines } from './saleLine'

export const lineScreens = {
  saleEditPart: screenRoute<SaleLineQuery, Named<{ editpart: SaleLines }>>(
    '/saleEditPart',
    () => import('./SaleEditPart.vue'),
  ),
}
