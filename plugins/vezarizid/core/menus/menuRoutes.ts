import { samePath, standIn } from '@shared/screens'
import type { RouteMeta, RouteRecordRaw } from 'vue-router'
import { billRoute, SHARED_SCREENS } from './launch'
import { menuDetailList, type MenuEntry } from './menuTable'

/** By path: the entries that lead to a screen, directly or through a picker. */
const leadingTo = new Map<string, MenuEntry[]>()
for (const entry of menuDetailList)
  for (const path of [entry.path, billRoute(entry)].map((one) => one.toLowerCase()))
    leadingTo.set(path, [...(leadingTo.get(path) ?? []), entry])

/** A screen that serves several entries has neither the name nor the right of any one of them. */
const hasOwnScreen = ({ path }: MenuEntry) => path && !(path in SHARED_SCREENS)

/**
 * Says which rights a trade's screens need, so that an address opens nothing that the menu hides:
 * - The screen of a single launcher entry always needs that entry's right.
 * - A screen that several entries or a picker lead to needs, when opened by address, the right of any of these entries.
 * - Every other screen needs, when opened by address, the right of any entry of the trade.
 */
function withRights(trade: RouteRecordRaw[]): RouteRecordRaw[] {
  const withEntries = trade.map((route) => {
    const ways = leadingTo.get(route.path.toLowerCase()) ?? []
    const own = ways.find((entry) => hasOwnScreen(entry) && samePath(entry.path, route.path))
    return { route, funCode: route.meta?.funCode ?? own?.funCode, offered: ways.map(({ funCode }) => funCode) }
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
  ...withRights(menuDetailList.filter(hasOwnScreen).map(({ path, name }) => standIn(path, name))),
]
