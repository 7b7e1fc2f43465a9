import type { RouteRecordRaw } from 'vue-router'
import { setRouterDepth } from './screens/pageStack'
import { onMove, standIn } from './screens/stack'
import { startPage, type PageOptions } from './startPage'

/** Joins the `routes.ts` files that `import.meta.glob` found. */
export const collectRoutes = (modules: Record<string, unknown>) =>
  Object.values(modules).flatMap((module) => (module as { default: RouteRecordRaw[] }).default)

const HOME_HEAD_START = 1000

/** So that the first tap on the home screen waits for nothing but its own screen. */
const fetchLibrary = () => import('./ui/library').catch(() => {})

/** Starts an app's index page. */
export function startApp({ routes, ...page }: PageOptions) {
  onMove(setRouterDepth)
  startPage({ ...page, routes: [...routes, standIn('/:unknown(.*)*')] })
  setTimeout(fetchLibrary, HOME_HEAD_START)
}
