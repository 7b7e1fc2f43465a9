/*
 * Binds typed functions to the shop server's action codes, for the password, the home screen's
 * counts and the merchant login. Each entry fixes the shape of the request and of the answer;
 * nothing here checks either at run time.
 */
import { action, actions } from '@shared/server/actions'
import type { ListQuery, Page } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'

/**
 * Bills by state. Paused and finished bills have numbers of their own here, apart from those in
 * repair and those to settle.
 */
export interface WorkshopCounts {
  NotWork: number
  HasWork: number
  Repairing: number
  Pause: number
  Complete: number
  UnSettled: number
}

interface TencentMerchant {
  bizStoreId: string
  bizUserId: string
  name: string
  telephone: string
}

/**
 * The merchant login answers with one of two shapes, so a caller must rule out the code before it
 * reads authUrl.
 */
export const homeApi = actions(shopServer, {
  updatePassword: action<{ oldPwd: string; newPwd: string }>('JC09024'),
  workShopData: action<void, WorkshopCounts>('FW07006'),
  getWarnAll: action<ListQuery & { num: number }, Page<{ Item: string; Cnt: number }>>('KH03025'),
  getBirthdayList: action<ListQuery & { FirstTime: 0; flag: 1 }, unknown[]>('KH03003'),
  geWaiPaiList: action<ListQuery, Page<unknown>>('FW22001'),
  feeBillSearch: action<ListQuery, Page<unknown>>('FY01008'),
  getApprovalCounts: action<{ Flag: 1 }, { BillType: number | string; BillCount: number }[]>('TY03057'),
  getJiShiDataDetail: action<{ empid: string }, unknown[]>('TY04016'),
  /** Code 1002: the shop is no registered merchant yet. */
  loginToTencent: action<TencentMerchant, { authUrl: string } | { code: 1002 }>('TXCX001'),
})
