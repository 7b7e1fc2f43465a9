import { screenRoute } from '@shared/screens'
import type { BillPicture, PicturedBill } from './pictures/records'

export const billScreens = {
  /** Hands back the bill with its new `signpic`, and the files to delete after its save. */
  billPicturesScreen: screenRoute<
    { BillInfo: PicturedBill; paramName: 'purchasePic' },
    { item: PicturedBill & { signpic: BillPicture[] }; delPicArr: string[] }
  >('/billPictures', () => import('./pictures/BillPicturesScreen.vue')),
}
