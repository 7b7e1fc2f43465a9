// Which prices follow the bill's customer and card, and which were agreed.
import { blanks, put } from '@shared/helpers/records'
import { agreedAgio, agreedHour, getCardAgio, termFactors, type LineFamily } from './discounts'
import { itemAgio, itemManHour } from './itemMoney'
import {
  isAdjustment,
  isCardLine,
  isGift,
  isOrdered,
  isPackageLine,
  isReturnLine,
  keepsPrice,
  leaveCard,
} from './lineKinds'
import { partAgio } from './partMoney'
import type { CardDiscounts, Item, Part } from './records'
import { asMoney, asPrice, figure } from './rounding'
import { isListed, isTyped } from './typedPrices'

interface Lines {
  Part?: Part[]
  details?: Part[]
  Item?: Item[]
}

/** Whether the price or the sum is at this factor. A sum without hours has no price that could tell. */
const hasFactor = ({ OldPrice, OldMoney, TaxInPrice, TaxInMoney }: Part | Item, factor: number) =>
  (!!figure(OldPrice) && [asPrice, asMoney].some((round) => round(OldPrice * factor) === figure(TaxInPrice))) ||
  asMoney(OldMoney * factor) === figure(TaxInMoney)

/** Whether the price is what the customer and the card make of the list price, and nobody's decision. */
export function followsTerms(family: LineFamily, line: Part | Item, cardInfo?: CardDiscounts) {
  if (keepsPrice(line) || isOrdered(line) || isGift(line) || isAdjustment(line) || isReturnLine(line)) return false
  const hour = family === 'item' && agreedHour(line as Item)
  if (hour && figure(line.TaxInPrice) === hour) return true
  // An item that the list has not costs the agreed hour, so one for nothing was made free by hand.
  if (!isListed(line)) return !hour && !isTyped(line)
  return termFactors(family, line, cardInfo).some((factor) => hasFactor(line, factor))
}

const factorWithoutCard = (family: LineFamily, line: Part | Item) =>
  (line.keepOriginPrice ? agreedAgio : getCardAgio)(family, line)

function pricePart(line: Part) {
  line.Agio = factorWithoutCard('part', line)
  partAgio(line)
}

function priceItem(line: Item) {
  line.Agio = factorWithoutCard('item', line)
  const hour = line.keepOriginPrice ? 0 : agreedHour(line)
  if (hour) itemManHour(line, hour)
  else itemAgio(line)
}

/**
 * Called before the card of a bill changes. The answer then prices the lines that followed it without a card. With
 * `leavesCards`, lines that a card was to pay are bought after all.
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

  return () => {
    for (const line of leaving) leaveCard(line)
    for (const line of Item) if (leaving.includes(line)) put(line, blanks('CardItemID'))
    parts.forEach(pricePart)
    items.forEach(priceItem)
  }
}
