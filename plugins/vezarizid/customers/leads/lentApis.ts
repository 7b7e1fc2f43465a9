// What leads use of other trades' action tables.
import { action, actions } from '@shared/server/actions'
import { shopServer } from '@shared/server/shopServer'
import { weiXinSupport, type RelayReply } from '@shared/server/stewardServers'
import type { HeldCoupon, OfferedCoupon } from './records'

/**
 * Looks up operators by company, on the same server as the leads themselves.
 */
export const cashBankApi = actions(shopServer, {
  getOperate: action<{ EntInnerCode: string }, { OperatorID: string; OperatorName: string }[]>('TY03003'),
})

/**
 * These go to a different server, whose answers come wrapped in a RelayReply. Both coupon lists
 * may be null, so callers must allow for that before going through them.
 */
export const weiXinSupportApi = actions(weiXinSupport, {
  getCouponList: action<void, RelayReply<OfferedCoupon[] | null>>('coupon_list'),
  /** `param1` is the coupon's id. */
  sendCoupon_new: action<{ openid: string; param1: string }, RelayReply>('send_couponAccount'),
  getCoupon: action<{ openid: string }, RelayReply<HeldCoupon[] | null>>('sel_coupon'),
})
