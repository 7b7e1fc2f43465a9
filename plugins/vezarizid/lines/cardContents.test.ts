import { afterEach, expect, test, vi } from 'vitest'
import { canBeDrawn } from './cardContents'

afterEach(() => vi.useRealTimers())

test.each([
  [{ EndDate: '' }, true],
  [{ EndDate: '2026-05-10' }, true],
  [{ EndDate: '2026-05-10 00:00:00' }, true],
  [{ EndDate: '2026-05-10 09:00:00' }, false],
  [{ EndDate: '2026-05-09' }, false],
  [{ Amount: 0 }, false],
  [{ Amount: 0, FlagNoLimit: 1 }, true],
])('at noon on 10 May, a content with %o can be drawn: %s', (line, drawn) => {
  vi.setSystemTime('2026-05-10T12:00:00')
  expect(canBeDrawn({ Amount: 2, FlagNoLimit: 0, EndDate: '', ...line })).toBe(drawn)
})
