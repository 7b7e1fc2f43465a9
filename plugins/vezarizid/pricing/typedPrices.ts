// What typed prices and sums say of a line's discount.
import type { PricedLine } from './records'
import { asFactor, figure, quotient } from './rounding'

export function factorOfPrice(line: PricedLine) {
  line.Agio = quotient(line.TaxInPrice, line.OldPrice, asFactor) ?? line.Agio
}
export function factorOfMoney(line: PricedLine) {
  line.Agio = quotient(line.TaxInMoney, line.OldMoney, asFactor) ?? line.Agio
}

/** Where the list has no price, a discount is one on the price that was typed. It would else make the line free. */
export function listTyped(line: PricedLine) {
  if (figure(line.OldPrice) || figure(line.OldMoney)) return
  line.OldPrice = figure(line.TaxInPrice)
  line.OldMoney = figure(line.TaxInMoney)
}
