/*
 * Defines the entries of the home's menus and chooses which of them a set of roles is shown. Each
 * entry joins a label, an icon and a screen taken from the routes of its trade, so a path is
 * written in one place only. `menusFor` builds the cards from the roles, and `isHomeEntry` knows
 * the paths of all the menus whatever the roles. The lists are built once and some are handed out
 * as they are, so callers must not change them.
 */
import type { AnyScreen, Screen } from '@shared/screens'
import { AMBER, BLUE, CORAL, GREEN, TEAL, VIOLET } from '@shared/ui/menus/inks'
import IconAward from '~icons/tabler/award'
import IconStore from '~icons/tabler/building-store'
import IconCalendar from '~icons/tabler/calendar-plus'
import IconIncome from '~icons/tabler/cash-banknote'
import IconBars from '~icons/tabler/chart-bar'
import IconDonut from '~icons/tabler/chart-donut'
import IconTrend from '~icons/tabler/chart-line'
import IconPie from '~icons/tabler/chart-pie'
import IconChecks from '~icons/tabler/checklist'
import IconRecheck from '~icons/tabler/clipboard-search'
import IconReport from '~icons/tabler/file-check'
import IconGauge from '~icons/tabler/gauge'
import IconList from '~icons/tabler/list-details'
import IconMoon from '~icons/tabler/moon'
import IconNotebook from '~icons/tabler/notebook'
import IconCost from '~icons/tabler/receipt'
import IconGain from '~icons/tabler/report-money'
import IconSettings from '~icons/tabler/settings'
import IconSun from '~icons/tabler/sun'
import IconTarget from '~icons/tabler/target-arrow'
import IconTrophy from '~icons/tabler/trophy'
import IconWallet from '~icons/tabler/wallet'
import type { Component } from 'vue'
import { analysisScreens } from '../../analysis/routes'
import { businessScreens } from '../../business/routes'
import { dailyScreens } from '../../daily/routes'
import { financeScreens, moneyLists } from '../../finance/routes'
import { meetingScreens } from '../../meetings/routes'
import { pointScreens } from '../../points/routes'
import { saturationScreens } from '../../saturation/routes'
import { settingScreens } from '../../settings/routes'
import { targetLists } from '../../targets/routes'
import { keepsSettings, type Roles } from '../records'
import type { AuditCounts } from './figures'

interface HomeMenuEntry {
  linkeName: string
  screen: AnyScreen
  icon: Component
  ink: string
  /**
   * Tells apart entries that open the same screen: 晨会 is type 1 and 夕会 type 2 on one path.
   */
  query?: { type: number }
  /** The count that its badge shows. */
  num?: keyof AuditCounts
  /** The roles that are offered it. Absent: everybody who sees its menu. */
  marks?: (keyof Roles | 'IsAgencySeeOthers')[]
}

/**
 * An entry made without `rest` has no `marks`. In a menu that is filtered by role, such an entry
 * would be shown to nobody by the filter.
 */
const entry = (linkeName: string, screen: AnyScreen, icon: Component, ink: string, rest?: Partial<HomeMenuEntry>) => ({
  linkeName,
  screen,
  icon,
  ink,
  ...rest,
})

const meetings = (screen: Screen<{ type: number }>) => [
  entry('晨会', screen, IconSun, AMBER, { query: { type: 1 } }),
  entry('夕会', screen, IconMoon, VIOLET, { query: { type: 2 } }),
]

const workerMenu: HomeMenuEntry[] = [
  ...meetings(meetingScreens.ownMeetings),
  entry('日报填写', dailyScreens.dailyReportList, IconNotebook, BLUE),
  entry('个人月度目标', targetLists.employee, IconTarget, CORAL),
  entry('申请积分', pointScreens.requestList, IconAward, GREEN),
  entry('积分明细', pointScreens.pointsStatement, IconList, TEAL),
]

const bossMenu: HomeMenuEntry[] = [
  ...meetings(meetingScreens.companyMeetings),
  entry('员工积分', pointScreens.staffPoints, IconAward, GREEN),
  entry('单位月度目标', targetLists.boss, IconTarget, CORAL),
  entry('项目占比', analysisScreens.itemShare, IconPie, BLUE),
  entry('员工数据总览', analysisScreens.workerOverview, IconBars, TEAL),
]

/**
 * `IsAgencySeeOthers` is not a right of the user. `useHome` sets it while another company is being
 * looked at.
 */
const DESK_OR_AGENCY: HomeMenuEntry['marks'] = ['IsFrontAuthority', 'IsAgencySeeOthers']

/**
 * An administrator gets this list whole and in this order, whatever the marks say. For others the
 * order follows `FRONT_ORDER`.
 */
const frontMenu: HomeMenuEntry[] = [
  entry('月度目标制定', targetLists.maker, IconCalendar, CORAL, { marks: ['IsFrontAuthority'] }),
  entry('积分审核', pointScreens.requestsToAudit, IconChecks, GREEN, { marks: ['IsCheckScore'], num: 'scores' }),
  entry('日报审核', dailyScreens.reportsToAudit, IconReport, BLUE, { marks: ['IsCheckReport'], num: 'reports' }),
  entry('业务分类统计', businessScreens.statisticList, IconDonut, VIOLET, { marks: DESK_OR_AGENCY }),
  entry('工单复查', businessScreens.recheckList, IconRecheck, AMBER, { marks: DESK_OR_AGENCY, num: 'bills' }),
]

/**
 * Being an administrator does not open this whole menu: 分析 still needs `IsAgency`.
 */
const manageMenu: HomeMenuEntry[] = [
  entry('设置', settingScreens.settingIndex, IconSettings, BLUE, { marks: ['IsAuthority', 'IsAdmin'] }),
  entry('分析', analysisScreens.indexMaster, IconTrend, TEAL, { marks: ['IsAgency'] }),
]

const financeMenu: HomeMenuEntry[] = [
  entry('收入表', moneyLists.income, IconIncome, GREEN),
  entry('支出表', moneyLists.cost, IconCost, CORAL),
  entry('利润表', financeScreens.gainList, IconGain, BLUE),
  entry('项目饱和度', saturationScreens.saturationList, IconGauge, VIOLET),
]

/** The request names no company, so the list is always that of the user's own. */
const contributions = entry('员工贡献表', financeScreens.contributionList, IconTrophy, AMBER)

/** What the profits and the contributions are worked out from. */
const baseFigures = [
  entry('公司信息', settingScreens.companyInfo, IconStore, TEAL),
  entry('员工工资表', settingScreens.salaryTable, IconWallet, CORAL),
]

/**
 * A new menu has to be added here too, or `isHomeEntry` will not know its paths. Entries that
 * share a path count once in the set.
 */
const EVERY_MENU = [workerMenu, bossMenu, frontMenu, manageMenu, financeMenu, [contributions], baseFigures]
const entryPaths = new Set(EVERY_MENU.flatMap((entries) => entries.map(({ screen }) => screen.path)))
/**
 * Compares the path alone, so the query must be cut off before the call.
 */
export const isHomeEntry = (path: string) => entryPaths.has(path)

/** Audits come before the desk's other work. */
const FRONT_ORDER = ['IsCheckReport', 'IsCheckScore', 'IsFrontAuthority', 'IsAgencySeeOthers'] as const

/** The menu cards of a user, or those of a look at another company. */
export function menusFor(roles: Partial<Roles> & { IsAgencySeeOthers?: boolean }) {
  // Going through the roles first puts the entries in the order of `FRONT_ORDER`: with
  // `IsCheckScore` and `IsFrontAuthority`, 积分审核 comes before 月度目标制定. An entry is repeated for each
  // of its marks that the roles hold. This stays without effect because the roles from `useHome`
  // never hold both marks of `DESK_OR_AGENCY`.
  const front = FRONT_ORDER.flatMap((mark) => frontMenu.filter(({ marks }) => roles[mark] && marks?.includes(mark)))
  // Cards left without entries are dropped at the end, so each condition may simply give an empty
  // list. The first card always stays, as both of its menus have entries. A look at another
  // company sets `IsBoss` but no `IsAdmin`, which leaves out the settings and the base figures.
  return [
    roles.IsBoss ? { title: '老板的一天', entries: bossMenu } : { title: '员工的一天', entries: workerMenu },
    {
      title: '财务分析',
      entries: roles.IsBoss
        ? [
            ...financeMenu,
            ...(roles.IsAgencySeeOthers ? [] : [contributions]),
            ...(keepsSettings(roles) ? baseFigures : []),
          ]
        : [],
    },
    { title: '前台的一天', entries: roles.IsAdmin ? frontMenu : front },
    { title: '管理功能', entries: manageMenu.filter(({ marks }) => marks?.some((mark) => roles[mark])) },
  ].filter(({ entries }) => entries.length)
}
