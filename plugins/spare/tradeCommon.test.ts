/*
 * Checks how amounts are rounded and how a card code is made from the time.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { newCardCode, NumberFixed } from './tradeCommon'

afterEach(() => void vi.useRealTimers())

// Three decimals stay when 2 is given, and text with a unit gives NaN.
test.each([
  ['2.71828', 2.718],
  [-0.0625, -0.063],
  ['12元', NaN],
])('%s is fixed to %s', (value, fixed) => expect(NumberFixed(value, 2)).toBe(fixed))

test('a card code has no leading zeros', () => {
  // Month 2 is March, so the code joins 2024, 3, 5, 9, 7, 8 and 6.
  vi.setSystemTime(new Date(2024, 2, 5, 9, 7, 8, 6))
  expect(newCardCode()).toBe('VIP2024359786')
})
