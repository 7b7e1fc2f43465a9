// The rules of a purchase's goods line. Every way to a line asks them: section, popup, scanner, full editor, history.
import { forceToNumber } from '@shared/helpers/numbers'
import { getUserRight, Right } from '@shared/session/rights'
import { quantity } from '@shop/lines/frame/fields'
import type { Refusal } from '@shop/lines/frame/section'
import { isGift, Source } from '@shop/pricing/lineKinds'
import { partAmount } from '@shop/pricing/partMoney'
import type { Part } from '@shop/pricing/records'
import type { PurchaseRecord } from '../records'

/** What `/purchaseEditPart` is opened with. */
export interface PurchaseLineQuery {
  billInfo: PurchaseRecord
  partInfo: Part
}

/** What was ordered on a platform is booked as it was ordered. */
const LOCKS = {
  [Source.sourcingOrder]: {
    add: 'Partavo订单不可添加商品',
    remove: 'Partavo订单不可删除商品',
    buyForCar: 'Partavo订单不能使用专车专采',
    serviceBill: 'Partavo订单不能选择服务单号',
    price: 'Partavo订单不能修改价格',
    referPrice: 'Partavo订单商品不能修改价格',
    pastPrice: 'Partavo订单商品不能修改价格',
    pastLines: 'Partavo订单不可添加商品',
  },
  [Source.mallOrder]: {
    add: '商城订单不可添加商品',
    remove: '商城订单不可删除商品',
    buyForCar: '商城订单不可添加商品',
    serviceBill: undefined,
    price: '商城订单不能修改价格',
    referPrice: '商城订单商品不能修改价格',
    pastPrice: '商城订单不能更改商品价格',
    pastLines: '商城订单不能导入商品',
  },
}

type Deed = keyof (typeof LOCKS)[keyof typeof LOCKS]
type Sourced = { OpBillType?: number | string }

const sourceOf = (...records: (Sourced | undefined)[]) =>
  records.map((record) => Number(record?.OpBillType)).find((type): type is keyof typeof LOCKS => type in LOCKS)

export function lock(head: Sourced, deed: Deed, line?: Sourced): Refusal {
  const source = sourceOf(head, line)
  return source && LOCKS[source][deed]
}

export const mayChangePrices = () => getUserRight(1120, Right.open)

export const priceRefusal = (head: Sourced, line: Part, deed: 'price' | 'referPrice' | 'pastPrice' = 'price') =>
  lock(head, deed, line) || (!mayChangePrices() && '您没有修改价格的权限') || (isGift(line) && '赠送商品不能修改价格')

export const keepsQuantity = (head: Sourced, line: Part) => sourceOf(head, line) === Source.mallOrder

export const quantityRow = (head: () => Sourced) =>
  quantity<Part>('Amount', '数量', { disabled: (line) => keepsQuantity(head(), line), onChange: partAmount })

/** `CanBuyOutAmount` counts base units. */
export function overReturn(line: Pick<Part, 'Amount' | 'UnitMultiple' | 'CanBuyOutAmount'>): Refusal {
  const { Amount, UnitMultiple, CanBuyOutAmount } = line
  return !!CanBuyOutAmount && forceToNumber(Amount * UnitMultiple, 6) > CanBuyOutAmount && '数量不能大于可退数量'
}
