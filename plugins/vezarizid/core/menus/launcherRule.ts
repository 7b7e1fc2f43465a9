import { isOn } from '@shared/helpers/records'
import { IsIOS } from '@shared/host/platform'
import { isTrialAccount } from '@shared/session/operator'
import { getUserRight, Right } from '@shared/session/rights'
import { stored } from '@shared/session/stored'
import { type MenuEntry, type MenuGroup, menuList } from './menuTable'

/** The home screen, the chosen lists of the two menu screens, or one of their group sections. */
type MenuContext = 'home' | 'mine' | MenuGroup

const hasSupplyChain = () => !!stored.gylToken.get()

function buysCentrally() {
  const company = stored.operatorbaseinfo.get()
  return hasSupplyChain() && isOn(company?.HasMainData) && !isOn(company?.IsMain)
}

/** The supply chain grants these: the operator neither chooses nor removes them. */
const GRANTED: Record<string, () => boolean> = {
  代客下单: () => stored.daikeright.get() === '1' && hasSupplyChain(),
  集采订单: buysCentrally,
  集采查询: buysCentrally,
}

const NEEDS: Record<string, () => boolean> = {
  ...GRANTED,
  AutoX3检测: () => !IsIOS(),
  商城收货() {
    const session = stored.loginMess.get()
    return Number(session?.CircleMark) === 1 && Boolean(session?.EntSecretKey)
  },
}

/** Whether this session has the entry at all, however the menus are arranged. */
export function isAvailable({ name, version, funCode }: MenuEntry): boolean {
  const edition = stored.ProductVersion.get()
  if (!edition || !version.includes(edition)) return false
  return (!funCode || getUserRight(funCode, Right.open)) && (NEEDS[name]?.() ?? true)
}

function belongs({ name, state, gj, parentid }: MenuEntry, context: MenuContext) {
  if (typeof context === 'object') return parentid === context.id
  if (name in GRANTED) return context === 'home'
  return state === 1 && !(context === 'home' && gj && isTrialAccount())
}

/** The launcher rule. */
export const getRightNew = (entry: MenuEntry, context: MenuContext) => belongs(entry, context) && isAvailable(entry)

export const byPosition = (a: MenuEntry, b: MenuEntry) => a.ind - b.ind

export const shownEntries = (entries: readonly MenuEntry[], context: 'home' | 'mine') =>
  entries.filter((entry) => getRightNew(entry, context)).sort(byPosition)

const GROUPS_LEFT_OUT: Record<string, string[]> = {
  garviolt: ['车间管理', '销售', '会员', '现金银行', '我的', '客户管家'],
  delmora: ['车间管理', '服务工单'],
}

/** The catalogue group by group, without the groups that have nothing to show. */
export function menuSections(entries: readonly MenuEntry[]) {
  const leftOut = [...(GROUPS_LEFT_OUT[stored.ProductVersion.get() ?? ''] ?? []), isTrialAccount() && '客户管家']
  return menuList
    .filter(({ name }) => !leftOut.includes(name))
    .map((group) => ({
      name: group.name,
      entries: entries.filter((entry) => getRightNew(entry, group)).sort((a, b) => a.order - b.order),
    }))
    .filter((section) => section.entries.length)
}

export function matchesSearch({ name, fullPin, simplPin }: MenuEntry, text: string) {
  const wanted = text.toLowerCase()
  const holds = (key: string, part: string) => key.toLowerCase().includes(part)
  return holds(name, wanted) || holds(fullPin, wanted) || holds(simplPin, wanted.trim())
}
