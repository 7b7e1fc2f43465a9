// What the ledgers of partners and of accounts share with the reports: the day of an entry, and how a period cuts lines.
import type { QueryCondition } from '../../../../plugins/shared/server/listQuery'
import type { Fields } from '../../../core/http'
import { matching } from '../../../core/listQuery'
import type { MoneyEntry } from '../books'

/** A bill of money is booked on the date that it bears; all others when they are settled. */
export const dateOf = ({ bill: { master }, at }: Pick<MoneyEntry, 'bill' | 'at'>) =>
  String(master.BillType).startsWith('2') ? master.BillDate : at

export const oldestFirst = (entries: MoneyEntry[]) => entries.toSorted((a, b) => dateOf(a).localeCompare(dateOf(b)))

/** Parts a query into its conditions on `fields`, and the rest. */
export function split(query: Fields, ...fields: string[]) {
  const conditions: QueryCondition[] = query.param ?? []
  const named = conditions.filter(({ f }) => fields.includes(f))
  return [{ param: named }, { ...query, param: conditions.filter((one) => !named.includes(one)) }] as const
}

/** The lines of the query's companies up to the end of its period, and which of them lie within it. */
export function cutAtPeriod<Line extends { BillDate: string }>(lines: Line[], query: Fields) {
  const [{ param }, rest] = split(query, 'BillDate', 'EntInnerCode')
  const untilEnd = matching(lines, { param: param.filter(({ o }) => !o.startsWith('>')) })
  const within = new Set(matching(untilEnd, { param }))
  return { untilEnd, isWithin: (line: Line) => within.has(line), rest }
}
