import type { DebtLine } from './records'
import type { ConditionRecord } from '@shared/ui/conditions/conditions'
import { screenRoute, screenRoutes } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'

export const ledgerScreens = {
  debtLineDetail: screenRoute<{ BillType: number; line: DebtLine }>(
    '/occurAccListInfo',
    () => import('./books/DebtLineDetail.vue'),
  ),
  occurvAccConditionTotal: conditionRoute('/occurvAccConditionTotal'),
  occurvAccCondition: conditionRoute('/occurvAccCondition'),
  occurInvoiceConditionTotal: conditionRoute('/occurInvoiceConditionTotal'),
  occurInvoiceCondition: conditionRoute('/occurInvoiceCondition'),
  cashBillDrafts: screenRoute<{ type: number }>('/cashBankBill', () => import('./cash/CashBillDrafts.vue')),
  cashLedger: screenRoute('/cashBankSearch', () => import('./cash/CashLedger.vue')),
  cashJournal: screenRoute<Partial<Record<string, string>>>('/cashBankDaily', () => import('./cash/CashJournal.vue'), {
    addressFunCodes: [1855],
  }),
  cashBankCondition: conditionRoute('/cashBankCondition'),
  statementBills: screenRoute<{ id: string; type: string; condition: ConditionRecord }>(
    '/accountCheckDetail',
    () => import('./statements/StatementBills.vue'),
  ),
  clientCheckCondition: conditionRoute('/clientCheckCondition'),
  supplierCheckCondition: conditionRoute('/supplierCheckCondition'),
}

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
  ...screenRoutes(() => import('./books/SettlementHistory.vue'), {
    debts: '/occurAccListHistory',
    invoices: '/occurInvoiceListHistory',
  }),
  ...screenRoutes(() => import('./cash/CashBillEditor.vue'), { entry: '/cashBankInput', transfer: '/cashBankTrans' }),
  ...screenRoutes(() => import('./cash/CashBillDetail.vue'), { entry: '/inputDetail', transfer: '/transDetail' }),
  ...screenRoutes(() => import('./statements/StatementList.vue'), {
    client: '/clientAccountCheck',
    supplier: '/supplierAccountCheck',
  }),
]
