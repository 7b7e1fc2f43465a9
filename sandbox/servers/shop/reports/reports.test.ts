/*
 * Checks that the reports agree with each other and with the bills they are drawn from. Most tests
 * read a figure, save and settle a bill of their own, and compare the figure again, so they depend
 * on the sample data only for the starting point. Saving and settling go through the same books as
 * the workshop's bills, which brings the ledgers into play too. The world is reset before each
 * test, since the bills added would otherwise shift the next one's figures.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Fields } from '../../../core/http'
import { daysAgo } from '../../../core/time'
import { resetWorld } from '../../../core/world'
import { billById, goodsLine, goodsOf, itemLine, ofCar, paidBy, personOf, sum, sumService } from '../books'
import { receiptBills } from '../payments/moneyBills'
import { saleReturns } from '../sales/returns'
import { serviceBills } from '../service/serviceBills'
import { washBills } from '../wash/washBills'
import { commissionReport, technicianReport } from './performance'
import { incomeStatement, receiptsByAccount } from './statements'

// Modules register their actions as they load, as performance.ts does with shopActions. Loading
// them all first gives the tests the complete shop, not just what the imports above happen to pull
// in.
await Promise.all(Object.values(import.meta.glob(['../**/*.ts', '!**/*.test.ts'])).map((load) => load()))

beforeEach(resetWorld)

const clerk = { person: personOf(1) }

// The exact comparison holds because both reports start from cashTaken. The column of totals is
// left out, as it would count the money twice and includes cards and coupons.
test('the accounts have received what the income statement says, whatever the receipts are grouped by', () => {
  const received = incomeStatement({ param: [] }).lines.find(({ Item }) => Item === 'benqixiankuanshishou')!.Money
  for (const type of '12345') {
    const { list, rows } = receiptsByAccount({ param: [], type })
    const accounts = list.flatMap(({ CashBankCode, OTCol }) => (CashBankCode === '合计' ? [] : OTCol))
    const amounts = rows.flatMap((row: Fields) => accounts.map((field) => row[field]))
    expect(sum(amounts, Number), type).toBe(received)
  }
})

test('a receipt counts in the month that it bears, in the reports as in the journal', () => {
  const thisMonth = { param: [{ f: 'BillDate', o: '>=', v: daysAgo(0).slice(0, 8) + '01' }] }
  const received = () => incomeStatement(thisMonth).lines.find(({ Item }) => Item === 'benqixiankuanshishou')!.Money
  const before = received()
  // No month has more than 31 days, so this date falls in an earlier month whatever today is: from
  // 31 March it reaches the last day of February. The receipt is settled now but must not count
  // for this month.
  const [BillDate, money] = [daysAgo(31, '10:00:00'), { ThisRecvMoney: 100, RecvMoneySum: 100, FlagPreRecv: 1 }]
  const master = { ID: 'late', ClientID: 'client-1', BillDate, ...money, CashBankCode: '现金账户' }
  receiptBills.settle(receiptBills.save({ master }, clerk), clerk)
  expect(received()).toBe(before)
})

test("technicians share a bill's goods to the cent, but not what nobody pays for", () => {
  // Read before the new bill is saved, so the last check sees just what that bill adds.
  const before = technicianReport({}).footer[0]!.PartTaxinMoney
  // Three lines of 100 are built, but the two with a State are not charged, so 100 is to be shared
  // and not 300.
  const goods = { ...goodsLine('part-1', 1), ID: 'goods', TaxInMoney: 100 }
  const bill = sumService({
    master: { ID: 'shared', ...ofCar('浙A7M302'), BusinessCategory: '合修' },
    Item: [{ ...itemLine('item-1'), ID: 'item' }],
    Part: [goods, { ...goods, ID: 'own', State: 'zibei' }, { ...goods, ID: 'gift', State: 'zengsong' }],
    Repairer: [3, 5, 6].map((number) => ({ ItemDetailID: 'item', EmpID: `emp-${number}`, AssignItemMoney: 20 })),
  })
  Object.assign(bill.master, paidBy('现金', bill.master.BillMoneySum))
  serviceBills.settle(serviceBills.save(bill, clerk), clerk)

  const { rows, footer } = technicianReport({})
  // The category keeps the rows of Kind 0; the totals of Kind 1 bear none and would double the
  // shares.
  const shares = rows.filter(({ BusinessCategory }: Fields) => BusinessCategory === '合修')
  // Which of the three gets the odd cent does not matter, hence the sorting.
  expect(shares.map((row: Fields) => row.PartTaxinMoney).sort()).toEqual([33.33, 33.33, 33.34])
  expect(footer[0]!.PartTaxinMoney).toBeCloseTo(before! + 100)
})

test('the seller of goods that have come back has earned nothing on them, though the app does not name him', () => {
  const [source, earned] = [billById('sale-1')!, () => commissionReport({ param: [] }).footer[0]!.SumPerfMoney]
  const before = earned()
  const [sold] = goodsOf(source)
  // With a commission of zero the last check would pass without proving anything.
  expect(sold!.SellerActualPerf).toBeGreaterThan(0)
  // The seller is blanked, and the two references are all that leads back to the sold line. As the
  // whole line comes back, the whole commission is taken off.
  const unnamed = { SellerID: '', SellerNormPerf: 0, SellerActualPerf: 0, OpBillID: 'sale-1', OpDetailID: sold!.ID }
  const master = { ...source.master, ID: 'back', BillNo: '' }
  saleReturns.settle(saleReturns.save({ master, details: [{ ...sold, ...unnamed, ID: 'back-1' }] }, clerk), clerk)
  expect(earned()).toBeCloseTo(before - sold!.SellerActualPerf)
})

test('who washes cars has that commission in the report too', () => {
  // The expected sum is read straight from the washers on the bills, without the report's own
  // steps.
  const washed = washBills.settled().flatMap(({ persons }) => persons as Fields[])
  const earned = sum(washed, ({ WorkerActualPerf }) => WorkerActualPerf)
  const lines = commissionReport({ param: [] }).rows.flatMap(({ PersonPerfDetail }: Fields) => PersonPerfDetail)
  expect(earned).toBeGreaterThan(0)
  expect(
    sum(
      lines,
      (line: Fields) => line.BillType === washBills.type && line.PerfKindName === '施工提成' && line.ActualPerfMoney,
    ),
  ).toBe(earned)
})
