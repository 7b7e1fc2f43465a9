import { blankItem, blankPart, type Repairer } from '@shop/pricing/records'
import { expect, test } from 'vitest'
import { openTestShop } from '../../../tests/support/shopOptions'
import { findingsOf, firstNames } from './dispatch/completionChecks'
import { refreshCommission } from './settlement/commission'

test.each([
  [{ 16: '未修完', 32: '未领料' }, '', '未修完；未领料'],
  [{ 2: '未派工', 4: '不合格', 16: '未修完' }, '未派工；不合格', '未修完'],
])('a refused completion with %j tells what stops it, and what only warns', (detail, errors, warnings) =>
  expect(findingsOf(detail)).toEqual({ errors, warnings }),
)

test('a long list of unused parts is cut between two names', () => {
  const names = (count: number) => Array(count).fill('件'.repeat(30)).join()
  expect(firstNames(names(5))).toBe(names(4))
  expect(firstNames(names(3))).toBe(names(3))
})

const RULE = { WorkerPerfType: 1, WorkerPerfTypeVal: 0.1 }

// prettier-ignore
test.each([
  ['shares that fit stay', '2', [{ WorkerNormPerf: 7 }, { WorkerNormPerf: 2.99 }], [70, 30]],
  ['two cents off are split anew', '2', [{ WorkerNormPerf: 7 }, { WorkerNormPerf: 2.98 }], [50, 50]],
  ['whole money tolerates six', '0', [{ WorkerNormPerf: 2 }, { WorkerNormPerf: 2 }], [70, 30]],
  ['another rule is split anew', '2', [{ WorkerNormPerf: 7 }, { WorkerNormPerf: 3, WorkerPerfTypeVal: 0.2 }], [50, 50]],
  ['a new split keeps the rates', '2', [{ GroupPerfRate: 80 }, { GroupPerfRate: 20 }], [80, 20]],
])('opening the settlement bill: %s', (_case, decimals, rows, money) => {
  openTestShop({ 102002: decimals })
  const line = { ...blankItem(), ...RULE, TaxInMoney: 100, ManHour: 1 }
  const Repairer = rows.map(
    (row, index) => ({ ItemDetailID: line.ID, AssignItemMoney: [70, 30][index], ...RULE, ...row }) as Repairer,
  )
  refreshCommission({ Item: [line], Part: [], Other: [], Repairer })
  expect(Repairer.map((row) => row.AssignItemMoney)).toEqual(money)
})

test('a part gets its first commission on opening, and keeps one that was set', () => {
  openTestShop()
  const part = (more: object) => ({ ...blankPart(), ...RULE, TaxInMoney: 100, WorkerActualPerf: 0, ...more })
  const Part = [part({}), part({ WorkerActualPerf: 3 }), part({ SellerID: 'emp-1' })]
  refreshCommission({ Item: [], Part, Other: [], Repairer: [] })
  expect(Part.map((line) => line.WorkerActualPerf)).toEqual([10, 3, 0])
})
