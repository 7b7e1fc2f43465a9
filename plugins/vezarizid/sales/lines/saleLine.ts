// The rules of a goods line on a sale, an order or a return. The line's popup and its full editor both go by them.
import { isOn } from '@shared/helpers/records'
import { getUserRight, Right } from '@shared/session/rights'
import type { Objection } from '@shared/ui/form/refusal'
import type { CardInfo } from '@shop/cards/records'
import { SALE, SALE_ORDER, SALE_RETURN } from '@shop/core/billTypes'
import { quantity } from '@shop/lines/frame/fields'
import { getMaxAgio } from '@shop/pricing/discounts'
import { isAnyWeChatLine, isCardLine, isGift, leaveCard } from '@shop/pricing/lineKinds'
import { costOf, countsMoreThan, partAmount, partTaxInPrice } from '@shop/pricing/partMoney'
import type { Part } from '@shop/pricing/records'

export type SaleKind = 'sale' | 'saleOrder' | 'refund'

export const SALE_TYPES: Record<SaleKind, number> = { saleOrder: SALE_ORDER, sale: SALE, refund: SALE_RETURN }

export interface SaleLines {
  master: {
    ID: string
    ClientID: string
    BillType: number | string
    TaxRate?: number
    StorageID?: string
    StorageName?: string
    MCardID?: string
  }
  details: Part[]
}

/** What `/saleEditPart` is opened with. */
export interface SaleLineQuery {
  billInfo: SaleLines
  partInfo: Part
  cardInfo?: CardInfo
  billType: SaleKind
  /** The bill was made from a Partavo order, whose lines all stay. */
  isGYL?: boolean
}

const SALE_PRICES = 1420

export const mayChangePrices = () => getUserRight(SALE_PRICES, Right.open)

export const isReturnOfSale = (line: Part, kind: SaleKind) => kind === 'refund' && !!line.OpBillNo

/** What the customer ordered through WeChat is sold as it was ordered. */
export const isOrdered = (line: Part, kind: SaleKind) => kind === 'sale' && isAnyWeChatLine(line)

export const keepsItsPrice = (line: Part): Objection =>
  (isCardLine(line) && '卡内商品不允许修改价格') ||
  (isGift(line) && '赠送商品不允许修改价格') ||
  (isAnyWeChatLine(line) && '微信订单商品不允许修改价格')

export const isPriceLocked = (line: Part) => !mayChangePrices() || isCardLine(line) || isAnyWeChatLine(line)

export const removalObjection = (line: Part): Objection => isAnyWeChatLine(line) && '微信订单商品,不能删除'

/** For goods that come back from a sale, the server works out the cost. */
export function setCost(line: Part, kind: SaleKind) {
  line.CostMoney = isReturnOfSale(line, kind) ? 0 : costOf(line)
}

export function recount(line: Part, kind: SaleKind) {
  partAmount(line)
  setCost(line, kind)
}

export function giveAway(line: Part) {
  leaveCard(line)
  line.TaxInPrice = 0
  partTaxInPrice(line)
}

export const quantityRow = (kind: SaleKind) =>
  quantity<Part>('Amount', '数量', {
    disabled: (line) => isOrdered(line, kind),
    props: (line) => ({ max: isReturnOfSale(line, kind) ? line.CanSaleInAmount : undefined }),
    onChange: (line) => recount(line, kind),
  })

/** Only a sale takes from the card. That may hold a part twice, so the line's own entry counts. */
export function cardShortage(line: Part, kind: SaleKind, cardInfo?: CardInfo): Objection {
  const entry = cardInfo?.cardParts?.find(({ ID }) => ID === line.CardPartID)
  const takes = kind === 'sale' && isCardLine(line)
  return takes && entry && !isOn(entry.FlagNoLimit) && line.Amount > entry.Amount && '卡内数量不足'
}

export function overReturn(line: Part, kind: SaleKind): Objection {
  const { Amount, UnitMultiple, CanSaleInAmount = Infinity } = line
  const tooMany = isReturnOfSale(line, kind) && countsMoreThan(CanSaleInAmount, line)
  return tooMany && `数量(${Amount})不能大于可退数量(${CanSaleInAmount / UnitMultiple})！`
}

/** The lowest factor that the line may have, if its own is below that. */
export function brokenFloor(line: Part, kind: SaleKind, cardInfo?: CardInfo) {
  if (kind === 'refund' || isCardLine(line) || isGift(line)) return undefined
  const floor = getMaxAgio('part', line, cardInfo)
  return line.Agio < floor ? floor : undefined
}
