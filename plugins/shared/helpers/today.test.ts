import { expect, it, vi } from 'vitest'

it('a new day waits until the phone is left alone', async () => {
  vi.useFakeTimers({ now: new Date('2024-08-31 23:55') })
  const { today } = await import('./today')
  document.dispatchEvent(new Event('pointerdown'))
  vi.advanceTimersByTime(8 * 60_000)
  expect(today.value).toBe('2024-08-31')
  vi.advanceTimersByTime(8 * 60_000)
  expect(today.value).toBe('2024-09-01')
  vi.useRealTimers()
})
