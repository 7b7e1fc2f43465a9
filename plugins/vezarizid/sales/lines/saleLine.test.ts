import type { CardInfo } from '@shop/cards/records'
import { blankPart, type Part } from '@shop/pricing/records'
import { beforeEach, expect, test, vi } from 'vitest'
import { openTestShop } from '../../../../tests/support/shopOptions'
import { recount, type SaleKind } from './saleLine'
import { saleLinePopup } from './saleLinePopup'

beforeEach(() => openTestShop())

const lineOf = (more: Partial<Part>): Part => ({ ...blankPart(), PartID: 'oil', Amount: 3, ...more })
const card = {
  cardParts: [
    { ID: 'two', PartID: 'oil', Amount: 2, FlagNoLimit: 0 },
    { ID: 'five', PartID: 'oil', Amount: 5, FlagNoLimit: 0 },
    { ID: 'any', PartID: 'oil', Amount: 0, FlagNoLimit: 1 },
  ],
} as CardInfo
const returned = { OpBillNo: 'XS1', CanSaleInAmount: 10, UnitMultiple: 2 }

test.each<[SaleKind, Partial<Part>, string?]>([
  ['sale', { Amount: 0 }, '数量不能为0'],
  ['sale', { FlagCard: 1, CardPartID: 'two' }, '卡内数量不足'],
  ['sale', { Amount: 5, FlagCard: 1, CardPartID: 'five', Agio: 0.1 }],
  ['sale', { FlagCard: 1, CardPartID: 'any' }],
  ['saleOrder', { Agio: 0.89 }, '商品最大折扣不能超过0.9!'],
  ['sale', { Agio: 0.7, MaxAgio: 0.7, AuthorizerID: 'boss' }],
  ['sale', { Agio: 0, FlagSend: 1 }],
  ['refund', { Agio: 0.1 }],
  ['refund', { ...returned, Amount: 5, FlagCard: 1, CardPartID: 'two' }],
  ['refund', { ...returned, Amount: 6 }, '数量(6)不能大于可退数量(5)！'],
  ['refund', { ...returned, Amount: 29, UnitMultiple: 1, CanSaleInAmount: 0.58 * 50 }],
])('确定 on a %s line %o', (kind, line, objection = '') => {
  const undo = vi.fn()
  expect(saleLinePopup(kind, card, false).check!(lineOf(line), undo) || '').toBe(objection)
  expect(undo).toHaveBeenCalledTimes(Number(objection.includes('折扣')))
})

test('the cost follows the quantity in base units, except on what comes back from a sale', () => {
  const cost = (kind: SaleKind, more: Partial<Part> = {}) => {
    const line = lineOf({ CostPrice: 4, UnitMultiple: 2, ...more })
    recount(line, kind)
    return line.CostMoney
  }
  const fromBill = { OpBillNo: 'XS1' }
  expect([cost('sale'), cost('sale', fromBill), cost('refund'), cost('refund', fromBill)]).toEqual([24, 24, 24, 0])
})
