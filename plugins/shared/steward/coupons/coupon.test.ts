/*
 * Checks the wording of coupons and the rule for using them, with amounts and states both as text
 * and as numbers, since the server's fields allow either.
 */
import { expect, test, vi } from 'vitest'
import type { HeldCoupon, WeChatCoupon } from '../records'
import { isUsable, kindOf, stateOf, thresholdOf } from './coupon'

test.each([
  ['0.00', '0.00', '0.00', '兑换券', '不限制'],
  [0, 20, 50, '优惠券', '满50元可用'],
  ['8.5', 0, 0, '折扣券', '不限制'],
  [8, 20, 0, '', '不限制'],
])('discount %s, value %s, threshold %s', (preferential_discount, preferential_value, threshold_price, ...words) => {
  const coupon = { preferential_discount, preferential_value, threshold_price } as WeChatCoupon
  expect([kindOf(coupon), thresholdOf(coupon)]).toEqual(words)
})

test.each([
  ['0', 1, true, undefined],
  [0, 0, false, '已使用'],
  [0, -1, false, '已过期'],
  [-1, 60, false, '未激活'],
  [1, 60, false, ''],
])('a coupon in state %s that ends in %i seconds', (coupon_state, seconds, usable, state) => {
  // 5,000,400 ms is cut to 5000 s, so an end at 5001 leaves 1 second.
  vi.spyOn(Date, 'now').mockReturnValue(5_000_400)
  const coupon = { coupon_state, coupon_endtime: 5000 + seconds } as HeldCoupon
  expect(isUsable(coupon)).toBe(usable)
  // A usable coupon has no word to expect, so `stateOf` is not asked.
  if (!usable) expect(stateOf(coupon)).toBe(state)
})
