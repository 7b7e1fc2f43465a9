import { action, actions } from '@shared/server/actions'
import type { Id } from '../core/records'
import { clients, type PagedReply, type PartsReply } from '../core/server/clients'
import type { Company, OrderRequest, SupplierQuery } from '../mall/records'
import type {
  BillQuery,
  Inquiry,
  InquiryRow,
  InquirySheet,
  Order,
  OrderedQuote,
  Period,
  PreparedPayment,
  Published,
  QuotingSupplier,
} from './records'

const shown = { loading: true }
const byNumber = <Data = unknown>(path: string) => action<{ billNo?: string }, PartsReply<Data>>(path)
const json = <Sent, Data = unknown>(path: string) => action<Sent, PartsReply<Data>>(path, shown)

/** Inquiries and orders. The cart, the goods and the addresses are the mall's. */
export const xbjApi = {
  ...actions(clients.fetch, {
    getSupplierList: action<Partial<SupplierQuery>, PagedReply<Company>>('v1/xbj/supplier/getSupplierList', shown),
    collectSupplier: action<{ companyId: Id }>('v1/xbj/supplier/collect'),

    getInquiry: byNumber<Inquiry>('v1/xbj/xunjia/selectByBillNo'),
    getInquiryList: action<BillQuery & Period, PagedReply<InquiryRow>>('v1/xbj/xunjia/selectAll'),
    getInquiryCounts: action<Period, PartsReply<{ item: string; rowCount: number }[] | null>>(
      'v1/xbj/xunjia/selectAllCount',
    ),
    deleteInquiry: byNumber('v1/xbj/xunjia/deleteByBillNo'),
    closeInquiry: byNumber('v1/xbj/xunjia/closeBill'),
    getQuoteCompanies: byNumber<QuotingSupplier[] | null>('v1/xbj/xunjia/compareCompany'),

    getXbjOrdersOfInquiry: action<{ xjBillNo?: string }, PartsReply<Order[] | null>>('v1/xbj/bill/selectByXjBillNo'),
    getXbjOrderList: action<BillQuery, PagedReply<Order>>('v1/xbj/bill/selectAll'),
    getSupplierXbjOrderList: action<BillQuery, PagedReply<Order>>('v1/xbj/bill/selectBjAll'),
    getXbjOrder: byNumber<Order>('v1/xbj/bill/selectByBillNo'),
    confirmXbjOrder: byNumber('v1/xbj/bill/confirmBill'),
    revokeXbjOrder: byNumber('v1/xbj/bill/revokeBill'),
    takeOverXbjOrder: byNumber('v1/xbj/bill/takeOver'),
    pay: action<{ id: Id; payType: number }, PartsReply<PreparedPayment>>('/v1/xbj/bill/pay', { fixed: { src: '1' } }),
    checkPay: action<{ billNo: string; flagTl: string }, PartsReply>('/v1/xbj/bill/checkPay'),
  }),
  ...actions(clients.fetchJson, {
    addInquiry: json<Inquiry, Published>('v1/xbj/xunjia/insert'),
    updateInquiry: json<Inquiry, Published>('v1/xbj/xunjia/update'),
    getInquiryQuotes: json<{ billNo?: string; bjBillNoList: string[] }, InquirySheet | null>('v1/xbj/xunjia/getBjInfo'),
    /** With `confirm` 0 the orders wait for the buyer's own confirmation. */
    addXbjOrderFromQuotes: json<{ xjBillNo: string; bjList: OrderedQuote[]; confirm: number }>('v1/xbj/bill/insert'),
    /** Answers with the new orders' numbers, joined by commas. */
    addXbjOrderDirect: json<OrderRequest, string>('v1/xbj/bill/insertDirect'),
  }),
}
