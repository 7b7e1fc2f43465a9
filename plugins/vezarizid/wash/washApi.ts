import { action, actions } from '@shared/server/actions'
import type { ListQuery } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'
import type { BillKey } from '@shop/bills/records'
import type { PictureGroup } from '@shop/service/serviceBillApi'
import type { WashBill, WashMachine, WashRow } from './records'

export const washApi = actions(shopServer, {
  getBillInfo: action<BillKey, WashBill>('FW08004', { fixed: { flag: 0 } }),
  saveBillInfo: action<WashBill, BillKey>('FW08005', { loading: true }),
  delBill: action<BillKey>('FW08006'),
  /** `startbox` starts the machine as well. */
  settleBill: action<BillKey & { startbox?: 1 }>('FW08007'),
  fanSettle: action<BillKey>('FW08008'),
  saveSignImg: action<PictureGroup>('FW08014'),
  checkCarIsInner: action.list<ListQuery, BillKey>('FW08012'),

  // The names of the first two are the wrong way round: this one lists bills, the next one lines.
  getWashListByPart: action.page<ListQuery, WashRow>('FW08002'),
  getWashListByBill: action.page<ListQuery, WashRow>('FW08003'),
  getWashListByWash: action.page<ListQuery, WashRow>('FW08009'),

  getWashJi: action<void, { EntConfige?: WashMachine[] } | null>('JC10019'),
  getWashing: action<void, { CarCode?: string } | null>('FW08011'),
  handleWashJi: action<{ BoxNo: string; Type: 'start' | 'stop' }>('FW08010'),
})
