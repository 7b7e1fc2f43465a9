/*
 * Tests the running server clock and the helpers that format sign-in places, times and names, with
 * their edge cases.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { useServerClock } from './serverClock'
import { placeLines, shortName, timeOf, visitFields } from './signIn'

afterEach(() => void vi.useRealTimers())

test('the clock runs on from the server’s time into the next day', () => {
  // Must come before the clock is made, so that its interval and `Date.now` are both the fake
  // ones.
  vi.useFakeTimers()
  // The clock registers a clean-up with `onScopeDispose`, which needs an active scope.
  const clock = effectScope().run(() => useServerClock())!
  clock.start('2024-02-29 23:59:59')
  vi.advanceTimersByTime(1000)
  expect([clock.day, clock.time]).toEqual(['2024-03-01', '00:00:00'])
  // Moves the time by an hour without firing the interval, like a sleeping phone. `read` has to
  // catch up by itself.
  vi.setSystemTime(Date.now() + 3_600_000)
  expect(clock.read()).toBe('2024-03-01 01:00:00')
})

test('a visit without an address keeps its comma, and one without a point sends none', () => {
  const visit = { title: '星光大厦', address: '', visitor: '', clockDate: '2024-03-01 09:00:00' }
  expect(visitFields(visit)).toMatchObject({ address: '星光大厦,', lng: '', lat: '' })
})

test.each([
  ['星光大厦,江南大道228号', '星光大厦', '江南大道228号附近'],
  ['星光大厦,', '星光大厦', ''],
  ['星光大厦,A座,江南大道', '星光大厦', ''],
  [null, '', ''],
])('the lines of %s', (address, title, near) => expect(placeLines(address)).toEqual({ title, near }))

test.each([
  ['2024-03-01 09:05:07', '09:05:07'],
  ['09:05:07', '09:05:07'],
  ['2024-03-01', '00:00:00'],
  [null, ''],
])('the time of %s is %s', (clockDate, time) => expect(timeOf(clockDate)).toBe(time))

test('a company name is cut from its fourteenth character on, and may be missing', () => {
  const names = ['汽'.repeat(13), '汽'.repeat(14), null]
  // Thirteen characters stay whole, fourteen become nine and three dots, and null comes back as
  // null.
  expect(names.map(shortName)).toEqual([names[0], `${'汽'.repeat(9)}...`, null])
})
