/*
 * Gathers the server calls for transfers between companies: requests, transfers-out and
 * transfers-in. Each kind has its own calls to load, save, delete, balance and list its bills. A
 * transfer-out or transfer-in also starts from a source: one call pages through the source bills,
 * a second fetches the lines of the one with the given `BillID`.
 */
import { action, actions } from '@shared/server/actions'
import type { ListQuery } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'
import type { BillKey } from '@shop/bills/records'
import type { Listed, MoveHead, RequestHead, SourceHead, Transfer, TransferHead, TransferLine } from './records'

/**
 * Saving answers with the key that loading asks for, so a saved bill can be loaded again from the
 * answer alone.
 */
type Numbered = { BillNo: string }
/**
 * A request may be sent with lines that lack some fields, while the other two kinds must send
 * theirs whole.
 */
type Reduced = Omit<Transfer, 'details'> & { details: Partial<TransferLine>[] }
/** The sources of a transfer-out: 1 asks for requests, 2 for the company's own transfer-in bills. */
type OfSources = { flag?: number }

/**
 * The answer's type leaves out `flag`, so a loaded bill is not yet a full `Transfer` until the
 * caller adds it.
 */
const load = <Head extends TransferHead>(code: string) =>
  action<Numbered & { flag?: 0 }, Omit<Transfer<Head>, 'flag'>>(code, { lists: ['details'] })

export const allocationApi = actions(shopServer, {
  getBillInfoPlease: load<RequestHead>('KC05001'),
  saveBillInfo: action<Reduced, Numbered>('KC05002'),
  deleteBillInfo: action<BillKey>('KC05003'),
  balanceBillInfo: action<BillKey>('KC05004'),
  getBillListPlease: action.page<ListQuery, Listed<RequestHead>>('KC05005'),
  /** `ids` holds one id. */
  forceFinish: action<{ ids: string }>('KC05007'),

  getBillInfoOut: load<MoveHead>('KC06001'),
  saveCallOut: action<Transfer<MoveHead>, Numbered>('KC06002', { loading: true }),
  deleteCallOut: action<BillKey>('KC06003'),
  balanceCallOut: action<BillKey & { BillID: string; BillType: number; CheckCode: number }>('KC06004'),
  getBillListOut: action.page<ListQuery, Listed<MoveHead>>('KC06005'),
  getOldBill: action.page<ListQuery & OfSources, SourceHead>('KC06007'),
  getOldBillpart: action.page<OfSources & { BillID: string }, TransferLine>('KC06008'),
  fanSettleOut: action<BillKey>('KC06009'),

  getBillInfoIn: load<MoveHead>('KC07001'),
  saveCallIn: action<Transfer<MoveHead>, Numbered>('KC07002', { loading: true }),
  deleteCallIn: action<BillKey>('KC07003'),
  balanceCallIn: action<BillKey>('KC07004'),
  getOldBill2: action.page<ListQuery & OfSources, SourceHead>('KC07007'),
  getOldBillpart2: action.page<{ BillID: string }, TransferLine>('KC07008', { fixed: { flag: 1 } }),
  getBillListIn: action.page<ListQuery, Listed<MoveHead>>('KC07009'),
  fanSettleIn: action<BillKey>('KC07010'),

  // No screen sends these.
  getBillList1: action.page<ListQuery, unknown>('KC05006'),
  getBillList2: action.page<ListQuery, unknown>('KC06006'),
  getBillList3: action.page<ListQuery, unknown>('KC07006'),
  getPriceInfo: action<object, unknown>('TY01006'),
})
