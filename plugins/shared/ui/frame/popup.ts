import type { InjectionKey, Ref } from 'vue'
import { closeOnBack } from '../../screens/overlays'
import { holdFocus } from './holdFocus'

/** Given to what stands in a sheet. */
export const IN_SHEET: InjectionKey<boolean> = Symbol('sheet')

/** The kit makes the shade behind a popup a button without a name. */
const overlayProps: object = { role: undefined, tabindex: undefined }

/**
 * Gives the attributes for one of the kit's popups. It then holds the focus while it is open, gives it back afterwards,
 * and closes on the phone's back key and on Escape.
 */
export function usePopup(show: Ref<boolean | undefined>) {
  function onKeydown(event: KeyboardEvent) {
    if (event.key === 'Escape' && !event.isComposing) show.value = false
  }

  closeOnBack(show)
  return { id: holdFocus(() => show.value), overlayProps, onKeydown }
}
