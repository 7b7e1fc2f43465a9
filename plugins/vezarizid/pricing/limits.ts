// The checks before a save. Each answers yes, or tells the user why not.
import { refuse } from '@shared/ui/form/refusal'
import { getMaxAgio, type LineFamily } from './discounts'
import { isAdjustment, isCardLine, isGift, isPrepriced } from './lineKinds'
import type { CardDiscounts, Item, Part } from './records'

const MOST_CARDS = 5

/** The limit that the line's factor is below, if it is. Card, package and adjustment lines have none. */
export function brokenLimit(family: LineFamily, line: Part | Item, cardInfo?: CardDiscounts) {
  if (isPrepriced(line) || isAdjustment(line)) return undefined
  const limit = getMaxAgio(family, line, cardInfo)
  return line.Agio < limit ? limit : undefined
}

const keepsLimit = (name: string, broken?: number) => broken === undefined || refuse(`${name}的折扣不能小于${broken}!`)

const checkAgioStatePart = (line: Part, cardInfo?: CardDiscounts) =>
  keepsLimit(`用料‘${line.PartName}’`, brokenLimit('part', line, cardInfo))

const checkAgioStatItem = (line: Item, cardInfo?: CardDiscounts, bill?: 'wash') =>
  (bill === 'wash' && isGift(line)) || keepsLimit(`服务项目‘${line.ItemName}’`, brokenLimit('item', line, cardInfo))

interface Lines {
  Part?: Part[]
  Item?: Item[]
}

export const checkAgioState = ({ Part = [], Item = [] }: Lines, cardInfo?: CardDiscounts) =>
  Part.every((line) => checkAgioStatePart(line, cardInfo)) && Item.every((line) => checkAgioStatItem(line, cardInfo))

export const checkAgioStateWash = ({ items = [] }: { items?: Item[] }, cardInfo?: CardDiscounts) =>
  items.every((line) => checkAgioStatItem(line, cardInfo, 'wash'))

export function checkCardNum({ Part = [], Item = [] }: Lines) {
  const cards = new Set([...Part, ...Item].filter(isCardLine).map((line) => line.CardID))
  return cards.size <= MOST_CARDS || refuse(`最多可以使用${MOST_CARDS}张不同的套餐卡`)
}
