import { type ItemKind, PLAIN_ITEMS } from '@shop/lines/items/itemKinds'
import { type PartKind, PLAIN_PARTS, USED_BEFORE } from '@shop/lines/parts/partKinds'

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
