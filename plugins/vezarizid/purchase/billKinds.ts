import type { BillKind } from '@shop/bills/kinds'
import { PURCHASE, PURCHASE_ORDER, PURCHASE_RETURN } from '@shop/core/billTypes'
import { purchaseScreens } from './routes'

export default [
  {
    type: PURCHASE_ORDER,
    name: '采购订单',
    share: { word: '采购订单', path: '/buy/buy-Order/show-buy-order.html' },
    editor: purchaseScreens.orderEditor,
    decision: purchaseScreens.orderApproval,
  },
  {
    type: PURCHASE,
    name: '采购单',
    detail: { screen: purchaseScreens.purchaseDetail, funCode: 1130 },
    print: { Module: 'BuyIn', FileName: '采购单', right: 1115 },
    reprint: { Module: 'seeBuyIn', FileName: '采购单再现', right: 1130 },
    printsRecorded: true,
    settled: { name: 'caigou', prints: ['print'] },
    editor: purchaseScreens.purchaseEditor,
    decision: purchaseScreens.purchaseApproval,
  },
  {
    type: PURCHASE_RETURN,
    name: '采退单',
    detail: { screen: purchaseScreens.returnDetail, funCode: 1140 },
    editor: purchaseScreens.returnEditor,
    decision: purchaseScreens.returnApproval,
  },
] satisfies BillKind[]
