import { afterEach, expect, it, vi } from 'vitest'
import { h, render, withDirectives } from 'vue'
import { gestureOf, vTouch } from './directives'

afterEach(() => vi.useRealTimers())

it.each([
  [1, -1, 'tap'],
  [10, 5, 'swiperight'],
  [10, 10, 'swipeup'],
  [-10, 10, 'swipeleft'],
  [-3, -20, 'swipedown'],
])('reads %i right and %i up as %s', (dx, dy, gesture) => expect(gestureOf(dx, dy)).toBe(gesture))

it('reports a hold only of a finger that stays still, to the handler of the latest rendering', () => {
  vi.useFakeTimers()
  const [holder, stale, held] = [document.createElement('div'), vi.fn(), vi.fn()]
  const Row = ({ handler }: { handler: unknown }) => withDirectives(h('p'), [[vTouch, handler, 'Hold']])
  Row.props = ['handler']
  for (const handler of [stale, held]) render(h(Row, { handler }), holder)
  const touch = (...types: string[]) => {
    for (const type of types) holder.firstChild!.dispatchEvent(Object.assign(new Event(type), { touches: [] }))
    vi.advanceTimersByTime(800)
  }
  touch('touchstart', 'touchmove')
  expect(held).not.toHaveBeenCalled()
  touch('touchstart')
  expect([held.mock.calls.length, stale.mock.calls.length]).toEqual([1, 0])
})
