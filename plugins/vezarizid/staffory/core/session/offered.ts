import { isByAddress } from '@shared/screens/pageStack'
import { NO_RIGHT } from '@shared/session/rights'
import { toast } from '@shared/ui/toast'
import type { NavigationGuard, RouteRecordRaw } from 'vue-router'
import { isHomeEntry, menusFor } from '../home/menus'
import type { Roles } from '../records'
import { staffStore } from '../staffStore'

/** By a screen's path: the entries of the home that lead to it. A screen without its own has all those of its trade. */
const waysTo = new Map<string, string[]>()

export function noteEntries(trade: RouteRecordRaw[]) {
  const entries = trade.map(({ path }) => path).filter(isHomeEntry)
  for (const { path } of trade) waysTo.set(path, isHomeEntry(path) ? [path] : entries)
  return trade
}

/** An agency user may look at another company as its owner does. */
const menusOf = (user: Roles) => [
  ...menusFor(user),
  ...(user.IsAgency ? menusFor({ IsBoss: true, IsAgencySeeOthers: true }) : []),
]

/** An address opens no screen that the home offers only to others. */
export const offeredGuard: NavigationGuard = (to) => {
  const ways = waysTo.get(to.matched[0]?.path ?? '')
  const user = staffStore.userInfo
  if (!ways?.length || !user || !isByAddress(to)) return
  if (menusOf(user).some(({ entries }) => entries.some(({ screen }) => ways.includes(screen.path)))) return
  toast.info(NO_RIGHT)
  return '/index'
}
