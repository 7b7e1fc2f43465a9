/*
 * Checks when a card content can still be used, by its remaining uses and its end date. An end
 * date equal to the current day already counts as passed.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { canBeDrawn } from './cardContents'

// Restores the real clock, so the fixed time does not leak into other tests.
afterEach(() => vi.useRealTimers())

test.each([
  [{ EndDate: '' }, true],
  [{ EndDate: '2026-05-11' }, true],
  [{ EndDate: '2026-05-10' }, false],
  [{ Amount: 0 }, false],
  [{ Amount: 0, FlagNoLimit: 1 }, true],
])('at noon on 10 May, a content with %o can be drawn: %s', (line, drawn) => {
  // Without a zone the time is local, so the day is the same wherever the tests run.
  vi.setSystemTime('2026-05-10T12:00:00')
  // The base line passes by itself, so each case shows the effect of the fields it overrides.
  expect(canBeDrawn({ Amount: 2, FlagNoLimit: 0, EndDate: '', ...line })).toBe(drawn)
})
