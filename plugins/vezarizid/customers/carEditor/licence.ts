import { formatDate } from '@shared/helpers/date'
import { filledOnly, put } from '@shared/helpers/records'
import type { CarHead, ClientHead } from '@shop/ui/customers/records'

const FIELDS = [
  'CarCode',
  'Type',
  'ClientName',
  'Addr',
  'UseType',
  'CarType',
  'VIN',
  'EngineerNo',
  'RegisterDate',
  'CreateDate',
] as const

export type Licence = Record<(typeof FIELDS)[number], string>

/** A reader gives "空", "0000-00-00" and worse for a date that it could not make out. */
function legibleDate(text: string) {
  const date = new Date(text.replace(/-/g, '/'))
  return /^[1-9]\d{3}\D/.test(text) && !Number.isNaN(date.getTime()) ? formatDate(date) : ''
}

/** The host's reading has the same fields in lower case. */
export function licenceOf(reading: Record<string, string | undefined> = {}): Licence {
  const licence = Object.fromEntries(FIELDS.map((field) => [field, reading[field.toLowerCase()] ?? ''])) as Licence
  return { ...licence, RegisterDate: legibleDate(licence.RegisterDate) }
}

/** What the licence leaves blank does not wipe what was typed. */
export function takeLicence(licence: Licence, car: CarHead, owner?: ClientHead) {
  const { CarCode, CarType, VIN, EngineerNo, RegisterDate, ClientName, Addr } = licence
  put(car, filledOnly({ CarCode, VIN, EngineerNo, Type: CarType, CheckDate: RegisterDate }))
  if (owner) put(owner, filledOnly({ ClientName, Addr }))
}
