import type { BillKind } from '@shop/bills/kinds'
import { EXPENSE_CLAIM, LOAN, LOAN_REPAYMENT } from '@shop/core/billTypes'
import { expenseScreens, loanDetails } from './routes'

export default [
  {
    type: EXPENSE_CLAIM,
    name: '费用单',
    detail: { screen: expenseScreens.claimDetail },
    editor: expenseScreens.claimEditor,
    decision: expenseScreens.claimExamine,
  },
  { type: LOAN, name: '借款单', detail: { screen: loanDetails.借款单 } },
  { type: LOAN_REPAYMENT, name: '还款单', detail: { screen: loanDetails.还款单 } },
] satisfies BillKind[]
