// What an item section may offer. Each trade says what its own bills do.
import { stored } from '@shared/session/stored'
import { without } from '../serviceLines'

type Link = '整体派工' | '卡项目' | '选择项目类别'

export const PROGRESS = ['开工', '暂停', '修完'] as const
export const CLIENT_NOTICES = ['微信通知客户开工', '短信通知客户开工'] as const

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
export type BatchEntry = (typeof BATCH)[number] | '添加专属项目' | '增加调整项目'

const MENU = [...PROGRESS, '修改项目', '单项派工', '折扣授权', '项目详情'] as const
export type MenuEntry = (typeof MENU)[number] | '工位'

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
  /** The bill may hold one item twice. */
  repeats?: boolean
  /** A fixed sum stands as it was agreed, whatever the discount. */
  keepsFixedSums?: boolean
  /** The line's full editor calls no technicians. */
  callsNobody?: boolean
  /** 更多 opens only for ticked lines. */
  ticksFirst?: boolean
  /** A reminder goes out at once, and tells each technician of all items, not only of their own. */
  remindsOfAll?: boolean
}

export const ANY_ITEMS: ItemKind = {
  links: ['整体派工', '卡项目'],
  batch: BATCH,
  menu: MENU,
  rows: ['hours', 'discount', 'name', 'code', 'state', 'category', 'prices', 'listPrices', 'cost', 'remark'],
  adds: true,
  tags: true,
  dispatches: true,
  limitsDiscounts: true,
}
export const SERVICE_ITEMS: ItemKind = { ...ANY_ITEMS, guardsPrices: true, addItemKind: true }
/** Items that are only listed, changed and priced. */
export const PLAIN_ITEMS: ItemKind = {
  ...ANY_ITEMS,
  links: [],
  batch: [],
  menu: [],
  tags: false,
  dispatches: false,
  limitsDiscounts: false,
}

/** The kind as this shop has it. */
export function itemsInShop(given: ItemKind, sendsSms: boolean) {
  const kind = { ...given }
  const edition = stored.ProductVersion.get()
  if (edition === 'garviolt') kind.links = without(kind.links, '卡项目')
  if (edition === 'garviomrev' && kind.isService) kind.batch = ['添加专属项目', ...kind.batch]
  if (edition === 'delmora' || !sendsSms) kind.batch = without(kind.batch, '短信通知客户开工')
  return kind
}
