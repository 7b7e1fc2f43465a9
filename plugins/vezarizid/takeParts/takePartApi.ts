import { action, actions } from '@shared/server/actions'
import type { ListQuery } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'
import type { BillKey, DraftRow } from '@shop/bills/records'
import type { InnerOutPart, OrderPart, SentTakeBill, TakeRow } from './records'

const busy = { loading: true }

export const takePartApi = actions(shopServer, {
  /** The repair orders with parts to take, or with `OutType` 1 to bring back. */
  getSelectTakePart: action.page<ListQuery, DraftRow>('FW06005'),
  /** The parts of one repair order, whose id is `BillID`. */
  takePart_bottom: action.page<{ OutType: number; BillID?: string }, OrderPart>('FW06006'),
  /** What a repair order has been issued, each line with its taker as `PersonName`. */
  getTakePart: action.page<BillKey, OrderPart>('FW06007'),
  getTakePartInfo: action<BillKey & { flag?: 0 }, SentTakeBill>('FW06001', { lists: ['details'] }),
  saveTakePart: action<SentTakeBill, BillKey>('FW06002', busy),
  delTakePart: action<BillKey>('FW06003', busy),
  takePart: action<BillKey>('FW06004', busy),
  fanTakePart: action<BillKey>('FW06014', busy),
  getTakePartListByBill: action.page<ListQuery, TakeRow>('FW06009'),
  getTakePartListByPart: action.page<ListQuery, TakeRow>('FW06010'),

  getInnerBillDetail: action<BillKey, SentTakeBill>('FW09001', { fixed: { flag: 0 }, lists: ['details'] }),
  saveInnerBillInfo: action<SentTakeBill, BillKey>('FW09002', busy),
  deleteInnerBillInfo: action<BillKey>('FW09003', busy),
  outInnerBill: action<BillKey>('FW09004', busy),
  getInnerHistory: action.page<ListQuery, TakeRow>('FW09005'),
  getInnerOutPart: action.page<ListQuery, InnerOutPart>('FW09007'),

  // No screen sends this.
  takePart_repair: action<object>('FW06008'),
})
