/*
 * Turns the server's loosely typed figures into numbers and texts for the home and the ranking.
 * The `load` functions send a request and convert its reply, while the others work on data that
 * the caller already has. Figures pass through `forceToNumber` before any arithmetic, because they
 * may come as texts or not at all. The chart cards are driven by one table, in which each series
 * names its steps and its format.
 */
import { addDay, addMonth, formatTime } from '@shared/helpers/date'
import { forceToNumber } from '@shared/helpers/numbers'
import type { DateRange } from '@shared/ui/dates/period'
import type { PageRequest } from '@shared/ui/lists/listPagingMixin'
import { twoDecimals } from '../formats'
import type { Figure, TargetProgress } from '../records'
import { listRequest, transferCondition } from '../server/listRequest'
import { type HomePageData, webApi } from '../server/webApi'

export type AuditCounts = Record<'scores' | 'reports' | 'bills', number>

export async function loadAuditCounts(): Promise<AuditCounts> {
  const { ScoreNum, ReportNum, RecheckNum } = (await webApi.GetAuditHistoryNum()) ?? {}
  return { scores: forceToNumber(ScoreNum), reports: forceToNumber(ReportNum), bills: forceToNumber(RecheckNum) }
}

export interface IntegralInfo {
  /** Some servers know the total alone. */
  thisMonth?: number
  /** The change against last month, as a fraction. */
  persentScore: number
  total: number
}

export async function loadIntegralInfo(): Promise<IntegralInfo> {
  const { MonthScore, LastMonthScore, TotalScore } = (await webApi.GetCurrentScore()) ?? {}
  const total = forceToNumber(TotalScore)
  // Only null and undefined mean an unknown month. A month of 0 points goes on and is compared
  // like any other.
  if (MonthScore == null) return { persentScore: 0, total }
  const [thisMonth, lastMonth] = [forceToNumber(MonthScore), forceToNumber(LastMonthScore)]
  // A last month of 0 ends the expression at 0, which avoids a division by zero. 120 points after
  // 100 give 0.2.
  return { thisMonth, persentScore: lastMonth && (thisMonth - lastMonth) / lastMonth, total }
}

export async function loadRanking({ beginTime, endTime }: DateRange, page: PageRequest) {
  // Either end may be empty and then sets no limit. The end gets the last second of its day, so
  // that records made during that day are still included.
  const conditions = [
    ...(beginTime ? [transferCondition('BusinessDate', '>=', beginTime)] : []),
    ...(endTime ? [transferCondition('BusinessDate', '<=', `${endTime} 23:59:59`)] : []),
  ]
  const rows = await webApi.GetScoreList(listRequest(conditions, page, 'Score desc'))
  return { rows: rows.map(({ UserID, UserName, Score }) => ({ UserID, UserName, Score: forceToNumber(Score) })) }
}

/** The filled part of a target's bar, in percent. */
export function getWidth({ FinishGoalMoney, GoalMoney }: Omit<TargetProgress, 'PlanType'>) {
  const [finished, goal] = [forceToNumber(FinishGoalMoney), forceToNumber(GoalMoney)]
  return goal > 0 ? Math.min(100, Math.max(0, (100 * finished) / goal)) : 0
}

/** "+12.50%" or "-3.10%"; "+0%" when there was nothing to compare with. */
export function changeText(present: number, previous: number) {
  if (!previous) return '+0%'
  // The sign is chosen after rounding: 999999.99 after 1000000 rounds to zero and reads "+0.00%",
  // not "-0.00%". A negative number brings its own minus.
  const percent = forceToNumber((100 * (present - previous)) / previous, 2)
  return `${percent < 0 ? '' : '+'}${percent.toFixed(2)}%`
}

// Oldest first. The month fields have no number 1: last month is 2.
const MONTHS = {
  suffixes: [6, 5, 4, 3, 2, ''] as const,
  label: (back: number) => formatTime('yyyy-MM', addMonth(new Date(), -back)),
}
const DAYS = {
  suffixes: [6, 5, 4, 3, 2, 1, ''] as const,
  label: (back: number) => formatTime('yyyy-MM-dd', addDay(new Date(), -back)),
}

/**
 * Keeps the server's own text without rounding, and shows a missing or empty figure as "0".
 */
const asReceived = (figure: Figure) => String(figure || 0)

const CHARTS = [
  { id: 'moneyDay', title: '本日业绩', series: 'DateMoney', steps: DAYS, format: twoDecimals },
  { id: 'integralDay', title: '本日总积分', series: 'DateScore', steps: DAYS, format: asReceived },
  { id: 'money', title: '本月业绩', series: 'MonthlyMoney', steps: MONTHS, format: twoDecimals },
  { id: 'integral', title: '本月总积分', series: 'MonthlyScore', steps: MONTHS, format: asReceived },
] as const

export interface Trend {
  id: string
  title: string
  list: { date: string; value: number }[]
  info?: { numbers: string; percent: string }
}

/** The four chart cards; without data, their empty frames. */
export const trendsOf = (data?: HomePageData): Trend[] =>
  CHARTS.map(({ id, title, series, steps: { suffixes, label }, format }) => {
    if (!data) return { id, title, list: [] }
    const figures: Figure[] = suffixes.map((suffix) => data[`${series}${suffix}`])
    // The place in the list sets the date, not the suffix. `MonthlyMoney2` stands one before the
    // end, so it is labelled one month back.
    const list = figures.map((figure, place) => ({
      date: label(figures.length - 1 - place),
      value: forceToNumber(figure),
    }))
    // The change compares the last two steps: 10 yesterday and 12.5 today give "+25.00%".
    const [previous = 0, present = 0] = list.slice(-2).map(({ value }) => value)
    return { id, title, list, info: { numbers: format(data[series]), percent: changeText(present, previous) } }
  })
