import { billScreens } from '../routes'
import { openScreen } from '@shared/screens'
import type { PicturedBill } from './records'

export const MOST_ON_A_BILL = 15

/** "保存" there hands back `item`, the bill with its new `signpic`, and `delPicArr`, the files to delete after its save. */
export const openBillPictures = (BillInfo: PicturedBill, paramName: 'purchasePic') =>
  openScreen(billScreens.billPicturesScreen, { BillInfo, paramName })
