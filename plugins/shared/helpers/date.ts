import dayjs from 'dayjs'

/** Date texts are read as local time, also without a time of day. */
export type DateLike = Date | string | number

export const s2d = (value: number | string) => String(value).padStart(2, '0')

/** "YYYY-MM-DD", the form in which dates travel. */
export const formatDate = (date: DateLike = new Date()) => dayjs(date).format('YYYY-MM-DD')
export const formatDateTime = (date: DateLike) => dayjs(date).format('YYYY-MM-DD HH:mm:ss')
export const currDate = () => formatDateTime(new Date())
export const MonthFirstDate = (date: DateLike = new Date()) => dayjs(date).format('YYYY-MM-01')
export const MonthEndDate = (date: DateLike = new Date()) => formatDate(dayjs(date).endOf('month').toDate())

/** The day of a server's date text, without its time. */
export const dayOf = (dateTime?: string | null) => dateTime?.split(' ')[0] ?? ''

// A day that the target month lacks becomes its last day.
export const addDay = (date: DateLike, days: number) => dayjs(date).add(days, 'day').toDate()
export const addMonth = (date: DateLike, months: number) => dayjs(date).add(months, 'month').toDate()
export const addYear = (date: DateLike, years: number) => dayjs(date).add(years, 'year').toDate()

/** So many days from today. */
export const getDates = (days = 0) => formatDate(addDay(new Date(), days))

/** Whether both dates are given, and the first is the earlier. */
export const judgeDate = (first?: DateLike | null, second?: DateLike | null) =>
  !!first && !!second && dayjs(first).isBefore(second)

const PERIODS = ['week', 'month', 'quarter', 'half-year', 'year']

/**
 * "yyyy-MM-dd HH:mm:ss", and "q" for the quarter. Only "MM" (month) and "mm" (minute) differ by letter case, and each
 * sign is replaced once.
 */
export function formatTime(format: string, date: DateLike = new Date()): string {
  const time = dayjs(date)
  const signs = {
    yyyy: time.year(),
    yy: time.year() % 100,
    dd: s2d(time.date()),
    d: time.date(),
    hh: s2d(time.hour()),
    h: time.hour(),
    mm: s2d(time.minute()),
    m: time.minute(),
    ss: s2d(time.second()),
    s: time.second(),
    q: Math.floor(time.month() / 3) + 1,
  }
  const pattern = (PERIODS.includes(format) ? 'MM-dd\nyyyy' : format).replace('MM', time.format('MM')).toLowerCase()
  return Object.entries(signs).reduce((text, [sign, value]) => text.replace(sign, String(value)), pattern)
}

const [MINUTE, HOUR, DAY] = [60, 3600, 86_400]

/** Whole days, hours and minutes; the `after…` are the seconds left after each; `hourf` is all of it in hours. */
const durationOf = (seconds: number) => ({
  day: Math.trunc(seconds / DAY),
  afterDay: seconds % DAY,
  hour: Math.trunc((seconds % DAY) / HOUR),
  afterHour: seconds % HOUR,
  min: Math.trunc((seconds % HOUR) / MINUTE),
  afterMin: seconds % MINUTE,
  hourf: Math.round((seconds * 10) / HOUR) / 10,
})

export const getDataDiff = (begin: DateLike, end: DateLike, unit: keyof ReturnType<typeof durationOf>) =>
  durationOf(dayjs(end).diff(begin, 'second'))[unit]

/** Rounded up to whole days. */
export const getDaysBetween = (date: DateLike, from: DateLike = formatDate()) =>
  Math.ceil(dayjs(date).diff(from, 'day', true))

/** A count-down: "1天01小时01分01秒", or as "time" "1天 01:01:01". */
export function getDateObj(milliseconds: number, kind?: 'time') {
  const { day, hour, min, afterMin } = durationOf(Math.ceil(milliseconds / 1000))
  const [hh, mm, ss] = [hour, min, afterMin].map(s2d)
  return kind === 'time' ? `${day}天 ${hh}:${mm}:${ss}` : `${day}天${hh}小时${mm}分${ss}秒`
}
