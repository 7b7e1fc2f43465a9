// The arithmetic of a stock-taking line: whichever figure is entered, the other five follow.
import { forceToNumber } from '@shared/helpers/numbers'
import { asMoney, asPrice, asQuantity, figure, quotient } from '@shop/pricing/rounding'
import type { CountFigures } from '../records'

type Line = CountFigures

/** Servers round a price to their own decimals, before the shop's are taken. 0.195 of 0.1946 then makes 0.2. */
const SERVER_DECIMALS = [2, 3, 4, 6]

/**
 * At the price of the books, pieces are worth their share of the stock. That price is rounded: times many pieces, it would
 * turn a lost one into a gain.
 */
function worth({ OldAmount, OldMoney }: Line, amount: number, price: number) {
  const average = quotient(OldMoney, OldAmount, Number) ?? price
  const isOfTheBooks = SERVER_DECIMALS.some((decimals) => asPrice(forceToNumber(average, decimals)) === asPrice(price))
  return asMoney(amount * (isOfTheBooks ? average : price))
}

function countFollows(line: Line) {
  line.NewAmount = asQuantity(figure(line.OldAmount) + figure(line.CheckAmount))
  line.NewMoney = asMoney(figure(line.OldMoney) + line.CheckMoney)
  line.NewPrice = quotient(line.NewMoney, line.NewAmount, asPrice) ?? 0
}

function differenceFollows(line: Line) {
  line.CheckAmount = asQuantity(line.NewAmount - line.OldAmount)
  line.CheckMoney = asMoney(line.NewMoney - line.OldMoney)
  line.CheckPrice = quotient(line.CheckMoney, line.CheckAmount, asPrice) ?? 0
}

/**
 * What follows from a change, by the field that was changed. Without a quantity no price can be worked out: then the prices
 * become 0, or stay if it was a price that was changed.
 */
export const calcPriceByChange = {
  NewAmount(line: Line) {
    // While all were lost, the count had no price. That of the loss may follow from a sum that was typed without a quantity.
    if (!asQuantity(figure(line.OldAmount) + figure(line.CheckAmount)))
      line.NewPrice ||= quotient(line.OldMoney, line.OldAmount, asPrice) || line.CheckPrice
    line.NewAmount = asQuantity(line.NewAmount)
    line.NewMoney = worth(line, line.NewAmount, line.NewPrice)
    differenceFollows(line)
  },
  CheckAmount(line: Line) {
    line.CheckAmount = asQuantity(line.CheckAmount)
    // While a count agreed with the books, its difference had no price.
    line.CheckPrice ||= line.NewPrice
    line.CheckMoney = worth(line, line.CheckAmount, line.CheckPrice)
    countFollows(line)
  },
  NewMoney(line: Line) {
    line.NewMoney = asMoney(line.NewMoney)
    line.NewPrice = quotient(line.NewMoney, line.NewAmount, asPrice) ?? 0
    differenceFollows(line)
  },
  CheckMoney(line: Line) {
    line.CheckMoney = asMoney(line.CheckMoney)
    line.CheckPrice = quotient(line.CheckMoney, line.CheckAmount, asPrice) ?? 0
    countFollows(line)
  },
  NewPrice(line: Line) {
    line.NewPrice = asPrice(line.NewPrice)
    line.NewMoney = worth(line, line.NewAmount, line.NewPrice)
    line.CheckMoney = asMoney(line.NewMoney - line.OldMoney)
    line.CheckPrice = quotient(line.CheckMoney, line.CheckAmount, asPrice) ?? asPrice(line.CheckPrice)
  },
  CheckPrice(line: Line) {
    line.CheckPrice = asPrice(line.CheckPrice)
    line.CheckMoney = worth(line, line.CheckAmount, line.CheckPrice)
    line.NewMoney = asMoney(line.CheckMoney + figure(line.OldMoney))
    line.NewPrice = quotient(line.NewMoney, line.NewAmount, asPrice) ?? asPrice(line.NewPrice)
  },
}

export function countAs(line: Line, amount: number) {
  line.NewAmount = amount
  calcPriceByChange.NewAmount(line)
}

/** A line that agrees with the books. */
export function asBooked(stock: { Amount?: number; CostMoney?: number; CostPrice?: number } = {}): Line {
  const [amount, money, price] = [asQuantity(stock.Amount), asMoney(stock.CostMoney), asPrice(stock.CostPrice)]
  const even = { CheckAmount: 0, CheckMoney: 0, CheckPrice: price }
  return { OldAmount: amount, OldMoney: money, NewAmount: amount, NewMoney: money, NewPrice: price, ...even }
}

const differs = ({ CheckAmount, CheckMoney }: Line) => !!(figure(CheckAmount) || figure(CheckMoney))

/**
 * Whether a line was counted. One that was not has the price of its stock as the price of its difference; `bearCount` takes
 * that away from a line that was counted and agrees with the books.
 */
export const bearsCount = (line: Line) => differs(line) || figure(line.CheckPrice) !== figure(line.NewPrice)

export function bearCount(line: Line) {
  if (!differs(line)) line.CheckPrice = 0
}
