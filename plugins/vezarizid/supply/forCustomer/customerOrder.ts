import { newGuid } from '@shared/helpers/ids'
import { clone } from '@shared/helpers/records'
import { asMoney, figure, sumOf } from '@shop/pricing/rounding'
import { blankDelivery } from '../chain/orders'
import type { CustomerLine, CustomerOrder, GoodsLine, PromotionGroup } from '../chain/records'

const GIFT = 2

export const newOrder = (ClientID = ''): CustomerOrder => ({
  ID: newGuid(),
  BillNo: '',
  ClientID,
  ...blankDelivery(),
  SubData: [],
  BillMoneySum: 0,
})

export const moneyOf = ({ SalePrice, Amount }: GoodsLine) => asMoney(figure(SalePrice) * Amount)
export const totalOf = (lines: GoodsLine[]) => asMoney(sumOf(lines, moneyOf))

export function sumUp(order: CustomerOrder) {
  for (const line of order.SubData) line.TaxInMoney = moneyOf(line)
  order.BillMoneySum = totalOf(order.SubData)
}

/** Goods stand in one line each, because the server prices them by their id. */
export function addGoods(order: CustomerOrder, chosen: GoodsLine[]) {
  // The list's own promotion and price would win over the chosen one and its price when the order is submitted.
  for (const { ProductPromotionID, DiscountPrice, ...goods } of chosen) {
    const line = order.SubData.find(({ PartID }) => PartID === goods.PartID)
    if (line) line.Amount += goods.Amount
    else order.SubData.push({ ...goods, TaxInMoney: 0, Remark: '', JcpromotiondId: '', PromotName: '' })
  }
  sumUp(order)
}

/** The order with its priced lines and its gifts. It is a copy, so a second try sends each gift once. */
export function submission(order: CustomerOrder, groups: PromotionGroup[] = []): CustomerOrder {
  const lines: CustomerLine[] = clone(order.SubData)
  const gifts: CustomerLine[] = []
  for (const { ProductpromotionList, ProductPromotionID, MealName, ProductpromotionContent } of groups) {
    const promotion = { ProductPromotionID, JcpromotiondId: ProductPromotionID, MealName, ProductpromotionContent }
    const asGift = { ...promotion, SalePrice: 0, TaxInMoney: 0, PartType: GIFT }
    for (const priced of ProductpromotionList ?? []) {
      const place = lines.findIndex(({ PartID }) => PartID === priced.PartID)
      if (priced.IsGift === '是') gifts.push({ ...priced, ...asGift })
      else if (place >= 0) lines[place] = { ...priced, ...lines[place]!, ...(MealName && { MealName }) }
    }
  }
  const SubData = [...lines, ...gifts].map((line) => ({ ...line, ExpectDate: order.ExpectDate }))
  return { ...order, SubData, CreateType: 'app', isSub: 1 }
}
