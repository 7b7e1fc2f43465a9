import { isBlank } from '@shared/helpers/records'
import { stored } from '@shared/session/stored'
import { shopStored } from '@shop/core/stored'
import { itemAgio } from './itemMoney'
import { isByTheHour } from './itemPrice'
import { isAnyWeChatLine, isGift, isPackageLine, keepsPrice, leaveCard } from './lineKinds'
import { partAgio } from './partMoney'
import type { CardDiscounts, Item, Part, PricedLine } from './records'
import { figure } from './rounding'
import { isTyped } from './typedPrices'

export type LineFamily = 'part' | 'item'

/** A line, or the part or item that it is made from. */
export interface Categorised {
  PartTypeInnerCode?: string
  ItemTypeInnerCode?: string
}

const factor = (value: unknown) => (isBlank(value) ? 1 : figure(value))
const currentClient = () => shopStored.currentClientInfo.get()?.master

export const isCardInUse = (cardInfo?: CardDiscounts): cardInfo is CardDiscounts => !!cardInfo?.card?.CardCode

/** The lowest factor that the operator may give without an authorisation. */
export const operatorLimit = (family: LineFamily) =>
  factor(stored.operatorbaseinfo.get()?.[family === 'part' ? 'PartAgio' : 'ItemAgio'])

/** The hourly price agreed with the bill's customer; 0 is none. It does not hold for a sum that has no hours. */
export const agreedHour = (line: Item) =>
  isByTheHour(line) && (figure(line.ManHour) || !figure(line.TaxInMoney)) ? figure(currentClient()?.ItemPrice) : 0

/** The factors that the card has for a record, in the card's order: its flat one, or those of the categories above. */
function cardFactors(family: LineFamily, record: Categorised, { card, partAgiods, itemAgiods }: CardDiscounts) {
  const isPart = family === 'part'
  if (!figure(isPart ? card?.PartAgioKind : card?.ItemAgioKind))
    return [factor(isPart ? card?.PartAgio : card?.ItemAgio)]
  const code = isPart ? 'PartTypeInnerCode' : 'ItemTypeInnerCode'
  const rows: (Categorised & { Agio: unknown })[] = (isPart ? partAgiods : itemAgiods) ?? []
  return rows.filter((row) => record[code]?.startsWith(row[code] ?? '')).map((row) => factor(row.Agio))
}

/** The card's factor for a new line: the last category that fits wins. Nothing without a card. */
const newLineFactor = (family: LineFamily, record: Categorised, cardInfo?: CardDiscounts) =>
  isCardInUse(cardInfo) ? (cardFactors(family, record, cardInfo).pop() ?? 1) : undefined

/** The factor of a new line: the card's, or else the customer's own. */
export const getCardAgio = (family: LineFamily, record: Categorised, cardInfo?: CardDiscounts) =>
  newLineFactor(family, record, cardInfo) ??
  (figure(currentClient()?.[family === 'part' ? 'ClientPartAgio' : 'ClientItemAgio']) || 1)

/** What may still come off a price that was agreed for this customer: their own factor is in it already. */
export const agreedAgio = (family: LineFamily, record: Categorised, cardInfo?: CardDiscounts) =>
  newLineFactor(family, record, cardInfo) ?? 1

/** All that a line may have got from the customer and the card; any other factor was given by hand. */
export const termFactors = (family: LineFamily, record: Categorised, cardInfo?: CardDiscounts) => [
  getCardAgio(family, record),
  ...(isCardInUse(cardInfo) ? [getCardAgio(family, record, cardInfo), ...cardFactors(family, record, cardInfo)] : []),
]

const firstFactor = (family: LineFamily) => (line: Categorised & { Agio?: number }, cardInfo: CardDiscounts) =>
  cardFactors(family, line, cardInfo)[0] ?? line.Agio ?? 1

/** The card's factor for a line that has one already. Here the first category that fits wins; without one it stays. */
export const checkPartAgio = firstFactor('part')
export const checkItemAgio = firstFactor('item')

type Authorised = Pick<PricedLine, 'AuthorizerID' | 'MaxAgio'>

/** The lowest factor that a line may get. A card or an authorisation lowers it, a customer's own factor never. */
export function getMaxAgio(family: LineFamily, line: Categorised & Authorised, cardInfo?: CardDiscounts) {
  const limit = Math.min(operatorLimit(family), newLineFactor(family, line, cardInfo) ?? 1)
  return line.AuthorizerID ? Math.min(limit, factor(line.MaxAgio)) : limit
}

/** Notes on the line who allowed this factor. The caller prices the line by it. */
export function authorise(line: PricedLine, agio: number, { EmpID, EmpName }: { EmpID: string; EmpName: string }) {
  line.Agio = agio
  line.MaxAgio = Math.min(agio, factor(line.MaxAgio))
  line.AuthorizerID = EmpID
  line.AuthorizerName = EmpName
}

/**
 * A server need not keep the mark of an agreed price. It is told by the customer's own discount, which it lacks. Where the
 * list has no price, the line's factor tells nothing: what was typed is agreed.
 */
function markAgreed(family: LineFamily, line: Part | Item) {
  if (isTyped(line) || (figure(line.Agio) === 1 && getCardAgio(family, line) !== 1)) line.keepOriginPrice = true
}

/** The card's discount takes the place of the line's own. Without one, the price stays to the cent. */
function discountByCard<Line extends Part | Item>(
  family: LineFamily,
  line: Line,
  cardInfo: CardDiscounts,
  reprice: (line: Line) => void,
) {
  markAgreed(family, line)
  const [agio] = cardFactors(family, line, cardInfo)
  if (agio === undefined) return
  line.Agio = agio
  reprice(line)
}

/** A card was chosen on a service-type bill: its discounts replace those given by hand or by authorisation. */
export function checkCardState(bill: { Part?: Part[]; Item?: Item[] }, cardInfo?: CardDiscounts) {
  if (!isCardInUse(cardInfo)) return
  for (const line of bill.Part ?? []) if (!keepsPrice(line)) discountByCard('part', line, cardInfo, partAgio)
  for (const line of bill.Item ?? []) if (!keepsPrice(line)) discountByCard('item', line, cardInfo, itemAgio)
}

/** The card of a sale was chosen or taken off. Packages, gifts and what was ordered through WeChat keep their prices. */
export function checkSaleCardState({ details }: { details: Part[] }, cardInfo: CardDiscounts) {
  for (const line of details) {
    leaveCard(line)
    if (isCardInUse(cardInfo) && !isPackageLine(line) && !isGift(line) && !isAnyWeChatLine(line))
      discountByCard('part', line, cardInfo, partAgio)
  }
}
