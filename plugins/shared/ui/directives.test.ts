/*
 * Checks the tap lock and the touch gestures on elements that Vue really renders, since both
 * directives must follow a new rendering. Fake timers stand for the waiting.
 */
import { afterEach, expect, it, vi } from 'vitest'
import { h, render, withDirectives } from 'vue'
import { gestureOf, vPreventReClick, vTouch } from './directives'

afterEach(() => vi.useRealTimers())

it('a locked button ignores taps, and says so until both the moment and its work are over', () => {
  vi.useFakeTimers()
  const [holder, onClick] = [document.createElement('div'), vi.fn()]
  const Button = ({ busy }: { busy: boolean }) =>
    withDirectives(h('button', { onClick }, h('b')), [[vPreventReClick, busy]])
  Button.props = ['busy']
  function tapAfter(milliseconds: number, busy: boolean) {
    // Rendering into the same holder updates the button, so its lock carries over from one call to
    // the next.
    render(h(Button, { busy }), holder)
    vi.advanceTimersByTime(milliseconds)
    const said = holder.querySelector('button')!.getAttribute('aria-disabled')
    // A tap on the child passes the button's capturing guard before it reaches `onClick`.
    holder.querySelector('b')!.click()
    return [said, onClick.mock.calls.length]
  }
  expect(tapAfter(1, false)).toEqual([null, 1])
  // The first tap locks for 1000 ms: at 999 it is ignored, and one more millisecond frees the
  // button.
  expect(tapAfter(999, false)).toEqual(['true', 1])
  expect(tapAfter(1, false)).toEqual([null, 2])
  // The tap's own lock has long run out here; `busy` alone holds it, until the next rendering
  // takes that away.
  expect(tapAfter(5000, true)).toEqual(['true', 2])
  expect(tapAfter(0, false)).toEqual([null, 3])
})

// The diagonals belong to one side each: 45° is up and 135° is left. Less than 2 both ways is a
// tap.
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
  // The second rendering replaces the handler in the element's map and adds no listeners.
  for (const handler of [stale, held]) render(h(Row, { handler }), holder)
  const touch = (...types: string[]) => {
    for (const type of types) holder.firstChild!.dispatchEvent(Object.assign(new Event(type), { touches: [] }))
    // Just as long as a hold takes, so only the `touchmove` can have stopped the first one.
    vi.advanceTimersByTime(800)
  }
  touch('touchstart', 'touchmove')
  expect(held).not.toHaveBeenCalled()
  touch('touchstart')
  expect([held.mock.calls.length, stale.mock.calls.length]).toEqual([1, 0])
})
