import { stored } from '@shared/session/stored'
import { expect, test } from 'vitest'
import { watchToasts } from '../../../../tests/support/wire'
import { judgePrintRight } from './printBill'

test.each([
  [30101, true, ['info: 您没有打印的权限、结算前允许打印的权限！']],
  ['30101', false, ['info: 您没有打印的权限！']],
  ['see30101', false, []],
  [10101, true, ['info: 您没有结算前允许打印的权限！']],
  ['see10101', false, []],
])('printing %s, unsettled: %s', (printType, beforeSettle, told) => {
  stored.functionData.set([
    { FunctionCode: 1615, OperRight: 0b0111111 },
    { FunctionCode: 2545, OperRight: 0 },
  ])
  const toasts = watchToasts()
  expect(judgePrintRight(printType, beforeSettle)).toBe(told.length > 0)
  expect(toasts).toEqual(told)
})
