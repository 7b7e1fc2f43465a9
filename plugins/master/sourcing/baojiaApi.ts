/*
 * Declares the requests about inquiries, quotations and deal reports. Two groups, each bound to
 * its own client, are spread into one object, so callers need not know which client a request
 * uses. `submitBaojia` alone goes through the JSON client; its body holds a list of quoted lines,
 * and it asks for the busy sign.
 */
import { action, actions } from '@shared/server/actions'
import { clients, type PagedReply, type PartsReply } from '../core/server/clients'
import type { BillQuery, DealReport, InquiryRow, InquirySheet, Period, QuotedLine } from './records'

/**
 * `getBjBillList` and `getBjBillDetail` name their numbers `xjBillNo` and `bjBillNo` and so do not
 * take this type.
 */
type ByNumber = { billNo?: string }
type QuotationRow = { billNo: string; billDate: string }

/** The dealer's side, and the deal reports of both. */
export const baojiaApi = {
  ...actions(clients.fetch, {
    getBaojiaList: action<BillQuery & Period, PagedReply<InquiryRow>>('v1/xbj/baojia/selectAll'),
    getBaojiaInquiry: action<ByNumber, PartsReply<InquirySheet>>('v1/xbj/baojia/selectByBillNo'),
    refuseBaojia: action<ByNumber>('v1/xbj/baojia/refuseBj'),
    getBjBillList: action<{ xjBillNo?: string }, PartsReply<QuotationRow[] | null>>('v1/xbj/baojia/selectBjBill'),
    getBjBillDetail: action<{ bjBillNo?: string }, PartsReply<InquirySheet>>('v1/xbj/baojia/selectBjBillDetail'),
    sendOutBill: action<ByNumber>('v1/xbj/bill/sendOut'),
    getBjReport: action<Period, PartsReply<DealReport | null>>('v1/xbj/baojia/bjReport'),
    getXjReport: action<Period, PartsReply<DealReport | null>>('v1/xbj/xunjia/xjReport'),
  }),
  ...actions(clients.fetchJson, {
    submitBaojia: action<ByNumber & { bjList: QuotedLine[] }, PartsReply>('v1/xbj/baojia/baojia', { loading: true }),
  }),
}
