import dayjs from 'dayjs'

/** Date texts are read as local time, also without a time of day. */
export type DateLike = Date | string | number

export const s2d = (value: number | string) => String(value).padStart(2, '0')

/** "YYYY-MM-DD", the form in which dates travel. */
export const formatDate = (date: DateLike = new Date()) => dayjs(date).format('YYYY-MM-DD')
export const currDate = () => dayjs().format('YYYY-MM-DD HH:mm:ss')
export const MonthFirstDate = (date: DateLike = new Date()) => dayjs(date).format('YYYY-MM-01')
export const MonthEndDate = (date: DateLike = new Date()) => formatDate(dayjs(date).endOf('month').toDate())

// A day that the target month lacks becomes its last day.
export const addDay = (date: DateLike, days: number) => dayjs(date).add(days, 'day').toDate()
export const addMonth = (date: DateLike, months: number) => dayjs(date).add(months, 'month').toDate()
export const addYear = (date: DateLike, years: number) => dayjs(date).add(years, 'year').toDate()
