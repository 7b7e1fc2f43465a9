import { afterEach, expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { useServerClock } from './serverClock'
import { placeLines, shortName, timeOf, visitFields } from './signIn'

afterEach(() => void vi.useRealTimers())

test('the clock runs on from the server’s time into the next day, and asks for it anew when the phone has slept', () => {
  vi.useFakeTimers({ toFake: ['Date'] })
  const measured = vi.spyOn(performance, 'now').mockReturnValue(5000)
  const ask = vi.fn()
  const clock = effectScope().run(() => useServerClock(ask))!
  clock.start('2024-02-29 23:59:59')
  function readAfter(passed: number, asleep = 0) {
    measured.mockReturnValue(performance.now() + passed)
    vi.setSystemTime(Date.now() + passed + asleep)
    return clock.read()
  }
  expect([readAfter(1000), readAfter(60_000)]).toEqual(['2024-03-01 00:00:00', '2024-03-01 00:01:00'])
  expect(ask).not.toHaveBeenCalled()

  expect([readAfter(1000, 3_600_000), readAfter(1000)]).toEqual(['', ''])
  expect(ask).toHaveBeenCalledOnce()
  clock.start('2024-03-01 01:01:02')
  expect(readAfter(1000)).toBe('2024-03-01 01:01:03')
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
  expect(names.map(shortName)).toEqual([names[0], `${'汽'.repeat(9)}...`, null])
})
