// What the pieces of the part section share: the bill, its kind, and the locks on a line.
import { isOn, put } from '@shared/helpers/records'
import { shopOption } from '@shared/session/options'
import type { Employee } from '@shared/session/records'
import { getUserRight, Right } from '@shared/session/rights'
import type { Objection } from '@shared/ui/form/refusal'
import type { CardInfo } from '@shop/cards/records'
import { paySeller, workersEarn } from '@shop/pricing/commission'
import {
  isAdjustment,
  isCardLine,
  isCustomers,
  isPackageLine,
  isPrepriced,
  isWeChatLine,
} from '@shop/pricing/lineKinds'
import type { Item, Part } from '@shop/pricing/records'
import { NO_PRICE_RIGHT } from '../serviceLines'
import type { PartKind } from './partKinds'

export interface PartBill {
  master: {
    ID: string
    BillNo?: string
    BillType?: number | string
    BillDate?: string
    ClientID?: string
    CarID?: string
    CarCode?: string
    CarType?: string
    StorageID?: string
    StorageName?: string
    TaxRate?: number
    /** On a take-part bill: the repair order. */
    ServiceBillID?: string
    partMoney?: number
  }
  Part: Part[]
  Item?: Item[]
}

/** Read at each use: the editor may have loaded another bill meanwhile. */
export interface PartSection {
  readonly bill: PartBill
  readonly kind: PartKind
  readonly cardInfo?: CardInfo
  readonly contentsLocked: boolean
  readonly isRecharge: boolean
  changed(): void
}

const SERVICE_PRICES = 1620
const FIXES_OUT_PRICES = 400052

export const OUT_PRICE_FIXED = '公司已开启服务单出库商品不允许修改价格'

export const isOut = (line: Part) => isOn(line.FlagOut)

export const mayChangePrices = (kind: PartKind) =>
  !kind.isPartsBack && (!kind.guardsPrices || getUserRight(SERVICE_PRICES, Right.open))

export const hasFixedPrice = (line: Part, kind: PartKind) =>
  isOut(line) && !!kind.isServiceBill && shopOption(FIXES_OUT_PRICES) === '1'

export const isDiscountLocked = (line: Part, kind: PartKind) =>
  (isPrepriced(line) && !kind.repricesAll) || hasFixedPrice(line, kind) || !mayChangePrices(kind)

export const isPriceLocked = (line: Part, kind: PartKind) =>
  !isAdjustment(line) && (isWeChatLine(line) || isDiscountLocked(line, kind))

export const isAmountLocked = (line: Part, kind: PartKind) =>
  !!kind.isSettling || (isPackageLine(line) && !kind.repricesAll) || isOut(line) || isWeChatLine(line)

/** A package is sold whole, but the store may lack one of its parts. */
export const isHeldByPackage = (line: Part, kind: PartKind) => isPackageLine(line) && !kind.isTakePart

export const stateObjection = (line: Part): Objection =>
  (isCustomers(line) && '状态为“自备配件”时不可更改') ||
  (isWeChatLine(line) && '微信订单商品不能修改状态') ||
  (isPackageLine(line) && '套餐商品不能修改状态') ||
  (isCardLine(line) && '卡内商品不能修改状态')

export const replacementObjection = (line: Part): Objection =>
  (isOut(line) && '已出库商品不允许使用替换件') ||
  (isPackageLine(line) && '套餐商品不允许修改') ||
  (isCardLine(line) && '卡内商品无法替换') ||
  (isWeChatLine(line) && '微信订单商品无法替换')

export const authorisationObjection = (line: Part): Objection =>
  (isCardLine(line) && '卡内商品不允许折扣授权') ||
  (isPackageLine(line) && '套餐商品不允许折扣授权') ||
  (isWeChatLine(line) && '微信订单商品不允许许折扣授权')

export const referPriceObjection = (line: Part, kind: PartKind): Objection =>
  (hasFixedPrice(line, kind) && OUT_PRICE_FIXED) ||
  (isCardLine(line) && '卡内商品不允许修改价格') ||
  (isPackageLine(line) && '套餐商品不允许修改价格') ||
  (isWeChatLine(line) && '微信订单商品不允许修改价格') ||
  (!mayChangePrices(kind) && NO_PRICE_RIGHT)

const payTaker = (line: Part) => void (line.WorkerActualPerf = line.GetPartEmpId ? workersEarn(line) : 0)

/** The actual commissions follow the line's money and state. */
export function payPeople(line: Part) {
  payTaker(line)
  paySeller(line)
}

export function setTaker(line: Part, { EmpID, EmpName }: Employee) {
  put(line, { GetPartEmpId: EmpID, GetPartEmpName: EmpName })
  payTaker(line)
}

export function setSeller(line: Part, { EmpID, EmpName }: Pick<Employee, 'EmpID' | 'EmpName'>) {
  put(line, { SellerID: EmpID, SellerName: EmpName })
  paySeller(line)
}
