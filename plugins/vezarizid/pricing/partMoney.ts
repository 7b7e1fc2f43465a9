// One operation for each field of a goods line that can be edited. The roundings differ from step to step, and stored
// bills depend on every one of them.
import { forceToNumber } from '@shared/helpers/numbers'
import { PURCHASE, PURCHASE_RETURN, RESERVATION, SALE_RETURN } from '@shop/core/billTypes'
import { getPartPerf } from './commission'
import { isAdjustment, isPackageLine, isReturnLine } from './lineKinds'
import type { Part, PartUnit } from './records'
import { asEnteredFactor, asMoney, asPrice, asQuantity, asText, figure, quotient } from './rounding'
import { settleTax, takeTaxOut, withoutTax, withTax } from './tax'
import { factorOfMoney, factorOfPrice, listTyped } from './typedPrices'

function netPrice(line: Part, round: (value: number) => number | string = asPrice) {
  line.TaxOutPrice = quotient(line.TaxOutMoney, line.Amount, round) ?? line.TaxOutPrice
}
function chargedPrice(line: Part) {
  line.TaxInPrice = quotient(line.TaxInMoney, line.Amount, asPrice) ?? line.TaxInPrice
}
function chargedMoney(line: Part) {
  line.TaxInMoney = asMoney(line.TaxInPrice * line.Amount)
}

/** So many of a part, at its list price and at what is charged for one. */
export const pricedAmount = (Amount: number, { UnitMultiple }: PartUnit, OldPrice: number, TaxInPrice: number) => ({
  Amount,
  BaseUnitAmount: Amount * UnitMultiple,
  OldPrice,
  OldMoney: asMoney(OldPrice * Amount),
  TaxInPrice,
  TaxInMoney: asMoney(TaxInPrice * Amount),
})

export function setPartBaseAmount(line: Part) {
  line.BaseUnitAmount = figure(line.Amount * line.UnitMultiple)
}

/** By the shop's decimals: what is left of an opened box comes rounded, and its last piece must not be too much. */
export const countsMoreThan = (baseAmount: number, { Amount, UnitMultiple }: Pick<Part, 'Amount' | 'UnitMultiple'>) =>
  asQuantity(Amount * UnitMultiple - baseAmount) > 0

function setPartResultMoney(line: Part) {
  settleTax(line)
  line.AgioMoney = figure(line.OldPrice) ? asMoney(line.OldMoney - line.TaxInMoney) : 0
  // What comes back takes its own share of the commission with it.
  if (!isAdjustment(line) || isReturnLine(line)) getPartPerf(line)
}

/** For a quantity whose money is given. */
export function partGivenMoney(line: Part) {
  setPartBaseAmount(line)
  takeTaxOut(line)
  netPrice(line, asMoney)
  setPartResultMoney(line)
}

export function partAmount(line: Part) {
  if (!isPackageLine(line)) {
    chargedMoney(line)
    line.OldMoney = asMoney(line.OldPrice * line.Amount)
  }
  partGivenMoney(line)
}

export function partAgio(line: Part) {
  listTyped(line)
  line.Agio = asEnteredFactor(line.Agio)
  line.TaxInPrice = asPrice(line.OldPrice * line.Agio)
  line.TaxInMoney = asMoney(line.OldMoney * line.Agio)
  takeTaxOut(line)
  netPrice(line)
  setPartResultMoney(line)
}

export function partTaxInPrice(line: Part) {
  chargedMoney(line)
  takeTaxOut(line)
  factorOfPrice(line)
  netPrice(line)
  setPartResultMoney(line)
}

export function partTaxInMoney(line: Part) {
  factorOfMoney(line)
  takeTaxOut(line)
  netPrice(line)
  chargedPrice(line)
  setPartResultMoney(line)
}

export function partOldPrice(line: Part) {
  line.OldMoney = asMoney(line.OldPrice * line.Amount)
  if (figure(line.Agio)) line.TaxInPrice = asPrice(line.OldPrice * line.Agio)
  chargedMoney(line)
  takeTaxOut(line)
  netPrice(line, asText)
  setPartResultMoney(line)
}

export function partOldMoney(line: Part) {
  line.OldPrice = quotient(line.OldMoney, line.Amount, asPrice) ?? line.OldPrice
  line.TaxInPrice = asPrice(line.OldPrice * line.Agio)
  chargedMoney(line)
  takeTaxOut(line)
  netPrice(line)
  setPartResultMoney(line)
}

export function partTaxOutPrice(line: Part) {
  line.TaxOutMoney = asMoney(figure(line.TaxOutPrice) * line.Amount)
  line.TaxInMoney = asMoney(withTax(line.TaxOutMoney, line))
  chargedPrice(line)
  factorOfPrice(line)
  setPartResultMoney(line)
}

export function partTaxOutMoney(line: Part) {
  line.TaxInMoney = asMoney(withTax(line.TaxOutMoney, line))
  netPrice(line)
  chargedPrice(line)
  factorOfPrice(line)
  setPartResultMoney(line)
}

/** Recomputes a line for a new `TaxRate`, in spite of the spelling. What is charged stays. */
export function partTaxTate(line: Part) {
  line.TaxOutPrice = asPrice(withoutTax(line.TaxInPrice, line))
  line.TaxOutMoney = asMoney(line.TaxOutPrice * line.Amount)
  setPartResultMoney(line)
}

export const costOf = (line: Part) => asMoney(figure(line.CostPrice) * line.Amount * line.UnitMultiple)

/** For another quantity or unit. A cost that only the server knows stays empty. */
export function followCost(line: Part) {
  if (figure(line.CostMoney) && figure(line.CostPrice)) line.CostMoney = costOf(line)
}

/**
 * The cost is that of one base unit, the price that of the line's own. Six decimals take away what binary fractions leave
 * over.
 */
export const isBelowCost = (line: Part) =>
  line.TaxInPrice < forceToNumber(figure(line.CostPrice) * line.UnitMultiple, 6)

/** Reservations, sale returns, purchases and their returns: there the price is agreed and the factor follows. */
const AGREED_PRICES = [RESERVATION, SALE_RETURN, PURCHASE, PURCHASE_RETURN]

/** Counts the line in another unit, whose list price is `price`. Without one, the prices it has are scaled. */
export function changeUnit(line: Part, unit: PartUnit, price: number, billType: unknown) {
  const inNewUnit = (old: number) => asPrice(figure(price) || (old * unit.UnitMultiple) / (line.UnitMultiple || 1))
  line.OldPrice = inNewUnit(line.OldPrice)
  line.TaxInPrice = inNewUnit(line.TaxInPrice)
  line.Unit = unit.Unit
  line.BarCode = unit.BarCode
  line.UnitMultiple = unit.UnitMultiple
  setPartBaseAmount(line)
  line.CostMoney = line.OpBillNo ? 0 : costOf(line)
  line.OldMoney = asMoney(line.OldPrice * line.Amount)
  const isAgreed = AGREED_PRICES.includes(Number(billType)) || !!line.BackServicePartdID
  if (isAgreed || !figure(line.OldPrice)) partTaxInPrice(line)
  else partOldPrice(line)
}
