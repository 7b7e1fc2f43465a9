// What a part section may offer. Each trade says what its own bills do.
import { put } from '@shared/helpers/records'
import { shopOption } from '@shared/session/options'
import { stored } from '@shared/session/stored'
import { SERVICE } from '@shop/core/billTypes'
import { without } from '../serviceLines'

type Link = '接待用料' | '随进随出' | '专采' | '卡商品' | '选择商品类别'

const BATCH = [
  '出库',
  '退库',
  '追溯码',
  '适用配件',
  '折扣授权',
  '批量设置状态',
  '批量设置折扣',
  '批量设置销售人',
  '批量调整业务类别',
  '批量设置用料对应的项目',
  '添加到缺货本',
  '批量设置领料人',
  '添加自备配件',
] as const
export type BatchEntry = (typeof BATCH)[number] | '添加专属用料' | '增加调整商品'

const MENU = ['替换件', '查看库存', '查看图片', '修改商品', '折扣授权', '参考价格', '商品详情'] as const
export type MenuEntry = (typeof MENU)[number]

export type PopupRow =
  | 'amount'
  | 'discount'
  | 'lockedDiscount'
  | 'item'
  | 'state'
  | 'category'
  | 'unit'
  | 'unitName'
  | 'prices'
  | 'listPrices'
  | 'supplier'
  | 'confirmed'
  | 'validity'
  | 'warehouse'
  | 'remark'
  | 'cardRemark'

export interface PartKind {
  links: readonly Link[]
  batch: readonly BatchEntry[]
  menu: readonly MenuEntry[]
  /** Without rows a line has no popup. */
  rows: readonly PopupRow[]
  adds: boolean
  total: boolean
  tags: boolean
  /** Where the taker's name stands in a line. Without it the line shows none. */
  taker?: 'GetPartEmpName' | 'PersonName'
  /** Prices change only with the operator's right. */
  guardsPrices: boolean
  /** A line's factor may not fall below its limit. */
  limitsDiscounts: boolean
  /** What the part selector is asked with. */
  selector: { BillType?: string; billType?: string; moreConditionInfo?: { showFlagClientUsed: true } }

  /** Says so on a line that has left the warehouse. */
  marksOut?: boolean
  /** Each line has its own 出库 or 退库. */
  movesStock?: boolean
  /** A line that is out cannot be deleted. */
  holdsOutLines?: boolean
  /** The bill is the service bill itself: the shop may fix the prices of what is out, and the customer may bring parts. */
  isServiceBill?: boolean
  /** The lines stand: only an adjustment line can go, and no quantity changes. */
  isSettling?: boolean
  /** Card and package lines are priced like any other. */
  repricesAll?: boolean
  /** Quantities and money are negative. */
  isReturn?: boolean
  /** Parts go back to the warehouse as they were taken. */
  isPartsBack?: boolean
  isTakePart?: boolean
  /** A tick confirms the line. */
  isAddOn?: boolean
  /** The lines are the contents of a member card. */
  isCard?: boolean
  /** 更多 opens only for ticked lines. */
  ticksFirst?: boolean
}

/** The selector also marks what the customer has had before. */
export const USED_BEFORE = { moreConditionInfo: { showFlagClientUsed: true } } as const
export const AT_SERVICE_PRICES = { ...USED_BEFORE, BillType: String(SERVICE) }

export const ANY_PARTS: PartKind = {
  links: ['卡商品'],
  batch: BATCH,
  menu: MENU,
  rows: ['amount', 'discount', 'state', 'category', 'prices', 'remark'],
  adds: true,
  total: true,
  tags: true,
  taker: 'GetPartEmpName',
  guardsPrices: false,
  limitsDiscounts: true,
  selector: {},
  marksOut: true,
}
export const SERVICE_PARTS: PartKind = {
  ...ANY_PARTS,
  rows: ['amount', 'lockedDiscount', 'item', 'state', 'category', 'prices', 'listPrices', 'remark'],
  guardsPrices: true,
  selector: AT_SERVICE_PRICES,
}
/** Parts that are only listed, changed and priced. */
export const PLAIN_PARTS: PartKind = {
  ...ANY_PARTS,
  links: [],
  batch: [],
  menu: [],
  tags: false,
  taker: undefined,
}
export const SHORT_MENU: MenuEntry[] = ['替换件', '查看图片', '修改商品', '参考价格', '商品详情']

/** Parts leave the warehouse by take-part bills only. */
const TAKES_BY_BILL = 400048

/** The kind as this shop has it. */
export function partsInShop(given: PartKind): PartKind {
  const kind = { ...given }
  const edition = stored.ProductVersion.get()
  if (kind.movesStock && shopOption(TAKES_BY_BILL) === '1')
    put(kind, { movesStock: false, batch: without(kind.batch, '出库', '退库') })
  else if (kind.movesStock && edition === 'garviomrev') kind.batch = ['添加专属用料', ...kind.batch]
  if (edition !== 'garviolt') return kind
  return { ...kind, links: without(kind.links, '专采', '卡商品'), batch: without(kind.batch, '批量设置领料人') }
}
