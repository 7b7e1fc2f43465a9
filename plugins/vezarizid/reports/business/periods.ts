import {
  addDay,
  addMonth,
  addYear,
  formatDate,
  getDaysBetween,
  MonthEndDate,
  MonthFirstDate,
} from '@shared/helpers/date'
import type { Period } from '../frame/query'

const shifted = ({ BeginTime, EndTime }: Period, move: (day: string) => Date): Period => ({
  BeginTime: formatDate(move(BeginTime)),
  EndTime: formatDate(move(EndTime)),
})

const isWholeMonths = ({ BeginTime, EndTime }: Period) =>
  BeginTime === MonthFirstDate(BeginTime) && EndTime === MonthEndDate(EndTime)
const monthNumber = (day: string) => Number(day.slice(0, 4)) * 12 + Number(day.slice(5, 7))

export const yearBefore = (period: Period) => shifted(period, (day) => addYear(day, -1))

export const monthOf = (day: string | Date): Period => ({ BeginTime: MonthFirstDate(day), EndTime: MonthEndDate(day) })

/** As many whole months, or else as many days, just before. */
export function previousPeriod(period: Period): Period {
  const { BeginTime, EndTime } = period
  if (!isWholeMonths(period)) return shifted(period, (day) => addDay(day, -1 - getDaysBetween(EndTime, BeginTime)))
  const months = monthNumber(EndTime) - monthNumber(BeginTime) + 1
  return { BeginTime: formatDate(addMonth(BeginTime, -months)), EndTime: formatDate(addDay(BeginTime, -1)) }
}
