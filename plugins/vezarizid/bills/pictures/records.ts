export const MOST_ON_A_BILL = 15

/** A voucher of a purchase or a delivery. */
export interface BillPicture {
  BillType: number | string
  BillID: string
  ImagePath: string
  ImageType: string
  RowNo?: number
}

export interface PicturedBill {
  master: { ID: string; BillType: number | string }
  signpic?: BillPicture[] | null
}
