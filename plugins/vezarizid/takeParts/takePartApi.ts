import { action, actions } from '@shared/server/actions'
import type { ListQuery, Page } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'
import type { BillKey, DraftRow } from '@shop/bills/records'
import type { Part } from '@shop/pricing/records'

/** A part line of a repair order, with the quantity that can still be taken or brought back. */
export interface OrderPart extends Part {
  DetailID: string
}

export const takePartApi = actions(shopServer, {
  /** `OutType` 0 asks for what is to be taken, 1 for what can go back. `BillID` is the repair order's. */
  takePart_bottom: action<{ OutType: 0 | 1; BillID?: string }, Page<OrderPart>>('FW06006'),
  getTakePartInfo: action<BillKey, { master: BillKey; details: Part[] }>('FW06001', { fixed: { flag: 0 } }),
  getTakePartListByBill: action<ListQuery, Page<DraftRow>>('FW06009'),
})
