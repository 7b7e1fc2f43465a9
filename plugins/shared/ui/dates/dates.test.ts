/*
 * Checks the date arithmetic behind ranges, steps and wheels, mostly where a month, a year or a
 * bound ends.
 */
import { expect, test } from 'vitest'
import { periodOf, quickRange, stepped } from './period'
import { type DateBounds, type Precision, textAt, wheelsAt } from './wheels'

// 1 September 2024 is a Sunday, whose day number 0 counts as 7: 1 - 7 goes six days back, to
// Monday 26 August.
test.each([
  ['week', '2024-09-01', '2024-08-26'],
  ['week', '2024-09-02', '2024-09-02'],
  ['month', '2024-09-18', '2024-09-01'],
  ['year', '2024-09-18', '2024-01-01'],
  ['day', '2024-09-18', '2024-09-18'],
] as const)('this %s, on %s, began on %s', (unit, endTime, beginTime) =>
  expect(quickRange(unit, endTime)).toEqual({ beginTime, endTime }),
)

test.each([
  ['day', '2024-02-29', '2024-02-29', '2024-03-01'],
  ['month', '2024-12', '2024-12-01', '2025-01-01'],
  ['month', '2024-01-31', '2024-01-01', '2024-02-01'],
] as const)('the %s of %s ends with the first day after it', (unit, date, BeginTime, EndTime) =>
  expect(periodOf(unit, date)).toEqual({ BeginTime, EndTime }),
)

// Bounds are compared by whole months: 15 July lies before `minDate`, yet July is allowed.
test('a step reaches the month of a bound, and no further', () => {
  const bounds = { minDate: '2024-07-20', maxDate: '2024-09-01' }
  const months = [-2, -1, 1, 2].map((steps) => stepped('month', '2024-08-15', steps, bounds))
  expect(months).toEqual([undefined, '2024-07', '2024-09', undefined])
})

// Each wheel is limited in turn, and a bound counts only while all wheels before it stand on it.
// With `maxDate` 2024-09-18, December becomes 9 and then day 31 becomes 18; August is below 9, so
// its 31 stays.
test.each<[number[], Precision, DateBounds, string]>([
  [[2024, 3, 2, 9, 5], 'day', {}, '2024-03-02'],
  [[2024, 3, 2, 9, 5], 'minute', {}, '2024-03-02 09:05:00'],
  [[2023, 2, 31], 'day', {}, '2023-02-28'],
  [[1850, 6, 1], 'month', {}, '1900-06'],
  [[2024, 12, 31], 'day', { maxDate: '2024-09-18' }, '2024-09-18'],
  [[2024, 8, 31], 'day', { maxDate: '2024-09-18' }, '2024-08-31'],
  [[2024, 1, 1], 'day', { minDate: '2024-09-18' }, '2024-09-18'],
])('wheels turned to %j (%s, %o) stand on %s', (wanted, precision, bounds, text) =>
  expect(textAt(wheelsAt(wanted, precision, bounds).position, precision)).toBe(text),
)
