import type { Numeric } from '@shared/customers/records'
import type { BillHead, BillKey, BillRecord } from '@shop/bills/records'

interface EntryBase extends BillHead {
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
}

/** The balances are the party's before this bill, and "" until they are known. */
export interface EntryHead extends EntryBase {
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

interface LedgerLine extends LedgerRow, BillKey {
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

export interface Settlement extends BillKey {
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
