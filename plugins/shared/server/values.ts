// Servers write one value in many ways. The apps know it in one, and so it can be shown, compared and added up.
import { formatDateTime, s2d } from '../helpers/date'

const NAMES = 'Amount|Money|Price|Sum|Fee|Rate|Agio|Discount|Cost|Gain|Multiple|ManHour|Integral|Perf'
const FIGURE = new RegExp(`(${NAMES})\\d?$|(^|_)(${NAMES.toLowerCase()}|${NAMES.toUpperCase()})$`)
const NUMBER = /^-?(0|[1-9]\d{0,14})(\.\d+)?$/

/** As a text, even a 0 would count as "yes". */
const IS_FLAG = /^(Flag\w+|BillState)$/
const DIGIT = /^\d$/

/** Texts, also where a server counts its records. 0 stands for none. */
const IS_ID = /(^id|Id|ID|^[bB]illNo|[mM]obile|[pP]hone|[tT]el)$/

/** With a time of day and a time zone, or without. */
const DATE = /^(\d{4})([-/])(\d\d?)\2(\d\d?)(?:[T ]+(\d\d?):(\d\d)(?::(\d\d)(?:[.,]\d+)?)?(?: ?(Z|[+-]\d\d:?\d\d))?)?$/
const IS_DATE = /(date|time|day|start|end)$/i
/** What people write, even a date, stays as they wrote it. */
const IS_PROSE = /(remarks?|memo|explain|suggestion|summary|content|desc(ription)?)$/i
const MILLISECONDS = /^\/Date\((-?\d+)([+-]\d{4})?\)\/$/
/** From 1973 to 2096: no other number in a date's field is as large. */
const isMilliseconds = (value: unknown) => Number(value) >= 1e11 && Number(value) < 4e12

/** Databases that have no empty date keep their first one, and those that have no days their midnights. */
const tidy = (date: string) => (date < '1901' ? null : date.replace(/ 00:00(:00)?$/, ''))

/** "YYYY-MM-DD HH:mm:ss", or the day alone; null for a date that stands for none. */
function readDate(field: string, text: string) {
  const [, milliseconds] = MILLISECONDS.exec(text) ?? []
  if (milliseconds) return tidy(formatDateTime(Number(milliseconds)))
  const [, year, , month, day, hour, minute, second, zone] = DATE.exec(text) ?? []
  // "3000-1-12" may also be the number of a part.
  if (!year || !(hour ? !IS_PROSE.test(field) : IS_DATE.test(field))) return text
  const date = [year, s2d(month!), s2d(day!)].join('-')
  if (!hour) return tidy(date)
  const time = [s2d(hour), minute, ...(second ? [second] : [])].join(':')
  return tidy(zone ? formatDateTime(`${date}T${time}${zone.replace(/(\d\d)(\d\d)$/, '$1:$2')}`) : `${date} ${time}`)
}

/** For `JSON.parse`. */
export function readValue(field: string, value: unknown) {
  if (isMilliseconds(value) && IS_DATE.test(field)) return tidy(formatDateTime(Number(value)))
  if (typeof value === 'number' && value && IS_ID.test(field)) return String(value)
  if (typeof value !== 'string') return value
  // Columns of a fixed width are filled up with spaces.
  const text = value.trimEnd()
  if ((FIGURE.test(field) && NUMBER.test(text)) || (IS_FLAG.test(field) && DIGIT.test(text))) return Number(text)
  return readDate(field, text)
}
