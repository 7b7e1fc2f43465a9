import { computed, type EmitFn } from 'vue'

export type ListEvents<Entry> = {
  'update:list': [list: Entry[]]
  'update:modelValue': [list: Entry[]]
  change: [list: Entry[]]
}

/**
 * The screen's own list, changed in place and reported as a copy. Not a model: for a screen that listens to nothing, a
 * model would go on with that copy, and the screen's list would miss every later change.
 */
export function useGivenList<Entry>(given: () => Entry[] | undefined, emit: EmitFn<ListEvents<Entry>>) {
  const entries = computed(() => given() ?? [])

  function replace(changed: Entry[]) {
    given()?.splice(0, Infinity, ...changed)
    emit('update:list', changed)
    emit('update:modelValue', changed)
    emit('change', changed)
  }

  return { entries, replace }
}
