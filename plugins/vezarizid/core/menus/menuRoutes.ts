import { standIn } from '@shared/screens'
import type { RouteRecordRaw } from 'vue-router'
import { SHARED_SCREENS } from './launch'
import { menuDetailList } from './menuTable'

/** Gives each launcher entry's screen the entry's right, and a plain page where the screen does not exist. */
export function withMenuRoutes(routes: RouteRecordRaw[]): RouteRecordRaw[] {
  // A screen that serves several entries has neither the name nor the right of any one of them.
  const entries = menuDetailList.filter(({ path }) => path && !(path in SHARED_SCREENS))
  const rights = new Map(entries.map(({ path, funCode }) => [path.toLowerCase(), funCode]))
  const standIns = entries.map(({ path, name }) => standIn(path, name))
  return [...routes, ...standIns].map((route) => {
    const funCode = route.meta?.funCode ?? rights.get(route.path.toLowerCase())
    return funCode ? { ...route, meta: { ...route.meta, funCode } } : route
  })
}
