import {
  addDay,
  addMonth,
  addYear,
  formatDate,
  getDaysBetween,
  MonthEndDate,
  MonthFirstDate,
} from '@shared/helpers/date'
import type { Period, ReportQuery } from '../frame/query'

const shifted = ({ BeginTime, EndTime }: Period, move: (day: string) => Date): Period => ({
  BeginTime: formatDate(move(BeginTime)),
  EndTime: formatDate(move(EndTime)),
})

const isWholeMonths = ({ BeginTime, EndTime }: Period) =>
  BeginTime === MonthFirstDate(BeginTime) && EndTime === MonthEndDate(EndTime)
const monthNumber = (day: string) => Number(day.slice(0, 4)) * 12 + Number(day.slice(5, 7))

export const yearBefore = (period: Period) => shifted(period, (day) => addYear(day, -1))

export const monthOf = (day: string | Date): Period => ({ BeginTime: MonthFirstDate(day), EndTime: MonthEndDate(day) })

/** The whole month or year in which the period ends; by days it stays as it is. */
export function wholePeriod({ BeginTime, EndTime, dateType }: ReportQuery): Period {
  const year = EndTime.slice(0, 4)
  if (dateType === 'year') return { BeginTime: `${year}-01-01`, EndTime: `${year}-12-31` }
  return dateType === 'month' ? monthOf(EndTime) : { BeginTime, EndTime }
}

/** The names of a period, of the same a year before ("TB") and of the previous one ("HB"). */
export function periodLabels(query: ReportQuery) {
  const { BeginTime, dateType = 'day' } = query
  const label = (day: string) => day.replace('-', '/').slice(0, { day: 10, month: 7, year: 4 }[dateType])
  const previous = dateType === 'month' ? formatDate(addMonth(BeginTime, -1)) : previousPeriod(query).BeginTime
  return { now: label(BeginTime), TB: label(yearBefore(query).BeginTime), HB: label(previous) }
}

/** The period of the same length just before: as many whole months, or else as many days. */
export function previousPeriod(period: Period): Period {
  const { BeginTime, EndTime } = period
  if (!isWholeMonths(period)) return shifted(period, (day) => addDay(day, -1 - getDaysBetween(EndTime, BeginTime)))
  const months = monthNumber(EndTime) - monthNumber(BeginTime) + 1
  return { BeginTime: formatDate(addMonth(BeginTime, -months)), EndTime: formatDate(addDay(BeginTime, -1)) }
}
