import { shallowReactive } from 'vue'

/** What is ticked in a list. */
export function useChecks<Key>() {
  const keys = shallowReactive(new Set<Key>())
  return {
    has: (key: Key) => keys.has(key),
    any: () => keys.size > 0,
    /** In the order in which they were ticked. */
    all: () => [...keys],
    toggle: (key: Key) => void (keys.delete(key) || keys.add(key)),
    reset(ticked: readonly Key[] = []) {
      keys.clear()
      for (const key of ticked) keys.add(key)
    },
  }
}
