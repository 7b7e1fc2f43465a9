import { type PartKind, PLAIN_PARTS, SERVICE_PARTS } from '@shop/lines/parts/partKinds'

const taken: PartKind = {
  ...SERVICE_PARTS,
  links: ['接待用料', '随进随出'],
  batch: ['批量调整业务类别'],
  rows: ['amount', 'discount', 'state', 'category', 'prices', 'listPrices', 'supplier', 'remark'],
  total: false,
  taker: undefined,
  isTakePart: true,
}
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
export const broughtBackLines = { parts: broughtBack }
export const ownUseLines = { parts: forOwnUse }
