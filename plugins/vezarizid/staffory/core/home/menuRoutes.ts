import { notBuilt, samePath } from '@shared/screens'
import type { RouteRecordRaw } from 'vue-router'
import { menuEntries } from './menus'

const labelOf = (path: string, type: unknown) =>
  menuEntries.find((entry) => entry.path === path && (!entry.query || entry.query.type === Number(type)))?.linkeName

/** Adds a plain page for each menu entry whose screen does not exist yet. */
export function withMenuRoutes(routes: RouteRecordRaw[]): RouteRecordRaw[] {
  const paths = [...new Set(menuEntries.map(({ path }) => path))]
  const standIns = paths
    .filter((path) => !routes.some((route) => samePath(route.path, path)))
    .map((path): RouteRecordRaw => ({
      path,
      component: notBuilt,
      props: ({ query }) => ({ label: labelOf(path, query.type) }),
    }))
  return [...routes, ...standIns]
}
