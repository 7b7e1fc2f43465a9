/*
 * Defines the server calls for debt entries and invoice entries, with the ledgers built on them.
 * Both groups have the same shape: load, save, delete, settle and reset one bill, then page
 * through totals and lines, and fetch what settled a line. The entry kinds plug the bill calls
 * into their bill descriptions.
 */
import { action, actions } from '@shared/server/actions'
import type { ListQuery } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'
import type { BillKey } from '@shop/bills/records'
import type {
  DebtLine,
  EntryBill,
  EntryHead,
  History,
  HistoryKey,
  InvoiceLine,
  LedgerTotal,
  SupplierBalances,
} from './records'

/**
 * A load answers with the head alone, without the `flag` that a new `EntryBill` carries.
 */
type Loaded = Pick<EntryBill, 'master'>
/**
 * The lists send the side as `Flag`, except the debt totals, which send it as `BillType`.
 */
type Side = 0 | 1
/** `flag` is for those who may change the bill. */
type WholeKey = BillKey & { flag?: 0 }
/**
 * Given to the saves and the history queries; the other calls go without it.
 */
const loading = { loading: true }

/** Receivables and payables. Side 0 is the customers', 1 the suppliers'. */
export const occurAccApi = actions(shopServer, {
  getLeftMoneyPay: action<{ ClientID: string }, SupplierBalances>('ZJ01012'),
  getOccurRecvAccInfo: action<WholeKey, Loaded>('ZJ05001'),
  saveOccurRecvAcc: action<EntryHead, { BillNo: string }>('ZJ05002', loading),
  delOccurRecvAcc: action<BillKey>('ZJ05003'),
  settleOccurRecvAcc: action<BillKey>('ZJ05004'),
  resetOccurRecvAcc: action<BillKey>('ZJ05010'),
  getTotalList: action.page<ListQuery & { BillType: Side }, LedgerTotal>('ZJ05006'),
  getDetailList: action.page<ListQuery & { Flag: Side }, DebtLine>('ZJ05007'),
  getHistoryList: action<HistoryKey, History>('ZJ05008', loading),
})

/** Invoices to issue (side 0) and to receive (side 1). */
export const occurInvoiceApi = actions(shopServer, {
  getOccurRecvInvoiceInfo: action<WholeKey, Loaded>('ZJ08012'),
  saveOccurRecvInvoice: action<EntryBill, { BillNo: string }>('ZJ08013', loading),
  delOccurRecvInvoice: action<BillKey>('ZJ08014'),
  settleOccurRecvInvoice: action<BillKey>('ZJ08015'),
  resetOccurRecvInvoice: action<BillKey>('ZJ08016'),
  getTotalList: action.page<ListQuery & { Flag: Side }, LedgerTotal>('ZJ08008'),
  getDetailList: action.page<ListQuery & { Flag: Side }, InvoiceLine>('ZJ08007'),
  getHistoryList: action<HistoryKey, History>('ZJ08009', loading),
})
