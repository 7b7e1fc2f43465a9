import type { Numeric } from '@shared/helpers/numbers'
import type { Fact } from '@shared/ui/figures/fact'
import type { PriceName, UnitPriceField } from '../records'
import { maySeePrice, PRICES, shownPrice } from '../rights'

/** One unit's prices, masked where the operator may not see them. */
export const priceFacts = (
  record: Partial<Record<UnitPriceField, Numeric>>,
  unit: 1 | 2,
  prices: readonly PriceName[],
): Fact[] =>
  prices.map((price) => ({
    label: PRICES[price].label,
    value: shownPrice(price, record[`Unit${unit}${price}`] || 0),
    money: maySeePrice(price),
  }))
