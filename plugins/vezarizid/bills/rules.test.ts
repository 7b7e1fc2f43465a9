import { stored } from '@shared/session/stored'
import { expect, test } from 'vitest'
import { openTestShop } from '../../../tests/support/shopOptions'
import { serverAnswers, shopSession, watchToasts } from '../../../tests/support/wire'
import { monthCheck, setBillDate } from './checks'
import { checkPartState, checkTimeAndMoney } from './lineChecks'
import { footerSum, periodBefore, ringRatio } from './lists'

test.each([
  ['takePart', 0, [{}, {}], undefined],
  ['takePart', 1, [{ FlagOut: 1 }, {}], '商品出入状态不一致!'],
  ['takePart', 0, [{ FlagOut: 1 }, { FlagOut: 1 }], '[油0,油1]已出库!'],
  ['takePart', 1, [{}, { FlagOut: 1, selected: false }], '[油0]未出库!'],
  ['takePart', 0, [{ FlagFalse: 1 }], '调整的服务用料不能出库!'],
  ['giveAgio', 0, [{}, { PackageID: 'p', FlagCard: 1 }], '套餐商品不允许折扣授权!'],
  ['giveAgio', 0, [{ OpBillType: '90201' }, { FlagCard: 1 }], '微信订单商品不允许折扣授权!'],
] as const)('ticked goods, %s %i: %j', (mode, direction, lines, objection) => {
  const toasts = watchToasts()
  const Part = lines.map((line, index) => ({ PartName: `油${index}`, selected: true, ...line }))
  expect(checkPartState({ Part }, mode, direction)).toBe(!objection)
  expect(toasts).toEqual(objection ? [`info: ${objection}`] : [])
})

test.each([
  [[0.1, 0.1, 0.1], true],
  [[0.1, 0.1], false],
  [[], true],
])('shares of %j hours make up 0.3: %s', (hours, agreed) => {
  watchToasts()
  const Item = [{ ID: 'a', ItemName: '换油', ManHour: 0.3, TaxInMoney: 0 }]
  const Repairer = hours.map((AssignManHour) => ({ ItemDetailID: 'a', AssignManHour }))
  expect(checkTimeAndMoney({ Item, Repairer }, true)).toBe(agreed)
})

test.each([
  [1, '2024-04-30 23:59:59', false],
  [1, '2024-05-01', true],
  [0, '2020-01-01', true],
])('with closing %i up to May 2024, %s is open: %s', async (FlagSettle, date, open) => {
  shopSession()
  serverAnswers({ code: 0, data: { FlagSettle, EndDate: '2024-05-01' } })
  expect(await monthCheck(date)).toBe(open)
})

test.each([
  ['BillDate', { OperatorID: 'op-1' }, true],
  ['BillDate', { OperatorID: 'another' }, false],
  ['ServiceSettleDate', { FlagUnSettle: 0 }, true],
  ['ServiceSettleDate', { FlagUnSettle: 1 }, false],
  ['ServiceSettleDate', { ServiceSettleDate: '' }, false],
] as const)('%s of a reopened draft %j becomes now: %s', (field, given, redated) => {
  shopSession()
  stored.operatorData.set({ pub: [{ OptionNo: 101006, OptionValue1: '1' }] })
  stored.functionData.set([{ FunctionCode: 2515, OperRight: 0 }])
  const head = { BillDate: '2020-01-01', ServiceSettleDate: '2020-01-01', ...given }
  setBillDate(head, field)
  expect(head[field] > '2021').toBe(redated)
})

test('a summary compares with as many days before', () => {
  const may = { BeginTime: '2024-05-01', EndTime: '2024-05-31' }
  expect(periodBefore(may)).toEqual({ BeginTime: '2024-03-31', EndTime: '2024-04-30' })
  const ratios = [ringRatio(150, 100), ringRatio(100, 100), ringRatio(5, 0), ringRatio(0, 50), ringRatio(1, 3)]
  expect(ratios.map(({ text }) => text)).toEqual(['50%', '持平', '--', '-100%', '-66.67%'])
})

test('a shop that counts in whole yuan still sums up half pieces', () => {
  openTestShop({ 102002: '0' })
  const page = { rows: [], footer: [{ AmountSum: '12.5', TaxInMoneySum: '99.5' }] }
  expect(footerSum('AmountSum', '数量合计', false).of(page)).toBe(12.5)
  expect(footerSum('TaxInMoneySum', '含税金额合计').of(page)).toBe(100)
})
