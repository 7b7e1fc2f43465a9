import type { Id } from '../core/records'
import type { Paging } from '../core/server/paging'

export interface Area {
  /** As the mall stores it: "北京" for the city "北京市". */
  province: string
  /** Empty for a whole province. */
  city: string
}

/** The mall's chosen city. The point is where the phone last was, which need not be in that city. */
export interface LocalInfo extends Area {
  lat: number | ''
  lng: number | ''
  default?: 1
}

export interface Address {
  id?: Id
  name: string
  sex: number
  mobile: string
  province: string
  city: string
  county: string
  address: string
  flagDefault: Id
}

export interface Ad {
  id: Id
  picUrl?: string
  adName: string
  objectPrice?: Id
  goodsBrand?: string
  /** 1 a shop, 2 goods, 3 a flash sale, otherwise an outside link. */
  positionType: Id
  objectId?: Id
  companyId?: Id
  goodsId?: Id
  linkUrl?: string
}

export interface AdPosition {
  positionCode: string
  adList: Ad[] | null
}

export interface Floor {
  floorName: string
  subGoodsTypes: { name: string }[] | null
  subAdShows: { positionId: Id; adList: Ad[] | null }[] | null
}

export interface GoodsClass {
  id: Id
  label: string
  children?: GoodsClass[]
}

export interface Brand {
  id: Id
  brandName: string
  brandLogo?: string
}

/** What a row shows of goods, in a list, the cart or an order. */
export interface GoodsFace {
  goodsName: string
  goodsQuality?: string
  goodsBrand?: string
  goodsOe?: string
  goodsQuotePrice: number | string
  goodsMainPicUrl?: string
}

export interface Goods extends GoodsFace {
  id: Id
  companyId: Id
  supplierName: string
}

export interface GoodsDetail extends Goods {
  /** The supplier's own code, not the id. */
  goodsId?: string
  urls?: { url: string }[]
  flagCollect?: Id
  supplierTel?: string
  goodsSpec?: string
  goodsModel?: string
  goodsType?: string
  goodsUnit?: string
  /** The stock. */
  goodsAmount?: number
  goodsOrigin?: string
  goodsCarType?: string
  carTypeList?: { cTimerModelName: string }[]
  goodsContent?: string
  goodsAfterSale?: string
}

/** Goods that are bought, in the cart or in an order that is being written. */
export interface GoodsLine extends GoodsFace {
  /** The cart line that it came from; absent when goods are bought at once. */
  id?: Id
  goodsId: Id
  goodsAmount: number
  supplierCompanyId: Id
  supplierName: string
}

export type CartLine = GoodsLine & { id: Id }

export interface CartGroup {
  supplierCompanyId: Id
  supplierName: string
  goodsList: CartLine[]
}

export interface OrderRequest {
  exceptTime: string
  invoiceType: string
  freightType: string
  addressId: Id
  billRemark: string
  goodsList: GoodsLine[]
  /** At most one for each supplier. */
  rpList: { rpNo: string; companyId: Id }[]
}

export interface RedPacket {
  rpNo: string
  rpName: string
  rpCompanyId: Id
  rpCompanyName: string
  rpCompanyLogo?: string
  money: number | string
  minMoney?: number | string
  eventDate?: string
  endDate?: string
  /** 1 newly received, 2 about to expire. */
  typeCode?: Id
  /** The order that it was spent on. */
  newBillNo?: string
  staus?: Id
}

export interface FlashSale {
  id: Id
  goodsId: Id
  companyId: Id
  title: string
  url?: string
  seckillPrice: number | string
  price: number | string
  /** "1" running, "3" ended. */
  status: Id
  beginDate: string
  endDate: string
  info?: string
}

interface Remark {
  userName?: string
  headPic?: string
  pics?: { url: string }[]
}

export interface Reply extends Remark {
  id: Id | null
  userId?: Id
  commentId?: Id
  replyText: string
  replyDate?: string
}

export interface Review extends Remark {
  id: Id
  commentStar: number
  commentText: string
  commentDate: string
  replys?: Reply[]
}

export type ReviewCounts = Record<'allNum' | 'hasPicNum' | 'goodNum' | 'verageNum' | 'poorNum', number>

export interface OrderReview {
  billId: Id
  companyComment: Record<`commentStar${'A' | 'B' | 'C'}`, number>
  goodsComment: { goodsId: Id | undefined; commentStar: number; commentText: string; pics: { url: string }[] }[]
}

/** A supplier or a repair shop, as a directory lists it. */
export interface Company {
  id: Id
  name: string
  companyLogo?: string
  mainCarType?: { carKind: string; carType: string[] }[]
  /** The orders that a supplier has taken. */
  xbjBillNum?: number
  /** The inquiries that a repair shop has made. */
  xbjXunNum?: number
  address?: string
  tel?: string
  flagCollect?: Id
  /** Metres from the asked point; "999999" when the server cannot tell. */
  juli?: Id
}

export interface Contact {
  id: Id
  name: string
  headPic?: string
  phone?: string
  yxId: string
}

export interface CompanyDetail extends Company, Partial<Area> {
  county?: string
  companyType?: string
  pics?: { url: string }[]
  /** In the map's own datum. */
  lat?: Id
  lng?: Id
  /** Further numbers, joined by commas. */
  linkTel?: string
  companyTime?: string
  compnayArea?: string
  businessType?: { carKind?: string; businessKind?: string; businessType: string }[]
  companyDesc?: string
  userList?: Contact[]
  shareTitle?: string
  shareContent?: string
}

/** Where and what a directory looks for. */
export interface CompanySearch extends Area {
  lat?: Id
  lng?: Id
  queryKey?: string
}

export interface RepairShopQuery extends CompanySearch, Paging {
  companyName: string
  /** 0 all, 1 of one business type, 2 the user's favourites. */
  kind: number
  businessType?: string
}

export interface SupplierQuery extends RepairShopQuery {
  flagShowAll: string
  carKind?: string
  businessKind?: string
  mainCarType?: string
}

export interface SupplyPost {
  id?: Id
  /** "0" wanted, "1" for sale. */
  kind: string
  title: string
  vin: string
  carType: string
  scopProvince: string
  scopCity: string
  content: string
  urls: { src: string }[] | null
  companyName?: string
  companyLogo?: string
  tel?: string
  publishDate?: string
  replyCount?: number
  readCount?: number
}

export interface SupplyReply {
  id: Id
  marketId: Id
  content: string
  companyName: string
  companyLogo?: string
  publishDate: string
  userId: Id
}
