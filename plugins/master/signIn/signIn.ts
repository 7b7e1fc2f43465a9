import type { MapPoint } from '@shared/map/places'
import type { Id } from '../core/records'

/** Where the user signs in. It has no point while the phone's position is unknown. */
export interface Spot {
  title: string
  address: string
  point?: MapPoint
}

/** What stood on the sign-in screen when the clock was tapped. */
export interface Visit extends Spot {
  visitor: string
  /** Empty while the server's time is unknown. */
  clockDate: string
}

export interface NewSignIn {
  clockBy?: Id
  lng: number | ''
  lat: number | ''
  /** The place's title, a comma and its address. */
  address: string
  visitPerson: string
  clockRemark: string
  cClockDetailList: { url: string }[]
  clockDate: string
}

export interface SignIn {
  clockDate: string | null
  address?: string | null
  clockRemark?: string | null
  detailList?: { url: string }[] | null
}

/** One person's day. */
export interface HistoryEntry extends SignIn {
  clockBy: Id
  clockByName: string
  clockByPic?: string
  count: number
}

export const visitFields = ({ point, title, address, visitor, clockDate }: Visit) => ({
  lng: point?.lng ?? ('' as const),
  lat: point?.lat ?? ('' as const),
  address: `${title},${address}`,
  visitPerson: visitor,
  clockDate,
})

/** "HH:mm:ss" of a time that may come with its day. At midnight the day stands alone. */
export const timeOf = (clockDate: string | null) =>
  clockDate ? (/\d\d:\d\d:\d\d/.exec(clockDate)?.[0] ?? '00:00:00') : ''

/** Empty also for a sign-in without a place, which is stored as a lone comma. */
export const nearText = (address?: string | null) => (address && address !== ',' ? `${address}附近` : '')

/** With more than one comma nobody can tell where the address begins. */
export function placeLines(address?: string | null) {
  const [title = '', ...rest] = (address ?? '').split(',')
  return { title, near: rest.length === 1 ? nearText(rest[0]) : '' }
}

export const shortName = (name?: string | null) => (name && name.length > 13 ? `${name.slice(0, 9)}...` : name)
