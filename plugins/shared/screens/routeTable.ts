import type { RouteRecordRaw } from 'vue-router'

export const samePath = (a: string, b: string) => a.toLowerCase() === b.toLowerCase()

const pathsOf = ({ path, alias = [] }: RouteRecordRaw) => [path, alias].flat().map((one) => one.toLowerCase())

/** Drops the stand-ins of paths that are taken, and refuses twins: the router would silently keep only one of them. */
export function routeTable(routes: RouteRecordRaw[]): RouteRecordRaw[] {
  const taken = new Set<unknown>()
  const real = routes.filter(({ meta }) => !meta?.standIn)
  for (const key of real.flatMap((route) => [...pathsOf(route), ...(route.name ? [route.name] : [])])) {
    if (taken.has(key)) throw new Error(`Two routes are called ${String(key)}.`)
    taken.add(key)
  }
  const standIns = routes.filter((route) => route.meta?.standIn && !taken.has(route.path.toLowerCase()))
  return [...real, ...standIns]
}
