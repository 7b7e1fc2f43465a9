import { screenRoute } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'

const loanDetail = () => import('./loans/LoanDetail.vue')

export default [
  screenRoute('/feeApply', () => import('./claim/ClaimEditor.vue')),
  screenRoute('/feeExamine', () => import('./claim/ClaimDetail.vue')),
  screenRoute('/feeCheckExamine', () => import('./claim/ClaimExamine.vue')),
  screenRoute('/feeSettle', () => import('./claim/ClaimSettle.vue')),

  { ...screenRoute('/loanDetail', loanDetail), props: { title: '借款单' } },
  { ...screenRoute('/repayDetail', loanDetail), props: { title: '还款单' } },
  screenRoute('/borrowMoneyBill', () => import('./loans/LoanPicker.vue')),

  screenRoute('/feeList', () => import('./lists/ClaimList.vue')),
  screenRoute('/feeDetailList', () => import('./lists/ExpenseList.vue')),
  screenRoute('/feeTemp', () => import('./lists/ClaimDrafts.vue')),
  screenRoute('/feeStatistics', () => import('./lists/ExpenseStatistics.vue')),
  conditionRoute('/feeQuery'),
  conditionRoute('/feeDetailQuery'),
]
