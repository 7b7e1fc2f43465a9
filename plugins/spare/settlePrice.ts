import { type OfferedPart, setListPrice } from '@shop/parts/selectors/lines'
import { figure } from '@shop/pricing/rounding'

const SETTLE_PRICES = [
  'InPrice1',
  'InPrice2',
  'InPrice3',
  'SalePrice1',
  'SalePrice2',
  'SalePrice3',
  'CostPrice',
  'LastInPrice',
  'LastSalePrice',
  'ClientPrice',
] as const

/** Prices a row by one of the base unit's prices, "1" to "10". Any other mode changes nothing. */
export function applySettlePrice(row: OfferedPart, SettlePrice = '4', SettleAgio = 1) {
  const field = SETTLE_PRICES[Number(SettlePrice) - 1]
  if (field) setListPrice(row, figure(row.Prices[0]?.[field]) * SettleAgio)
}
