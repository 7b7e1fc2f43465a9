/*
 * Checks the summary of a last bill and the order of member cards. What counts as today matters to
 * both, so the clock is set before each test and released afterwards.
 */
import type { MemberCard } from '@shop/cards/records'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { lastBillInfo, validFirst } from './history'

// Months count from 0, so this is 10 March, half an hour past midnight. A bill from 23:50 is only
// 40 minutes old but already counts as one day.
beforeEach(() => void vi.setSystemTime(new Date(2025, 2, 10, 0, 30)))
afterEach(() => void vi.useRealTimers())

test.each([
  ['2025-03-10 00:10:00', 0, '0天未进店', '---'],
  ['2025-03-09 23:50:00', 1200.7, '1天未进店', '1200'],
])('a last bill of %s at %d km reads "%s", "%s"', (BillDate, ThisMileage, noComeTime, lastMile) => {
  expect(lastBillInfo({ BillDate, ThisMileage, ShouldMoney: 0, BusinessCategory: '' })).toMatchObject({
    noComeTime,
    lastMile,
  })
})

test('a last bill whose fields are null shows none of them', () => {
  const bill = { BillDate: null, ThisMileage: null, ShouldMoney: null, BusinessCategory: null }
  expect(new Set(Object.values(lastBillInfo(bill as never)))).toEqual(new Set(['---']))
})

// Only valid and expired are told apart: within each group the cards keep the order they came in.
test('expired cards come last; one without an end is valid for ever', () => {
  const cards = ['2025-03-09', '', '2024-01-01', '2025-03-11'].map((EndDate) => ({ EndDate }) as MemberCard)
  expect(validFirst(cards).map(({ EndDate }) => EndDate)).toEqual(['', '2025-03-11', '2025-03-09', '2024-01-01'])
})
