import { action, actions } from '@shared/server/actions'
import { shopServer } from '@shared/server/shopServer'
import type { BillKey, BillRecord } from '@shop/bills/records'

export interface WorkshopCounts {
  NotWork: number
  HasWork: number
  Repairing: number
  Pause: number
  Complete: number
  UnSettled: number
}

/** One group of a bill's pictures, or one of its signatures, whole. A signature's row spells its number `RowNO`. */
export interface PictureGroup {
  billID: string
  /** Absent: the completion pictures. */
  imageType?: '维修图片' | '完工图片' | '结算签名' | '接待签名'
  detail: { CarImage: string; RowNo?: number; RowNO?: number }[]
}

export const serviceBillApi = actions(shopServer, {
  saveBillInfo: action<BillRecord, BillKey>('FW02005'),
  saveCompleteImg: action<PictureGroup>('FW02026'),
  /** Refuses while a new-energy car's pictures are missing; otherwise gives a text to show. */
  checkImg: action<{ BillType?: number | string; ID: string }, string>('FW02049'),
  workShopData: action<void, WorkshopCounts>('FW07006'),
  getWorkStation: action<void, { WorkStation: string }[]>('FW02011'),
})
