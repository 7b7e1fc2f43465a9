import { AMBER, BLUE, CORAL, GREEN, TEAL, VIOLET } from '@shared/ui/menus/inks'
import type { Component } from 'vue'
import IconAward from '~icons/tabler/award'
import IconCalendar from '~icons/tabler/calendar-plus'
import IconBars from '~icons/tabler/chart-bar'
import IconDonut from '~icons/tabler/chart-donut'
import IconTrend from '~icons/tabler/chart-line'
import IconPie from '~icons/tabler/chart-pie'
import IconChecks from '~icons/tabler/checklist'
import IconRecheck from '~icons/tabler/clipboard-search'
import IconReport from '~icons/tabler/file-check'
import IconList from '~icons/tabler/list-details'
import IconMoon from '~icons/tabler/moon'
import IconNotebook from '~icons/tabler/notebook'
import IconSettings from '~icons/tabler/settings'
import IconSun from '~icons/tabler/sun'
import IconTarget from '~icons/tabler/target-arrow'
import IconIncome from '~icons/tabler/cash-banknote'
import IconCost from '~icons/tabler/receipt'
import IconGain from '~icons/tabler/report-money'
import IconGauge from '~icons/tabler/gauge'
import IconTrophy from '~icons/tabler/trophy'
import IconStore from '~icons/tabler/building-store'
import IconWallet from '~icons/tabler/wallet'
import { keepsSettings, type Roles } from '../records'
import type { AuditCounts } from './figures'

export interface HomeMenuEntry {
  linkeName: string
  path: string
  icon: Component
  ink: string
  query?: { type: number }
  /** The count that its badge shows. */
  num?: keyof AuditCounts
  /** Who is offered it, where not everybody who sees its menu is. */
  marks?: (keyof Roles | 'IsAgencySeeOthers')[]
}

const entry = (linkeName: string, path: string, icon: Component, ink: string, rest?: Partial<HomeMenuEntry>) => ({
  linkeName,
  path,
  icon,
  ink,
  ...rest,
})

const meetings = (path: string) => [
  entry('晨会', path, IconSun, AMBER, { query: { type: 1 } }),
  entry('夕会', path, IconMoon, VIOLET, { query: { type: 2 } }),
]

const workerMenu: HomeMenuEntry[] = [
  ...meetings('/meetingListForWoker'),
  entry('日报填写', '/dailyReportList', IconNotebook, BLUE),
  entry('个人月度目标', '/monthPlanList', IconTarget, CORAL),
  entry('申请积分', '/integralRequestList', IconAward, GREEN),
  entry('积分明细', '/integralList', IconList, TEAL),
]

const bossMenu: HomeMenuEntry[] = [
  ...meetings('/meetingListForBoss'),
  entry('员工积分', '/integralListBoss', IconAward, GREEN),
  entry('单位月度目标', '/monthPlanListBoss', IconTarget, CORAL),
  entry('项目占比', '/itemPercent', IconPie, BLUE),
  entry('员工数据总览', '/wokerStatistic', IconBars, TEAL),
]

const DESK_OR_AGENCY: HomeMenuEntry['marks'] = ['IsFrontAuthority', 'IsAgencySeeOthers']

const frontMenu: HomeMenuEntry[] = [
  entry('月度目标制定', '/monthPlanMakerList', IconCalendar, CORAL, { marks: ['IsFrontAuthority'] }),
  entry('积分审核', '/integralExamineList', IconChecks, GREEN, { marks: ['IsCheckScore'], num: 'scores' }),
  entry('日报审核', '/dailyReportExamineList', IconReport, BLUE, { marks: ['IsCheckReport'], num: 'reports' }),
  entry('业务分类统计', '/businessStatisticList', IconDonut, VIOLET, { marks: DESK_OR_AGENCY }),
  entry('工单复查', '/billRecheckList', IconRecheck, AMBER, { marks: DESK_OR_AGENCY, num: 'bills' }),
]

const manageMenu: HomeMenuEntry[] = [
  entry('设置', '/settingIndex', IconSettings, BLUE, { marks: ['IsAuthority', 'IsAdmin'] }),
  entry('分析', '/indexMaster', IconTrend, TEAL, { marks: ['IsAgency'] }),
]

const financeMenu: HomeMenuEntry[] = [
  entry('收入表', '/incomeList', IconIncome, GREEN),
  entry('支出表', '/costList', IconCost, CORAL),
  entry('利润表', '/gainList', IconGain, BLUE),
  entry('项目饱和度', '/itemSaturationAnalysisList', IconGauge, VIOLET),
]

/** Its request names no company, so it is always the user's own. */
const contributions = entry('员工贡献表', '/contributionList', IconTrophy, AMBER)

/** What the profits and the contributions are worked out from. */
const baseFigures = [
  entry('公司信息', '/companyInfoSetting', IconStore, TEAL),
  entry('员工工资表', '/salarySetting', IconWallet, CORAL),
]

const EVERY_MENU = [workerMenu, bossMenu, frontMenu, manageMenu, financeMenu, [contributions], baseFigures]
const entryPaths = new Set(EVERY_MENU.flatMap((entries) => entries.map(({ path }) => path)))
export const isHomeEntry = (path: string) => entryPaths.has(path)

/** Audits come before the desk's other work. */
const FRONT_ORDER = ['IsCheckReport', 'IsCheckScore', 'IsFrontAuthority', 'IsAgencySeeOthers'] as const

/** The menu cards of a user, or those of a look at another company. */
export function menusFor(roles: Partial<Roles> & { IsAgencySeeOthers?: boolean }) {
  const front = FRONT_ORDER.flatMap((mark) => frontMenu.filter(({ marks }) => roles[mark] && marks?.includes(mark)))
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
