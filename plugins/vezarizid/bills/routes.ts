import type { PicturedBill } from './pictures/records'
import { screenRoute } from '@shared/screens'

export const billScreens = {
  billPicturesScreen: screenRoute<{ BillInfo?: PicturedBill }>(
    '/billPictures',
    () => import('./pictures/BillPicturesScreen.vue'),
  ),
}
