import type { Numeric } from '@shared/helpers/numbers'
import type { Part } from '@shop/pricing/records'
import type { PurchaseBill, PurchaseBillHead } from '@shop/purchase/records'

type Texts<Name extends string> = Record<Name, string>

/** The local part that an outside line is tied to; empty until it is. */
export type PartTie = Partial<Texts<'PartID' | 'PartCode' | 'PartName'>>
/** The local customer or supplier that an outside party is tied to. */
export type PartyTie = Partial<Texts<'ClientID' | 'ClientCode' | 'ClientName'>>

/** What the shop has bought or sold on the parts-trading platform. The `Yun` fields name local records. */
export interface PlatformOrder extends Texts<'ID' | 'BillNo' | 'BillDate' | 'ClientName' | 'CarType'> {
  YunClientID?: string
  YunClientName?: string
  YunClientCode?: string
}

export interface PlatformOrderLine extends Texts<'ID' | 'PartCode' | 'PartName'> {
  TaxInPrice: number
  Amount: number
  TaxInMoney: number
  YunPartID?: string
  YunPartName?: string
  YunPartCode?: string
}

/** What an import hands to the bill's editor. Its order may be one without goods. */
export interface MatchedOrder {
  order: PlatformOrder
  lines: PlatformOrderLine[]
}

/** An order of the shop's own WeChat mall. */
export interface WxMallOrder
  extends PartyTie, Texts<'WxBillID' | 'WxBillNo' | 'NickName' | 'OpenID' | 'Mobile' | 'WuLiuRecvName' | 'BillDate'> {
  BillMoneySum: number
  /** Its sale has been settled. */
  WxIsSettlement?: number
  ogoodslist?: WxMallOrderLine[]
}

export interface WxMallOrderLine extends PartTie, Texts<'wxgoodsID' | 'wxPartCode' | 'wxPartName'> {
  SalePrice: number
  RecvAmount: number
  RecvMoney: number
}

/** A supplier's bill, as the traceability platform holds it. */
export interface TraceBill extends PartyTie, Texts<'ID' | 'SaleNo' | 'SaleDate' | 'SaleEntNo' | 'SaleEntName'> {
  details?: TraceBillLine[]
}

export interface TraceBillLine extends PartTie, Texts<'GoodsName' | 'GoodsEntNo'> {
  GoodsNum: number
  UnitPrice: number
  TotalPrice: number
}

export type TraceCodeRow = Texts<'ClientName' | 'ClientCode' | 'SaleNo' | 'SaleDate' | 'TraceCode'>

export interface TraceNumber extends PartTie {
  DetailID: string
  PartTraceNo?: string
}

/** A delivery of the supply platform's mall. One that was found by its scanned number has nothing else. */
export type DeliveryNote = { BillNo: string } & Partial<
  Texts<'BillDate' | 'BillState' | 'OrderBillNo' | 'ClientName' | 'ReceiveName' | 'ReceiveAddress'> &
    Texts<'LogisticsName' | 'LogisticsTel' | 'LogisticsNo' | 'LogisticsLinkMan'>
>

export interface DeliveredLine extends Pick<Part, 'PartName' | 'PartCode' | 'TaxInPrice' | 'Amount' | 'TaxInMoney'> {
  /** Taken in already. */
  InAmount?: number
}

/** How much of a line is put away at one location. */
interface LocationRow extends Texts<'DetailID' | 'StorageID' | 'Location'> {
  BillID?: string
  Amount: number
  BaseUnitAmount: number
}

export interface ReceiptLine extends Part {
  /** Not yet received. */
  UnAmount: number
  UnStorageAmount?: number
}

export interface ReceiptHead
  extends
    PurchaseBillHead,
    Partial<Texts<'LinkManID' | 'LinkMan' | 'Mobile' | 'WuLiuRecvName' | 'WuLiuRecvTel' | 'WuLiuAddr'>> {
  /** Taken in, and delivered, in base units. */
  BAmountSum?: number
  BStorageInAmountSum?: number
}

/** The purchase bill that a delivery becomes. */
export interface Receipt extends Omit<PurchaseBill, 'Accounts'> {
  master: ReceiptHead
  details: ReceiptLine[]
  huowei: LocationRow[]
}

/** A supply chain's web mall that the company has registered with. */
export interface Mall extends Texts<'ID' | 'GYLName' | 'GYLLinkMan' | 'GYLTel' | 'GYLAddr' | 'GYLUrl' | 'GYLPentID'> {
  /** 1: the company is approved. */
  State: Numeric
  /** 1: the operator is registered too. */
  OpState: Numeric
}

export type MallRegistration = Texts<'Key' | 'Url' | 'EntName' | 'Province' | 'City' | 'Area' | 'Addr' | 'Mobile'>
