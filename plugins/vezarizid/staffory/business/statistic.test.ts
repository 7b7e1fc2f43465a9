import { expect, test } from 'vitest'
import { withPeople, withTotal } from './statistic'

const row = (BillType: string, BillMoney: number) => ({
  BillType,
  BillMoney,
  BillNum: 1,
  ReportNum: '2',
  ReportMoney: null,
})

test("the total is our own, and leaves the server's rows as they are", () => {
  const given = [row('总', 999), row('保养', 0.1), row('维修', 0.2)]
  expect(withTotal(given)).toEqual([
    given[1],
    given[2],
    { BillType: '总', BillMoney: 0.3, BillNum: 2, ReportNum: 4, ReportMoney: 0 },
  ])
  expect(given).toHaveLength(3)
  expect(withTotal([])).toEqual([])
})

test('picked people come first, and nobody stands twice', () => {
  expect(withPeople('B,C', [{ UserName: 'A' }, { UserName: 'B' }])).toBe('A,B,C')
})
