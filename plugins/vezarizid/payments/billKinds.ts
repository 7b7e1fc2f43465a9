/*
 * Describes the money bills to the code that handles bills of every kind: their type, their name
 * and the screens that open them. Payments and receipts also carry an editor, a decision screen
 * and a settled entry; advances and other income have only a detail screen.
 */
import type { BillKind } from '@shop/bills/kinds'
import { CUSTOMER_ADVANCE, OTHER_INCOME, PAYMENT_BILL, RECEIPT_BILL, SUPPLIER_ADVANCE } from '@shop/core/billTypes'
import { advanceDetails, moneyApprovals, moneyDetails, moneyEditors, paymentScreens } from './routes'

/**
 * `satisfies` checks the entries against BillKind while keeping their narrower types for
 * importers.
 */
export default [
  {
    type: PAYMENT_BILL,
    name: '付款单',
    detail: { screen: moneyDetails.pay, funCode: 1715 },
    settled: { name: 'payable' },
    editor: moneyEditors.pay,
    decision: moneyApprovals.pay,
  },
  {
    type: RECEIPT_BILL,
    name: '收款单',
    detail: { screen: moneyDetails.rece, funCode: 1755, byNumber: true },
    settled: { name: 'receivable' },
    editor: moneyEditors.rece,
    decision: moneyApprovals.rece,
  },
  { type: SUPPLIER_ADVANCE, name: '预付款结算单', detail: { screen: advanceDetails.pay } },
  {
    type: CUSTOMER_ADVANCE,
    name: '预收款结算单',
    detail: { screen: advanceDetails.rece, funCode: 1748 },
  },
  {
    type: OTHER_INCOME,
    name: '其他收入单',
    detail: { screen: paymentScreens.otherIncomeDetail, funCode: 1748 },
  },
] satisfies BillKind[]
