/*
 * Tells which stage a flash sale is in at a given moment and the time left until the next one.
 */
import { getDateObj } from '@shared/helpers/date'
import dayjs from 'dayjs'
import type { FlashSale } from '../records'

export const ENDED = '秒杀结束'

export const isRunning = ({ status }: Pick<FlashSale, 'status'>) => String(status) === '1'

export function countdownOf(
  { status, beginDate, endDate }: Pick<FlashSale, 'status' | `${'begin' | 'end'}Date`>,
  now: number,
) {
  // Some web views cannot read "YYYY-MM-DD HH:mm:ss" themselves.
  const toBegin = +dayjs(beginDate) - now
  const toEnd = +dayjs(endDate) - now
  // An unreadable end date makes `toEnd` NaN; the negated test catches it, where `toEnd < 0` would
  // not.
  if (String(status) === '3' || !(toEnd >= 0)) return { label: ENDED, text: '' }
  return toBegin >= 0
    ? { label: '距开始', text: getDateObj(toBegin, 'time') }
    : { label: '距结束', text: getDateObj(toEnd, 'time') }
}
