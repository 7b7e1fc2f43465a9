// Prices that are typed because the list has none.
import type { PricedLine } from './records'
import { figure } from './rounding'

export const isListed = (line: PricedLine) => !!(figure(line.OldPrice) || figure(line.OldMoney))
/** The list has no price, but one was typed, or a sum. */
export const isTyped = (line: PricedLine) => !isListed(line) && !!(figure(line.TaxInPrice) || figure(line.TaxInMoney))

/** The factor where the list values don't tell it. A typed price is no discount, though a card may have given one before. */
export const factorWithoutList = (line: PricedLine) => (isTyped(line) ? 1 : line.Agio)

/** Where the list has no price, a discount is one on the price that was typed. It would else make the line free. */
export function listTyped(line: PricedLine) {
  if (!isTyped(line)) return
  line.OldPrice = figure(line.TaxInPrice)
  line.OldMoney = figure(line.TaxInMoney)
}
