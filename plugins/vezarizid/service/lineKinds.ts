/*
 * Extends the shared service kinds of items and parts with the settings of a service bill, and
 * exports them as a pair.
 */
import { type ItemKind, SERVICE_ITEMS } from '@shop/lines/items/itemKinds'
import { type PartKind, SERVICE_PARTS } from '@shop/lines/parts/partKinds'

const items: ItemKind = { ...SERVICE_ITEMS, showsCommission: true, isService: true, repeats: true }
const parts: PartKind = {
  ...SERVICE_PARTS,
  links: ['随进随出', '专采', '卡商品'],
  movesStock: true,
  holdsOutLines: true,
  isServiceBill: true,
}

export const serviceLines = { items, parts }
