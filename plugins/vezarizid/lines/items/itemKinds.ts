// What the item section offers on each kind of bill.
import { without } from '../serviceLines'

export type Link = '整体派工' | '卡项目' | '选择项目类别'

const PROGRESS = ['开工', '暂停', '修完'] as const
const CLIENT_NOTICES = ['微信通知客户开工', '短信通知客户开工'] as const

const BATCH = [
  ...PROGRESS,
  '工位',
  '项目折扣授权',
  '批量设置销售人',
  '批量设置折扣',
  '批量设置状态',
  '批量调整业务类别',
  '提醒派工人员',
  ...CLIENT_NOTICES,
] as const
export type BatchEntry = (typeof BATCH)[number] | '添加专属项目'

const MENU = [...PROGRESS, '修改项目', '单项派工', '折扣授权', '项目详情'] as const
export type MenuEntry = (typeof MENU)[number]

export type PopupRow =
  | 'hours'
  | 'discount'
  | 'name'
  | 'code'
  | 'state'
  | 'category'
  | 'prices'
  | 'listPrices'
  | 'cost'
  | 'confirmed'
  | 'remark'
  | 'contents'

export interface ItemKind {
  links: readonly Link[]
  batch: readonly BatchEntry[]
  menu: readonly MenuEntry[]
  rows: readonly PopupRow[]
  adds: boolean
  /** Says what kind each line is, and how far the work on it is. */
  tags: boolean
  /** Each line names its technicians, and leads to them. */
  dispatches: boolean
  /** A line's factor may not fall below its limit. */
  limitsDiscounts: boolean

  /** Prices change only with the operator's right. */
  guardsPrices?: boolean
  /** The selector also hands back each item's kind. */
  addItemKind?: boolean
  /** The technicians' commission shows beside their shares. */
  showsCommission?: boolean
  /** The bill is the service bill itself, whose work the editor and the edition may guard. */
  isService?: boolean
  /** The bill saves itself, so notices go out at once. */
  isDispatchBill?: boolean
  /** The lines and their technicians stand: only an adjustment line can go. */
  isSettling?: boolean
  /** Card and package lines are priced like any other. */
  repricesAll?: boolean
  /** Hours and money are negative. */
  isReturn?: boolean
  /** A tick confirms the line. */
  isAddOn?: boolean
  /** The lines are the contents of a member card. */
  isCard?: boolean
}

const ANY: ItemKind = {
  links: ['整体派工', '卡项目'],
  batch: BATCH,
  menu: MENU,
  rows: ['hours', 'discount', 'name', 'code', 'state', 'category', 'prices', 'listPrices', 'cost', 'remark'],
  adds: true,
  tags: true,
  dispatches: true,
  limitsDiscounts: true,
}
const WORKSHOP: ItemKind = { ...ANY, guardsPrices: true, addItemKind: true }
const PLAIN: ItemKind = {
  ...ANY,
  links: [],
  batch: [],
  menu: [],
  tags: false,
  dispatches: false,
  limitsDiscounts: false,
}
const AFTERWARDS: ItemKind = {
  ...ANY,
  menu: without(MENU, '折扣授权'),
  limitsDiscounts: false,
  addItemKind: true,
  showsCommission: true,
}

const KINDS = {
  service: { ...WORKSHOP, showsCommission: true, isService: true },
  majorservice: {
    ...WORKSHOP,
    links: ['卡项目'],
    batch: ['批量设置折扣', '批量设置状态', '批量调整业务类别'],
    menu: ['修改项目', '项目详情'],
    dispatches: false,
  },
  major: { ...ANY, menu: [] },
  diaodu: {
    ...WORKSHOP,
    links: ['整体派工'],
    batch: [...PROGRESS, '工位', '批量设置状态', '提醒派工人员', '批量调整业务类别', ...CLIENT_NOTICES],
    menu: ['修改项目', '单项派工', '项目详情'],
    isDispatchBill: true,
  },
  settle: {
    ...WORKSHOP,
    links: [],
    batch: ['批量设置折扣', '批量设置销售人', '批量调整业务类别'],
    menu: ['修改项目', '折扣授权', '项目详情'],
    adds: false,
    showsCommission: true,
    isSettling: true,
  },
  fakeService: {
    ...AFTERWARDS,
    batch: [...PROGRESS, '工位', '批量设置折扣'],
    rows: without(ANY.rows, 'state'),
    repricesAll: true,
  },
  serviceChargeback: {
    ...AFTERWARDS,
    links: ['整体派工'],
    batch: [...PROGRESS, '工位', '批量设置销售人', '批量调整业务类别'],
    rows: without(ANY.rows, 'discount', 'state', 'listPrices'),
    isReturn: true,
  },
  innerTakePart: { ...ANY, rows: without(ANY.rows, 'discount') },
  zhuijia: {
    ...PLAIN,
    rows: ['hours', 'name', 'category', 'prices', 'cost', 'confirmed', 'remark'],
    guardsPrices: true,
    isAddOn: true,
  },
  reserve: { ...PLAIN, rows: ['hours', 'prices', 'cost', 'state', 'remark'], limitsDiscounts: true },
  openCard: { ...PLAIN, links: ['选择项目类别'], rows: ['contents'], isCard: true },
} satisfies Record<string, ItemKind>

export type ItemBillType = keyof typeof KINDS

/** The kind as this shop has it. */
export function itemKindOf(billType: ItemBillType | undefined, edition: string | undefined, sendsSms: boolean) {
  const kind: ItemKind = { ...((billType && KINDS[billType]) || ANY) }
  if (edition === 'garviolt') kind.links = without(kind.links, '卡项目')
  if (edition === 'garviomrev' && kind.isService) kind.batch = ['添加专属项目', ...kind.batch]
  if (edition === 'delmora' || !sendsSms) kind.batch = without(kind.batch, '短信通知客户开工')
  return kind
}
