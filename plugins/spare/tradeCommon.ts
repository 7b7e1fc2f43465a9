// Two general helpers in the form that the parts-trading app has of them.
import { decimalsOf } from '@shared/helpers/numbers'
import dayjs from 'dayjs'

/** The shop's decimals, but rounded as the number is stored; what is no number stays NaN. */
export const NumberFixed = (value: unknown, kind = 0) => Number(Number(value).toFixed(decimalsOf(kind)))

export function newCardCode() {
  const now = dayjs()
  return `VIP${now.format('YYYYMDHms')}${now.millisecond()}`
}
