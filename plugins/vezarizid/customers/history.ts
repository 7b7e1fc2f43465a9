/*
 * Fetches the last bill and the member cards for conditions that the caller supplies, and prepares
 * them for display. lastBillInfo and validFirst do the shaping without any request, so they can be
 * used and tested alone.
 */
import { dayOf } from '@shared/helpers/date'
import { type QueryCondition, where } from '@shared/server/listQuery'
import { memberCardApi } from '@shop/cards/memberCardApi'
import type { MemberCard } from '@shop/cards/records'
import dayjs from 'dayjs'
import { carApi } from './carApi'
import type { PastBill } from './records'

export const NOT_KNOWN = '---'

/**
 * An empty or missing date never passes.
 */
export const hasPassed = (date?: string) => !!date && dayjs().isAfter(date)

export function lastBillInfo(bill?: PastBill) {
  const day = dayOf(bill?.BillDate)
  // Money uses `??`, so a bill of 0 shows '0'. Mileage uses `||`, so 0 and unreadable values show
  // as not known.
  return {
    lastTime: day || NOT_KNOWN,
    lastMoney: String(bill?.ShouldMoney ?? NOT_KNOWN),
    lastMile: String(Math.trunc(Number(bill?.ThisMileage)) || NOT_KNOWN),
    lastItem: bill?.BusinessCategory ?? NOT_KNOWN,
    noComeTime: day ? `${dayjs().diff(day, 'day')}天未进店` : NOT_KNOWN,
  }
}

/**
 * Only the first row is used, so the descending order is essential. Without any bill every entry
 * becomes '---'.
 */
export async function loadLastBill(param: QueryCondition[]) {
  const { rows } = await carApi.getCarHistory({ orderBy: 'BillDate desc', param })
  return lastBillInfo(rows[0])
}

/** `isAc` marks the expired ones. */
export const validFirst = (cards: MemberCard[]) =>
  cards.map((card) => ({ ...card, isAc: Number(hasPassed(card.EndDate)) })).sort((a, b) => a.isAc - b.isAc)

export async function loadCards(holder: QueryCondition) {
  const param = [holder, where('FlagState', '=', 0)]
  const { rows } = await memberCardApi.getCardList({ param, pageIndex: 1, pageSize: 100, flag: 2, nototal: 1 })
  return { rows: validFirst(rows) }
}
