import { addDay, formatDate, getDaysBetween, MonthFirstDate } from '@shared/helpers/date'
import { forceToNumber, NumberFixed, Precision } from '@shared/helpers/numbers'
import { between, type ListQuery, type Page, type QueryCondition, where } from '@shared/server/listQuery'
import { stored } from '@shared/session/stored'
import type { ConditionRecord } from '@shared/ui/conditions/conditions'

/** The date bar of a list, and the conditions that its two days become. */
export interface ListPeriod {
  name?: string
  where(from: string, to: string): QueryCondition[]
}

/** From the first day to the end of the last. */
export const days = (field: string, name?: string): ListPeriod => ({
  name,
  where: (from, to) => between(field, from, to, 'datetime'),
})

/** As `days`, by a bill's date, for actions that want both bounds with a time of day. */
export const byBillDate: ListPeriod = {
  name: '单据日期',
  where: (from, to) => [
    where('BillDate', '>=', `${from} 00:00:00`, 'datetime'),
    where('BillDate', '<', `${to} 23:59:59`, 'datetime'),
  ],
}

/** As `days`, for actions that are asked for what is before the day after. An empty date sets no bound. */
export const untilNextDay = (field: string, name?: string): ListPeriod => ({
  name,
  where: (from, to) => [
    ...(from ? [where(field, '>=', from, 'datetime')] : []),
    ...(to ? [where(field, '<', formatDate(addDay(to, 1)), 'datetime')] : []),
  ],
})

/** Where most lists begin: this month, in the operator's company. */
export function thisMonthHere(): ConditionRecord {
  const { EntInnerCode, EntName } = stored.loginUserinfo.get() ?? {}
  return { EntInnerCode, EntName, BeginTime: MonthFirstDate(), EndTime: formatDate() }
}

/** A search that leaves out the blank with which a keyboard's suggestion ends. */
export const trimmedIn = (fields: string[]) => (text: string) =>
  text.trim() ? [where(fields.join(','), '%_%', text.trim())] : []

/** For an action that reads its conditions under `Param`. */
export const underParam =
  <Reply>(load: (query: ListQuery) => Promise<Reply>) =>
  ({ param, ...rest }: ListQuery) =>
    load({ ...rest, Param: param })

/** A figure of a list's summary. */
export interface SummaryFigure {
  label: string
  money?: boolean
  /** The operator may not see it. */
  masked?: boolean
  /** The total, in a card of its own. */
  isTotal?: boolean
  /** With this colour it is a slice of the ring under the figures. */
  slice?: string
  of(page: Page<unknown>): number
  format?(value: number): string
}

export const billCount: SummaryFigure = { label: '单据数量', of: ({ total }) => total ?? 0 }

/** A sum over all matching bills, from the reply's one `footer` row. */
export const footerSum = (field: string, label: string, money = true): SummaryFigure => ({
  label,
  money,
  of({ footer }) {
    const sum = ([footer].flat()[0] as Record<string, unknown>)?.[field]
    return money ? NumberFixed(sum, Precision.money) : forceToNumber(sum)
  },
})

/** The same for money that is shown as the server adds it up, with all its decimals. */
export const exactSum = (field: string, label: string) => ({ ...footerSum(field, label, false), money: true })

/** The period of as many days just before this one. */
export function periodBefore({ BeginTime = '', EndTime = '' }: ConditionRecord) {
  const length = getDaysBetween(EndTime, BeginTime) + 1
  return { BeginTime: formatDate(addDay(BeginTime, -length)), EndTime: formatDate(addDay(BeginTime, -1)) }
}

export function ringRatio(current: number, previous: number) {
  if (!previous) return { sign: 0, text: '--' }
  const percent = forceToNumber(((current - previous) / previous) * 100, 2)
  return { sign: percent, text: percent ? `${percent}%` : '持平' }
}
