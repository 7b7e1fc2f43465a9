import { nextTick, useId, watch, type Ref } from 'vue'
import { closeOnBack } from '../../screens/overlays'

const STOPS = 'button, input, textarea, a[href], [tabindex="0"]'

function keepTabInside(popup: HTMLElement, tab: KeyboardEvent) {
  const stops = [...popup.querySelectorAll<HTMLElement>(STOPS)].filter(
    (stop) => stop.offsetParent && !stop.matches(':disabled'),
  )
  if (tab.shiftKey) stops.reverse()
  if (tab.target !== popup && tab.target !== stops[stops.length - 1]) return
  tab.preventDefault()
  stops[0]?.focus()
}

/**
 * Gives the attributes for one of the kit's popups. It then holds the focus while it is open, gives it back afterwards,
 * and closes on the phone's back key and on Escape.
 */
export function usePopup(show: Ref<boolean | undefined>) {
  const id = useId()
  const popup = () => document.getElementById(id)
  let opener: HTMLElement | null = null

  async function takeFocus() {
    opener = document.activeElement as HTMLElement | null
    await nextTick()
    if (!popup()?.contains(document.activeElement)) popup()?.focus({ preventScroll: true })
  }

  function returnFocus() {
    const isOurs = document.activeElement === document.body || popup()?.contains(document.activeElement)
    // A text input would bring the phone's keyboard up again.
    if (isOurs && !opener?.matches('input, textarea')) opener?.focus({ preventScroll: true })
    opener = null
  }

  function onKeydown(event: KeyboardEvent) {
    if (event.key === 'Escape' && !event.isComposing) show.value = false
    else if (event.key === 'Tab') keepTabInside(event.currentTarget as HTMLElement, event)
  }

  closeOnBack(show)
  watch(show, (open) => (open ? takeFocus() : returnFocus()), { immediate: true })
  return { id, 'aria-modal': true, onKeydown }
}
