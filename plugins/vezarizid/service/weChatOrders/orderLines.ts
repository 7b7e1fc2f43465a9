// How the lines of a WeChat order become the shop's own.
import { newGuid } from '@shared/helpers/ids'
import type { Ordered } from '@shop/lines/writeOffs'
import type { SelectorPart } from '@shop/parts/records'
import { PART_FIELDS } from '@shop/parts/selectors/lines'
import { Source } from '@shop/pricing/lineKinds'
import type { Item, Part } from '@shop/pricing/records'
import type { WeChatOrderLine } from '@shop/supply/weChatOrderApi'

export interface OrderLine extends WeChatOrderLine {
  check: boolean
  itemList: (Item & Ordered)[]
  partList: (Part & Ordered)[]
}

type Priced = Pick<Item, 'TaxInPrice' | 'TaxInMoney'>

/** The order has fixed the price: it is the list price too. */
export const undiscounted = ({ TaxInPrice, TaxInMoney }: Priced) => ({
  Agio: 1,
  MaxAgio: 1,
  AgioMoney: 0,
  OldPrice: Number(TaxInPrice),
  OldMoney: Number(TaxInMoney),
})

/** Makes a line deliver one of the order's. */
export function delivering<Line extends Priced>(line: Line, ordered: WeChatOrderLine) {
  const ID = newGuid()
  const {
    order_id: OpBillID,
    order_no: OpBillNo,
    id: OpDetailID,
    goods_id: GoodID,
    goods_title: OpDetailName,
  } = ordered
  const source = { OpBillType: Source.weChatOrder, OpBillID, OpBillNo, OpDetailID, GoodID, OpDetailName }
  return { ...line, ...undiscounted(line), ...source, ID, DetailID: ID, TaxRate: 0 }
}

/** One piece at the price that was paid, whatever the order's quantity. */
export function partLineOf(ordered: WeChatOrderLine, part: SelectorPart) {
  const { Unit: BaseUnit, CostPrice: CostMoney, Brand: PartBrand, PackingSpec: PartSpec } = part
  const piece = {
    BaseUnit,
    CostMoney,
    PartBrand,
    PartSpec,
    StorageAmount: part.ChooseStorageAmount,
    Amount: 1,
    UnitMultiple: 1,
  }
  const price = Number(ordered.real_price)
  const kept = PART_FIELDS.filter((field) => field !== 'Produce')
  const known = Object.fromEntries(kept.map((field) => [field, part[field as keyof SelectorPart]]))
  return delivering({ ...known, ...piece, TaxInPrice: price, TaxInMoney: price }, ordered) as unknown as Part & Ordered
}

export const isMatched = ({ itemList, partList }: OrderLine) => itemList.length + partList.length > 0

/** Why these chosen lines cannot be imported. Goods whose part is no longer on file are passed over. */
export function importObjection(chosen: OrderLine[], areServices: boolean) {
  if (!chosen.length) return '未选择订单商品或项目'
  const open = chosen.find((line) => (areServices ? !isMatched(line) : !line.PartID))
  if (open) return `[${open.goods_title}]${areServices ? '未匹配本地明细' : '未匹配到本地商品（建议同步商品）'}`
  return !chosen.some(isMatched) && '未选择订单商品'
}
