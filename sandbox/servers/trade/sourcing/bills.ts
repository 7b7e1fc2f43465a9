// What inquiries, quotations and orders have in common.
import type { Fields } from '../../../core/http'
import { register } from '../../../core/world'
import { stores } from '../people'
import { type Caller, pageOf, requireOrganisation } from '../server'

const lastNumbers = register<number>()

/**
 * Each prefix counts separately from 1, so the third XJ number is XJ0003. Past 9999 the number
 * simply grows longer.
 */
export function nextNumber(prefix: string) {
  const number = (lastNumbers.get(prefix) ?? 0) + 1
  lastNumbers.set(prefix, number)
  return prefix + String(number).padStart(4, '0')
}

/** An organisation trades as its head store. */
export const storeOf = (caller: Caller) => stores.find(({ clientId }) => clientId === requireOrganisation(caller).id)!

type Dated = { billDate: string }

/**
 * Dates compare as text, year first. Cutting billDate to its day includes the whole end day,
 * whatever the time; the default end '9999' sorts after ordinary years.
 */
export const inPeriod = <Row extends Dated>(rows: Row[], { beginDate = '', endDate = '9999' }: Fields) =>
  rows.filter(({ billDate }) => billDate >= beginDate && billDate.slice(0, 10) <= endDate)

type Listed = Dated & { staus: number; carCode?: string; vin?: string; carType?: string }

/**
 * States compare as text, so the query has to send '-1' and not a number. Empty values filter
 * nothing.
 */
export function listed(rows: Listed[], query: Fields) {
  const { staus = '', queryKey = '' } = query
  const found = inPeriod(rows, query).filter(
    (row) => ['', String(row.staus)].includes(staus) && [row.carCode, row.vin, row.carType].join().includes(queryKey),
  )
  return pageOf(found, query)
}
