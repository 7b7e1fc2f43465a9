/*
 * Tests that sale returns undo what their sales did to money, debts, stock and points. Each test
 * notes the balances, sells through sell, brings goods back through takeBack and compares the
 * balances again. Both helpers save and settle in one go, so a refusal at either step surfaces as
 * a throw. The world is reset before each test, which lets every sale use the same fixed ID, the
 * one that takeBack names as its source.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Fields } from '../../../core/http'
import { resetWorld } from '../../../core/world'
import { balanceOf, entriesOf, goodsLine, moneyOf, numbered, paidBy, personOf, stockOf, totalOf } from '../books'
import { receiptBills } from '../payments/moneyBills'
import { saleReturns, soldLines } from './returns'
import { saleBills } from './saleBills'

// Loads the server's other modules for their side effects, since bill kinds and actions register
// themselves on import. This has to be done before the first test runs.
await Promise.all(Object.values(import.meta.glob(['../**/*.ts', '!**/*.test.ts'])).map((load) => load()))

beforeEach(resetWorld)

const clerk = { person: personOf(1) }

/**
 * Money in the accounts, money owed by customers and the stock of part-1. Other parts are not
 * watched.
 */
const standing = () => [totalOf(entriesOf('account')), totalOf(entriesOf('receivable')), stockOf('part-1').Amount]

function sell(details: Fields[], head: Fields) {
  const master = { ID: 'sale', ClientID: 'client-1', FlagSettleStorageOut: 1, ...head }
  const sale = saleBills.save({ master, details }, clerk)
  saleBills.settle(sale, clerk)
  return sale
}

/** One of the sale's lines comes back, or so many of its goods. */
function takeBack({ DetailID, ...line }: Fields, head: Fields = {}) {
  const ID = `return-${saleReturns.all().length}`
  // The line gets an ID of its own; the sold line it comes from, which soldLines calls DetailID,
  // moves to OpDetailID.
  const details = [{ ...line, ID: `${ID}-line`, OpBillID: 'sale', OpDetailID: DetailID }]
  const master = { ID, ClientID: 'client-1', ...paidBy('现金', moneyOf(details)), FlagSettleStorageOut: 1, ...head }
  const back = saleReturns.save({ master, details }, clerk)
  saleReturns.settle(back, clerk)
  return back
}

test('goods that were sold with a discount come back for what was paid', () => {
  const before = standing()
  const details = numbered('sale', 'goods', [goodsLine('part-1', 1), goodsLine('part-4', 2)])
  const listed = moneyOf(details)
  // A tenth of the listed price is waived. The lines must therefore come back at nine tenths, or
  // the accounts would end lower than they began.
  const sale = sell(details, { ...paidBy('现金', listed * 0.9), BillMoneySum: listed, BillCheapMoney: listed / 10 })
  for (const line of soldLines(sale)) takeBack(line)
  expect(standing()).toEqual(before)
})

test('what is still owed for goods is met before any money is paid back', () => {
  const before = standing()
  const details = numbered('sale', 'goods', [{ ...goodsLine('part-1', 3), TaxInPrice: 100, TaxInMoney: 300 }])
  // Of 300 only 150 is paid, so 150 stays owed.
  const sale = sell(details, { ...paidBy('现金', 300), ThisRecvMoney: 150 })
  const one = () => ({ ...soldLines(sale)[0]!, Amount: 1, TaxInMoney: 100 })
  const owed = () => saleBills.head(sale).RemainMoney
  // A piece worth 100 is less than the 150 owed, so all of it goes against the debt and nothing
  // may be paid out, neither as money nor, below, as points.
  expect(() => takeBack(one())).toThrow('须先冲抵100元，最多可退0元')
  const asPoints = { MCardID: 'card-2', ThisRecvMoney: 0, UseMCardIntegralAsMoney: 100 }
  expect(() => takeBack(one(), asPoints)).toThrow('最多可退0元')
  // takeBack saves before it settles, so the refused attempts leave drafts behind.
  saleReturns.open().forEach((draft) => saleReturns.void(draft, clerk))
  takeBack(one(), { ThisRecvMoney: 0 })
  expect(owed()).toBe(50)
  // 50 is still owed: half of this piece's 100 meets it, the other half is paid out. The third
  // piece is then paid back in full, so 50 + 100 returns the 150 once received.
  const second = takeBack(one(), { ThisRecvMoney: 50 })
  expect(saleReturns.head(second)).toMatchObject({ RecvMoneySum: 100, RemainMoney: 0 })
  takeBack(one())
  expect([owed(), ...standing()]).toEqual([0, ...before])
})

// The points follow the whole amount paid: 45 earns 4, and 465 - 5 = 460 earns 46. Rounding each
// return by itself could miss the total, as 15 is worth one and a half points.
test.each([
  ['at its prices', 15, 0, 4],
  // Each piece is worth 153.333.
  ['with a discount', 155, 5, 46],
])('a sale %s that comes back bit by bit takes the points along that it had earned', (_, price, cheaper, earned) => {
  const points = () => balanceOf('points', 'card-2')
  const before = points()
  const [listed, paid] = [3 * price, 3 * price - cheaper]
  const details = numbered('sale', 'goods', [{ ...goodsLine('part-1', 3), TaxInPrice: price, TaxInMoney: listed }])
  const discount = { BillMoneySum: listed, BillCheapMoney: cheaper }
  const sale = sell(details, { ...paidBy('现金', paid), ...discount, MCardID: 'card-2' })
  expect(points()).toBe(before + earned)
  for (let back = 0; back < 3; back++) {
    // Asked anew in each round, because every return lowers what may still come back.
    const [line] = soldLines(sale)
    takeBack({ ...line!, Amount: 1, TaxInMoney: line!.TaxInPrice }, { MCardID: 'card-2' })
  }
  expect(points()).toBe(before)
})

// The sale named no card, so the card on the return has nothing to give back, although 45 would
// have earned 4 points.
test('a card loses no points that the sale had not brought it', () => {
  const points = balanceOf('points', 'card-2')
  const details = numbered('sale', 'goods', [{ ...goodsLine('part-1', 1), TaxInPrice: 45, TaxInMoney: 45 }])
  takeBack(soldLines(sell(details, paidBy('现金', 45)))[0]!, { MCardID: 'card-2' })
  expect(balanceOf('points', 'card-2')).toBe(points)
})

test('what is owed for goods that came back is paid out, whatever points the card still has', () => {
  const before = standing()
  const details = numbered('sale', 'goods', [{ ...goodsLine('part-1', 1), TaxInPrice: 9000, TaxInMoney: 9000 }])
  // Nothing is paid out with the return itself, so the shop owes the customer 9000 until the
  // negative receipt below pays it. That receipt names the card, whose points end at 0 and do not
  // block the payment.
  const back = takeBack(soldLines(sell(details, paidBy('现金', 9000)))[0]!, { ThisRecvMoney: 0 })
  const line = { ID: 'line', OpBillID: back.master.ID, RecvMoney: -9000 }
  const master = { ID: 'paid', ClientID: 'client-1', MCardID: 'card-2', ...paidBy('现金', -9000), RecvMoneySum: -9000 }
  receiptBills.settle(receiptBills.save({ master, details: [line] }, clerk), clerk)
  expect([balanceOf('points', 'card-2'), ...standing()]).toEqual([0, ...before])
})
