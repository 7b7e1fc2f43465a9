import { standIn } from '@shared/screens'
import type { RouteLocationNormalized, RouteRecordRaw } from 'vue-router'
import { menuEntries } from './menus'

const labelOf = (path: string, type: unknown) =>
  menuEntries.find((entry) => entry.path === path && (!entry.query || entry.query.type === Number(type)))?.linkeName

/** Adds a plain page for each menu entry whose screen does not exist yet. */
export function withMenuRoutes(routes: RouteRecordRaw[]): RouteRecordRaw[] {
  const paths = [...new Set(menuEntries.map(({ path }) => path))]
  const standIns = paths.map((path) => ({
    ...standIn(path),
    props: ({ query }: RouteLocationNormalized) => ({ title: labelOf(path, query.type) }),
  })) as RouteRecordRaw[]
  return [...routes, ...standIns]
}
