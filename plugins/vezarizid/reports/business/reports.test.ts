import { expect, test } from 'vitest'
import { periodLabels, previousPeriod } from './periods'
import { turnoverStatement } from './statements'

test.each([
  ['2025-01-01', '2025-03-31', '2024-10-01', '2024-12-31'],
  ['2024-03-01', '2024-03-31', '2024-02-01', '2024-02-29'],
  ['2025-05-01', '2025-05-20', '2025-04-11', '2025-04-30'],
  ['2025-05-15', '2025-05-31', '2025-04-28', '2025-05-14'],
  ['2024-03-01', '2024-03-01', '2024-02-29', '2024-02-29'],
])('before %s to %s came %s to %s', (BeginTime, EndTime, ...before) => {
  expect(Object.values(previousPeriod({ BeginTime, EndTime }))).toEqual(before)
})

test.each([
  ['day', '2024/05-01', '2023/05-01', '2024/03-22'],
  ['month', '2024/05', '2023/05', '2024/04'],
  ['year', '2024', '2023', '2024'],
] as const)('by %s, forty days from the first of May are named %s', (dateType, now, TB, HB) => {
  expect(periodLabels({ BeginTime: '2024-05-01', EndTime: '2024-06-09', dateType })).toEqual({ now, TB, HB })
})

test('a turnover line goes to its named group first, then by its place', () => {
  const line = (Item: string, ExportTitle = Item, Align?: string) => ({ Item, ExportTitle, Align, Money: 1 })
  const statement = turnoverStatement([
    ...['fuwuchengben', 'benqiyingyezonge', 'feiyong', 'xiaoshoujine', 'rent', 'qitashouru', 'chunlirun'].map((code) =>
      line(code),
    ),
    line('benqixiankuanshishou'),
    line('qitashouru', '', 'center'),
    line('x', '本期卡券实收'),
    line('quanbao'),
  ])
  expect(statement.map(({ Item, children = [] }) => [Item, ...children.map((part) => part.Item)].join(' '))).toEqual([
    'fuwuchengben',
    'benqiyingyezonge xiaoshoujine',
    'feiyong rent qitashouru',
    'chunlirun',
    'benqixiankuanshishou qitashouru',
    'kaquanshishou quanbao',
  ])
})
