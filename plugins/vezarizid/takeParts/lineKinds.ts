import { type PartKind, PLAIN_PARTS, SERVICE_PARTS, SHORT_MENU } from '@shop/lines/parts/partKinds'

const taken: PartKind = {
  ...SERVICE_PARTS,
  links: ['接待用料', '随进随出'],
  batch: ['批量调整业务类别'],
  rows: ['amount', 'discount', 'state', 'category', 'prices', 'listPrices', 'supplier', 'remark'],
  total: false,
  taker: undefined,
  isTakePart: true,
}
const takenAgain: PartKind = { ...taken, menu: [...SHORT_MENU, '查看库存'] }
const broughtBack: PartKind = {
  ...taken,
  links: ['接待用料'],
  menu: ['查看图片', '修改商品', '参考价格', '商品详情', '查看库存'],
  isPartsBack: true,
}
const forOwnUse: PartKind = {
  ...PLAIN_PARTS,
  rows: ['amount', 'prices', 'warehouse', 'remark'],
  total: false,
}

export const takenLines = { parts: taken }
/** On a screen that has shown parts brought back before. */
export const takenAgainLines = { parts: takenAgain }
export const broughtBackLines = { parts: broughtBack }
export const ownUseLines = { parts: forOwnUse }
