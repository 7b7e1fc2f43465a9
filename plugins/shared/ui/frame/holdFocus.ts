import { nextTick, useId, watch } from 'vue'
import { useCovered } from '../../screens/covered'

const STOPS = 'button, input, textarea, a[href], [tabindex="0"]'

function keepTabInside(tab: KeyboardEvent) {
  if (tab.key !== 'Tab') return
  const layer = tab.currentTarget as HTMLElement
  const stops = [...layer.querySelectorAll<HTMLElement>(STOPS)].filter(
    (stop) => stop.offsetParent && !stop.matches(':disabled'),
  )
  if (tab.shiftKey) stops.reverse()
  if (tab.target !== layer && tab.target !== stops[stops.length - 1]) return
  tab.preventDefault()
  stops[0]?.focus()
}

/** In the order of their opening. */
const layers = new Set<Element>()
const hidden: Element[] = []

/** Not `aria-modal`: older Android ignores it, and iOS would hide the toasts and the plate keyboard too. */
function hideAllButTop() {
  for (const element of hidden.splice(0)) element.removeAttribute('aria-hidden')
  for (let kept = [...layers].pop(); kept?.parentElement && kept !== document.body; kept = kept.parentElement) {
    for (const other of kept.parentElement.children)
      if (other !== kept && !other.matches('[aria-hidden], .van-toast')) hidden.push(other)
  }
  for (const element of hidden) element.setAttribute('aria-hidden', 'true')
}

/** Gives the way to let go again. */
function hold(layer: HTMLElement) {
  const opener = document.activeElement as HTMLElement | null
  if (!layer.contains(opener)) layer.focus({ preventScroll: true })
  layer.addEventListener('keydown', keepTabInside)
  layers.add(layer)
  hideAllButTop()

  return () => {
    layers.delete(layer)
    hideAllButTop()
    const isOurs = document.activeElement === document.body || layer.contains(document.activeElement)
    // A text input would bring the phone's keyboard up again.
    if (isOurs && !opener?.matches('input, textarea')) opener?.focus({ preventScroll: true })
  }
}

/**
 * While it is open, the element with this id has the focus and all else is out of a screen reader's reach. Afterwards
 * the focus returns to where it was. Gives the id.
 */
export function holdFocus(isOpen: () => unknown, id = useId()) {
  const covered = useCovered()
  watch(
    () => !!isOpen() && !covered.value,
    async (shown, _before, onCleanup) => {
      let release: (() => void) | undefined = undefined
      onCleanup(() => {
        shown = false
        release?.()
      })
      await nextTick()
      const layer = shown && document.getElementById(id)
      if (layer) release = hold(layer)
    },
    { immediate: true },
  )
  return id
}
