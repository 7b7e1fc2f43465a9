import type { Directive } from 'vue'

const TAP_LOCK = 1000

/** Ignores further taps for a moment. A button that waits for a server wants `useTask` instead. */
export const vPreventReClick: Directive<HTMLElement> = {
  created(element) {
    let lockedUntil = 0
    const guard = (tap: Event) => {
      if (tap.timeStamp < lockedUntil) tap.stopImmediatePropagation()
      else lockedUntil = tap.timeStamp + TAP_LOCK
    }
    element.addEventListener('click', guard, { capture: true })
  },
}
