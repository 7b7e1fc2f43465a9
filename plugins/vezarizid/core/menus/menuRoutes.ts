import { standIn } from '@shared/screens'
import type { RouteRecordRaw } from 'vue-router'
import { billRoute, SHARED_SCREENS } from './launch'
import { menuDetailList, type MenuEntry } from './menuTable'

const rightsBy = (pathOf: (entry: MenuEntry) => string, entries: MenuEntry[]) =>
  new Map(entries.map((entry) => [pathOf(entry).toLowerCase(), entry.funCode]))

/** Gives each launcher entry's screen the entry's right, and a plain page where the screen does not exist. */
export function withMenuRoutes(routes: RouteRecordRaw[]): RouteRecordRaw[] {
  const isShared = ({ path }: MenuEntry) => path in SHARED_SCREENS
  // A screen that serves several entries has neither the name nor the right of any one of them.
  const entries = menuDetailList.filter((entry) => entry.path && !isShared(entry))
  const rights = rightsBy(({ path }) => path, entries)
  // The bill behind a picker has other ways in, with rights of their own.
  const addressRights = rightsBy(billRoute, menuDetailList.filter(isShared))
  const standIns = entries.map(({ path, name }) => standIn(path, name))
  return [...routes, ...standIns].map((route) => {
    const path = route.path.toLowerCase()
    const { funCode = rights.get(path), addressFunCode = addressRights.get(path) } = route.meta ?? {}
    return { ...route, meta: { ...route.meta, funCode, addressFunCode } }
  })
}
