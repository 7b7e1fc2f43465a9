// Two general helpers in the form that the parts-trading app has of them.
import { decimalsOf } from '@shared/helpers/numbers'
import dayjs from 'dayjs'

/** Rounds to the shop's decimals as `toFixed` does: with two, 1.005 becomes 1. What is no number becomes NaN. */
export const NumberFixed = (value: unknown, kind = 0) => Number(Number(value).toFixed(decimalsOf(kind)))

export function newCardCode() {
  const now = dayjs()
  return `VIP${now.format('YYYYMDHms')}${now.millisecond()}`
}
