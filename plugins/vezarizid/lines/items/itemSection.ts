// What the pieces of the item section share: the bill, its kind, and the locks on a line.
import { put } from '@shared/helpers/records'
import { getUserRight, Right } from '@shared/session/rights'
import type { Objection } from '@shared/ui/form/refusal'
import type { NoticeHead } from '@shop/bills/notices/records'
import type { Work } from '@shop/bills/useCommands'
import type { CardInfo } from '@shop/cards/records'
import { isAdjustment, isCardLine, isPackageLine, isPrepriced, isWeChatLine } from '@shop/pricing/lineKinds'
import type { Item, Part, Repairer } from '@shop/pricing/records'
import { delRepairer } from '@shop/pricing/shares'
import { removeLines } from '../frame/section'
import type { LinesHead } from '../insertion/newLine'
import { NO_PRICE_RIGHT } from '../serviceLines'
import type { ItemKind } from './itemKinds'

export interface ItemBill {
  master: LinesHead &
    NoticeHead & { CarID?: string; OpBillType?: number | string; OpBillNo?: string; itemMoney?: number }
  Item: Item[]
  Part?: Part[]
  /** Reservations and card bills have none. */
  Repairer?: Repairer[]
}

/** What an editor lends its item section, so that it can save the bill before a notice or a check. */
export interface WorkEditor {
  bill: { run(command: Work): Promise<void>; store(): Promise<unknown> }
  validate(): boolean
  /** The editor's own save, with all its checks; answers whether it has saved. */
  checkAndStore?(): Promise<boolean>
  /** Whether those who were sent out have arrived; if not, it tells the user that `deed` has to wait. */
  isArrived?(deed: string): boolean | Promise<boolean>
}

/** Read at each use: the editor may have loaded another bill meanwhile. */
export interface ItemSection {
  readonly bill: ItemBill
  readonly kind: ItemKind
  readonly cardInfo?: CardInfo
  readonly editor?: WorkEditor
  readonly contentsLocked: boolean
  readonly isRecharge: boolean
  changed(): void
}

const ITEM_PRICES = 1679

const mayChangePrices = (kind: ItemKind) => !kind.guardsPrices || getUserRight(ITEM_PRICES, Right.open)
export const priceRightObjection = (kind: ItemKind): Objection => !mayChangePrices(kind) && NO_PRICE_RIGHT

export const isPriceLocked = (line: Item, kind: ItemKind) =>
  !isAdjustment(line) && ((isPrepriced(line) && !kind.repricesAll) || isWeChatLine(line) || !mayChangePrices(kind))

export const stateObjection = (line: Item): Objection =>
  (isWeChatLine(line) && '微信订单项目不能修改状态') ||
  (isPackageLine(line) && '套餐项目不能修改状态') ||
  (isCardLine(line) && '卡内项目不能修改状态')

export const authorisationObjection = (line: Item, kind: ItemKind): Objection =>
  (isCardLine(line) && '卡内项目不允许折扣授权') ||
  (isPackageLine(line) && '套餐项目不允许折扣授权') ||
  (!isAdjustment(line) && priceRightObjection(kind))

/** What hangs on an item that has left the bill: its technicians go, and its parts are free again. */
export function releaseItem(bill: ItemBill, { ID }: Item) {
  delRepairer(bill, ID)
  for (const part of bill.Part ?? []) if (part.ItemDetailID === ID) put(part, { ItemName: '', ItemDetailID: '' })
}

export function dropItems(bill: ItemBill, lines: Item[]) {
  removeLines(bill.Item, lines)
  for (const line of lines) releaseItem(bill, line)
}
