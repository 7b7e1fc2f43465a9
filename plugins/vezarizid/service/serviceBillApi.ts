import { action, actions } from '@shared/server/actions'
import type { ListQuery } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'
import type { BillKey, BillRecord } from '@shop/bills/records'
import type { Part } from '@shop/pricing/records'
import type { BoardHead, HistoryRow, ProfitRow, ServiceBill, ServiceRow, TestDrive } from './records'

export interface WorkshopCounts {
  MyWork: number
  Request: number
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
  /** Left out, it means the completion pictures. */
  imageType?: '维修图片' | '完工图片' | '结算签名' | '接待签名'
  detail: { CarImage: string; RowNo?: number; RowNO?: number }[]
}

type Reported = { BillID: string; BillNo: string }

export const serviceBillApi = actions(shopServer, {
  getBillInfo: action<BillKey, ServiceBill>('FW02004', { fixed: { flag: 0 } }),
  saveBillInfo: action<BillRecord, BillKey>('FW02005', { loading: true }),
  saveBackBillInfo: action<BillRecord, BillKey>('FW02041', { loading: true }),
  delBill: action<BillKey>('FW02006'),
  settleBill: action<BillKey>('FW02008', { loading: true }),
  /** Reverses the settlement. */
  CounterSettlement: action<BillKey>('FW02013'),
  /** Corrects the technicians' money, also on a settled bill. */
  reSaveAssignItemMoney: action<Pick<ServiceBill, 'master' | 'Item' | 'Repairer'>>('FW02050', { loading: true }),
  getBillGainMoney: action.list<BillKey, ProfitRow>('FW02012'),
  /** The parts that are to be bought for a bill. */
  importBillDetail: action.list<{ BillID: string }, Part & { NeedAmount: number }>('FW02060'),
  checkWashBillState: action<{ BillNo: string }, { BillState?: number } | null>('FW08013'),
  saveCompleteImg: action<PictureGroup>('FW02026'),
  /** Refuses while a new-energy car's pictures are missing; otherwise gives a text to show. */
  checkImg: action<{ BillType?: number | string; ID: string }, string>('FW02049'),

  /** Reports a stage to the vehicle-health archive. */
  JianKang: action<Reported & { EHealth?: number }>('TY04010'),
  /** The maintenance-record upload: its check before the settlement, and the upload after it. */
  ejwhCheck: action<Reported>('TY04031'),
  ejwhLoad: action<Reported>('TY04030'),

  getServiceList: action.page<ListQuery, ServiceRow>('FW02002'),
  repairHistory: action.page<ListQuery, HistoryRow>('TY04021'),
  repairHistoryDetail: action.page<ListQuery, HistoryRow>('TY04005'),
  workShopList: action.page<ListQuery & { pagesize?: number; pageindex?: number }, { master: BoardHead }>('FW07005'),
  getTryCarList: action.page<ListQuery, TestDrive>('FW07021'),
  addTryCarList: action<TestDrive>('FW07019'),
  deleteTryCarList: action<{ ID: string }>('FW07020'),
  workShopData: action<void, WorkshopCounts>('FW07006'),
  getWorkStation: action.list<void, { WorkStation: string }>('FW02011'),

  // No screen sends these.
  getServiceListByPart: action.page<ListQuery, ServiceRow>('FW02003'),
  getMyReception: action.page<ListQuery, { master: BoardHead }>('FW07008'),
  getNoDispatch: action.page<ListQuery, object>('FW02028'),
  saveNoDispatch: action<object>('FW02029'),
})
