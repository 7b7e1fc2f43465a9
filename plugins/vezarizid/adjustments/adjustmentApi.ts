/*
 * Binds the server's action codes to typed calls, in one group for adjustments and one for
 * returns. The adjustment's bill takes its loading, saving and voiding from the first group, but
 * settles through the service bills' own actions.
 */
import { action, actions } from '@shared/server/actions'
import type { ListQuery } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'
import type { BillKey, BillRecord, DraftRow } from '@shop/bills/records'
import { SERVICE } from '@shop/core/billTypes'
import type { ServiceBill, ServiceRow } from '@shop/service/records'

export const fakeServiceApi = actions(shopServer, {
  getBillInfo: action<BillKey, ServiceBill>('FW02030', { fixed: { flag: 0 } }),
  saveBillInfo: action<BillRecord, BillKey>('FW02031', { loading: true }),
  getServiceList: action.page<ListQuery, ServiceRow>('FW02032'),
  getServiceListByPart: action.page<ListQuery, ServiceRow>('FW02033'),
  delBill: action<BillKey>('FW02034'),
})

/**
 * Fixed here, so that callers of the two return lists need not pass the type.
 */
const ofServiceBills = { fixed: { billType: SERVICE } }

export const serviceChargebackApi = actions(shopServer, {
  getBackBillTemp: action.page<ListQuery, DraftRow>('FW02039', ofServiceBills),
  /** The bills that may be returned. */
  getBackBillNoList: action.page<ListQuery, DraftRow & { ServiceSettleDate: string }>('FW02040', ofServiceBills),
  /** One of them. */
  getBackedBill: action<BillKey, ServiceBill>('FW02004'),
})
