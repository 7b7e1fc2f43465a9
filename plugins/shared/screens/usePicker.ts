import type { Query } from './query'
import { openScreen } from './stack'
import { onShown } from './useScreen'

/**
 * Gives a function that opens a picker and says on the spot what becomes of the choice, so that nobody has to remember
 * what it was opened for. `take` runs only for a choice that comes back at the next showing.
 */
export function usePicker() {
  let waiting: { paramName: string; take(item: unknown): unknown } | undefined

  onShown(({ handed }) => {
    const asked = waiting
    waiting = undefined
    if (!asked || handed?.paramName !== asked.paramName) return
    const { item } = handed
    if (item != null && !(Array.isArray(item) && !item.length)) return asked.take(item)
  })

  return <Item>(path: string, query: Query & { paramName: string }, take: (item: Item) => unknown) => {
    waiting = { paramName: query.paramName, take }
    return openScreen(path, query)
  }
}
