import type { Directive, DirectiveBinding } from 'vue'

const TAP_LOCK = 1000

const tapLocks = new WeakMap<HTMLElement, { tapped?: boolean; busy?: boolean }>()

function setLock(element: HTMLElement, change: { tapped: boolean } | { busy?: boolean }) {
  const lock = { ...tapLocks.get(element), ...change }
  tapLocks.set(element, lock)
  // Not `disabled`: that would take the focus away and grey the button at every tap.
  if (lock.tapped || lock.busy) element.setAttribute('aria-disabled', 'true')
  else element.removeAttribute('aria-disabled')
}

/** Ignores further taps for a moment, and for as long as its value is true; meanwhile it says that it is disabled. */
export const vPreventReClick: Directive<HTMLElement, boolean | undefined> = {
  created(element, { value: busy }) {
    const guard = (tap: Event) => {
      if (element.hasAttribute('aria-disabled')) return tap.stopImmediatePropagation()
      setLock(element, { tapped: true })
      setTimeout(() => setLock(element, { tapped: false }), TAP_LOCK)
    }
    element.addEventListener('click', guard, { capture: true })
    setLock(element, { busy })
  },
  updated: (element, { value: busy }) => setLock(element, { busy }),
}

const HOLD_TIME = 800

/** `dy` counts upwards. */
export function gestureOf(dx: number, dy: number) {
  if (Math.abs(dx) < 2 && Math.abs(dy) < 2) return 'tap'
  const angle = (Math.atan2(dy, dx) * 180) / Math.PI
  if (angle >= 135 || angle < -135) return 'swipeleft'
  if (angle >= 45) return 'swipeup'
  return angle >= -45 ? 'swiperight' : 'swipedown'
}

type TouchHandler = (event: TouchEvent) => void

/** The handlers of the latest rendering, by gesture: a list may give an element to another row. */
const touchHandlers = new WeakMap<HTMLElement, Map<string, TouchHandler>>()

function watchGestures(element: HTMLElement) {
  const handlers = new Map<string, TouchHandler>()
  let start: Touch | undefined
  let holdTimer: number | undefined
  const stopHolding = () => clearTimeout(holdTimer)
  const on = (type: `touch${'start' | 'move' | 'end' | 'cancel'}`, listener: TouchHandler) =>
    element.addEventListener(type, listener, { passive: true })

  on('touchstart', (event) => {
    stopHolding()
    start = event.touches[0]
    holdTimer = window.setTimeout(() => handlers.get('hold')?.(event), HOLD_TIME)
  })
  on('touchmove', stopHolding)
  on('touchcancel', stopHolding)
  on('touchend', (event) => {
    stopHolding()
    const end = event.changedTouches[0]
    if (start && end) handlers.get(gestureOf(end.pageX - start.pageX, start.pageY - end.pageY))?.(event)
  })
  touchHandlers.set(element, handlers)
  return handlers
}

function bindGesture(element: HTMLElement, { arg = '', value }: DirectiveBinding<TouchHandler>) {
  const handlers = touchHandlers.get(element) ?? watchGestures(element)
  handlers.set(arg.toLowerCase(), value)
}

/** `v-touch:tap`, `:hold`, `:swipeup`, `:swipedown`, `:swipeleft` or `:swiperight`. */
export const vTouch: Directive<HTMLElement, TouchHandler> = {
  mounted: bindGesture,
  updated: bindGesture,
  unmounted: (element) => touchHandlers.get(element)?.clear(),
}
