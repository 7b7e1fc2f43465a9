import type { Numeric } from '../customers/records'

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
  couponbegintime: string
  conponendtime: string
  /** 0 unused. */
  coupon_state: Numeric
  /** In seconds since 1970. */
  coupon_endtime: Numeric
}
