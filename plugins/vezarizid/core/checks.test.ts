/*
 * Pins down the two checks that run over a bill, with the stored lists and the shop option set by
 * hand before each call. Both checks read that stored state at the moment they are called.
 */
import { stored } from '@shared/session/stored'
import { expect, test } from 'vitest'
import { checkItemMustDispach, checkSelData } from './checks'

test.each([
  [{ Color: '红', Unit: '', SettleType: '支票' }, '车辆颜色'],
  [{ Color: '白', SettleType: '支票' }, '结算方式'],
  [{ Color: '白', SettleType: '现金', Brand: '没有列表' }, ''],
])('%o fails on "%s"', (record, remark) => {
  // Unit passes although its list is empty, because the record's own value is empty. Brand passes
  // because it has no list at all. In the first case Color and SettleType both fail, and Color is
  // named since it stands earlier in the field names.
  stored.otherInfo.set({
    Unit: [],
    Color: [{ ID: '1', Kind: 9, SimpleName: '白' }],
    SettleType: [{ SettleName: '现金' }],
  })
  expect(checkSelData(record, ['Unit', 'Color', 'SettleType', 'Brand'])).toMatchObject({ result: !remark, remark })
})

test.each([
  ['1', ['换胎 ( X2 ) 没有派工']],
  ['0', []],
])('with the dispatch option "%s", items without a technician give %j', (OptionValue1, texts) => {
  stored.operatorData.set({ pub: [{ OptionNo: 400118, OptionValue1 }] })
  const items = [
    { ID: 'a', ItemName: '保养', ItemCode: 'X1' },
    { ID: 'b', ItemName: '换胎', ItemCode: 'X2' },
  ]
  expect(checkItemMustDispach(items, [{ ItemDetailID: 'a' }])).toEqual(texts)
})
