import type { BillPicture, PicturedBill } from './pictures/records'
import { screenRoute } from '@shared/screens'

export const billScreens = {
  billPicturesScreen: screenRoute<
    { BillInfo: PicturedBill; paramName?: 'purchasePic' },
    { item: PicturedBill & { signpic: BillPicture[] }; delPicArr: string[] }
  >('/billPictures', () => import('./pictures/BillPicturesScreen.vue')),
}
