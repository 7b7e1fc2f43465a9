// One operation for each field of an item line that can be edited. The roundings differ from step to step, and stored
// bills depend on every one of them.
import { shopOption } from '@shared/session/options'
import { getItemPerf } from './commission'
import { isAdjustment, isCardLine, isReturnLine } from './lineKinds'
import type { Item } from './records'
import { asEnteredFactor, asMoney, asPrice, asQuantity, asText, figure, quotient } from './rounding'
import { settleTax, takeTaxOut, withTax } from './tax'
import { factorOfMoney, listTyped } from './typedPrices'

/** Whether an edit of the money moves the hours; otherwise it moves the prices. */
export const hoursFollowMoney = () => shopOption(400110) === '1'

type Round = (value: number) => number | string

function netPrice(line: Item, round: Round = asPrice) {
  line.TaxOutPrice = quotient(line.TaxOutMoney, line.ManHour, round) ?? line.TaxOutPrice
}
function chargedPrice(line: Item, round: Round = asPrice) {
  line.TaxInPrice = quotient(line.TaxInMoney, line.ManHour, round) ?? line.TaxInPrice
}
function bothPrices(line: Item, round: Round = asPrice) {
  netPrice(line, round)
  chargedPrice(line, round)
}
function listPrice(line: Item) {
  line.OldPrice = quotient(line.OldMoney, line.ManHour, asPrice) ?? line.OldPrice
}
function listMoney(line: Item) {
  line.OldMoney = asMoney(line.OldPrice * line.ManHour)
}
function discountedMoney(line: Item) {
  line.TaxInMoney = asMoney(line.OldMoney * line.Agio)
  takeTaxOut(line)
}

export function setItemResultMoney(line: Item) {
  settleTax(line)
  line.AgioMoney = Math.max(0, asMoney(line.OldMoney - figure(line.TaxInMoney)))
  if (!isAdjustment(line)) getItemPerf(line)
}

/** `agreedPrice` is the customer's own hourly price. It wins over list price and discount, but only on a new line. */
export function itemManHour(line: Item, agreedPrice = 0) {
  if (isCardLine(line)) {
    listMoney(line)
    bothPrices(line)
    factorOfMoney(line)
  } else if (agreedPrice && !isReturnLine(line)) {
    line.TaxInPrice = agreedPrice
    itemTaxInPrice(line)
  } else if (figure(line.OldPrice)) {
    listMoney(line)
    discountedMoney(line)
    bothPrices(line)
  } else if (figure(line.TaxInPrice) && !figure(line.OldMoney)) {
    // The list has no price for it, so one was typed.
    itemTaxInPrice(line)
  } else {
    // A fixed sum for an item that has no hours on file.
    listTyped(line)
    takeTaxOut(line)
    bothPrices(line)
  }
  setItemResultMoney(line)
}

export function itemAgio(line: Item) {
  listTyped(line)
  line.Agio = asEnteredFactor(line.Agio)
  discountedMoney(line)
  bothPrices(line)
  setItemResultMoney(line)
}

export function itemTaxInPrice(line: Item) {
  line.TaxInMoney = asMoney(figure(line.TaxInPrice) * line.ManHour)
  takeTaxOut(line)
  factorOfMoney(line)
  netPrice(line)
  setItemResultMoney(line)
}

/** On a wash bill the list price and the list money never move. */
export function itemTaxInMoney(line: Item, bill?: 'wash') {
  takeTaxOut(line)
  if (!hoursFollowMoney()) {
    line.TaxInPrice = quotient(line.TaxInMoney, line.ManHour, asPrice) ?? 0
    if (bill !== 'wash') line.OldPrice = quotient(line.OldMoney, line.ManHour, asPrice) ?? 0
  } else if (figure(line.TaxInPrice)) {
    line.ManHour = asQuantity(figure(line.TaxInMoney) / figure(line.TaxInPrice))
    if (bill !== 'wash') listMoney(line)
  }
  netPrice(line)
  factorOfMoney(line)
  setItemResultMoney(line)
}

/** For the item of a package: both sums and the hours are given, and the prices follow. */
export function itemTaxInMoney2(line: Item) {
  takeTaxOut(line)
  bothPrices(line)
  listPrice(line)
  factorOfMoney(line)
  setItemResultMoney(line)
}

export function itemOldPrice(line: Item) {
  listMoney(line)
  discountedMoney(line)
  bothPrices(line, asText)
  setItemResultMoney(line)
}

/** Where hours follow money the prices stay, except on a line that is being added. */
export function itemOldMoney(line: Item, occasion?: 'add') {
  discountedMoney(line)
  if (!hoursFollowMoney()) {
    listPrice(line)
    bothPrices(line)
  } else {
    line.ManHour = quotient(line.OldMoney, line.OldPrice, asQuantity) ?? line.ManHour
    if (occasion === 'add') bothPrices(line)
  }
  setItemResultMoney(line)
}

export function itemTaxOutPrice(line: Item) {
  line.TaxOutMoney = asMoney(figure(line.TaxOutPrice) * line.ManHour)
  line.TaxInMoney = asMoney(withTax(line.TaxOutMoney, line))
  chargedPrice(line)
  factorOfMoney(line)
  setItemResultMoney(line)
}

export function itemTaxOutMoney(line: Item) {
  line.TaxInMoney = asText(withTax(line.TaxOutMoney, line))
  if (!hoursFollowMoney()) netPrice(line, asText)
  else if (figure(line.TaxOutPrice)) {
    line.ManHour = asQuantity(line.TaxOutMoney / figure(line.TaxOutPrice))
    listMoney(line)
  }
  chargedPrice(line, asText)
  factorOfMoney(line)
  setItemResultMoney(line)
}

/** Recomputes a line for a new `TaxRate`, in spite of the spelling. What is charged stays. */
export function itemTaxTate(line: Item) {
  takeTaxOut(line)
  netPrice(line, asText)
  setItemResultMoney(line)
}
