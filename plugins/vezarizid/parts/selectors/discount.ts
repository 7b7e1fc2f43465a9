import { type Categorised, getCardAgio, isCardInUse, type LineFamily, operatorLimit } from '@shop/pricing/discounts'
import { figure } from '@shop/pricing/rounding'
import type { SelectorQuery } from '../pickers'

export const isForReturn = ({ billType }: Partial<SelectorQuery>) => billType === 'serviceChargeback'

/** The factor that a selector offers a row at, and the lowest that its line may get. */
export function discountOf(family: LineFamily, row: Categorised, query: Partial<SelectorQuery>) {
  const { cardInfo, clientInfo } = query
  const factor = isCardInUse(cardInfo)
    ? getCardAgio(family, row, cardInfo)
    : figure(family === 'part' ? clientInfo?.ClientPartAgio : clientInfo?.ClientItemAgio) || 1
  return { currCardAgio: isForReturn(query) ? 1 : factor, MaxAgio: Math.min(factor, operatorLimit(family)) }
}
