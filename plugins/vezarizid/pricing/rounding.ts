import { decimalsOf, forceToNumber, NumberFixed, Precision } from '@shared/helpers/numbers'

/** A field as a number: it may have been typed, emptied or left out. */
export const figure = (value: unknown) => Number(value) || 0

export const asPrice = (value: unknown) => NumberFixed(value, Precision.price)
export const asMoney = (value: unknown) => NumberFixed(value, Precision.money)
export const asQuantity = (value: unknown) => NumberFixed(value, Precision.quantity)
/** A factor keeps six decimals when it was entered, and two when it follows from prices. */
export const asEnteredFactor = (value: unknown) => NumberFixed(value, Precision.six)
export const asFactor = (value: unknown) => NumberFixed(value, Precision.two)
/** Two decimals as a text, whatever the shop's options say. */
export const asText = (value: unknown) => forceToNumber(value, 2).toFixed(2)

/** `NumberFixed` for a loop: the shop's decimals are looked up once. */
export function rounder(kind: number) {
  const decimals = decimalsOf(kind)
  return (value: unknown) => forceToNumber(value, decimals)
}

/** For the lines of a return: what is negative already stays so. */
export const negative = (value: unknown) => 0 - Math.abs(figure(value))

export const sumOf = <Row>(rows: readonly Row[], valueOf: (row: Row) => unknown) =>
  rows.reduce((sum, row) => sum + figure(valueOf(row)), 0)

/** Without a divisor there is no quotient: `line.Agio = quotient(…) ?? line.Agio`. */
export const quotient = <Result>(dividend: unknown, divisor: unknown, round: (value: number) => Result) =>
  figure(divisor) ? round(figure(dividend) / figure(divisor)) : undefined
