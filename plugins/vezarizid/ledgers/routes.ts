/*
 * Declares the routes of the ledgers, the cash screens and the statements. Where several addresses
 * share one component, `screenRoutes` groups them under keys such as `receivable` and `payable`.
 * Screens are imported lazily, which also lets modules that screens use, such as the statement
 * definitions, import these routes without loading the screens in turn.
 */
import { screenRoute, screenRoutes } from '@shared/screens'
import { type ConditionRecord, conditionRoute } from '@shared/ui/conditions/conditions'
import type { DebtLine, HistoryKey } from './records'

/**
 * Screens with a route of their own, and the condition pages of the lists. The type argument
 * states what a caller passes along: the debt line detail receives the whole row, not just a key
 * to load it by.
 */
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

/**
 * One component serves the four total ledgers; no type arguments are given, so the keys are
 * inferred from the table.
 */
export const totalLedgers = screenRoutes(() => import('./books/TotalLedger.vue'), {
  receivable: '/ocurRecvAccTotal',
  payable: '/ocurPayAccTotal',
  invoiceIn: '/ocurRecvInvoiceTotal',
  invoiceOut: '/ocurPayInvoiceTotal',
})
/**
 * Both parts are optional, so a line list can be opened for one party with given conditions, or
 * with nothing.
 */
type DetailStart = Partial<{ start: ConditionRecord; clientName: string }>

/**
 * The keys are spelled out because TypeScript cannot infer one type argument once another is
 * given.
 */
export const debtLines = screenRoutes<'receivable' | 'payable', DetailStart>(() => import('./books/DebtLines.vue'), {
  receivable: '/occurRecvAccList',
  payable: '/occurPayAccList',
})
/**
 * Kept apart from the debt lines because invoice lines have a component and a row type of their
 * own.
 */
export const invoiceLines = screenRoutes<'invoiceIn' | 'invoiceOut', DetailStart>(
  () => import('./books/InvoiceLines.vue'),
  {
    invoiceIn: '/occurRecvInvoiceList',
    invoiceOut: '/occurPayInvoiceList',
  },
)
/**
 * Needs only the keys of a line, which the history calls take as their parameters.
 */
export const settlementHistories = screenRoutes<'debts' | 'invoices', { line: HistoryKey }>(
  () => import('./books/SettlementHistory.vue'),
  { debts: '/occurAccListHistory', invoices: '/occurInvoiceListHistory' },
)
/**
 * Entries and transfers share an editor, and below a detail screen, under the same two keys.
 */
export const cashEditors = screenRoutes(() => import('./cash/CashBillEditor.vue'), {
  entry: '/cashBankInput',
  transfer: '/cashBankTrans',
})
export const cashDetails = screenRoutes(() => import('./cash/CashBillDetail.vue'), {
  entry: '/inputDetail',
  transfer: '/transDetail',
})
/**
 * The keys match those of `STATEMENTS`; keep the two in step.
 */
export const statementLists = screenRoutes(() => import('./statements/StatementList.vue'), {
  client: '/clientAccountCheck',
  supplier: '/supplierAccountCheck',
})
