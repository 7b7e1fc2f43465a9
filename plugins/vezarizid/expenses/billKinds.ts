import type { BillKind } from '@shop/bills/kinds'
import { expenseScreens, loanDetails } from './routes'

export default [
  {
    type: 40101,
    name: '费用单',
    detail: { screen: expenseScreens.claimDetail },
    editor: expenseScreens.claimEditor,
    decision: expenseScreens.claimExamine,
  },
  { type: 40201, name: '借款单', detail: { screen: loanDetails.借款单 } },
  { type: 40202, name: '还款单', detail: { screen: loanDetails.还款单 } },
] satisfies BillKind[]
