/*
 * Checks that stock and cost come out right when goods move apart from their trade bill. The first
 * test returns part of a lot, for a sale and for a purchase; the second expects the same cost
 * whether goods come in with the purchase or by a later stock-in bill. Both start from the sample
 * purchase or sale in lots.
 */
import { beforeEach, expect, test } from 'vitest'
import { resetWorld } from '../../../core/world'
import { billById, goodsOf, type Kind, numbered, paidBy, personOf, settleSample, stockOf } from '../books'
import { purchaseBills } from '../purchase/purchaseBills'
import { purchaseReturns } from '../purchase/purchaseReturns'
import { saleReturns } from '../sales/returns'
import { stockInBills, stockOutBills } from './stockBills'

// Importing the modules runs their registrations; without this the sample bills that the tests
// look up would not be there.
await Promise.all(Object.values(import.meta.glob(['../**/*.ts', '!**/*.test.ts'])).map((load) => load()))

// The cases reuse IDs such as `later` and `buy`, so each has to start from a fresh world.
beforeEach(resetWorld)

const clerk = { person: personOf(1) }

test.each([
  ['sold and one fetched', 'sale-in-lots', saleReturns, stockOutBills, 1],
  ['bought and one delivered', 'purchase-in-lots', purchaseReturns, stockInBills, -1],
])('of three that were %s, one can move back', (_, sourceId, returns, stockBills, direction) => {
  const [line] = goodsOf(billById(sourceId)!)
  const { ClientID } = billById(sourceId)!.master
  const stock = () => stockOf(line!.PartID).Amount
  const before = stock()

  function settle(kind: Kind, ID: string, of: string, OpDetailID: string, Amount: number, moves = 0) {
    const details = numbered(ID, 'goods', [{ ...line, Amount, BaseUnitAmount: Amount, OpBillID: of, OpDetailID }])
    const flags = { FlagSettleStorageOut: moves, FlagSettleStorageIn: moves }
    settleSample(kind, kind.save({ master: { ID, ClientID, ...paidBy('挂账', 0), ...flags }, details }, clerk), clerk)
  }

  // Three were traded but only one has moved, so a return that moves two at once is refused.
  expect(() => settle(returns, 'at-once', sourceId, line!.ID, 2, 1)).toThrow('只有 1 件')
  // With the flags at 0 the same return settles, as no goods move yet. The limit then falls on the
  // stock bill, where -2 is refused and -1 passes.
  settle(returns, 'later', sourceId, line!.ID, 2)
  expect(() => settle(stockBills, 'two', 'later', 'later-goods-1', -2)).toThrow('只有 1 件')
  settle(stockBills, 'one', 'later', 'later-goods-1', -1)
  // A negative line turns the bill round: stock-out gives -1 × -1 = +1, stock-in 1 × -1 = -1.
  expect(stock()).toBe(before + direction)
})

test.each([
  ['at once', 1],
  ['with a stock-in bill', 0],
])('bought goods that come in %s cost the freight that the supplier has advanced', (_, FlagSettleStorageIn) => {
  const [line] = goodsOf(billById('purchase-in-lots')!)
  const { ClientID } = billById('purchase-in-lots')!.master
  const before = stockOf(line!.PartID).CostMoney
  const settle = (kind: Kind, head: object, detail: object) =>
    settleSample(
      kind,
      kind.save({ master: { ClientID, ...paidBy('挂账', 110), ...head }, details: [{ ...line, ...detail }] }, clerk),
      clerk,
    )
  const freight = { WuLiuFee: 10, WuLiuPayType: 1 }
  settle(purchaseBills, { ID: 'buy', FlagSettleStorageIn, ...freight }, { ID: 'bought', Amount: 4, TaxInMoney: 100 })
  if (!FlagSettleStorageIn)
    settle(stockInBills, { ID: 'in' }, { ID: 'came', Amount: 4, OpBillID: 'buy', OpDetailID: 'bought' })
  // 110 is 100 for the goods plus 10 for freight.
  expect(stockOf(line!.PartID).CostMoney).toBeCloseTo(before + 110)
})
