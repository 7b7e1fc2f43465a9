import { expect, test } from 'vitest'
import { openTestShop } from '../../../../tests/support/shopOptions'
import type { InnerOutPart, TakeLine } from '../records'
import { addReturnLines } from './returnLines'

test('a taken line comes back once, with no more than is still out', () => {
  openTestShop()
  const taken = { OpDetailID: 'a', Amount: 3, BaseUnitAmount: 18, TaxInPrice: 10, TaxInMoney: 29 } as InnerOutPart
  const lines: TakeLine[] = []
  addReturnLines(lines, [taken])
  addReturnLines(lines, [taken, { ...taken, OpDetailID: 'b', CanBackAmount: 1 }])
  expect(lines).toMatchObject([
    { Amount: -3, BaseUnitAmount: -18, TaxInMoney: 29 },
    { Amount: -1, BaseUnitAmount: -6, TaxInMoney: 10 },
  ])
})
