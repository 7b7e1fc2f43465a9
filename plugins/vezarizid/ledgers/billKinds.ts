import type { BillKind } from '@shop/bills/kinds'
import { entryScreens } from './entries/routes'
import { cashDetails } from './routes'

export default [
  {
    type: 20105,
    name: '应收款录入',
    detail: { screen: entryScreens.occurRecvAccDetail, funCode: 1760, typed: true },
    settled: { name: 'occurRecvAcc', reopens: true },
  },
  {
    type: 20106,
    name: '应付款录入',
    detail: { screen: entryScreens.occurRecvAccDetail, funCode: 1720, typed: true },
    settled: { name: 'occurPayAcc', reopens: true },
  },
  { type: 20111, name: '现金银行录入', detail: { screen: cashDetails.entry, byNumber: true } },
  { type: 20112, name: '现金银行转账', detail: { screen: cashDetails.transfer, byNumber: true } },
  {
    type: 20203,
    detail: { screen: entryScreens.occurRecvInvoiceDetail, funCode: 1790, typed: true },
    settled: { name: 'occurRecvInvoice', reopens: true },
  },
  {
    type: 20204,
    detail: { screen: entryScreens.occurRecvInvoiceDetail, funCode: 1788, typed: true },
    settled: { name: 'occurPayInvoice', reopens: true },
  },
] satisfies BillKind[]
