/*
 * Checks with a faked clock when the shown day may change. `./today` reads the date and starts its
 * interval as it loads, so it is imported only after the timers are faked; the second test goes on
 * with the module already loaded.
 */
import { expect, it, vi } from 'vitest'

it('a new day waits until the phone is left alone', async () => {
  vi.useFakeTimers({ now: new Date('2024-08-31 23:55') })
  const { today } = await import('./today')
  document.dispatchEvent(new Event('pointerdown'))
  // At 00:03 the tap is 8 minutes old, short of the ten that count as rest; at 00:11 it is 16.
  vi.advanceTimersByTime(8 * 60_000)
  expect(today.value).toBe('2024-08-31')
  vi.advanceTimersByTime(8 * 60_000)
  expect(today.value).toBe('2024-09-01')
  vi.useRealTimers()
})

it('a phone that wakes without a network goes on to the new day with it, whatever was tapped before', async () => {
  vi.useFakeTimers({ now: new Date('2024-09-02 08:00') })
  const { today } = await import('./today')
  const onLine = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false)
  document.dispatchEvent(new Event('visibilitychange'))
  // Made offline, this tap is not noted. If it were, the `online` event would find a fresh touch
  // and keep the old day.
  document.dispatchEvent(new Event('pointerdown'))
  onLine.mockRestore()
  dispatchEvent(new Event('online'))
  expect(today.value).toBe('2024-09-02')
  vi.useRealTimers()
})
