import type { BillKind } from '@shop/bills/kinds'
import { advanceDetails, moneyApprovals, moneyDetails, moneyEditors, paymentScreens } from './routes'

export default [
  {
    type: 20101,
    name: '付款单',
    detail: { screen: moneyDetails.pay, funCode: 1715 },
    settled: { name: 'payable' },
    editor: moneyEditors.pay,
    decision: moneyApprovals.pay,
  },
  {
    type: 20102,
    name: '收款单',
    detail: { screen: moneyDetails.rece, funCode: 1755, byNumber: true },
    settled: { name: 'receivable' },
    editor: moneyEditors.rece,
    decision: moneyApprovals.rece,
  },
  { type: 20103, name: '预付款结算单', detail: { screen: advanceDetails.pay } },
  {
    type: 20104,
    name: '预收款结算单',
    detail: { screen: advanceDetails.rece, funCode: 1748 },
  },
  {
    type: 20108,
    name: '其他收入单',
    detail: { screen: paymentScreens.otherIncomeDetail, funCode: 1748 },
  },
] satisfies BillKind[]
