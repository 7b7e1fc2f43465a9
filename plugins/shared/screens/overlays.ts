import { type Ref, watchEffect } from 'vue'
import { useCovered } from './covered'

interface Overlay {
  /** Another value, such as the next question, is another overlay. */
  open: Ref<unknown>
  /** It covers the app: any move closes it first, and ends there. */
  wholeScreen: boolean
}

/** In the order of their opening. */
const shown = new Set<Overlay>()

/**
 * While the overlay is open, the phone's back key closes it, and the screen stays. The screen's own code can still open
 * another screen or go back.
 */
export function closeOnBack(open: Overlay['open'], { wholeScreen = false } = {}) {
  const covered = useCovered()
  watchEffect((onCleanup) => {
    const overlay = { open, wholeScreen }
    if (open.value && !covered.value) shown.add(overlay)
    onCleanup(() => shown.delete(overlay))
  })
}

export const openOverlays = () => [...shown]

/** Closes the topmost overlay that stands in the way of a move; false when none does. */
export function closeOverlay(byBackKey: boolean): boolean {
  const top = [...shown].filter(({ wholeScreen }) => byBackKey || wholeScreen).pop()
  if (top) top.open.value = false
  return !!top
}
