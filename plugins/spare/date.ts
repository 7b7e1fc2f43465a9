import { formatDate, MonthEndDate, s2d } from '@shared/helpers/date'

export { addYear as addYearFQR } from '@shared/helpers/date'

// Months count from 0. Both ends are at midnight.
export const getDataStart = (year: number, month: number) => `${formatDate(new Date(year, month))} 00:00:00`
export const getDataEnd = (year: number, month: number) => `${MonthEndDate(new Date(year, month))} 00:00:00`

/** As `s2d`, but nothing stays nothing. */
export const getFormatDate = (value?: number | string | null) => (value == null || value === '' ? '' : s2d(value))
