import type { ApprovedHead } from '@shop/bills/approval/records'
import type { BillPicture } from '@shop/bills/pictures/records'
import type { BillRecord } from '@shop/bills/records'
import type { Part } from '@shop/pricing/records'
import type { AccountRow, AdvanceUse } from '@shop/settle/records'

/** `WuLiuPayType`: who pays the carrier. Only what the supplier has advanced comes onto the bill. */
export const Freight = { notChosen: -1, supplierPays: 0, supplierAdvances: 1, wePay: 2 } as const

/** What purchase orders, bills and returns share. */
export interface PurchaseHead extends Pick<ApprovedHead, 'AuditState' | 'AuditResult'> {
  ID: string
  BillType: number
  BillNo: string
  SelfNo: string
  BillDate: string
  BillCreateTime: string
  BillState?: number
  BillRemark: string
  EntInnerCode: string
  EntName: string
  OperatorID: string
  OperatorName: string
  PersonID: string
  PersonName: string
  ClientID?: string
  ClientCode?: string
  ClientName?: string
  StorageID?: string
  StorageName: string
  InvoiceType: string
  TaxRate: number
  /** The money of the goods. */
  TaxInMoneySum: number
  BillMoneySum?: number
  ShouldMoney?: number
}

export interface PurchaseBillHead extends PurchaseHead {
  FlagUnSettle: number
  /** The logistics firm. */
  WClientName: string
  WuLiuClientID: string
  WuLiuClientName: string
  WuLiuFee: number | string
  WuLiuPayType: number
  /** Settling moves the goods into stock. */
  FlagSettleStorageIn: number
  /** The other fees become cost of the goods. */
  FlagShareOtherFee: number
  SettleName: string
  CashBankCode: string
  OtherFee?: number
  BillCheapMoney?: number
  ThisPayMoney?: number
  UsePreMoney?: number
}

export interface PurchaseBill extends BillRecord<PurchaseBillHead> {
  ClientPriceType: string
  details: Part[]
  signpic: BillPicture[]
  Accounts: AccountRow[]
  prepay?: AdvanceUse[]
}

export interface PurchaseOrderHead extends PurchaseHead {
  PriorityLevel: number
  ExceptDate: string
  /** The deposit. */
  OrderMoney: number
  PayedMoney: number
  FlagFinish: number
}

export interface PurchaseOrder extends BillRecord<PurchaseOrderHead> {
  details: Part[]
}

export interface PurchaseReturn extends BillRecord<Omit<PurchaseBillHead, 'FlagShareOtherFee' | 'UsePreMoney'>> {
  details: Part[]
}

/** A line of a settled purchase, with how much of it may still go back. */
export type ReturnableLine = Part & Record<'DetailID' | 'BillID' | 'BillNo', string> & { CanBuyOutAmount: number }

/** A line of a settled bill, as the trade history lists it. */
export interface TradedLine {
  BillType: number
  BillID: string
  BillNo: string
  BillDate: string
  ClientName: string
  PartName: string
  Unit: string
  Amount: number
  TaxInPrice: number
  TaxInMoney: number
}

/** A line that was bought for one car. */
export type SpecialPurchase = TradedLine & Record<'ID' | 'PartCode' | 'PartBrand' | 'ServiceBillNo', string>

export type PurchaseSums = Partial<
  Record<'BillMoneySum' | 'ShouldMoney' | 'TaxInMoneySum' | 'BillCheapMoney' | 'CostMoneySum', number>
>
