import dayjs from 'dayjs'

const DAY = 86_400_000

/** The forms in which a chat shows a time. The short ones are for the session list. */
export function stringifyDate(time: number | Date, short = false) {
  const date = dayjs(time)
  const withHour = date.format('HH:mm')
  const clock = short ? '' : ` ${withHour}`
  return {
    withYear: short ? `${date.format('DD/MM')}/${date.year() - 2000}` : date.format('YYYY-MM-DD') + clock,
    withMonth: date.format('MM-DD') + clock,
    withDay: `星期${'日一二三四五六'[date.day()]}${clock}`,
    withLastDay: `昨天${clock}`,
    withHour,
    thatDay: date.startOf('day').valueOf(),
  }
}

/** The age counts from the start of the message's day, so that all of yesterday is "昨天". */
export function formatDate(time: number | Date, short = false) {
  const forms = stringifyDate(time, short)
  const days = (Date.now() - forms.thatDay) / DAY
  if (days < 1) return forms.withHour
  if (days < 2) return forms.withLastDay
  if (days < 7) return forms.withDay
  return days < 30 ? forms.withMonth : forms.withYear
}
