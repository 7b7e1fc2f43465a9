// The rules of a purchase's goods line. Every way to a line asks them: section, popup, scanner, full editor, history.
import { getUserRight, Right } from '@shared/session/rights'
import type { Objection } from '@shared/ui/form/refusal'
import { quantity } from '@shop/lines/frame/fields'
import { lock, type Sourced, sourceOf } from '@shop/lines/orderLocks'
import { isGift, Source } from '@shop/pricing/lineKinds'
import { countsMoreThan, partAmount } from '@shop/pricing/partMoney'
import type { Part } from '@shop/pricing/records'
import type { PurchaseRecord } from '../records'

/** What `/purchaseEditPart` is opened with. */
export interface PurchaseLineQuery {
  billInfo: PurchaseRecord
  partInfo: Part
}

export const mayChangePrices = () => getUserRight(1120, Right.open)

const giftObjection = (line: Part): Objection => isGift(line) && '赠送商品不能修改价格'

export const priceObjection = (head: Sourced, line: Part, deed: 'price' | 'referPrice' = 'price') =>
  lock(head, deed, line) || (!mayChangePrices() && '您没有修改价格的权限') || giftObjection(line)

/** The trade history has a right of its own, which is enough to take a price from it. */
export const pastPriceObjection = (head: Sourced, line: Part) => lock(head, 'pastPrice', line) || giftObjection(line)

export const keepsQuantity = (head: Sourced, line: Part) => sourceOf(head, line) === Source.mallOrder

export const quantityRow = (head: () => Sourced) =>
  quantity<Part>('Amount', '数量', {
    disabled: (line) => keepsQuantity(head(), line),
    onChange: partAmount,
  })

/** `CanBuyOutAmount` counts base units. */
export function overReturn(line: Pick<Part, 'Amount' | 'UnitMultiple' | 'CanBuyOutAmount'>): Objection {
  const { CanBuyOutAmount } = line
  return !!CanBuyOutAmount && countsMoreThan(CanBuyOutAmount, line) && '数量不能大于可退数量'
}
