import { action, actions } from '@shared/server/actions'
import type { ListQuery } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'
import type { BillKey, BillRecord, DraftRow } from '@shop/bills/records'
import type { ServiceBill } from '@shop/service/records'
import type { AddOnRow, Job, Workload } from './records'

type AddOn = Pick<ServiceBill, 'flag' | 'master' | 'CarInfo' | 'Item' | 'Part' | 'Other'>

const load = (code: string) => action<BillKey, ServiceBill>(code, { fixed: { flag: 0 } })

export const majorRepairApi = actions(shopServer, {
  getBillInfo: load('FW04001'),
  saveBillInfo: action<BillRecord, BillKey>('FW04002', { loading: true }),
  delBill: action<BillKey>('FW04003'),
  /** Sends the repair from the reception to the workshop. */
  innerFactory: action<BillKey>('FW04004'),

  getDispatchInfo: load('FW05001'),
  saveDispatchInfo: action<BillRecord, BillKey>('FW05002'),
  /** Sends it back to the reception. */
  returnRepair: action<BillKey>('FW05003'),
  /** Sends it from the workshop to the cash desk. */
  complate: action<BillKey>('FW05004'),
  getJiShiDataList: action.page<ListQuery, Workload>('TY04015'),
  getJiShiDataDetail: action.list<{ empid: string }, Job>('TY04016'),

  getSettleInfo: load('FW07001'),
  saveSettleInfo: action<BillRecord, BillKey>('FW07002'),
  /** Sends it back to the workshop. */
  backToBill: action<BillKey>('FW07003'),
  settleBill: action<BillKey>('FW07004', { loading: true }),

  /** The repairs that work may be added to. */
  getAddBillList: action.page<ListQuery, DraftRow>('FW05005'),
  getAddBillInfo: load('FW13002'),
  saveAddBill: action<AddOn, BillKey>('FW13001', { loading: true }),
  /** The repair takes the confirmed lines over. */
  ensureAddBill: action<{ ID: string }>('FW13004'),
  delAddBill: action<BillKey>('FW13008', { loading: true }),
  zhuiJiaSearch: action.page<ListQuery, AddOnRow>('FW13003'),
  zhuiJiaItemSearch: action.page<ListQuery, AddOnRow>('FW13005'),
  zhuiJiaPartSearch: action.page<ListQuery, AddOnRow>('FW13006'),
  zhuiJiaOtherSearch: action.page<ListQuery, AddOnRow>('FW13007'),
})
