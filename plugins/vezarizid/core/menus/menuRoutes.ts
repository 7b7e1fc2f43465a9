import { notBuilt, samePath, screenRoute } from '@shared/screens'
import type { RouteRecordRaw } from 'vue-router'
import { SHARED_SCREENS } from './launch'
import { menuDetailList } from './menuTable'

/** Gives each launcher entry's screen the entry's right, and a plain page where the screen does not exist yet. */
export function withMenuRoutes(routes: RouteRecordRaw[]): RouteRecordRaw[] {
  // A screen that serves several entries has neither the name nor the right of any one of them.
  const entries = menuDetailList.filter(({ path }) => path && !(path in SHARED_SCREENS))
  const missing = entries.filter(({ path }) => !routes.some((route) => samePath(route.path, path)))
  // The router would drop a route for a later one of the same name.
  const isNameFree = (name: string) => !routes.some((route) => route.name === name)

  const standIns = missing
    .filter(({ name }) => isNameFree(name))
    .map(({ path, name }) => screenRoute(path, name, notBuilt))
  return [...routes, ...standIns].map((route) => {
    const funCode = route.meta?.funCode ?? entries.find(({ path }) => samePath(path, route.path))?.funCode
    return funCode ? { ...route, meta: { ...route.meta, funCode } } : route
  })
}
