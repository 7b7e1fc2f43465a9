/*
 * Follows one insured accident repair from saving through settlement and the insurer's payment to
 * the reversal of both bills. The world is reset before each test, and the bill is built from
 * lines with different payers. The test compares balances, the category report and finally the
 * whole money ledger with its state before settlement, so a posting left behind by any step fails
 * it.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Fields } from '../../../core/http'
import { resetWorld } from '../../../core/world'
import { balanceOf, figure, goodsLine, itemLine, moneyLedger, ofCar, paidBy, personOf, sumService } from '../books'
import { receiptBills } from '../payments/moneyBills'
import { byCategory } from '../reports/management'
import { serviceBills } from '../service/serviceBills'

// The glob yields loaders, not modules. Calling them all runs the registrations and samples of the
// whole shop before the first reset, including modules not imported above.
await Promise.all(Object.values(import.meta.glob(['../**/*.ts', '!**/*.test.ts'])).map((load) => load()))

beforeEach(resetWorld)

const clerk = { person: personOf(1) }
const INSURER = 'client-25'
const COVERED = 450

/** The insurer pays for the paint; the customer for an oil change and the towing, less a discount. A gift comes with it. */
function accident() {
  // Gives each row an ID made of its list and place, such as item-0 and item-1.
  const lines = (list: string, ...rows: Fields[]) => rows.map((row, index) => ({ ...row, ID: `${list}-${index}` }))
  const bill = sumService({
    master: { ID: 'accident', ...ofCar('浙A7M302'), BusinessCategory: '事故维修', CbClientID: INSURER },
    Item: lines('item', { ...itemLine('item-24'), State: 'baoxian', TaxInMoney: COVERED }, itemLine('item-1')),
    Part: lines('part', { ...goodsLine('part-12', 1), State: 'zengsong' }, goodsLine('part-4', 1)),
    Other: lines('fee', { TaxInMoney: 200, CostMoney: 150 }),
  })
  const { master } = bill
  // The discount comes off after sumService has added up the lines. The old BillMoneySum is read
  // before the assignment and written last, so it stays the sum before the discount.
  const [BillCheapMoney, ShouldMoney] = [33, master.BillMoneySum - 33]
  Object.assign(master, paidBy('现金', ShouldMoney), { BillMoneySum: master.BillMoneySum, BillCheapMoney })
  return serviceBills.save(bill, clerk)
}

test('an insurer owes and pays its share, which counts as output; a reversal leaves nothing of it', () => {
  // The bill is saved first and the ledger copied after it, so `before` holds the state just ahead
  // of settlement.
  const [bill, before] = [accident(), [...moneyLedger]]
  serviceBills.settle(bill, clerk)
  expect(balanceOf('receivable', INSURER, 'accident')).toBe(COVERED)
  expect(serviceBills.head(bill)).toMatchObject({ RecvMoneySum: bill.master.ShouldMoney, RemainMoney: 0 })

  const { rows } = byCategory({})
  const output = rows.find(({ BusinessCategory }) => BusinessCategory === '事故维修')!
  // Output is what the customer pays after the discount plus the insurer's 450.
  expect(output.WorthMoney).toBe(bill.master.ShouldMoney + COVERED)
  for (const row of rows) expect(figure(row.ItemTaxInMoney + row.PartTaxInMoney)).toBeCloseTo(row.WorthMoney)

  const head = { ID: 'receipt', ClientID: INSURER, ThisRecvMoney: COVERED, CashBankCode: '银行转账账户' }
  const details = [{ OpBillID: 'accident', RecvMoney: COVERED }]
  const receipt = receiptBills.save({ master: head, details }, clerk)
  receiptBills.settle(receipt, clerk)
  expect(balanceOf('receivable', INSURER, 'accident')).toBe(0)
  // The receipt builds on the repair bill, so it has to be reversed first.
  expect(() => serviceBills.reverse(bill, clerk)).toThrow('已有后续单据 SK')
  receiptBills.reverse(receipt, clerk)
  serviceBills.reverse(bill, clerk)
  expect([...moneyLedger]).toEqual(before)
})
