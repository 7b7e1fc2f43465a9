import { shopOption } from '../session/options'
import { stored } from '../session/stored'

/** Servers send a number; an input leaves a text, and "" for none. */
export type Numeric = number | string

/**
 * Reads the leading number of a value, 0 when there is none. Rounds ties upwards in plain floating point, as the
 * amounts of stored bills were: 1.005 at two digits is 1.
 */
export function forceToNumber(value: unknown, digits?: number): number {
  const number = parseFloat(String(value)) || 0
  if (typeof digits !== 'number') return number
  const scale = 10 ** digits
  // Adding 0 turns -0 into 0.
  return Number((Math.round(number * scale) / scale).toFixed(digits)) + 0
}

/** A text with exactly so many decimals; without a number of them, the value as it is. */
export const precisionNum = <Value>(value: Value, digits?: unknown) =>
  typeof digits === 'number' ? forceToNumber(value, digits).toFixed(digits) : value

/** Turns the named fields into numbers, in place; what is no number becomes 0. */
export function checkInputValue<Row extends object>(record: Row, keys: (keyof Row)[]) {
  for (const key of keys) Object.assign(record, { [key]: Number(record[key]) || 0 })
}

/** The kinds of `NumberFixed`. */
export const Precision = { price: 1, money: 2, quantity: 3, six: 4, two: 5 } as const

const DECIMALS_OPTION: Record<number, number> = { 1: 102001, 2: 102002, 3: 102003 }
const FIXED_DECIMALS: Record<number, number> = { 4: 6, 5: 2 }

export function decimalsOf(kind: number) {
  const option = DECIMALS_OPTION[kind]
  // Left blank it is not set, and must not round money to whole yuan.
  if (option) return Number(shopOption(option) || 3)
  return (stored.operatorData.get() && FIXED_DECIMALS[kind]) ?? 3
}

/** Rounds to the decimals that the shop has set for this kind of number; three until its options are loaded. */
export const NumberFixed = (value: unknown, kind = 0) => forceToNumber(value, decimalsOf(kind))

/** The same as a text with all those decimals, so that amounts line up. */
export const fixedText = (value: unknown, kind: number) => NumberFixed(value, kind).toFixed(decimalsOf(kind))

/** The text of a badge. */
export const unread = (count: number) => (count > 99 ? '99+' : String(count))
