// Servers write the same value in different ways: a sum as 1.5 or "1.50", a day as "2026/1/5" or "2026-01-05T00:00:00".
// The apps get each in one form, so that it can be shown, compared and added up.
import dayjs from 'dayjs'
import { formatDateTime, s2d } from '../helpers/date'
import { isFigure } from '../helpers/records'

const NAMES = 'Amount|Money|Price|Sum|Fee|Rate|Agio|Discount|Cost|Gain|Multiple|ManHour|Integral|Perf|Avg|Count|Total'
const FIGURE = new RegExp(`(${NAMES})\\d?$|(^|_)(${NAMES.toLowerCase()}|${NAMES.toUpperCase()})$`)

/** Without the trace of binary sums: 0.30000000000000004 is 0.3. */
const exact = (figure: number) => (Number.isInteger(figure) ? figure : Number(figure.toFixed(8)))

/** Become numbers, as most servers send them: the text "0" would count as true, and `false` is no code in a table. */
const IS_FLAG = /^(Flag\w+|Disabled|BillState|staus|AuditState|(Is|Need|Open)Audit)$/
const FLAG_VALUE = /^(-?\d|true|false) *$/i

/** Ids and phone numbers become texts. 0 means that there is none, and stays. */
const IS_ID = /(^id|Id|ID|^[bB]illNo|[mM]obile|[pP]hone|[tT]el)$/

/** A day, which may have a time, which may have a time zone. */
const DATE = /^(\d{4})([-/])(\d\d?)\2(\d\d?)(?:[T ]+(\d\d?):(\d\d)(?::(\d\d)(?:[.,]\d+)?)?(?: ?(Z|[+-]\d\d:?\d\d))?)?$/
const IS_DATE = /(date|time|day|start|end)$/i
/** Free text: a date in it stays as people wrote it. */
const IS_PROSE = /(remarks?|memo|notes?|explain|suggestion|summary|content|body|msg(info)?|desc(ription)?)$/i
/** "3000-1-12" may also be the number of a part. */
const isDate = (field: string, hour?: string) => (hour ? !IS_PROSE.test(field) : IS_DATE.test(field))

/** A date in the apps' own form. */
const OWN_DATE = /^\d{4}-\d\d-\d\d( \d\d:\d\d(:\d\d)?)?$/

const MILLISECONDS = /^\/Date\((-?\d+)([+-]\d{4})?\)\/$/
/** Between 1973 and 2096. Dates sent as other numbers, such as 20260105, lie outside. */
const isMilliseconds = (value: unknown) => Number(value) >= 1e11 && Number(value) < 4e12

/** Some databases store their earliest date for "no date", and midnight for "no time". */
const tidy = (date: string) => (date < '1901' ? null : date.replace(/ 00:00(:00)?$/, ''))

/** "YYYY-MM-DD HH:mm:ss", or the day alone; null for a date that stands for none. */
function readDate(field: string, text: string) {
  const [, milliseconds] = MILLISECONDS.exec(text) ?? []
  if (milliseconds) return tidy(formatDateTime(Number(milliseconds)))
  const [, year, , month, day, hour, minute, second, zone] = DATE.exec(text) ?? []
  if (!year || !isDate(field, hour)) return text
  const date = [year, s2d(month!), s2d(day!)].join('-')
  if (!hour) return tidy(date)
  const time = [s2d(hour), minute, ...(second ? [second] : [])].join(':')
  return tidy(zone ? formatDateTime(`${date}T${time}${zone.replace(/(\d\d)(\d\d)$/, '$1:$2')}`) : `${date} ${time}`)
}

/** Gives a field's value in the form that the apps use: a reviver for `JSON.parse`. */
export function readValue(field: string, value: unknown) {
  if (isMilliseconds(value) && IS_DATE.test(field)) return tidy(formatDateTime(Number(value)))
  if (typeof value === 'number' && value && IS_ID.test(field)) return String(value)
  if (IS_FLAG.test(field) && FLAG_VALUE.test(String(value))) return Number(JSON.parse(String(value).toLowerCase()))
  if (typeof value === 'number') return exact(value)
  if (typeof value !== 'string') return value
  // Columns of a fixed width are filled up with spaces.
  const text = value.trimEnd()
  if (FIGURE.test(field) && isFigure(text)) return exact(Number(text))
  return readDate(field, text)
}

/** Minutes before universal time are negative: "-0330" is -210. */
function offsetOf(zone: string) {
  const [, hours = 0, minutes = 0] = /([+-]\d\d):?(\d\d)/.exec(zone) ?? []
  return +hours * 60 + Math.sign(+hours) * +minutes
}

/** "2026-02-03" is written "2026/02/03T00:00:00.0" where the server had "2026/01/05T09:30:00.0". */
function writeDate(field: string, date: string, before: string) {
  if (MILLISECONDS.test(before)) return before.replace(/-?\d+/, String(+dayjs(date)))
  const [isKnown, , , , , hour, , , zone = ''] = DATE.exec(before) ?? []
  if (!isKnown || !isDate(field, hour) || (!hour && date.includes(':'))) return date
  const time = zone ? dayjs(date).add(offsetOf(zone), 'minute').toISOString().slice(0, 19) : formatDateTime(date)
  const parts = time.match(/\d+/g)!
  const next = (digits: string) => (parts.shift() ?? '').padStart(digits.length, '0')
  return before.slice(0, before.length - zone.length).replace(/\d+/g, next) + zone
}

/** Days that servers may write with a midnight, but take, and compare, without one. */
const IS_DAY = /^((Daily|Goal|Business|Income|Expend|Check|WarnBegin|WarnEnd)Date|expectTime)$/

/** The way back: a field's value in the form in which the server wrote it `before`. */
export function writeValue(field: string, value: unknown, before: unknown) {
  if (IS_DAY.test(field)) return value
  const read = readValue(field, before)
  // The spaces that fill up a column are no form.
  if (value === read) return typeof before === 'string' && before.trimEnd() === value ? value : before
  if (typeof value === 'number' && typeof read === 'number') {
    const plain = typeof before === 'boolean' || /^[tf]/i.test(String(before)) ? Boolean(value) : value
    return typeof before === 'string' ? String(plain) : plain
  }
  if (typeof value !== 'string') return value
  if (OWN_DATE.test(value)) {
    if (typeof before === 'string') return writeDate(field, value, before)
    return isMilliseconds(before) && IS_DATE.test(field) ? +dayjs(value) : value
  }
  return typeof before === 'number' && isFigure(value) ? Number(value) : value
}
