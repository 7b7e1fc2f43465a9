import { standIn } from '@shared/screens'
import type { RouteMeta, RouteRecordRaw } from 'vue-router'
import { billRoute, SHARED_SCREENS } from './launch'
import { menuDetailList } from './menuTable'

// A screen that serves several entries has neither the name nor the right of any one of them.
const entries = menuDetailList.filter(({ path }) => path && !(path in SHARED_SCREENS))
const rights = new Map(entries.map(({ path, funCode }) => [path.toLowerCase(), funCode]))

/** The rights of the entries that lead to a screen, at once or through a picker. */
const offeredWith = new Map<string, (number | undefined)[]>()
for (const entry of menuDetailList)
  for (const path of [entry.path, billRoute(entry)].map((one) => one?.toLowerCase()))
    offeredWith.set(path, [...(offeredWith.get(path) ?? []), entry.funCode])

/**
 * Gives each launcher entry's screen the entry's right. By address, a screen that several entries lead to, or a picker
 * stands before, needs the right of one, and a trade's other screens that of any entry of the trade: what the menu hides
 * altogether opens by no address.
 */
function withRights(trade: RouteRecordRaw[]): RouteRecordRaw[] {
  const withEntries = trade.map((route) => {
    const path = route.path.toLowerCase()
    return { route, funCode: route.meta?.funCode ?? rights.get(path), offered: offeredWith.get(path) ?? [] }
  })
  const ofTrade = withEntries.flatMap(({ funCode, offered }) => funCode ?? offered.flatMap((code) => code ?? []))
  return withEntries.map(({ route, funCode, offered }) => {
    const isForAll = offered.includes(undefined)
    const addressFunCodes = isForAll ? [] : offered.length ? offered : ofTrade
    return { ...route, meta: { addressFunCodes, ...route.meta, funCode } as RouteMeta }
  })
}

/** All trades' routes, and a plain page for each launcher entry whose screen does not exist. */
export const withMenuRoutes = (trades: RouteRecordRaw[][]): RouteRecordRaw[] => [
  ...trades.flatMap(withRights),
  ...withRights(entries.map(({ path, name }) => standIn(path, name))),
]
