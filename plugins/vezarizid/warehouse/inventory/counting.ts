// The arithmetic of a stock-taking line: whichever figure is entered, the other five follow.
import { asMoney, asPrice, asQuantity, figure, quotient } from '@shop/pricing/rounding'
import type { CountFigures } from '../records'

type Line = CountFigures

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
 * become 0, or stay if it was a price that was changed. A price that was left at 0 so is taken from the other one.
 */
export const calcPriceByChange = {
  NewAmount(line: Line) {
    line.NewAmount = asQuantity(line.NewAmount)
    line.NewPrice ||= line.CheckPrice
    line.NewMoney = asMoney(line.NewAmount * line.NewPrice)
    differenceFollows(line)
    // Times many pieces, a rounded price would make a gain of a loss.
    if (line.CheckAmount * line.CheckMoney > 0) return
    line.CheckPrice = line.CheckAmount && line.NewPrice
    line.CheckMoney = asMoney(line.CheckAmount * line.CheckPrice)
    countFollows(line)
  },
  CheckAmount(line: Line) {
    line.CheckAmount = asQuantity(line.CheckAmount)
    line.CheckPrice ||= line.NewPrice
    line.CheckMoney = asMoney(line.CheckAmount * line.CheckPrice)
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
    line.NewMoney = asMoney(line.NewAmount * line.NewPrice)
    line.CheckMoney = asMoney(line.NewMoney - line.OldMoney)
    line.CheckPrice = quotient(line.CheckMoney, line.CheckAmount, asPrice) ?? asPrice(line.CheckPrice)
  },
  CheckPrice(line: Line) {
    line.CheckPrice = asPrice(line.CheckPrice)
    line.CheckMoney = asMoney(line.CheckAmount * line.CheckPrice)
    line.NewMoney = asMoney(line.CheckMoney + figure(line.OldMoney))
    line.NewPrice = quotient(line.NewMoney, line.NewAmount, asPrice) ?? asPrice(line.NewPrice)
  },
}

/** A line that agrees with the books. */
export function asBooked(stock: { Amount?: number; CostMoney?: number; CostPrice?: number } = {}): Line {
  const [amount, money, price] = [asQuantity(stock.Amount), asMoney(stock.CostMoney), asPrice(stock.CostPrice)]
  const even = { CheckAmount: 0, CheckMoney: 0, CheckPrice: price }
  return { OldAmount: amount, OldMoney: money, NewAmount: amount, NewMoney: money, NewPrice: price, ...even }
}

export const differs = ({ CheckAmount, CheckMoney }: Line) => !!(figure(CheckAmount) || figure(CheckMoney))
