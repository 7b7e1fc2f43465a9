import { action, actions } from '@shared/server/actions'
import type { ListQuery, Page } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'
import type { BillKey, DraftRow } from '@shop/bills/records'
import type { InnerOutPart, OrderPart, SentTakeBill, TakeRow } from './records'

const busy = { loading: true }
const whole = { fixed: { flag: 0 } }

export const takePartApi = actions(shopServer, {
  /** The repair orders with parts to take, or with `OutType` 1 to bring back. */
  getSelectTakePart: action<ListQuery, Page<DraftRow>>('FW06005'),
  /** Those parts. `BillID` is the repair order's. */
  takePart_bottom: action<{ OutType: number; BillID?: string }, Page<OrderPart>>('FW06006'),
  /** What a repair order has been issued, each line with its taker as `PersonName`. */
  getTakePart: action<BillKey, Page<OrderPart>>('FW06007'),
  takePart_repair: action<object>('FW06008'),
  getTakePartInfo: action<BillKey, SentTakeBill>('FW06001', whole),
  saveTakePart: action<SentTakeBill, BillKey>('FW06002', busy),
  delTakePart: action<BillKey>('FW06003', busy),
  takePart: action<BillKey>('FW06004', busy),
  fanTakePart: action<BillKey>('FW06014', busy),
  getTakePartListByBill: action<ListQuery, Page<TakeRow>>('FW06009'),
  getTakePartListByPart: action<ListQuery, Page<TakeRow>>('FW06010'),

  getInnerBillDetail: action<BillKey, SentTakeBill>('FW09001', whole),
  saveInnerBillInfo: action<SentTakeBill, BillKey>('FW09002', busy),
  deleteInnerBillInfo: action<BillKey>('FW09003', busy),
  outInnerBill: action<BillKey>('FW09004', busy),
  getInnerHistory: action<ListQuery, Page<TakeRow>>('FW09005'),
  getInnerOutPart: action<ListQuery, Page<InnerOutPart>>('FW09007'),
})
