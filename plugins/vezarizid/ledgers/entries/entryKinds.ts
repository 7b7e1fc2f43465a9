/*
 * Describes the four kinds of entry bill, so that screens can work with one without knowing which
 * it is. `debtEntry` and `invoiceEntry` hold what two directions share: the server calls, the
 * blank bill and the balance fields. `ENTRY_KINDS` adds titles, rights and the source of the
 * balance for each direction. A screen picks its kind with `entryKindOf`, which falls back to the
 * route's type if the query names no known one.
 */
import { currDate } from '@shared/helpers/date'
import { newGuid } from '@shared/helpers/ids'
import { blanks } from '@shared/helpers/records'
import { makerFields } from '@shop/bills/defaults'
import { describeBill } from '@shop/bills/describeBill'
import type { BillKey } from '@shop/bills/records'
import { INVOICE_TO_ISSUE, INVOICE_TO_RECEIVE, PAYABLE_ENTRY, RECEIVABLE_ENTRY } from '@shop/core/billTypes'
import { clientApi } from '@shop/customers/clientApi'
import { occurAccApi, occurInvoiceApi } from '../entryApi'
import type { EntryBill, EntryHead } from '../records'

/**
 * Makes a new bill that has an ID before it is first saved.
 */
function newEntry(own: Partial<EntryHead> & { BillType: number }): EntryBill {
  const texts = blanks('ClientID', 'ClientName', 'Summary', 'BillRemark', 'PersonID', 'PersonName')
  // `own` is spread last, so a kind's `BillType` and its extra blanks win over the common
  // defaults.
  return {
    flag: 1,
    master: { ID: newGuid(), BillDate: currDate(), ShouldMoney: 0, ...texts, ...makerFields(), ...own } as EntryHead,
  }
}

/** The server names a bill's type in several ways when it loads one, but takes it back only as `BillType`. */
const loadedAs =
  (BillType: number, load: (key: BillKey & { flag: 0 }) => Promise<{ master: EntryHead }>) => async (key: BillKey) => ({
    master: { ...(await load({ ...key, flag: 0 })).master, BillType },
  })

/**
 * `type` is the bill type used in the app, while `BillType` is the direction sent to the server: 0
 * for receivables, 1 for payables. Mixing them up would book a debt on the wrong side.
 */
const debtEntry = (type: number, right: number, BillType: 0 | 1) => ({
  isInvoice: false,
  loadDetail: occurAccApi.getOccurRecvAccInfo,
  bill: describeBill({
    type,
    right,
    // A function, so that each new bill gets its own ID and the current date.
    blank: () =>
      newEntry({
        BillType,
        ...blanks('CarCode', 'CarID', 'SettleName', 'SelfNo', 'LeftMoney', 'RecvAccLeftMoney', 'PayAccLeftMoney'),
      }),
    load: loadedAs(BillType, occurAccApi.getOccurRecvAccInfo),
    // Debts are saved as the bare head; the invoice call takes the whole bill with its flag.
    save: ({ master }) => occurAccApi.saveOccurRecvAcc(master),
    void: occurAccApi.delOccurRecvAcc,
    settle: occurAccApi.settleOccurRecvAcc,
    reverse: occurAccApi.resetOccurRecvAcc,
  }),
  // One balance fills three fields: 300 owed sets `LeftMoney` and both side balances to 300. The
  // form shows `LeftMoney`.
  balanceFields: (left: number) => ({ LeftMoney: left, RecvAccLeftMoney: left, PayAccLeftMoney: left }),
})

/**
 * Here the app's bill type is itself the server's `BillType`, so no separate direction is needed.
 */
const invoiceEntry = (type: number, right: number) => ({
  isInvoice: true,
  loadDetail: occurInvoiceApi.getOccurRecvInvoiceInfo,
  amountLabel: '发生金额',
  summaryLabel: '摘要',
  bill: describeBill({
    type,
    right,
    blank: () => newEntry({ BillType: type, ...blanks('BillNo', 'InvoiceType', 'InvoiceLeftMoney') }),
    load: loadedAs(type, occurInvoiceApi.getOccurRecvInvoiceInfo),
    save: occurInvoiceApi.saveOccurRecvInvoice,
    void: occurInvoiceApi.delOccurRecvInvoice,
    settle: occurInvoiceApi.settleOccurRecvInvoice,
    reverse: occurInvoiceApi.resetOccurRecvInvoice,
  }),
  // The parameter's name is the field's name on the head, so renaming it would change what is
  // stored.
  balanceFields: (InvoiceLeftMoney: number) => ({ InvoiceLeftMoney }),
})

/** The four directions, by bill type. */
export const ENTRY_KINDS = {
  [RECEIVABLE_ENTRY]: {
    ...debtEntry(RECEIVABLE_ENTRY, 1760, 0),
    title: '应收款录入',
    party: '客户',
    amountLabel: '应收金额',
    summaryLabel: '应收摘要',
    fieldTable: 'occur-recv-acc.json',
    reverseRight: 1761,
    // Customer balances come from the customer API; the two supplier kinds ask `getLeftMoneyPay`
    // instead.
    balance: async (ClientID: string) => (await clientApi.getMoneyInfo({ ClientID })).RecvAccLeftMoney,
  },
  [PAYABLE_ENTRY]: {
    ...debtEntry(PAYABLE_ENTRY, 1720, 1),
    title: '应付款录入',
    party: '供应商',
    amountLabel: '应付金额',
    summaryLabel: '应付摘要',
    fieldTable: 'occur-pay-acc.json',
    reverseRight: 1721,
    balance: async (ClientID: string) => (await occurAccApi.getLeftMoneyPay({ ClientID })).PayAccLeftMoney,
  },
  [INVOICE_TO_RECEIVE]: {
    ...invoiceEntry(INVOICE_TO_RECEIVE, 1790),
    title: '应收票录入',
    party: '供应商',
    fieldTable: 'occur-recv-invoice.json',
    reverseRight: 1791,
    // The same reply as for payables, but read for invoices still to be received and not for money
    // owed.
    balance: async (ClientID: string) => (await occurAccApi.getLeftMoneyPay({ ClientID })).RecvInvoiceLeftMoney,
  },
  [INVOICE_TO_ISSUE]: {
    ...invoiceEntry(INVOICE_TO_ISSUE, 1788),
    title: '应开票录入',
    party: '客户',
    fieldTable: 'occur-pay-invoice.json',
    reverseRight: 1789,
    balance: async (ClientID: string) => (await clientApi.getMoneyInfo({ ClientID })).PayInvoiceLeftMoney,
  },
} as const

/**
 * Follows the keys of the table, so a new kind there is at once a valid type for the routes.
 */
export type EntryType = keyof typeof ENTRY_KINDS
/**
 * A union of the four entries; a member is usable without narrowing only if each entry has it.
 */
export type EntryKind = (typeof ENTRY_KINDS)[EntryType]

/** The kind that the query names, or else the route's own: for a screen that two directions share. */
export const entryKindOf = (asked: unknown, otherwise: EntryType): EntryKind =>
  ENTRY_KINDS[Number(asked) as EntryType] ?? ENTRY_KINDS[otherwise]
