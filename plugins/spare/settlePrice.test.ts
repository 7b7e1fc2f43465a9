/*
 * Checks the price that a mode picks and the card price that follows from it.
 */
import type { OfferedPart } from '@shop/parts/selectors/lines'
import { expect, it } from 'vitest'
import { applySettlePrice } from './settlePrice'

it('reprices a row by a settle-price mode, and leaves it for an unknown one', () => {
  const row = { Prices: [{ SalePrice2: 90 }], currCardAgio: 0.85 } as OfferedPart
  // Mode 5 is `SalePrice2`: 90 × 0.5 = 45, and with the card's 0.85 it is 38.25.
  applySettlePrice(row, '5', 0.5)
  applySettlePrice(row, '11')
  expect(row).toMatchObject({ oldPrice: 45, nowPrice: 38.25 })
})
