import type { Numeric } from '../helpers/numbers'

export interface WeChatCoupon {
  coupon_name: string
  /** The face value. */
  jiazhi: Numeric
  preferential_discount: Numeric
  preferential_value: Numeric
  threshold_price: Numeric
  wx_color: string
}

export interface OfferedCoupon extends WeChatCoupon {
  id: string
  /** Set: it is valid for `receive_day` days from when it is given. */
  validity_type: Numeric
  receive_day: Numeric
  validitybegintime: string
  validityendtime: string
}

export interface HeldCoupon extends WeChatCoupon {
  id: string
  couponbegintime: string
  conponendtime: string
  /** 0 unused, -1 not yet activated. */
  coupon_state: Numeric
  /** In seconds since 1970. */
  coupon_endtime: Numeric
}

/** How the coupons of one kind stand that a steward's car owners hold. */
export interface CouponTally extends Record<`${'Total' | 'Wsy' | 'Gq' | 'Djh' | 'Ysy' | 'WdshTime'}Number`, Numeric> {
  coupon_id: string
  coupon_name: string
}

export interface CouponHolder {
  nickname: string
  avatar: string | null
  number: Numeric
  yxid?: string
}

/** Somebody who follows the company's WeChat account. The id is also their chat account. */
export interface CarOwner {
  id: string
  openId: string
  nickName: string
  headPic?: string
  mobile?: string
  /** They are a customer of the shop too. */
  flagClient?: Numeric | boolean
}

export interface CarOwnerRow {
  id: string
  realName: string
  headPic?: string
  mobile?: string
}

/** Who asks for labels, remarks and pins. */
export interface StewardKey {
  operatorId?: string
  pentid?: string
  clientId?: string
}

export const LabelKind = { label: 0, remark: 1, pin: 2 } as const

export interface OwnerLabel {
  id?: string
  carOwnerId: string
  /** A `LabelKind`. */
  type: Numeric
  remarks?: string
  stickFlag?: Numeric
  /** The number of its colour. */
  labelType?: Numeric
  /** "1": private. */
  labelScope?: Numeric
  remindFlag?: Numeric
  /** Empty or "0" when there is none. */
  remindDate?: string
}

export interface Adviser {
  id: string
  yxId: string
  name: string
  headPic?: string
  carOwnerNum?: number
  phone?: string
  companyName?: string
  deptName?: string
}

/** Car owners by period, and their `total`. */
export type InteractionCounts = Partial<Record<string, Numeric>>

/** A message as the company's archive keeps it. */
export interface ArchivedMessage {
  fromAccount: string
  fromNick?: string
  msgTimestamp: Numeric
  msgType: string
  body?: string
  /** JSON text. */
  attach?: string
  custom?: string | null
}

export interface AbuseReport {
  sessionId: string
  reasonType: string
  detail: string
  imgList: { url: string }[]
}

/** A gain or a spending of points or of red-packet money. */
export interface Movement {
  note: string
  validitytime: string
  opNum: string
  /** 2: spent. */
  optype: Numeric
}

export interface Reservation extends Record<'Yy_type' | 'Add_Date' | 'No' | 'YY_date' | 'MenDian' | 'Note', string> {
  State: number
}

export interface OnlineOrder {
  order_no: string
  /** Its kind, in words. */
  huodongtype: string
  add_time: string
  status: number
}

export interface MallOrder extends Record<
  'order_amount' | 'express_fee' | 'HongBao' | 'Jifen' | 'real_amount',
  Numeric
> {
  accept_name: string
  address: string
  add_time: string
  order_goods: { pic: string; goods_title: string; quantity: Numeric; point: Numeric; real_price: Numeric }[] | null
}

/** A service that was bought on WeChat, and is written off at the shop. */
export interface ServiceOrder extends Record<
  'LinkMen' | 'Phone' | 'CarNO' | 'CarInfo' | 'MenName' | 'Addtime',
  string
> {
  OrderAmount: Numeric
  HongBaoDK?: Numeric
  JiFen?: Numeric
  listPackageOrderDetail: { PoIMGUrl?: string; PoName?: string; PoPrice: Numeric }[] | null
}
