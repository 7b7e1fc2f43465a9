import { beforeEach, expect, test } from 'vitest'
import { resetWorld } from '../../../core/world'
import { entriesOf, goodsLine, moneyOf, numbered, paidBy, personOf, stockOf, totalOf } from '../books'
import { saleReturns, soldLines } from './returns'
import { saleBills } from './saleBills'

await Promise.all(Object.values(import.meta.glob(['../**/*.ts', '!**/*.test.ts'])).map((load) => load()))

beforeEach(resetWorld)

const clerk = { person: personOf(1) }

test('goods that were sold with a discount come back for what was paid', () => {
  const standing = () => [totalOf(entriesOf('account')), totalOf(entriesOf('receivable')), stockOf('part-1').Amount]
  const before = standing()
  const details = numbered('sale', 'goods', [goodsLine('part-1', 1), goodsLine('part-4', 2)])
  const [listed, ClientID] = [moneyOf(details), 'client-1']
  const terms = { BillMoneySum: listed, BillCheapMoney: listed / 10, FlagSettleStorageOut: 1 }
  const master = { ID: 'sale', ClientID, ...paidBy('现金', listed * 0.9), ...terms }
  const sale = saleBills.save({ master, details }, clerk)
  saleBills.settle(sale, clerk)
  for (const { DetailID, ...line } of soldLines(sale)) {
    const back = [{ ...line, ID: `back-${DetailID}`, OpBillID: 'sale', OpDetailID: DetailID }]
    const head = { ID: `return-${DetailID}`, ClientID, ...paidBy('现金', moneyOf(back)), FlagSettleStorageOut: 1 }
    saleReturns.settle(saleReturns.save({ master: head, details: back }, clerk), clerk)
  }
  expect(standing()).toEqual(before)
})
