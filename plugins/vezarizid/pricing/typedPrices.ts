// What typed prices and sums say of a line's discount, also where the list has none.
import type { PricedLine } from './records'
import { asFactor, figure, quotient } from './rounding'

export const isListed = (line: PricedLine) => !!(figure(line.OldPrice) || figure(line.OldMoney))
/** The list has no price, but one was typed, or a sum. */
export const isTyped = (line: PricedLine) => !isListed(line) && !!(figure(line.TaxInPrice) || figure(line.TaxInMoney))

/** A price that the list has not is no discount, though a card may have given one before. */
const factorWithoutList = (line: PricedLine) => (isTyped(line) ? 1 : line.Agio)

export function factorOfPrice(line: PricedLine) {
  line.Agio = quotient(line.TaxInPrice, line.OldPrice, asFactor) ?? factorWithoutList(line)
}
export function factorOfMoney(line: PricedLine) {
  line.Agio = quotient(line.TaxInMoney, line.OldMoney, asFactor) ?? factorWithoutList(line)
}

/** Where the list has no price, a discount is one on the price that was typed. It would else make the line free. */
export function listTyped(line: PricedLine) {
  if (!isTyped(line)) return
  line.OldPrice = figure(line.TaxInPrice)
  line.OldMoney = figure(line.TaxInMoney)
}
