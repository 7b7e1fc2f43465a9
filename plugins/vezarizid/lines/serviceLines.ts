// What the item section and the part section of a service-type bill do alike.
import type { FormField } from '@shared/ui/form/fields'
import { isAdjustment, isCardLine, isPackageLine } from '@shop/pricing/lineKinds'
import type { PricedLine } from '@shop/pricing/records'
import type { ItemKind } from './items/itemKinds'
import type { PartKind } from './parts/partKinds'

/** What a bill offers in its two sections. */
export interface LineKinds {
  items: ItemKind
  parts: PartKind
}

export const NO_PRICE_RIGHT = '没有修改价格的权限'

export const without = <Entry>(entries: readonly Entry[], ...gone: NoInfer<Entry>[]) =>
  entries.filter((entry) => !gone.includes(entry))

type Noun = '项目' | '商品'

export const originTags = (line: PricedLine, noun: Noun) => [
  isAdjustment(line) && `调整${noun}`,
  isPackageLine(line) && `套餐${noun}`,
]

/** What kind of line this is, for `LineTags`. A return shows no discount. */
export const tagsOf = (line: PricedLine, noun: Noun, isReturn?: boolean) => [
  isCardLine(line) ? `卡内${noun}` : !isReturn && Number(line.Agio ?? 1) !== 1 && `折扣${line.Agio}`,
  ...originTags(line, noun),
]

/** For a figure that lies at or below zero on a return. */
export const returnedMoney = ({ isReturn }: { isReturn?: boolean }, name = '金额') => ({
  signed: isReturn,
  objection: (figure: number) => isReturn && figure > 0 && `退单时${name}不能大于0`,
})

/** On an add-on order a tick confirms the line. */
export const confirmAddition = (line: PricedLine) => void (line.FlagAdd = Number(!!line.selected))

export const confirmedRow: FormField<PricedLine> = {
  field: 'selected',
  label: '确认追加',
  control: 'switch',
  props: { remark: '是否确认追加' },
  onChange: confirmAddition,
}
