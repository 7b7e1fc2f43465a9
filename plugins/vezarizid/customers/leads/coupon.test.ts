/*
 * Pins how a WeChat coupon is named, how its threshold is worded and when it can be used, with
 * numbers given both as numbers and as text.
 */
import { expect, test } from 'vitest'
import { isUsable, kindOf, thresholdOf } from './coupon'
import type { HeldCoupon, WeChatCoupon } from '@shared/steward/records'

// Discount and value decide the name together: neither, value alone, discount alone, and both,
// which gets no name.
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
  ['0', 60, true],
  [0, -60, false],
  [1, 60, false],
])('a coupon in state %s that ends in %i seconds', (coupon_state, seconds, usable) => {
  // The end time is in seconds, while Date.now() counts milliseconds.
  expect(isUsable({ coupon_state, coupon_endtime: Date.now() / 1000 + seconds } as HeldCoupon)).toBe(usable)
})
