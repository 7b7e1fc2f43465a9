import { twoDecimals } from '@shared/ui/cells/amount'
import { expect, test } from 'vitest'
import { type LineDetailOptions, lineDetailRows } from './lineDetail'
import { inKeyOrder, partChips, unitCost } from './partLine'

test.each([
  [12.5, '12.50'],
  ['3', '3.00'],
  [0.125, '0.13'],
  [-0.001, '0.00'],
  ['***', '***'],
])('a total of %j reads %j', (total, text) => expect(twoDecimals(total)).toBe(text))

test('key fields stand by their numbers, skip what is empty and end without a break', () => {
  const keys = inKeyOrder([
    { FieldName: 'ClientName', RowNo: 3, FontLineBreak: true },
    { FieldName: 'PartCode', Title: '编码：', RowNo: 1 },
    { FieldName: 'Amount', RowNo: 2 },
  ])
  expect(partChips({ PartCode: 'P1', Amount: 0, ClientName: '甲', GYSName: '乙' }, keys)).toMatchObject([
    { text: '编码：P1' },
    { text: '乙', FontLineBreak: false },
  ])
  expect(partChips({ ClientName: '', GYSName: '乙' }, keys)).toEqual([])
})

test.each([
  ['a box of twelve', { Amount: '-2', CostPrice: '5', CostMoney: '-120' }, 60],
  ['a line without a quantity', { Amount: 0, CostPrice: 5, CostMoney: 0 }, 5],
  ['a line whose cost is not worked out', { Amount: 2, CostPrice: 5 }, 5],
])('the cost beside the quantity is that of its own unit: %s', (_, line, cost) => expect(unitCost(line)).toBe(cost))

const LINE = { Amount: 0, Unit: '个', State: 'zibei', Agio: 0, TaxInPrice: 5, OldPrice: 6, CostPrice: 3 }

test.each<[LineDetailOptions, boolean, Record<string, string | undefined>]>([
  [
    { type: '商品', showCostMney: true },
    true,
    { 数量: '', 折扣: '0', 状态: '客户自费', 成本单价: '3', 成本金额: undefined },
  ],
  [{ type: '商品', showCostMney: true }, false, { 成本单价: '***' }],
  [{ type: '商品', showPerf: true }, true, { 成本单价: undefined, 参考领料提成: undefined }],
  [{ type: '项目', showPerf: true }, true, { 参考施工提成: '', 数量: undefined }],
  [
    { type: '项目', isWash: true },
    true,
    { 状态: undefined, 工时: undefined, 单价: undefined, 原单价: undefined, 金额: '' },
  ],
])('the line detail with %j and the cost right %s shows %j', (options, mayViewCost, expected) => {
  const rows = lineDetailRows(LINE, options, mayViewCost)
  for (const [label, value] of Object.entries(expected))
    expect(rows.find((row) => row.label === label)?.value, label).toBe(value)
})
