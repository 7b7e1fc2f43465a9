import type { Numeric } from '@shared/helpers/numbers'
import type { BillHead, BillKey, BillRecord } from '@shop/bills/records'

/** The balances are the party's before this bill, and "" until they are known. */
export interface EntryHead extends BillHead {
  /** An invoice entry's bill type; on the others the direction, 0 receivable and 1 payable. */
  BillType: number
  BillDate: string
  ClientID: string
  ClientName: string
  ShouldMoney: Numeric
  Summary: string
  BillRemark: string
  PersonID: string
  PersonName: string
  OperatorID: string
  OperatorName: string
  EntInnerCode: string
  EntName: string
  // Receivables and payables.
  CarCode?: string
  CarID?: string
  SettleName?: string
  SelfNo?: string
  LeftMoney?: Numeric
  RecvAccLeftMoney?: Numeric
  PayAccLeftMoney?: Numeric
  // Invoices.
  InvoiceType?: string
  InvoiceLeftMoney?: Numeric
}

/** Books a debt or a claim to an invoice that no business bill made. It has no lines. */
export type EntryBill = BillRecord<EntryHead>

export interface SupplierBalances {
  PayAccLeftMoney: number
  PrePayAccMoney: number
  /** Invoices still to be received. */
  RecvInvoiceLeftMoney: number
}

interface LedgerRow {
  ClientID: string
  ClientName: string
  PersonName: string
  ShouldMoney: number
  RecvPayMoney: number
  RemainMoney: number
}

/** One party in a total ledger. Its balances are those of the ledger's side. */
export interface LedgerTotal extends LedgerRow {
  BillDate: string
  InitMoney: number
  ClientCode?: string
  RecvLeft?: number
  ShouldRecvLeftMoney?: number
  PreRecvAccMoney?: number
  PayLeft?: number
  ShouldPayLeftMoney?: number
  PrePayAccMoney?: number
}

export interface LedgerLine extends LedgerRow, BillKey {
  OpBillID: string
  Summary: string
}

export interface DebtLine extends LedgerLine {
  BillDate: string
  BillType: number
  ClientLinkMan: string
  ClientTel: string
  ClientMobile: string
  CarCode: string
  BillRemark: string
  UseCardMoneySum: number
  QuanBaoMoneySum: number
  FinalMoney: number
  /** 0 a receipt or a payment, otherwise a debt. */
  BusinessType: number
  SettleName: string
  CashBankCode: string
  /** 0 cleared, otherwise open. */
  Settle: number
  OperatorName: string
  EntName: string
  FlagCross: string
}

export interface InvoiceLine extends LedgerLine {
  OpBillDate: string
  OpBillType: number
  OpBillNo: string
  OpBillRemark: string
}

export interface HistoryKey extends BillKey {
  OpBillID: string
  ClientID: string
  BillType: number
}

interface Settlement extends BillKey {
  BillType: number
  OpBillNo: string
  OpBillDate: string
  Summary: string
  ShouldMoney: number
  RecvPayMoney: number
  CheapMoney: number
  CarCode: string
  DetailRemark: string
}

/** What settled one ledger line. `rows` is a single record; `total` counts its settlements. */
export interface History {
  rows: Record<'BillNo' | 'ClientCode' | 'ClientName' | 'ClientLinkMan', string> & {
    ShouldMoneySum: number
    RecvPayMoneySum: number
    Orders: Settlement[]
  }
  total: number
}

/** An entry has one account with income and expense; a transfer has two accounts and one amount. */
export interface CashHead extends BillHead {
  BillDate: string
  Summary?: string
  VoucherNo?: string
  /** The cashier. */
  CNID: string
  CNName: string
  BillRemark?: string
  EntInnerCode: string
  EntName: string
  OperatorName: string
  // Entries.
  CashBankCode?: string
  RecvMoney?: Numeric
  PayMoney?: Numeric
  // Transfers.
  OutEntInnerCode?: string
  OutEntName?: string
  OutCashBankCode?: string
  InEntInnerCode?: string
  InEntName?: string
  InCashBankCode?: string
  TransferMoney?: Numeric
}

export type CashBill = BillRecord<CashHead>

/** One account over a period. */
export interface CashBankLedgerRow {
  CashBankCode: string
  EntName: string
  InitMoney: number
  RecvMoney: number
  PayMoney: number
  RemainMoney: number
}

/** One movement of an account. The `OpBill` is the bill that made it. */
export interface CashBankJournalRow {
  ID: string
  /** Rows of kind 2 are no movements. */
  Kind: Numeric
  CashBankCode: string
  OpDate: string
  OperatorName: string
  DeptName: string
  Summary: string
  OpBillType: string
  OpBillNo: string
  OpBillID: string
  RecvMoney: Numeric
  PayMoney: Numeric
  /** The balance after it, if the server gives one. */
  RemainMoney: Numeric
  FlagAudit: string
}

export interface StatementRow {
  ClientID: string
  ClientName: string
  /** What the bills of the period leave open. */
  RemainMoney: number
  RecvAccLeftMoney?: number
  PayAccLeftMoney?: number
}

export interface StatementBillRow {
  ClientName: string
  OpBillDate: string
  OpBillType: number
  OpBillNo: string
  OpBillID: string
  RemainMoney: Numeric
  PersonName: string
  Summary: string
  /** Reconciled with the party. */
  FlagAudit?: Numeric
}
