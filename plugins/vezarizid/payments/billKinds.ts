import type { BillKind } from '@shop/bills/kinds'
import { paymentScreens } from './routes'

export default [
  {
    type: 20101,
    name: '付款单',
    detail: { screen: '/payDetail', funCode: 1715, id: 'id', no: 'billno' },
    settled: { name: 'payable' },
    editor: '/payBill',
    decision: '/payCheckExamine',
  },
  {
    type: 20102,
    name: '收款单',
    detail: { screen: '/receDetail', funCode: 1755, no: 'billno' },
    settled: { name: 'receivable' },
    editor: '/receBill',
    decision: '/receCheckExamine',
  },
  { type: 20103, name: '预付款结算单', detail: { screen: '/advancePayDetail', id: 'id', no: 'billno' } },
  {
    type: 20104,
    name: '预收款结算单',
    detail: { screen: '/advanceReceDetail', funCode: 1748, id: 'id', no: 'billno' },
  },
  {
    type: 20108,
    name: '其他收入单',
    detail: { screen: paymentScreens.otherIncomeDetail, funCode: 1748, id: 'id', no: 'billno' },
  },
] satisfies BillKind[]
