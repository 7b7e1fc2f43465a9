// The contents of a card that is opened or recharged.
import { type ItemKind, PLAIN_ITEMS } from '../items/itemKinds'
import { type PartKind, PLAIN_PARTS } from '../parts/partKinds'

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
