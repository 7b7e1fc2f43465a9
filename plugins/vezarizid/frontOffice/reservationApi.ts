import { action, actions } from '@shared/server/actions'
import { shopServer } from '@shared/server/shopServer'
import type { ServiceLines } from '@shop/pricing/records'
import type { ServiceHead } from '@shop/service/records'

/** Its head has the names of the service bill that it becomes; `OrderType` is a code here. */
export type Reservation = { master: Partial<ServiceHead> } & Partial<ServiceLines>

export const reservationApi = actions(shopServer, {
  getReserveDetail: action<{ BillNo: string; ID?: string }, Reservation>('FW01001', { fixed: { flag: 0 } }),
})
