/*
 * Puts technicians on one item line and checks how its money, hours and commission are split, by
 * rates or equally, and what later edits by hand, progress and removals do to the rows.
 * `dispatched` sets the scene for each test, and its `column` reads one field from the current
 * rows in order.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { openTestShop } from '../../../tests/support/shopOptions'
import { blankItem, type Item, type Repairer } from './records'
import { followShare, insertWorkers, removeWorker, setRepairerState, setRepairPerf } from './shares'

beforeEach(() => openTestShop())

function dispatched(rates: (number | string | undefined)[], fields?: Partial<Item>) {
  const line: Item = { ...blankItem(), ID: 'i1', TaxInMoney: 100, ManHour: 2.5, WorkerNormPerf: 8, ...fields }
  const bill = { master: {}, Repairer: [] as Repairer[] }
  const workers = rates.map((GroupPerfRate, index) => ({ EmpID: `e${index}`, EmpName: `工${index}`, GroupPerfRate }))
  // The workers are passed twice on purpose: the second round finds each `EmpID` on the line
  // already and must add no rows.
  insertWorkers(bill, line, [...workers, ...workers])
  return { bill, line, column: (field: keyof Repairer) => bill.Repairer.map((row) => row[field]) }
}

// The last row takes the remainder. With the rates 0, 1 and 3, a quarter of 2.5 hours is 0.625,
// rounded to 0.63, which leaves 1.87. `norm` ignores the rates and is split equally in every case.
test.each([
  { rates: [30], money: [100], hours: [2.5], actual: [8], norm: [8] },
  {
    rates: [0, '0', undefined],
    money: [33.33, 33.33, 33.34],
    hours: [0.83, 0.83, 0.84],
    actual: [2.67, 2.67, 2.66],
    norm: [2.67, 2.67, 2.66],
  },
  { rates: [40, 40, 20], money: [40, 40, 20], hours: [1, 1, 0.5], actual: [3.2, 3.2, 1.6], norm: [2.67, 2.67, 2.66] },
  { rates: [0, 1, 3], money: [0, 25, 75], hours: [0, 0.63, 1.87], actual: [0, 2, 6], norm: [2.67, 2.67, 2.66] },
])('technicians with the rates $rates', ({ rates, money, hours, actual, norm }) => {
  const { column } = dispatched(rates)
  const shares = (['AssignItemMoney', 'AssignManHour', 'WorkerActualPerf', 'WorkerNormPerf'] as const).map(column)
  expect(shares).toEqual([money, hours, actual, norm])
})

// Shares are rounded like money, but the rest of the hours keeps six decimals. Without decimals,
// half of 1.1 becomes 1 and the last row gets 0.1; a rest rounded like money would be lost.
test.each([
  ['0', 1.1, [1, 0.1]],
  ['2', 1.111, [0.56, 0.551]],
  ['3', 1.111, [0.556, 0.555]],
])('in a shop with %s decimals of money, the shares of %d hours add up', (decimals, ManHour, hours) => {
  openTestShop({ 102002: decimals })
  expect(dispatched([0, 0], { ManHour }).column('AssignManHour')).toEqual(hours)
})

// The rows get 1.67 and 1.66, and `setWorkers` writes their sum back into the line, as there are
// rates and more than one row.
test('a commission that was split by rates is what its rounded shares come to', () => {
  const { line, column } = dispatched([1, 1], { WorkerNormPerf: 3.333 })
  expect([line.WorkerActualPerf, ...column('WorkerActualPerf')]).toEqual([3.33, 1.67, 1.66])
})

test('a gift earns nothing of its margin', () => {
  expect(dispatched([0, 0], { State: 'zengsong', WorkerPerfType: 2 }).column('WorkerActualPerf')).toEqual([0, 0])
})

test('what is set by hand is shared equally, or follows the money of one technician', () => {
  const byShare = { WorkerPerfType: 3, WorkerPerfTypeVal: 0.2 }
  const { bill, line, column } = dispatched([1, 3], byShare)
  line.WorkerActualPerf = 9
  setRepairPerf(bill, line)
  // The rates 1 and 3 play no part here: 9 is halved.
  expect(column('WorkerActualPerf')).toEqual([4.5, 4.5])

  // 60 at 0.2 gives 12, and the line becomes 12 + 4.5 = 16.5.
  bill.Repairer[0]!.AssignItemMoney = 60
  followShare(bill, line, bill.Repairer[0]!)
  expect([line.WorkerActualPerf, ...column('WorkerActualPerf')]).toEqual([16.5, 12, 4.5])

  // With any type but 3, the technician's commission does not follow the money, so 12 stays.
  line.WorkerPerfType = 1
  bill.Repairer[0]!.AssignItemMoney = 10
  followShare(bill, line, bill.Repairer[0]!)
  expect(column('WorkerActualPerf')).toEqual([12, 4.5])
})

test('the work is timed from the dispatch, and a line without technicians is open again', () => {
  // The clock must be faked before `dispatched`, which stamps the dispatch date that the hours are
  // counted from.
  vi.useFakeTimers({ now: new Date(2025, 0, 1, 8) })
  const { bill, line } = dispatched([0, 0])
  vi.advanceTimersByTime(90 * 60_000)
  setRepairerState(bill, line, 4)
  expect(bill.Repairer[1]).toMatchObject({ Progress: '4', CompletionDate: '2025-01-01 09:30:00', FactWorkTime: '1.50' })
  vi.useRealTimers()

  // The one who stays takes the whole 100, and the finished state is kept until the last
  // technician leaves.
  removeWorker(bill, line, bill.Repairer[0]!)
  expect([line.Process, line.RepairerS, bill.Repairer[0]?.AssignItemMoney]).toEqual([4, '工1', 100])
  removeWorker(bill, line, bill.Repairer[0]!)
  expect(line).toMatchObject({ Process: 0, RepairerS: '', WorkerActualPerf: 0 })
})
