import { inject, onActivated, onMounted, type InjectionKey } from 'vue'
import type { Handed, Query } from './query'
import { entries, goBackPage, openScreen, replaceScreen, topEntry, type Entry } from './stack'

export const ENTRY: InjectionKey<Entry> = Symbol('screen')

function useEntry(): Entry {
  const entry = inject(ENTRY)
  if (!entry) throw new Error('Only a screen, or a component inside one, has a place in the stack.')
  return entry
}

/** The screen that this component belongs to. A reload keeps only the texts and flags of its query. */
export function useScreen<Given extends object = Query>() {
  const entry = useEntry()
  const isTop = () => topEntry() === entry
  const withQuery = (answer: Query): Handed => ({ ...entry.query, ...answer })

  /** Goes back, unless the user has done so already: a slow save must not close the screen below. */
  const close = async (steps = 1) => void (isTop() && (await goBackPage(steps)))

  /** Goes back and gives the screen below this screen's query with the answer, for one showing. */
  function handBack(answer: Query, steps = 1) {
    entry.note = () => withQuery(answer)
    entry.mayLeave = undefined
    return close(steps)
  }

  return {
    query: entry.query as Partial<Given>,
    params: entry.route.params,
    isTop,
    close,
    handBack,

    /** Opens the next screen, unless the user has left this one while it was waiting for the server. */
    goOn: (path: string, query?: Query) => isTop() && openScreen(path, query),

    /** The path of the screen below, when it is still alive. */
    openerPath: () => entries.value.filter((other) => other.position === entry.position - 1).pop()?.route.path,

    /** A picker's answer. One that the launcher put in front of a bill gives way to that bill; others hand back. */
    async choose(answer: Query) {
      const { pageFrom, type } = entry.query
      if (pageFrom !== 'index' || !type) return handBack(answer)
      if (isTop()) await replaceScreen(String(type), { temp: withQuery(answer), routerType: 'replace' })
    },

    /** What to hand back when the screen is left without `handBack`. */
    onLeaveHandBack: (answer: () => Query) => void (entry.note = () => withQuery(answer())),

    /** Asked before any step back, the phone's own key included; false keeps the screen. */
    guardLeaving: (mayLeave: Entry['mayLeave']) => void (entry.mayLeave = mayLeave),

    /** Names this screen for `backTo`. */
    mark: (name: string) => void (entry.mark = name),
  }
}

interface Showing<Item> {
  first: boolean
  handed?: Handed<Item>
}

/** Runs each time the screen comes to the top, the first time included. */
export function onShown<Item = unknown>(handle: (showing: Showing<Item>) => unknown) {
  const entry = useEntry()
  let seen = 0
  function notice() {
    if (seen === entry.showing || topEntry() !== entry) return
    const first = seen === 0
    seen = entry.showing
    return handle({ first, handed: entry.handed as Handed<Item> | undefined })
  }
  onMounted(notice)
  onActivated(notice)
}

/** Runs when a picker that was opened with this `paramName` comes back with a choice. */
export function onPicked<Item>(paramName: string, take: (item: Item, handed: Handed<Item>) => unknown) {
  onShown<Item>(({ handed }) => {
    if (handed?.paramName !== paramName) return
    const { item } = handed
    if (item != null && !(Array.isArray(item) && !item.length)) return take(item, handed)
  })
}
