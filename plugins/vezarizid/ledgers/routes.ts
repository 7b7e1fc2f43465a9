import { screenRoute, screenRoutes } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'

export default [
  ...screenRoutes(() => import('./books/TotalLedger.vue'), {
    receivable: '/ocurRecvAccTotal',
    payable: '/ocurPayAccTotal',
    invoiceIn: '/ocurRecvInvoiceTotal',
    invoiceOut: '/ocurPayInvoiceTotal',
  }),
  ...screenRoutes(() => import('./books/DebtLines.vue'), {
    receivable: '/occurRecvAccList',
    payable: '/occurPayAccList',
  }),
  ...screenRoutes(() => import('./books/InvoiceLines.vue'), {
    invoiceIn: '/occurRecvInvoiceList',
    invoiceOut: '/occurPayInvoiceList',
  }),
  screenRoute('/occurAccListInfo', () => import('./books/DebtLineDetail.vue')),
  ...screenRoutes(() => import('./books/SettlementHistory.vue'), {
    debts: '/occurAccListHistory',
    invoices: '/occurInvoiceListHistory',
  }),
  conditionRoute('/occurvAccConditionTotal'),
  conditionRoute('/occurvAccCondition'),
  conditionRoute('/occurInvoiceConditionTotal'),
  conditionRoute('/occurInvoiceCondition'),

  ...screenRoutes(() => import('./cash/CashBillEditor.vue'), { entry: '/cashBankInput', transfer: '/cashBankTrans' }),
  ...screenRoutes(() => import('./cash/CashBillDetail.vue'), { entry: '/inputDetail', transfer: '/transDetail' }),
  screenRoute('/cashBankBill', () => import('./cash/CashBillDrafts.vue')),
  screenRoute('/cashBankSearch', () => import('./cash/CashLedger.vue')),
  screenRoute('/cashBankDaily', () => import('./cash/CashJournal.vue')),
  conditionRoute('/cashBankCondition'),

  ...screenRoutes(() => import('./statements/StatementList.vue'), {
    client: '/clientAccountCheck',
    supplier: '/supplierAccountCheck',
  }),
  screenRoute('/accountCheckDetail', () => import('./statements/StatementBills.vue')),
  conditionRoute('/clientCheckCondition'),
  conditionRoute('/supplierCheckCondition'),
]
