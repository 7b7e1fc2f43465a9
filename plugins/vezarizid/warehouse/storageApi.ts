import { action, actions } from '@shared/server/actions'
import type { ListQuery } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'
import type { BillKey } from '@shop/bills/records'
import type { StockBill, StockHead, StockSource, StockSourceLine } from './records'

const load = (code: string) =>
  action<BillKey, Omit<StockBill, 'flag'>>(code, { fixed: { flag: 0 }, lists: ['details'] })
const list = <Row>(code: string) => action.page<ListQuery, Row>(code)

/** "Tui" marks the actions of returns. */
export const storageApi = actions(shopServer, {
  getBill: load('KC09028'),
  saveBill: action<StockBill, BillKey>('KC09029'),
  delBill: action<BillKey>('KC09030', { loading: true }),
  settleBill: action<BillKey>('KC09031'),
  getSettleBill: list<StockHead>('KC09026'),
  getSaleBill: list<StockSource>('KC09032'),
  getSalePart: list<StockSourceLine>('KC09033'),
  getSaleBillTui: list<StockSource>('KC09034'),
  getSalePartTui: list<StockSourceLine>('KC09035'),

  getInBill: load('KC09004'),
  saveInBill: action<StockBill, BillKey>('KC09005'),
  delInBill: action<BillKey>('KC09006', { loading: true }),
  settleInBill: action<BillKey>('KC09007'),
  getInSettleBill: list<StockHead>('KC09002'),
  getInSaleBill: list<StockSource>('KC09008'),
  getInSalePart: list<StockSourceLine>('KC09009'),
  getInSaleBillTui: list<StockSource>('KC09010'),
  getInSalePartTui: list<StockSourceLine>('KC09011'),
})
