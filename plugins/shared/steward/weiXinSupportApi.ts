import { action, actions } from '../server/actions'
import { weiXinSupport, type RelayReply } from '../server/stewardServers'
import type { HeldCoupon, OfferedCoupon } from './records'

export const weiXinSupportApi = actions(weiXinSupport, {
  getCouponList: action<void, RelayReply<OfferedCoupon[] | null>>('coupon_list'),
  /** `param1` is the coupon's id. */
  sendCoupon_new: action<{ openid: string; param1: string }, RelayReply>('send_couponAccount'),
  getCoupon: action<{ openid: string }, RelayReply<HeldCoupon[] | null>>('sel_coupon'),
})
