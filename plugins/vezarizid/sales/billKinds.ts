import type { BillKind } from '@shop/bills/kinds'
import { SALE, SALE_ORDER, SALE_RETURN } from '@shop/core/billTypes'
import { orderScreens } from './order/routes'
import { refundScreens } from './refund/routes'
import { saleScreens } from './sale/routes'

export default [
  {
    type: SALE_ORDER,
    name: '销售订单',
    share: { word: '销售订单', path: '/sale/sale-order/show-sale-order.html' },
    editor: orderScreens.orderEditor,
  },
  {
    type: SALE,
    name: '销售单',
    detail: { screen: saleScreens.saleDetail, funCode: 1455 },
    print: { Module: 'SaleOut', FileName: '销售单', right: 1415 },
    reprint: { Module: 'seeSaleOut', FileName: '销售单再现', right: 1455 },
    printsRecorded: true,
    share: { word: '销售单', path: '/sale/sale-out/show-sale-out.html' },
    settled: { name: 'sale', prints: ['print'], share: true },
    editor: saleScreens.saleEditor,
  },
  {
    type: SALE_RETURN,
    name: '销退单',
    detail: { screen: refundScreens.refundDetail, funCode: 1470 },
    editor: refundScreens.refundEditor,
  },
] satisfies BillKind[]
