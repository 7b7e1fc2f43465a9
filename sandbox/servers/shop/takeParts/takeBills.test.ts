/*
 * Walks one part through a purchase for a repair order, a take for that order and a return, and
 * follows its stock in the main store. Every step uses the state the last one left, and
 * `resetWorld` runs before each test.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Fields } from '../../../core/http'
import { resetWorld } from '../../../core/world'
import { goodsLine, type Kind, ofCar, paidBy, personOf, settleSample, stockOf, sumService } from '../books'
import { purchaseBills } from '../purchase/purchaseBills'
import { serviceBills } from '../service/serviceBills'
import { partsOf, takeBills } from './takeBills'

// Loading the shop's modules runs their registrations of bill kinds, listeners and actions, which
// the test would otherwise miss where it does not import them.
await Promise.all(Object.values(import.meta.glob(['../**/*.ts', '!**/*.test.ts'])).map((load) => load()))

beforeEach(resetWorld)

const clerk = { person: personOf(1) }

test('parts that were bought for a car are taken from where they lie, and go back there', () => {
  const [usual, MAIN] = [goodsLine('part-1', 100), 'HZ01-store-1']
  // The test proves something only if the part's usual store is another one than the store it was
  // bought into.
  expect(usual.StorageID).not.toBe(MAIN)
  const settle = (kind: Kind, master: Fields, line: Fields) =>
    settleSample(kind, kind.save({ master, details: [line] }, clerk), clerk)
  const bill = sumService({ master: { ID: 'order', ...ofCar('浙A7M302') }, Part: [{ ...usual, ID: 'needed' }] })
  const order = serviceBills.save(bill, clerk)
  const bought = { ID: 'buy', ClientID: 'client-22', FlagSettleStorageIn: 1, ...paidBy('挂账', 100) }
  settle(purchaseBills, bought, { ...usual, ID: 'bought', StorageID: MAIN, TaxInMoney: 100 })

  // The take has to come first, since a return is checked against what was issued.
  for (const OutType of [0, 1]) {
    const [row] = partsOf(order, { OutType })
    expect(row).toMatchObject({ StorageID: MAIN, StorageName: '主仓库', Amount: 100 })
    const Amount = OutType ? -100 : 100
    settle(
      takeBills,
      { ID: `test-${OutType}`, OutType, ServiceBillID: 'order' },
      { ...row, ID: `moved-${OutType}`, Amount, BaseUnitAmount: Amount },
    )
    expect(stockOf('part-1', MAIN).Amount).toBe(OutType ? 100 : 0)
  }
})
