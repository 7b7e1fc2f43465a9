import type { BillKind } from '@shop/bills/kinds'
import { paymentScreens } from './routes'

export default [
  {
    type: 20101,
    name: '付款单',
    detail: { screen: '/payDetail', funCode: 1715 },
    settled: { name: 'payable' },
    editor: '/payBill',
    decision: '/payCheckExamine',
  },
  {
    type: 20102,
    name: '收款单',
    detail: { screen: '/receDetail', funCode: 1755, byNumber: true },
    settled: { name: 'receivable' },
    editor: '/receBill',
    decision: '/receCheckExamine',
  },
  { type: 20103, name: '预付款结算单', detail: { screen: '/advancePayDetail' } },
  {
    type: 20104,
    name: '预收款结算单',
    detail: { screen: '/advanceReceDetail', funCode: 1748 },
  },
  {
    type: 20108,
    name: '其他收入单',
    detail: { screen: paymentScreens.otherIncomeDetail, funCode: 1748 },
  },
] satisfies BillKind[]
