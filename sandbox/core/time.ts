import dayjs from 'dayjs'

// Sample data is dated from today, so that the workshop looks busy on any day.
export const now = () => dayjs().format('YYYY-MM-DD HH:mm:ss')
export const daysAgo = (days: number, time = '') =>
  `${dayjs().subtract(days, 'day').format('YYYY-MM-DD')} ${time}`.trim()

/** As `daysAgo`, for what has happened: early in the day, what is dated later today happened a minute ago. */
export function happened(days: number, time: string) {
  const justNow = dayjs().subtract(1, 'minute').format('YYYY-MM-DD HH:mm:ss')
  const at = daysAgo(days, time)
  return at <= justNow ? at : [justNow, daysAgo(0, '00:00:00')].sort()[1]!
}
