import type { LocationQuery } from 'vue-router'

/** What a screen is opened with. */
export type Query = Record<string, unknown>

/** What a picker or an editor hands back: the query that it was opened with, and its answer. */
export interface Handed<Item = unknown> extends Query {
  paramName?: string
  extra?: string
  item?: Item
}

const LONGEST_TEXT_KEY = 120

const fitsAddress = (value: unknown) =>
  ['string', 'number', 'boolean'].includes(typeof value) && String(value).length <= LONGEST_TEXT_KEY

/** Only short texts, numbers and flags stand in the address; all else travels in memory. */
export const addressKeys = (query: Query) =>
  Object.fromEntries(
    Object.entries(query).flatMap(([key, value]) => (fitsAddress(value) ? [[key, String(value)]] : [])),
  )

const FLAGS = new Map<unknown, boolean>([
  ['true', true],
  ['false', false],
])

/** What a reload leaves of a query: texts and flags. */
export const fromAddress = (query: LocationQuery): Query =>
  Object.fromEntries(Object.entries(query).map(([key, value]) => [key, FLAGS.get(value) ?? value]))
