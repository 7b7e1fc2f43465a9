import { screenRoute, screenRoutes } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'

export default [
  screenRoute('/feeApply', () => import('./claim/ClaimEditor.vue')),
  screenRoute('/feeExamine', () => import('./claim/ClaimDetail.vue')),
  screenRoute('/feeCheckExamine', () => import('./claim/ClaimExamine.vue')),
  screenRoute('/feeSettle', () => import('./claim/ClaimSettle.vue')),

  ...screenRoutes(() => import('./loans/LoanDetail.vue'), { 借款单: '/loanDetail', 还款单: '/repayDetail' }),
  screenRoute('/borrowMoneyBill', () => import('./loans/LoanPicker.vue')),

  screenRoute('/feeList', () => import('./lists/ClaimList.vue')),
  screenRoute('/feeDetailList', () => import('./lists/ExpenseList.vue')),
  screenRoute('/feeTemp', () => import('./lists/ClaimDrafts.vue')),
  screenRoute('/feeStatistics', () => import('./lists/ExpenseStatistics.vue')),
  conditionRoute('/feeQuery'),
  conditionRoute('/feeDetailQuery'),
]
