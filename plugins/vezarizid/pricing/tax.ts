import type { PricedLine } from './records'
import { asMoney, figure } from './rounding'

export const withTax = (value: unknown, line: PricedLine) => figure(value) * (1 + figure(line.TaxRate))
export const withoutTax = (value: unknown, line: PricedLine) => figure(value) / (1 + figure(line.TaxRate))

/** The net money follows the charged money. */
export function takeTaxOut(line: PricedLine) {
  line.TaxOutMoney = asMoney(withoutTax(line.TaxInMoney, line))
}

/** Every edit of a line ends with this: it fills in missing prices, and works out the tax. */
export function settleTax(line: PricedLine) {
  line.TaxInPrice ||= 0
  line.TaxOutPrice ||= 0
  line.TaxMoney = asMoney(figure(line.TaxInMoney) - figure(line.TaxOutMoney))
}

export const isListed = (line: PricedLine) => !!(figure(line.OldPrice) || figure(line.OldMoney))
/** The list has no price, but one was typed, or a sum. */
export const isTyped = (line: PricedLine) => !isListed(line) && !!(figure(line.TaxInPrice) || figure(line.TaxInMoney))

/** Where the list has no price, a discount is one on the price that was typed. It would else make the line free. */
export function listTyped(line: PricedLine) {
  if (!isTyped(line)) return
  line.OldPrice = figure(line.TaxInPrice)
  line.OldMoney = figure(line.TaxInMoney)
}
