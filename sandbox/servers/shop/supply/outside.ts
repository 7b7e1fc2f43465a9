// What the samples of orders from outside share.
import dayjs from 'dayjs'
import type { Fields } from '../../../core/http'
import { daysAgo } from '../../../core/time'
import { cents, goodsLine } from '../books'
import { partnerRow } from '../customers/partners'
import { partOf } from '../parts/catalogue'
import type { Caller } from '../server'

/** Their lists start with this month, so on its first day too they are of today. */
export const earlierToday = (minutes: number) =>
  [dayjs().subtract(minutes, 'minute').format('YYYY-MM-DD HH:mm:ss'), daysAgo(0, '00:00:00')].sort()[1]!

export function partTie(PartID?: string) {
  const { PartCode = '', PartName = '' } = PartID ? partOf(PartID).master : {}
  return { PartID: PartID ?? '', PartCode, PartName }
}

export function partyTie(ClientID = '') {
  const { ClientCode = '', ClientName = '' } = partnerRow(ClientID) ?? {}
  return { ClientID, ClientCode, ClientName }
}

/** A bill's line at the price that was agreed outside. */
export function orderedLine(PartID: string, Amount: number, price: number, { person }: Caller): Fields {
  const money = cents(price * Amount)
  return {
    ...goodsLine(PartID, Amount, { company: person.EntInnerCode }),
    OldPrice: price,
    TaxInPrice: price,
    TaxOutPrice: price,
    OldMoney: money,
    TaxInMoney: money,
    TaxOutMoney: money,
  }
}
