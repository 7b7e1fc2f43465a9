import dayjs from 'dayjs'

// Sample data is dated from today, so that the workshop looks busy on any day.
export const now = () => dayjs().format('YYYY-MM-DD HH:mm:ss')
export const daysAgo = (days: number, time = '') =>
  `${dayjs().subtract(days, 'day').format('YYYY-MM-DD')} ${time}`.trim()
