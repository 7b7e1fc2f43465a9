import type { BillKind } from '@shop/bills/kinds'
import {
  CASH_ENTRY,
  CASH_TRANSFER,
  INVOICE_TO_ISSUE,
  INVOICE_TO_RECEIVE,
  PAYABLE_ENTRY,
  RECEIVABLE_ENTRY,
} from '@shop/core/billTypes'
import { entryScreens } from './entries/routes'
import { cashDetails } from './routes'

export default [
  {
    type: RECEIVABLE_ENTRY,
    name: '应收款录入',
    detail: { screen: entryScreens.occurRecvAccDetail, funCode: 1760, typed: true },
    settled: { name: 'occurRecvAcc', reopens: true },
  },
  {
    type: PAYABLE_ENTRY,
    name: '应付款录入',
    detail: { screen: entryScreens.occurRecvAccDetail, funCode: 1720, typed: true },
    settled: { name: 'occurPayAcc', reopens: true },
  },
  { type: CASH_ENTRY, name: '现金银行录入', detail: { screen: cashDetails.entry, byNumber: true } },
  { type: CASH_TRANSFER, name: '现金银行转账', detail: { screen: cashDetails.transfer, byNumber: true } },
  {
    type: INVOICE_TO_RECEIVE,
    detail: { screen: entryScreens.occurRecvInvoiceDetail, funCode: 1790, typed: true },
    settled: { name: 'occurRecvInvoice', reopens: true },
  },
  {
    type: INVOICE_TO_ISSUE,
    detail: { screen: entryScreens.occurRecvInvoiceDetail, funCode: 1788, typed: true },
    settled: { name: 'occurPayInvoice', reopens: true },
  },
] satisfies BillKind[]
