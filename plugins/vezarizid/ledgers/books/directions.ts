import { openScreen } from '@shared/screens'
import type { ListQuery } from '@shared/server/listQuery'
import { INVOICE_ISSUED, INVOICE_RECEIVED, PAYABLE_ENTRY, RECEIVABLE_ENTRY } from '@shop/core/billTypes'
import { customerScreens } from '@shop/customers/routes'
import { supplierScreens } from '@shop/suppliers/routes'
import { ENTRY_KINDS } from '../entries/entryKinds'
import { occurAccApi, occurInvoiceApi } from '../entryApi'
import type { LedgerLine } from '../records'
import { debtLines, invoiceLines, settlementHistories } from '../routes'

/** `short` is the party as the narrow labels name it. */
const debts = (side: 0 | 1) => ({
  isInvoice: false as const,
  direction: side,
  short: side ? '供方' : '客户',
  totals: (query: ListQuery) => occurAccApi.getTotalList({ ...query, BillType: side }),
  lines: (query: ListQuery) => occurAccApi.getDetailList({ ...query, Flag: side }),
  history: occurAccApi.getHistoryList,
})

const invoices = (Flag: 0 | 1) => ({
  isInvoice: true as const,
  direction: Flag + 1,
  short: Flag ? '供应商' : '客户',
  /** The type of the invoices themselves. All other types are bills that wait for an invoice. */
  invoiceType: Flag ? INVOICE_RECEIVED : INVOICE_ISSUED,
  totals: (query: ListQuery) => occurInvoiceApi.getTotalList({ ...query, Flag }),
  lines: (query: ListQuery) => occurInvoiceApi.getDetailList({ ...query, Flag }),
  history: occurInvoiceApi.getHistoryList,
})

const customers = {
  party: '客户',
  picker: { screen: customerScreens.clientQuery, query: { paramName: 'client' } },
} as const
const suppliers = {
  party: '供应商',
  picker: { screen: supplierScreens.supplierSelector, query: { paramName: 'supplier' } },
} as const

/** The four ledgers. `left` is the column with all that a party still owes or is owed. */
export const LEDGERS = {
  receivable: {
    ...debts(0),
    ...customers,
    verb: '收',
    entry: ENTRY_KINDS[RECEIVABLE_ENTRY],
    detail: { screen: debtLines.receivable, right: 1775 },
    owed: 'ShouldRecvLeftMoney',
    ahead: 'PreRecvAccMoney',
    left: 'RecvLeft',
  },
  payable: {
    ...debts(1),
    ...suppliers,
    verb: '付',
    entry: ENTRY_KINDS[PAYABLE_ENTRY],
    detail: { screen: debtLines.payable, right: 1735 },
    owed: 'ShouldPayLeftMoney',
    ahead: 'PrePayAccMoney',
    left: 'PayLeft',
  },
  invoiceIn: {
    ...invoices(1),
    ...suppliers,
    verb: '收',
    detail: { screen: invoiceLines.invoiceIn, right: 1787 },
    left: 'RecvLeft',
  },
  invoiceOut: {
    ...invoices(0),
    ...customers,
    verb: '开',
    detail: { screen: invoiceLines.invoiceOut, right: 1786 },
    left: 'PayLeft',
  },
} as const

export type DebtName = 'receivable' | 'payable'
export type InvoiceName = 'invoiceIn' | 'invoiceOut'
export type DebtLedger = (typeof LEDGERS)[DebtName]
export type InvoiceLedger = (typeof LEDGERS)[InvoiceName]
export type Ledger = DebtLedger | InvoiceLedger

export const isOfCustomers = ({ party }: Ledger) => party === '客户'

// The ledger of a `direction`, for the screens that two ledgers share.
export const debtLedger = (direction: unknown) => LEDGERS[Number(direction) === 0 ? 'receivable' : 'payable']
export const invoiceLedger = (direction: unknown) => LEDGERS[Number(direction) === 2 ? 'invoiceIn' : 'invoiceOut']

export const openHistory = ({ isInvoice, direction }: Ledger, { BillNo, OpBillID, ID, ClientID }: LedgerLine) =>
  openScreen(settlementHistories[isInvoice ? 'invoices' : 'debts'], {
    line: { BillNo, OpBillID, ID, ClientID, BillType: direction },
  })
