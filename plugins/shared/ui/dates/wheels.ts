import dayjs, { type Dayjs } from 'dayjs'
import { type DateLike, s2d } from '../../helpers/date'

const WHEELS = [
  { unit: 'year', label: '年' },
  { unit: 'month', label: '月' },
  { unit: 'date', label: '日' },
  { unit: 'hour', label: '' },
  { unit: 'minute', label: '' },
] as const

/** How far the wheels go, and the text that such a date travels as. */
const PRECISIONS = {
  year: { wheels: 1, format: 'YYYY' },
  month: { wheels: 2, format: 'YYYY-MM' },
  day: { wheels: 3, format: 'YYYY-MM-DD' },
  minute: { wheels: 5, format: 'YYYY-MM-DD HH:mm:00' },
}

export type Precision = keyof typeof PRECISIONS

export interface DateBounds {
  minDate?: DateLike
  maxDate?: DateLike
}

/** Year, month from 1, day, hour, minute: as many as there are wheels. */
export type Position = number[]

const partsOf = (date: Dayjs) => WHEELS.map(({ unit }) => date.get(unit) + (unit === 'month' ? 1 : 0))

const dateAt = ([year = 0, month = 1, day = 1, hour = 0, minute = 0]: Position) =>
  dayjs(new Date(year, month - 1, day, hour, minute))

/** An empty or unreadable date stands for now. */
export const positionOf = (date?: DateLike | null): Position =>
  partsOf(date && dayjs(date).isValid() ? dayjs(date) : dayjs())

export const textAt = (position: Position, precision: Precision) =>
  dateAt(position).format(PRECISIONS[precision].format)

/** What each wheel offers, and the position nearest to the wanted one that exists within the bounds. */
export function wheelsAt(wanted: Position, precision: Precision, { minDate, maxDate }: DateBounds = {}) {
  const earliest = partsOf(dayjs(minDate || '1900-01-01'))
  const latest = partsOf(maxDate ? dayjs(maxDate) : dayjs().add(100, 'year').endOf('year'))
  const position: Position = []
  const isOn = (bound: Position) => position.every((value, index) => value === bound[index])

  const columns = WHEELS.slice(0, PRECISIONS[precision].wheels).map(({ label }, index) => {
    const from = isOn(earliest) ? earliest[index]! : [0, 1, 1, 0, 0][index]!
    const to = isOn(latest) ? latest[index]! : [0, 12, dateAt(position).daysInMonth(), 23, 59][index]!
    position.push(Math.max(from, Math.min(to, wanted[index] ?? from)))
    return Array.from({ length: Math.max(1, to - from + 1) }, (_, step) => ({
      value: from + step,
      text: s2d(from + step) + (precision === 'minute' ? '' : label),
    }))
  })
  return { columns, position }
}
