import { useScreen } from '@shared/screens'
import { computed, shallowReactive } from 'vue'

/** What is chosen in a selector, in the order of choosing. It outlives searches, and is handed back only when confirmed. */
export function useSelection<Row>(idOf: (row: Row) => string) {
  const screen = useScreen<{ isSelector: boolean }>()
  const { isSelector } = screen.query
  const byId = shallowReactive(new Map<string, Row>())
  if (isSelector) screen.onLeaveHandBack(() => ({ item: [] }))

  const add = (row: Row) => void byId.set(idOf(row), row)
  const remove = (row: Row) => byId.delete(idOf(row))
  return {
    chosen: computed(() => [...byId.values()]),
    twinOf: (row: Row) => byId.get(idOf(row)),
    add,
    remove,
    toggle: (row: Row) => void (remove(row) || add(row)),
    finish: (item: unknown[]) => (isSelector ? screen.handBack({ item }) : screen.close()),
  }
}
