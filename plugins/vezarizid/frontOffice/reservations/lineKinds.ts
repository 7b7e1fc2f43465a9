import { PLAIN_ITEMS, type ItemKind } from '@shop/lines/items/itemKinds'
import { PLAIN_PARTS, USED_BEFORE, type PartKind } from '@shop/lines/parts/partKinds'

const items: ItemKind = {
  ...PLAIN_ITEMS,
  rows: ['hours', 'prices', 'cost', 'state', 'remark'],
  limitsDiscounts: true,
  keepsFixedSums: true,
}
const parts: PartKind = {
  ...PLAIN_PARTS,
  rows: ['amount', 'state', 'unit', 'prices', 'remark'],
  guardsPrices: true,
  selector: USED_BEFORE,
}

export const reservedLines = { items, parts }
