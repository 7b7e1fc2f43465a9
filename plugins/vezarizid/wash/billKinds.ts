/*
 * Describes the wash bill to the shared bill code: its type, detail screen, first print and
 * reprint, and what goes with its settlement.
 */
import type { BillKind } from '@shop/bills/kinds'
import { WASH } from '@shop/core/billTypes'
import { washScreens } from './routes'

export default [
  {
    type: WASH,
    name: '洗车单',
    detail: { screen: washScreens.washDetail, funCode: 1631 },
    print: { Module: 'Wash', FileName: '洗车单', right: 1617 },
    reprint: { Module: 'seeWash', FileName: '洗车单再现', right: 1631 },
    settled: { name: 'washcar', prints: ['print'] },
  },
] satisfies BillKind[]
