import { onScopeDispose, type Ref } from 'vue'

const overlays = new Set<Ref<boolean | undefined>>()

/** For what covers the whole screen: while it is open, "back" closes it and the screen stays. */
export function closeOnBack(open: Ref<boolean | undefined>) {
  overlays.add(open)
  onScopeDispose(() => overlays.delete(open))
}

/** The route guard behind `closeOnBack`. */
export function closeOverlaysFirst() {
  const covering = [...overlays].filter((open) => open.value)
  for (const open of covering) open.value = false
  return !covering.length
}
