/*
 * Turns a coupon's raw fields into the words and colours of its card, and decides whether it can
 * be used. Amounts pass through `Number` before they are tested, because a text such as "0.00"
 * would otherwise count as set.
 */
import { dayOf } from '../../helpers/date'
import type { HeldCoupon, OfferedCoupon, WeChatCoupon } from '../records'

/**
 * Discount "8.5" and value 0 give 折扣券, 0 and 20 give 优惠券, and two zeros 兑换券. With both set no kind
 * fits, and the text is empty.
 */
export function kindOf({ preferential_discount, preferential_value }: WeChatCoupon) {
  if (Number(preferential_discount)) return Number(preferential_value) ? '' : '折扣券'
  return Number(preferential_value) ? '优惠券' : '兑换券'
}

export const thresholdOf = ({ threshold_price }: WeChatCoupon) =>
  Number(threshold_price) > 0 ? `满${threshold_price}元可用` : '不限制'

/**
 * One text for a term counted from receipt, two for a fixed period: its first and last day.
 */
export const validityOf = ({ validity_type, receive_day, validitybegintime, validityendtime }: OfferedCoupon) =>
  Number(validity_type) ? [`领到券${receive_day}天有效`] : [dayOf(validitybegintime), dayOf(validityendtime)]

/**
 * `coupon_endtime` is in seconds while the clock gives milliseconds. Negative once the end has
 * passed.
 */
const secondsLeft = ({ coupon_endtime }: HeldCoupon) => Number(coupon_endtime) - Math.floor(Date.now() / 1000)

/**
 * Compared as text, so that 0 and "0" match but an empty or null state does not, as it would after
 * `Number`.
 */
export const isUnused = ({ coupon_state }: HeldCoupon) => String(coupon_state) === '0'
export const isUsable = (coupon: HeldCoupon) => isUnused(coupon) && secondsLeft(coupon) > 0

/** Why a coupon cannot be used. */
export function stateOf(coupon: HeldCoupon) {
  if (isUnused(coupon)) return secondsLeft(coupon) < 0 ? '已过期' : '已使用'
  return Number(coupon.coupon_state) === -1 ? '未激活' : ''
}

/**
 * A copy in the grey of `COLORS`; the coupon itself keeps its colour.
 */
export const greyed = (coupon: HeldCoupon) => ({ ...coupon, wx_color: 'Color103' })

/** WeChat's card colours. */
const COLORS: Record<string, string> = {
  Color010: '#63b359',
  Color020: '#2c9f67',
  Color030: '#509fc9',
  Color040: '#5885cf',
  Color050: '#9062c0',
  Color060: '#d09a45',
  Color070: '#e4b138',
  Color080: '#ee903c',
  Color081: '#f08500',
  Color082: '#a9d92d',
  Color090: '#dd6549',
  Color100: '#cc463d',
  Color101: '#cf3e36',
  Color102: '#5e6671',
  Color103: '#a9a9a9',
}

/** White can be read on these; on the others it cannot. */
const DARK = ['Color050', 'Color100', 'Color101', 'Color102']

/**
 * Undefined for a colour that is not in the table, so the card then gets no style from here.
 */
export const stampOf = ({ wx_color }: WeChatCoupon) =>
  COLORS[wx_color] && {
    background: COLORS[wx_color],
    color: DARK.includes(wx_color) ? 'var(--ot-on-accent)' : 'var(--ot-text)',
  }
