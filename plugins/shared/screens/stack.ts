import { ref, shallowRef, type Component } from 'vue'
import {
  createRouter,
  createWebHashHistory,
  isNavigationFailure,
  NavigationFailureType,
  type RouteLocationNormalizedLoaded,
  type Router,
  type RouteRecordRaw,
} from 'vue-router'
import { closeOverlay } from './overlays'
import { addressKeys, fromAddress, type Handed, type Query } from './query'
import { routeTable, samePath } from './routeTable'

declare module 'vue-router' {
  interface RouteMeta {
    /** The function whose "open" right the screen needs. */
    funCode?: number
    /** A tab of the bottom bar. The tabs share one place in the pile and stay alive side by side. */
    tab?: boolean
    /** Entering it starts the stored page stack anew. */
    root?: boolean
    standIn?: boolean
  }
}

/** One live screen: a history entry and what belongs to it. */
export interface Entry {
  readonly id: number
  readonly position: number
  readonly route: RouteLocationNormalizedLoaded
  readonly query: Query
  /** Counts the times that it came to the top. */
  showing: number
  /** Belongs to the current showing only. */
  handed?: Handed
  /** Goes to the screen that is returned to. */
  note?: () => Handed | undefined
  mayLeave?: () => boolean | Promise<boolean>
  mark?: string
}

export type Move = 'start' | 'open' | 'replace' | 'back'

/** Oldest first; the last one is shown. */
export const entries = shallowRef<Entry[]>([])

/** True from the tap that opens or leaves a screen until the next one stands. */
export const moving = ref(false)

export let router: Router

let lastId = 0
let opening: { fullPath: string; query: Query } | undefined
let returning: { arrived: Promise<void>; arrive: () => void } | undefined
/** While a screen asks whether it may be left: whether it stays. The history has undone the step back by then. */
let staying: Promise<boolean> | undefined
const moveListeners: ((entry: Entry, move: Move) => void)[] = []

export const topEntry = (): Entry | undefined => entries.value[entries.value.length - 1]
export const onMove = (listener: (entry: Entry, move: Move) => void) => void moveListeners.push(listener)

const historyPosition = (): number => history.state?.position ?? 0

function moveTo(position: number): Move {
  const top = topEntry()
  if (!top) return 'start'
  if (position === top.position) return 'replace'
  return position < top.position ? 'back' : 'open'
}

function newEntry(route: RouteLocationNormalizedLoaded, position: number): Entry {
  const given = opening?.fullPath === route.fullPath ? opening.query : {}
  const { temp, ...query } = { ...fromAddress(route.query), ...given } as Query
  const handed = typeof temp === 'object' ? (temp as Handed) : undefined
  return { id: ++lastId, position, route, query, showing: 0, handed }
}

function arrive(route: RouteLocationNormalizedLoaded) {
  const position = historyPosition()
  const move = moveTo(position)
  const note = move === 'back' ? topEntry()?.note?.() : undefined

  const staysHere = (entry: Entry) => move === 'back' || (route.meta.tab && entry.route.meta.tab)
  const alive = entries.value.filter(
    (entry) => entry.position < position || (entry.position === position && staysHere(entry)),
  )
  const known = alive.find((entry) => entry.position === position && samePath(entry.route.path, route.path))
  const entry = known ?? newEntry(route, position)

  if (known || note) entry.handed = note
  entry.showing++
  entries.value = [...alive.filter((other) => other !== entry), entry]
  for (const listener of moveListeners) listener(entry, move)
}

function mayLeaveTop() {
  const answer = topEntry()?.mayLeave?.()
  if (!(answer instanceof Promise)) return answer
  const mine = (staying = answer.then(async (leaves) => {
    if (!leaves) await new Promise((undone) => addEventListener('popstate', undone, { once: true }))
    if (staying === mine) staying = undefined
    return !leaves
  }))
  return answer
}

export function createScreens(routes: RouteRecordRaw[]): Router {
  router = createRouter({ history: createWebHashHistory(), routes: routeTable(routes) })
  const isBack = () => moveTo(historyPosition()) === 'back'
  router.beforeEach(() => void (moving.value = !!topEntry()))
  router.beforeEach(() => !closeOverlay(isBack() && !returning))
  router.beforeResolve(() => {
    // The screen that is left may have a question first.
    moving.value = false
    return isBack() ? mayLeaveTop() : undefined
  })
  router.onError(() => void (moving.value = false))
  router.afterEach((to, _from, failure) => {
    if (!isNavigationFailure(failure, NavigationFailureType.cancelled)) moving.value = false
    if (!failure) arrive(to)
    returning?.arrive()
  })
  return router
}

/** A row of a route table, named after its path. The screen's code is fetched when it is first opened. */
export const screenRoute = (
  path: string,
  component: () => Promise<Component>,
  meta?: RouteRecordRaw['meta'],
): RouteRecordRaw => ({ path, name: path.slice(1), component, meta })

/** One screen under several paths, each with what the screen is then `of`. */
export const screenRoutes = (component: () => Promise<Component>, paths: Record<string, string>) =>
  Object.entries(paths).map(([of, path]) => ({ ...screenRoute(path, component), props: { of } }))

/** A plain page for a path that has no screen. It gives way to a real route of that path. */
export const standIn = (path: string, title?: string, meta?: RouteRecordRaw['meta']): RouteRecordRaw => ({
  path,
  component: () => import('./NotBuilt.vue'),
  props: { title },
  meta: { ...meta, standIn: true },
})

async function navigate(path: string, query: Query, replace: boolean) {
  // A slow answer wants to go on, while the user is asked whether to leave.
  if (staying && !(await staying)) return
  const named = router.resolve(path.startsWith('/') ? path : `/${path}`)
  const target = { path: named.path, query: { ...named.query, ...addressKeys(query) } }
  const { fullPath } = router.resolve(target)
  // A second tap while the screen's code is still on its way.
  if (opening?.fullPath === fullPath) return
  const mine = (opening = { fullPath, query })
  try {
    await router.push({ ...target, replace, force: true })
  } finally {
    if (opening === mine) opening = undefined
  }
}

/**
 * Puts a new screen on top. Records in the query reach it unchanged, through memory. A record under `temp` is a
 * preset: the screen finds it as `handed` at its first showing.
 */
export const openScreen = (path: string, query: Query = {}) => navigate(path, query, false)

/** As `openScreen`, in place of the top screen. This is also how tabs are switched. */
export const replaceScreen = (path: string, query: Query = {}) => navigate(path, query, true)

/** The history says nothing when there is no entry to return to. */
const RETURN_PATIENCE = 1000

/** Resolves once the screen below is on top again. Calls made meanwhile, such as a second tap, count as the same. */
export async function goBackPage(steps = 1): Promise<void> {
  if (staying && !(await staying)) return
  if (returning) return returning.arrived
  let arrive!: () => void
  const arrived = new Promise<void>((resolve) => {
    const timer = setTimeout(() => {
      moving.value = false
      arrive()
    }, RETURN_PATIENCE)
    arrive = () => {
      clearTimeout(timer)
      returning = undefined
      resolve()
    }
  })
  returning = { arrived, arrive }
  moving.value = true
  router.go(-steps)
  return arrived
}

/** Goes back to the nearest screen with this mark or path; one step when a reload has emptied the pile. */
export function backTo(markOrPath: string): Promise<void> {
  const here = historyPosition()
  const below = entries.value.filter((entry) => entry.position < here).reverse()
  const target = below.find((entry) => entry.mark === markOrPath || samePath(entry.route.path, markOrPath))
  return goBackPage(target ? here - target.position : 1)
}
