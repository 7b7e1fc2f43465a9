// What the part section offers on each kind of bill.
import { without } from '../serviceLines'

export type Link = '接待用料' | '随进随出' | '专采' | '卡商品' | '选择商品类别'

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
export type BatchEntry = (typeof BATCH)[number] | '添加专属用料'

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
}

const usedBefore = { moreConditionInfo: { showFlagClientUsed: true } } as const
const atServicePrices = { ...usedBefore, BillType: '30101' }

const ANY: PartKind = {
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

const SERVICE: PartKind = {
  ...ANY,
  rows: ['amount', 'lockedDiscount', 'item', 'state', 'category', 'prices', 'listPrices', 'remark'],
  guardsPrices: true,
  selector: atServicePrices,
}
const PLAIN: PartKind = { ...ANY, links: [], batch: [], menu: [], tags: false, taker: undefined }
const VIEW: PartKind = { ...PLAIN, menu: ['商品详情'], rows: [], adds: false, tags: true }
const SHORT_MENU: MenuEntry[] = ['替换件', '查看图片', '修改商品', '参考价格', '商品详情']

const TAKE_PART: PartKind = {
  ...SERVICE,
  links: ['接待用料', '随进随出'],
  batch: ['批量调整业务类别'],
  rows: ['amount', 'discount', 'state', 'category', 'prices', 'listPrices', 'supplier', 'remark'],
  total: false,
  taker: undefined,
  isTakePart: true,
}
const PARTS_BACK: PartKind = {
  ...TAKE_PART,
  links: ['接待用料'],
  menu: ['查看图片', '修改商品', '参考价格', '商品详情', '查看库存'],
  isPartsBack: true,
}

const KINDS = {
  service: {
    ...SERVICE,
    links: ['随进随出', '专采', '卡商品'],
    movesStock: true,
    holdsOutLines: true,
    isServiceBill: true,
  },
  settle: {
    ...SERVICE,
    links: [],
    batch: ['批量设置折扣', '批量设置销售人', '批量调整业务类别'],
    adds: false,
    marksOut: false,
    isServiceBill: true,
    isSettling: true,
  },
  majorservice: {
    ...SERVICE,
    links: ['专采', '卡商品'],
    batch: ['批量设置折扣', '批量设置状态', '批量调整业务类别'],
    menu: SHORT_MENU,
    taker: undefined,
  },
  major: ANY,
  diaodu: { ...VIEW, total: false },
  diaoduling: { ...VIEW, batch: ['批量调整业务类别'], taker: 'PersonName' },
  takepart: TAKE_PART,
  innerTakePart: { ...PLAIN, rows: ['amount', 'prices', 'warehouse', 'remark'], total: false },
  openCard: {
    ...PLAIN,
    links: ['选择商品类别'],
    rows: ['amount', 'prices', 'validity', 'cardRemark'],
    total: false,
    limitsDiscounts: false,
    isCard: true,
  },
  reserve: {
    ...PLAIN,
    rows: ['amount', 'state', 'unit', 'prices', 'remark'],
    guardsPrices: true,
    selector: usedBefore,
  },
  zhuijia: {
    ...PLAIN,
    rows: ['amount', 'category', 'unit', 'prices', 'supplier', 'confirmed', 'remark'],
    guardsPrices: true,
    limitsDiscounts: false,
    selector: atServicePrices,
    isAddOn: true,
  },
  fakeService: {
    ...ANY,
    batch: ['批量设置领料人', '批量设置折扣'],
    menu: SHORT_MENU,
    rows: ['amount', 'discount', 'category', 'unitName', 'prices', 'listPrices', 'remark'],
    limitsDiscounts: false,
    selector: atServicePrices,
    repricesAll: true,
  },
  serviceChargeback: {
    ...ANY,
    links: [],
    batch: ['追溯码', '适用配件', '批量设置销售人', '批量调整业务类别'],
    menu: ['替换件', '修改商品', '参考价格', '商品详情'],
    rows: ['amount', 'category', 'prices', 'remark'],
    limitsDiscounts: false,
    selector: { ...usedBefore, billType: 'serviceChargeback' },
    isReturn: true,
  },
} satisfies Record<string, PartKind>

export type PartBillType = keyof typeof KINDS

export interface Shop {
  edition?: string
  /** Parts leave the warehouse by take-part bills only. */
  takesByBill: boolean
}

/** The kind as this shop has it. */
export function partKindOf(billType: PartBillType | undefined, isPartsBack: boolean, shop: Shop): PartKind {
  const kind: PartKind = {
    ...(billType === 'takepart' && isPartsBack ? PARTS_BACK : (billType && KINDS[billType]) || ANY),
  }
  if (kind.movesStock && shop.takesByBill)
    Object.assign(kind, { movesStock: false, batch: without(kind.batch, '出库', '退库') })
  else if (kind.movesStock && shop.edition === 'garviomrev') kind.batch = ['添加专属用料', ...kind.batch]
  if (shop.edition !== 'garviolt') return kind
  return { ...kind, links: without(kind.links, '专采', '卡商品'), batch: without(kind.batch, '批量设置领料人') }
}
