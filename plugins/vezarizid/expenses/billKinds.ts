import type { BillKind } from '@shop/bills/kinds'
import { expenseScreens } from './routes'

export default [
  {
    type: 40101,
    name: '费用单',
    detail: { screen: expenseScreens.claimDetail },
    editor: expenseScreens.claimEditor,
    decision: expenseScreens.claimExamine,
  },
  { type: 40201, name: '借款单', detail: { screen: '/loanDetail' } },
  { type: 40202, name: '还款单', detail: { screen: '/repayDetail' } },
] satisfies BillKind[]
