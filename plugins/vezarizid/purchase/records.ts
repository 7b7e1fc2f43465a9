import type { ApprovedHead } from '@shop/bills/approval/records'
import type { BillPicture } from '@shop/bills/pictures/records'
import type { BillRecord } from '@shop/bills/records'
import type { Part } from '@shop/pricing/records'
import type { AccountRow, AdvanceUse } from '@shop/settle/records'
import type { BillParty } from '@shop/ui/bills/billParty'

/** `WuLiuPayType`: who pays the carrier. Only what the sender has advanced comes onto the bill. */
export const Freight = { notChosen: -1, senderPays: 0, advanced: 1, receiverPays: 2 } as const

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
  EntCode?: string
  EntName: string
  OperatorID: string
  OperatorName: string
  PersonID: string
  PersonName: string
  ClientID?: string
  ClientCode?: string
  ClientName?: string
  ClientLinkMan?: string
  ClientMobile?: string
  StorageID: string
  StorageName: string
  InvoiceType: string
  TaxRate: number
  DeptName?: string
  BillSettlePerson?: string
  WuLiuPayType: number
  /** The order from outside that the whole bill was made from. */
  OpBillType?: number
  OpBillID?: string
  OpBillNo?: string
  AmountSum?: number
  /** The money of the goods. */
  TaxInMoneySum: number
  TaxOutMoneySum?: number
  TaxMoneySum?: number
  BillMoneySum?: number
  ShouldMoney?: number
}

export interface PurchaseRecord<Head extends PurchaseHead = PurchaseHead> extends BillRecord<Head> {
  ClientPriceType: string
  details: Part[]
  /** The supplier in short and whole. They travel with a save, and a load empties them. */
  client?: object
  Client?: Partial<BillParty>
}

/** What bills and returns have and orders lack: goods travel, and money is settled. */
export interface DeliveryHead extends PurchaseHead {
  FlagUnSettle?: number
  /** The logistics firm. */
  WClientID?: string
  WClientName: string
  WuLiuClientID: string
  WuLiuClientName: string
  WuLiuBillNo?: string
  WuLiuFee: number | string
  /** Settling moves the stock. */
  FlagSettleStorageIn: number
  SettleName: string
  CashBankCode: string
  OtherFee?: number
  BillCheapMoney?: number
  ThisPayMoney?: number
  UsePreMoney?: number
  PayMoneySum?: number
  /** What is still owed. */
  YuEMoney?: number
}

export interface PurchaseBillHead extends DeliveryHead {
  /** The other fees become cost of the goods. */
  FlagShareOtherFee: number
  PayCheapMoney?: number
  BuyInUseQuanMoneySum?: number
  StorageInAmountSum?: number
  BuyOutAmountSum?: number
}

export interface PurchaseBill extends PurchaseRecord<PurchaseBillHead> {
  signpic: BillPicture[]
  Accounts: AccountRow[]
  prepay?: AdvanceUse[]
}

export type PurchaseReturn = PurchaseRecord<DeliveryHead>

export interface PurchaseOrderHead extends PurchaseHead {
  PriorityLevel: number | string
  ExceptDate: string
  TransportMethod: string
  PackMethod?: string
  /** The reservation whose parts were taken over. */
  ServiceOrderID: string
  ServiceOrderNo: string
  /** The deposit. */
  OrderMoney: number | string
  PayedMoney?: number
  FinalMoney?: number
  /** 0 open, 1 delivered, 2 closed by force. */
  FlagFinish?: number
  FinishAmountSum?: number
  FinishAmountOnTime?: number
}

export type PurchaseOrder = PurchaseRecord<PurchaseOrderHead>

/** A line of a settled purchase, with how much of it may still go back. */
export type ReturnableLine = Part & Record<'DetailID' | 'BillID' | 'BillNo', string> & { CanBuyOutAmount: number }

/** A line of a settled bill, as the trade history lists it. */
export interface TradedLine {
  BillType: number
  BillID: string
  BillNo: string
  BillDate: string
  ClientName: string
  PartID: string
  PartName: string
  Unit: string
  Amount: number
  TaxInPrice: number
  TaxInMoney: number
}

/** A line that was bought for one car. */
export type SpecialPurchase = TradedLine &
  Record<'ID' | 'PartCode' | 'PartBrand' | 'BaseUnit' | 'ServiceBillNo' | 'CarCode', string> &
  Record<'StorageName' | 'PersonName' | 'CashBankCode', string> &
  Partial<Record<'BrandModel' | 'PartSpec' | 'Quality' | 'PackingSpec' | 'CarType', string>> & { CostMoney: number }

export type PurchaseSums = Partial<
  Record<'BillMoneySum' | 'ShouldMoney' | 'TaxInMoneySum' | 'BillCheapMoney' | 'CostMoneySum', number>
>
