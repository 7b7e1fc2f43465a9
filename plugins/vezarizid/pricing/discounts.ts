import { isBlank, put } from '@shared/helpers/records'
import { stored } from '@shared/session/stored'
import { shopStored } from '@shop/core/stored'
import { itemAgio } from './itemMoney'
import { isAnyWeChatLine, isCardLine, isGift, isPackageLine, keepsPrice, leaveCard } from './lineKinds'
import { partAgio } from './partMoney'
import type { CardDiscounts, Item, Part, PricedLine } from './records'
import { figure } from './rounding'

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

/** The hourly price agreed with the bill's customer; 0 is none. */
export const agreedHour = () => figure(currentClient()?.ItemPrice)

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

/** The card's discount, or else the customer's own in place of the `former` card's. Any other price stays to the cent. */
function takeDiscount<Line extends Part | Item>(
  family: LineFamily,
  line: Line,
  reprice: (line: Line) => void,
  cardInfo?: CardDiscounts,
  former?: CardDiscounts,
) {
  const own = getCardAgio(family, line)
  const isFormers = isCardInUse(former) && line.Agio !== own && cardFactors(family, line, former).includes(line.Agio)
  const ofCard = isCardInUse(cardInfo) ? cardFactors(family, line, cardInfo)[0] : undefined
  const agio = ofCard ?? (isFormers ? own : undefined)
  if (agio === undefined) return
  line.Agio = agio
  reprice(line)
}

/** The card of a service-type bill was chosen or taken off. Its discounts replace those given by hand or by authorisation. */
export function checkCardState(
  { Part = [], Item = [] }: { Part?: Part[]; Item?: Item[] },
  cardInfo?: CardDiscounts,
  former?: CardDiscounts,
) {
  for (const line of Part) if (!keepsPrice(line)) takeDiscount('part', line, partAgio, cardInfo, former)
  for (const line of Item) if (!keepsPrice(line)) takeDiscount('item', line, itemAgio, cardInfo, former)
}

/** The card of a sale was chosen or taken off. Packages, gifts and what was ordered through WeChat keep their prices. */
export function checkSaleCardState({ details }: { details: Part[] }, cardInfo?: CardDiscounts, former?: CardDiscounts) {
  for (const line of details) {
    const wasPaid = isCardLine(line)
    leaveCard(line)
    if (isPackageLine(line) || isGift(line) || isAnyWeChatLine(line)) continue
    // What the card had paid for is bought after all.
    if (wasPaid) partAgio(put(line, { Agio: getCardAgio('part', line) }))
    takeDiscount('part', line, partAgio, cardInfo, former)
  }
}
