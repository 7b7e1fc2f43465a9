// The contents of a card that is opened or recharged.
import { PLAIN_ITEMS, type ItemKind } from '../items/itemKinds'
import { PLAIN_PARTS, type PartKind } from '../parts/partKinds'

const items: ItemKind = { ...PLAIN_ITEMS, links: ['选择项目类别'], rows: ['contents'], isCard: true }
const parts: PartKind = {
  ...PLAIN_PARTS,
  links: ['选择商品类别'],
  rows: ['amount', 'prices', 'validity', 'cardRemark'],
  total: false,
  limitsDiscounts: false,
  isCard: true,
}

export const cardLines = { items, parts }
