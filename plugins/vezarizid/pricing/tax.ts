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
