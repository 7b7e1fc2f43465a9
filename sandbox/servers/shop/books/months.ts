import dayjs from 'dayjs'
import { refuse } from '../../../core/http'
import { shopActions } from '../server'
import type { Bill } from './bills'

/** The books are open for this month and the two before it. */
const firstOpenDay = (at?: string) => dayjs(at).subtract(2, 'month').format('YYYY-MM-01')

export function refuseClosedMonth({ master }: Bill, at: string, message: string) {
  if (master.BillDate < firstOpenDay(at)) refuse(message)
}

shopActions({ JC17019: () => ({ FlagSettle: 1, EndDate: firstOpenDay() }) })
