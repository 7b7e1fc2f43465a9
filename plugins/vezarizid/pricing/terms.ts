// Which prices follow the bill's customer and card, and which were agreed.
import { blanks, put } from '@shared/helpers/records'
import { agreedAgio, clientItemPrice, getCardAgio, termFactors, type LineFamily } from './discounts'
import { itemAgio, itemManHour } from './itemMoney'
import { isByTheHour } from './itemPrice'
import { isAdjustment, isCardLine, isGift, isPackageLine, isReturnLine, keepsPrice, leaveCard } from './lineKinds'
import { partAgio } from './partMoney'
import type { CardDiscounts, Item, Part } from './records'
import { asMoney, asPrice, figure } from './rounding'

interface Lines {
  Part?: Part[]
  details?: Part[]
  Item?: Item[]
}

const hasFactor = ({ OldPrice, OldMoney, TaxInPrice, TaxInMoney }: Part | Item, factor: number) =>
  [asPrice, asMoney].some((round) => round(OldPrice * factor) === figure(TaxInPrice)) ||
  asMoney(OldMoney * factor) === figure(TaxInMoney)

const isAtAgreedHour = (line: Item) => isByTheHour(line) && figure(line.TaxInPrice) === clientItemPrice()

/** Taken over from another bill, with the price that was agreed there. */
const isOrdered = ({ OpBillType }: { OpBillType?: unknown }) => figure(OpBillType) !== 0

/** Whether the price is what the customer and the card make of the list price, and nobody's decision. */
export const followsTerms = (family: LineFamily, line: Part | Item, cardInfo?: CardDiscounts) =>
  !(keepsPrice(line) || isOrdered(line) || isGift(line) || isAdjustment(line) || isReturnLine(line)) &&
  (termFactors(family, line, cardInfo).some((factor) => hasFactor(line, factor)) ||
    (family === 'item' && isAtAgreedHour(line as Item)))

const factorWithoutCard = (family: LineFamily, line: Part | Item) =>
  (line.keepOriginPrice ? agreedAgio : getCardAgio)(family, line)

function pricePart(line: Part) {
  line.Agio = factorWithoutCard('part', line)
  partAgio(line)
}

function priceItem(line: Item) {
  line.Agio = factorWithoutCard('item', line)
  if (isByTheHour(line) && clientItemPrice()) itemManHour(line, clientItemPrice())
  else itemAgio(line)
}

/**
 * Called before the customer or the card of a bill changes. The answer then prices the lines that followed those two for
 * the customer who has come, without a card. With `leavesCards`, lines that a card was to pay are bought after all.
 * The answer takes the new list prices, by the lines' `ID`, where these change with the customer.
 */
export function beforeNewTerms(
  { Part = [], details = [], Item = [] }: Lines,
  former?: CardDiscounts,
  leavesCards = false,
) {
  const leaving = leavesCards ? [...Part, ...details, ...Item].filter(isCardLine) : []
  const isLeaving = (line: Part | Item) => leaving.includes(line) && !isPackageLine(line)
  const parts = [...Part, ...details].filter((line) => isLeaving(line) || followsTerms('part', line, former))
  const items = Item.filter((line) => isLeaving(line) || followsTerms('item', line, former))

  return (listPrices?: Map<string, number>) => {
    for (const line of leaving) leaveCard(line)
    for (const line of Item) if (leaving.includes(line)) put(line, blanks('CardItemID'))
    for (const line of parts) {
      const OldPrice = listPrices?.get(line.ID)
      if (OldPrice) put(line, { OldPrice, OldMoney: asMoney(OldPrice * line.Amount) })
      pricePart(line)
    }
    items.forEach(priceItem)
  }
}
