import { ASKED_BY_PAGE, screenRoute, screenRoutes } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'
import type { BillQuery } from '@shop/bills/records'
import type { Claim, OpenLoan } from './records'

export const expenseScreens = {
  claimEditor: screenRoute('/feeApply', () => import('./claim/ClaimEditor.vue')),
  claimDetail: screenRoute<BillQuery>('/feeExamine', () => import('./claim/ClaimDetail.vue')),
  claimExamine: screenRoute('/feeCheckExamine', () => import('./claim/ClaimExamine.vue'), ASKED_BY_PAGE),
  claimSettle: screenRoute<{ info: Claim }>('/feeSettle', () => import('./claim/ClaimSettle.vue')),
  loanPicker: screenRoute<{ empID: string }, { item: OpenLoan }>(
    '/borrowMoneyBill',
    () => import('./loans/LoanPicker.vue'),
  ),

  claimList: screenRoute('/feeList', () => import('./lists/ClaimList.vue')),
  expenseList: screenRoute('/feeDetailList', () => import('./lists/ExpenseList.vue')),
  claimDrafts: screenRoute('/feeTemp', () => import('./lists/ClaimDrafts.vue')),
  expenseStatistics: screenRoute('/feeStatistics', () => import('./lists/ExpenseStatistics.vue')),
  feeQuery: conditionRoute('/feeQuery'),
  feeDetailQuery: conditionRoute('/feeDetailQuery'),
}

export const loanDetails = screenRoutes(() => import('./loans/LoanDetail.vue'), {
  借款单: '/loanDetail',
  还款单: '/repayDetail',
})
