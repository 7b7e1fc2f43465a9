import { action, actions } from '@shared/server/actions'
import type { ListQuery } from '@shared/server/listQuery'
import { type ActionReply, shopServer } from '@shared/server/shopServer'
import type { ScanCharge, ScanPayment } from './records'

/** Any code but these two is a failure. */
export const PAID = 0
export const WAITING = 2

export type PayReply = ActionReply<{ Message?: string } | null>

export const scanPayApi = actions(shopServer, {
  scanPay: action<ScanCharge, PayReply>('ZJ20001', { loading: true, fixed: { rowno: '', body: '' } }),
  checkScanPay: action<{ trxid: string; reqsn: string }, PayReply>('ZJ20002'),
  getScanPayList: action.page<ListQuery, ScanPayment>('ZJ20003', { loading: true }),
})
