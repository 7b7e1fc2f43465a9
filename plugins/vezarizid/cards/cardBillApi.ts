import { action, actions } from '@shared/server/actions'
import type { ListQuery } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'
import type { BillKey } from '@shop/bills/records'
import type { CardBillHead, SentCardBill } from './records'

export const openCardApi = actions(shopServer, {
  getBillInfo: action<BillKey, SentCardBill>('HY03020', { fixed: { flag: 0 } }),
  saveOpenCard: action<SentCardBill, BillKey>('HY03021', { loading: true }),
  delBill: action<BillKey>('HY03022', { loading: true }),
  settleOpenCard: action<BillKey>('HY03023', { loading: true }),
  /** Recharges use these two as well. */
  OpenDetail: action<{ ID: string }, SentCardBill>('HY03005'),
  getOpenRechargeList: action.page<ListQuery, CardBillHead>('HY03030'),
})

export const rechargeApi = actions(shopServer, {
  getRechargeBillInfo: action<BillKey, SentCardBill>('HY03026', { fixed: { flag: 0 } }),
  saveRechargeBill: action<SentCardBill, BillKey>('HY03027', { loading: true }),
  delBill: action<BillKey>('HY03028'),
  settleRecharge: action<BillKey>('HY03029'),
})
