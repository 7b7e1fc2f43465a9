import type { Id } from '../core/records'
import type { Paging } from '../core/server/paging'
import type { Prices } from './qualities'

export interface Picture {
  src: string
}

/** What every inquiry, quotation and order begins with. */
export interface BillHead {
  billNo: string
  billDate: string
  /** The state, in the server's spelling. */
  staus: number
  /** The repair shop. */
  companyName: string
  person?: string
  carBrand?: string
  carType?: string
  carCode?: string
  vin?: string
}

export interface AskedPart {
  partName: string
  num: number
}

// Inquiries

export interface InquiryLine extends AskedPart {
  partCode: string
  /** The catalogue's key; empty on a line that was typed. */
  partCodeTmp?: string
  expectType: string
  partRemark: string
  urls: Picture[]
  oemPrice?: number | string
  orderNo?: number
  showContent?: boolean
}

export interface ChosenSupplier {
  id: Id
  name: string
  companyLogo?: string
}

/** An inquiry as it is written. A saved one also has the server's own fields, and is posted back whole. */
export interface Inquiry {
  billNo?: string
  plevelid: string
  vin: string
  carCode: string
  carType: string
  carBrand: string
  carKind: string
  province: string
  city: string
  /** Qualities, joined by "|". */
  expectKind: string
  invoiceType: string
  freightType: string
  supplierType: string
  supplierIds: Id[]
  supplierList?: ChosenSupplier[]
  expectTime: string
  billRemark: string
  addressId: Id
  /** The address as one text. */
  addressName?: string
  xunJiaPartParams: InquiryLine[]
  carUrls: Picture[]
  /** 0 saves, 1 publishes. */
  saveType?: 0 | 1
}

export type Published = Pick<BillHead, 'billNo' | 'billDate' | 'companyName'>

export interface InquiryRow extends BillHead {
  partList?: AskedPart[]
  closeReason?: string
  /** One for each quotation. */
  supplierList?: { bjBillNo: string }[]
  /** On a dealer's list: its own quotations. */
  count?: number
}

// Quotations

export interface Reachable {
  tel?: string
  supplierYxId?: string
  supplierYxName?: string
}

export interface QuotingSupplier extends Reachable {
  bjBillNo: string
  name: string
  companyLogo?: string
  master?: string
  address?: string
  bjList?: (AskedPart & { priceRange: string })[]
}

export interface QuotedLine extends Prices {
  xjPartId: Id
  bjPartName: string
  bjPartCode: string
  bjRemark: string
}

export interface Quote extends QuotedLine, Reachable {
  id: Id
  companyId: Id
  companyName: string
  companyAddress?: string
  companyMaster?: string
}

export interface SheetPart extends Omit<InquiryLine, 'urls'> {
  id: Id
  url?: Picture[]
  bjPartList?: Quote[]
}

type Terms = Pick<Inquiry, 'plevelid' | 'carKind' | 'expectKind' | 'invoiceType' | 'freightType' | 'billRemark'>

/** A published inquiry as both sides read it, with the quotes that were asked for. */
export interface InquirySheet extends BillHead, Terms {
  tel?: string
  /** The consignee. */
  addressName?: string
  addressMobile?: string
  address?: string
  carUrls?: Picture[]
  bjList?: SheetPart[]
}

// Orders

export interface OrderedQuote {
  bjCompanyId: Id
  bjCompanyName: string
  bjCompanyAddress?: string
  bjCompanyTel?: string
  bjCompanyMaster?: string
  bjPartId: Id
  xjPartId: Id
  expectType: string
}

export interface OrderLine extends AskedPart {
  id: Id
  partCode?: string
  expectType?: string
  price: number
  money: number
  goodsId?: Id
  goodsMainPicUrl?: string
}

export interface Order extends BillHead {
  id: Id
  billType: string
  bjCompanyId: Id
  bjCompanyName: string
  allMoney: number
  rpCheapMoney?: number
  payStatus?: Id
  payType?: string
  payDate?: string
  chnltrxid?: string
  /** "0": it is not paid online. */
  payShow?: Id
  /** "1" through the payment aggregator, "2" directly. */
  flagAliPay?: string
  flagWxPay?: string
  expectTime?: string
  invoiceType?: string
  freightType?: string
  addressName?: string
  addressMobile?: string
  addressProvince?: string
  addressCity?: string
  addressCounty?: string
  address?: string
  billRemark?: string
  xbjBillPartsListVoList: OrderLine[]
}

export interface PreparedPayment {
  /** "1" through the payment aggregator. */
  flagTl: string
  payinfo: string
  wxId: string
}

// Lists and reports

export interface Period {
  beginDate: string
  endDate: string
}

export interface BillQuery extends Paging {
  /** Empty for all. */
  staus: number | ''
  queryKey: string
}

export interface DealReport {
  allBillNo?: number
  overBillNo?: number
  rate?: number | string
}
