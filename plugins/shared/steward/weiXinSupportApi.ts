import type { Numeric } from '../helpers/numbers'
import { parseJson } from '../helpers/records'
import { action, actions } from '../server/actions'
import { Refusal } from '../server/failure'
import { type RelayReply, weiXinSupport } from '../server/stewardServers'
import { readValue } from '../server/values'
import type { HeldCoupon, MallOrder, Movement, OfferedCoupon, OnlineOrder, Reservation, ServiceOrder } from './records'

type Of = { openid: string }
/** The relay's actions take numbered parameters. */
type Params<Count extends 1 | 2 | 3> = Record<`param${Count}`, Numeric>

const ask = <Data, Result = unknown>(name: string, options?: { loading?: boolean; fixed?: object }) =>
  action<Data, RelayReply<Result | null>>(name, options)

/** What both apps ask of the WeChat relay; `slow` is for the analyses, which take their time. */
export const relayRows = (slow: { loading: boolean }) => ({
  getAccount: ask<Of, { Hongbao: Numeric; totalcredit: Numeric }>('sel_account'),
  getIntegralDetail: ask<Of & { param1: '积分' | '红包' }, Movement[]>('integral_detail'),
  getYuYue: ask<Of, Reservation[]>('send_yuyue'),
  /** `param2` is the page's number. The two blanks in `param3` are needed. */
  getMallOrderlist: ask<Of & Params<2>, OnlineOrder[]>('mall_orderlist', {
    fixed: { param1: 240, param3: 'add_time  desc' },
  }),
  /** `param1` is the order's number, `param2` its kind, which decides the reply's form. */
  getMallOrderDetail: ask<Of & Params<1 | 2>, MallOrder & ServiceOrder>('mall_order_detail'),

  getCoupon: ask<Of, HeldCoupon[]>('sel_coupon'),
  getCouponList: ask<void, OfferedCoupon[]>('coupon_list'),
  // By the coupon's id.
  getCouponDetail: ask<Params<1>, HeldCoupon[]>('coupon_receive'),
  sendCoupon: ask<Of & Params<1>>('send_coupon'),
  // Parameters: steward, coupon, state. Both lists come as JSON text.
  get_adviser_CustomerCoupon: ask<Params<1>, string>('get_adviser_CustomerCoupon', slow),
  get_coupon_State_Customer: ask<Params<1 | 2 | 3>, string>('get_coupon_State_Customer', slow),

  /** By the operator's own open id. */
  getCancelRight: ask<Params<1>>('validate_cancel'),
  // By the scanned code. The first name begins with a blank on the relay too.
  getYHQDetail: ask<Params<1>, HeldCoupon[]>(' get_coupon_bycode'),
  getZNFWDetail: ask<Params<1>, ServiceOrder>('get_znfw_bycode'),
  /** `param1` is what is written off, `param2` its code and `param3` who does it. */
  Verification: ask<Of & { param1: 'coupon' | 'znfw' } & Params<2 | 3>>('verification_code'),

  // No screen sends this.
  getSelfOrderlist: ask<object>('package_orderlist'),
})

type Rows = ReturnType<typeof relayRows>
export type RelayApi = { [Name in keyof Rows]: ReturnType<Rows[Name]> }

/** Signed with the shop's own WeChat account. */
export const weiXinSupportApi = actions(weiXinSupport, {
  ...relayRows({ loading: false }),
  /** By the coupon's id. */
  sendCoupon_new: ask<Of & Params<1>>('send_couponAccount'),
})

export const isAccepted = ({ ErrCode }: RelayReply) => Number(ErrCode) === 0

/** A reply's data; undefined when the relay refuses, as it does for what does not exist. */
export const dataIn = <Data>(reply: RelayReply<Data | null>) => (isAccepted(reply) && reply.MsgData) || undefined
/** The same for a screen that shows nothing else: a refusal is thrown, so that the screen can say why it is empty. */
export function neededIn<Data>(reply: RelayReply<Data | null>) {
  if (!isAccepted(reply)) throw new Refusal(reply.ErrMsg, reply)
  return reply.MsgData ?? undefined
}
export const listIn = <Row>(reply: RelayReply<Row[] | null>) => dataIn(reply) ?? []
export const parsedListIn = <Row>(reply: RelayReply<string | null>) =>
  parseJson<Row[]>(neededIn(reply), readValue) ?? []
