import { type Ref, ref, watch } from 'vue'

/**
 * `typed` is the text in a list's search box, which may have moved on from the `keyword` that was searched for. Every new
 * question takes it: `restart` loads the list, or changes the keyword, at which the list must call `restart` again.
 */
export function useSearchBox(keyword: Ref<string>, load: () => unknown) {
  const typed = ref(keyword.value)
  watch(keyword, (text) => (typed.value = text), { flush: 'sync' })
  const restart = () => (typed.value === keyword.value ? load() : (keyword.value = typed.value))
  return { typed, restart }
}
