/*
 * Checks the summary helpers on plain objects, without a server. The rows mix texts, nulls and
 * numbers, so the cases cover the conversion to numbers as well as the sums.
 */
import { expect, test } from 'vitest'
import type { Service } from './records'
import { listsOf, recounted, withPeople, withTotal } from './statistic'

const row = (BillType: string, BillMoney: number) => ({
  BillType,
  BillMoney,
  BillNum: 1,
  ReportNum: '2',
  ReportMoney: null,
})

test("the total is our own, and leaves the server's rows as they are", () => {
  // The 999 shows that the given total is dropped, not added. 0.1 + 0.2 is only 0.3 after
  // rounding, and the two '2' texts must add up to 4, not join to '22'.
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
  expect(withPeople('', [{ UserName: 'A' }, { UserName: 'A' }])).toBe('A,A')
})

test('the summaries follow the bills that were changed, and leave the other figures as the server made them', () => {
  const bill = (ID: string, ...lines: [string, number][]) =>
    ({
      servicem: { ID },
      serviceds: lines.map(([BusinessCategory, TaxInMoney]) => ({ BusinessCategory, TaxInMoney })),
    }) as Service
  const [kept, before, after] = [
    bill('1', ['保养', 70]),
    bill('2', ['保养', 100], ['洗车', 30]),
    bill('2', ['保养', 90], ['美容', 5]),
  ]
  const main = { EntInnerCode: '001', PentID: 'P', BusinessDate: '2026-05-01' }
  const statistic = {
    main,
    ...listsOf({ services: [kept, after], summarys: [row('保养', 170), row('洗车', 30), row('总', 200)] }),
  }
  // 保养 was 70 + 100 and is now 70 + 90, so its 170 falls by 10 with the same cars. No line is
  // classed as 总, so that row stays at 200.
  expect(
    recounted({ ...statistic, counted: [kept, before] }).summarys.map(({ BillType, BillNum, BillMoney }) => [
      BillType,
      BillNum,
      BillMoney,
    ]),
  ).toEqual([
    ['保养', 1, 160],
    ['洗车', 0, 0],
    ['总', 1, 200],
    ['美容', 1, 5],
  ])
})
