import { screenRoute } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'
import type { Component } from 'vue'

/** One screen under several paths, each with the row of its table that it is `of`. */
const oneScreen = (screen: () => Promise<Component>, paths: Record<string, string>) =>
  Object.entries(paths).map(([of, path]) => ({ ...screenRoute(path, screen), props: { of } }))

export default [
  ...oneScreen(() => import('./books/TotalLedger.vue'), {
    receivable: '/ocurRecvAccTotal',
    payable: '/ocurPayAccTotal',
    invoiceIn: '/ocurRecvInvoiceTotal',
    invoiceOut: '/ocurPayInvoiceTotal',
  }),
  ...oneScreen(() => import('./books/DebtLines.vue'), { receivable: '/occurRecvAccList', payable: '/occurPayAccList' }),
  ...oneScreen(() => import('./books/InvoiceLines.vue'), {
    invoiceIn: '/occurRecvInvoiceList',
    invoiceOut: '/occurPayInvoiceList',
  }),
  screenRoute('/occurAccListInfo', () => import('./books/DebtLineDetail.vue')),
  ...oneScreen(() => import('./books/SettlementHistory.vue'), {
    debts: '/occurAccListHistory',
    invoices: '/occurInvoiceListHistory',
  }),
  conditionRoute('/occurvAccConditionTotal'),
  conditionRoute('/occurvAccCondition'),
  conditionRoute('/occurInvoiceConditionTotal'),
  conditionRoute('/occurInvoiceCondition'),

  ...oneScreen(() => import('./cash/CashBillEditor.vue'), { entry: '/cashBankInput', transfer: '/cashBankTrans' }),
  ...oneScreen(() => import('./cash/CashBillDetail.vue'), { entry: '/inputDetail', transfer: '/transDetail' }),
  screenRoute('/cashBankBill', () => import('./cash/CashBillDrafts.vue')),
  screenRoute('/cashBankSearch', () => import('./cash/CashLedger.vue')),
  screenRoute('/cashBankDaily', () => import('./cash/CashJournal.vue')),
  conditionRoute('/cashBankCondition'),

  ...oneScreen(() => import('./statements/StatementList.vue'), {
    client: '/clientAccountCheck',
    supplier: '/supplierAccountCheck',
  }),
  screenRoute('/accountCheckDetail', () => import('./statements/StatementBills.vue')),
  conditionRoute('/clientCheckCondition'),
  conditionRoute('/supplierCheckCondition'),
]
