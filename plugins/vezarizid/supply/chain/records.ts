// The records of the supply-chain server, which sells to the shop and, through it, to the shop's customers.
import type { Numeric } from '@shared/helpers/numbers'

type Texts<Name extends string> = Partial<Record<Name, string>>

/** Field, operator, value, a second field for the same value, type ("2" text, "3" date), caption, joining word. */
export interface ChainCondition extends Texts<'s' | 't' | 'c' | 'p'> {
  f: string
  o: '%' | '=' | '<=' | 'in'
  v: string
}

export interface ChainQuery {
  PageNumber: number
  /** -1 asks for all rows. */
  PageSize: number
  OrderBy?: string
  Param: ChainCondition[]
}

/** A car type, and what narrows it down. */
export type CarFilter = Texts<'LevelID' | 'Volume' | 'CarYear' | 'SaleName'>
export type GoodsFilter = CarFilter & Texts<'TypeInnerCode' | 'Brand' | 'OrderBy'>

interface Promotion {
  Id: string
  MealName: string
}

export interface Goods extends Texts<'PartCode' | 'OriginalCode' | 'Brand' | 'Spec' | 'CarType' | 'Unit1'> {
  PartID: string
  PartName: string
  PartPic?: { Pic: string }[] | string
  SalePrice: number
  DiscountPrice?: number
  /** The packing factor. */
  Multiple?: Numeric
  ProductPromotionID?: string
  ProductPromotionList?: Promotion[]
}

export type GoodsTexts = Texts<'CommonCarType' | 'CommodityDetails' | 'AftersalesService' | 'AssemblyDetails'>

export interface GoodsLine extends Goods {
  Amount: number
}

export interface PricedLine extends GoodsLine {
  DiscountMoney?: number
  Remark?: string
  /** "是" on a gift. */
  IsGift?: string
}

/** The lines under one promotion, or under none. */
export interface PromotionGroup extends Texts<
  'ProductPromotionID' | 'MealName' | 'SecondType' | 'ProductpromotionContent'
> {
  ProductpromotionList?: PricedLine[]
}

/** Sold by the parent company to the other. */
export type PriceQuestion = Pick<GoodsLine, 'PartID' | 'Amount' | 'ProductPromotionID'> &
  Texts<'ParentEntInnercode' | 'EntInnerCode'>

export interface Pricing {
  /** Before promotions, and after. */
  TotalMoney: number
  PayTotalMoney: number
  ProductpromotionList?: PromotionGroup[]
}

export type Delivery = Record<'acceptAddr' | 'acceptPerson' | 'acceptMobile' | 'ExpectDate', string>

export interface ChainOrder<Line = GoodsLine> extends Delivery {
  /** The buyer's inner code. */
  ClientID: string
  SubData: Line[]
  /** 1 submits it; 0 keeps a draft. */
  isSub?: 0 | 1
  CreateType?: string
}

export interface Partner extends Texts<'EntInnerCode' | 'ClientCode' | 'Tel' | 'LinkMan'> {
  ID: string
  ClientName: string
}

export type PartnerAddress = { AcceptAddr: string } & Texts<'AcceptPerson' | 'AcceptMobile'>

export interface CustomerLine extends GoodsLine, Texts<'Remark' | 'JcpromotiondId' | 'PromotName'> {
  TaxInMoney: number
}

export interface CustomerOrder extends ChainOrder<CustomerLine> {
  ID: string
  BillNo: string
  BillMoneySum: number
}

export type Draft = Record<'ID' | 'BillNo' | 'ClientName' | 'CreaterEmpName' | 'BillDate', string> & Partial<Delivery>

export interface ShopAddress extends Texts<'Addr_Area' | 'Addr_Street'> {
  InnerCode: string
  ReceiveName: string
  Mobile: string
  IsDefault?: Numeric | boolean
}

export interface CentralOrderRow extends Record<'ID' | 'BillNo' | 'BillState' | 'BillDate' | 'ReceiveAddress', string> {
  Amount: number
  TaxInMoney: number
}

export interface OrderedLine extends Pick<GoodsLine, 'PartName' | 'PartCode' | 'Amount' | 'Unit1'> {
  TaxInPrice: number
  SendAmount: number
}

export interface BrandGroup {
  CarTypeMark: string
  BrandLst: (string | { brand: string; id: string })[]
}

export interface MakerGroup {
  Vender: string
  TypeLst: { carType: string; LevelID: string }[]
}

export interface CarTypeDetails {
  volume?: { Volume: string }[]
  carYear?: { CarYear: string }[]
  saleName?: { SaleName: string }[]
}
