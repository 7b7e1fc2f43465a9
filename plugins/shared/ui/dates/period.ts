import dayjs from 'dayjs'
import { addDay, type DateLike, formatDate } from '../../helpers/date'
import type { DateBounds } from './wheels'

/** Both days belong to it; an empty side is open. */
export interface DateRange {
  beginTime: string
  endTime: string
}

/** As reports ask for it: `EndTime` is the first day after. */
export interface Period {
  BeginTime: string
  EndTime: string
}

export type StepUnit = 'day' | 'month'
export type QuickRange = StepUnit | 'week' | 'year'

export const QUICK_RANGES: { text: string; value: QuickRange }[] = [
  { text: '本年', value: 'year' },
  { text: '本月', value: 'month' },
  { text: '本周', value: 'week' },
  { text: '今日', value: 'day' },
]

/** A week starts on Monday. */
function firstDay(unit: QuickRange, date: DateLike) {
  const day = dayjs(date)
  return formatDate(unit === 'week' ? addDay(date, 1 - (day.day() || 7)) : day.startOf(unit).toDate())
}

export const quickRange = (unit: QuickRange, today: DateLike = new Date()): DateRange => ({
  beginTime: firstDay(unit, today),
  endTime: formatDate(today),
})

export function periodOf(unit: StepUnit, date: DateLike): Period {
  const BeginTime = firstDay(unit, date)
  return { BeginTime, EndTime: formatDate(dayjs(BeginTime).add(1, unit).toDate()) }
}

/** The day or month so many steps away, as text; nothing when that lies beyond a bound. */
export function stepped(unit: StepUnit, date: DateLike, steps: number, { minDate, maxDate }: DateBounds = {}) {
  const target = dayjs(date).add(steps, unit)
  if ((minDate && target.isBefore(minDate, unit)) || (maxDate && target.isAfter(maxDate, unit))) return
  return target.format(unit === 'day' ? 'YYYY-MM-DD' : 'YYYY-MM')
}
