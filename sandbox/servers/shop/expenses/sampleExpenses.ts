/*
 * Enters sample loans, a repayment and five expense claims when the module loads. `lent` and
 * `claim` return functions that receive the clerk, so a bill's handler and times follow from the
 * moment given beside it. The claims go through the same `apply` and `pass` as the shop's actions,
 * which leaves them at different stages of the audit.
 */
import dayjs from 'dayjs'
import type { Fields } from '../../../core/http'
import { type Clerk, handledBy, numbered, personOf, sampleBill, sampleDraft } from '../books'
import { apply, claimBills, pass } from './claims'
import { loanBills, repaymentBills } from './loans'

/**
 * Numbers that personOf turns into employees.
 */
const [MANAGER, ADVISER, STOREKEEPER, ACCOUNTANT] = [1, 2, 9, 10]
const CashBankCode = '银行转账账户'

/**
 * `terms` is spread last and carries what differs between a loan and a repayment.
 */
const lent =
  (ID: string, borrower: number, terms: Fields) =>
  ({ person }: Clerk) => {
    const { EmpID, EmpName } = personOf(borrower)
    return { master: { ID, EmpID, EmpName, ...handledBy(person), CashBankCode, BillRemark: '', ...terms } }
  }

sampleBill(
  loanBills,
  [14, '09:20', ACCOUNTANT],
  lent('loan-1', MANAGER, { BorrowMoney: 1000, BorrowDay: 30, Summary: '出差备用金' }),
)
// Must follow loan-1, which it names in OpBillID.
sampleBill(
  repaymentBills,
  [6, '10:05', ACCOUNTANT],
  lent('repayment-1', MANAGER, { OpBillID: 'loan-1', ReturnMoney: 200, Summary: '退回部分备用金' }),
)
sampleBill(
  loanBills,
  [5, '15:00', ACCOUNTANT],
  lent('loan-2', ADVISER, { BorrowMoney: 500, BorrowDay: 15, Summary: '客户活动备用金' }),
)

const UNSPREAD = { StartMonth: '', AllocationMonths: 0, AllocationMoney: 0, feeDDlist: [] }

/**
 * OriginalMoney is 0 because these claims close no loan, so the whole sum is paid out.
 */
const claim =
  (ID: string, ...lines: [FeeItem: string, FeeMoney: number, Summary: string][]) =>
  ({ person, at }: Clerk) => ({
    master: {
      ID,
      ...handledBy(person),
      CashBankCode,
      BillSettleDate: dayjs(at).format('YYYY-MM-DD HH:mm:ss'),
      OriginalMoney: 0,
    },
    details: numbered(
      ID,
      'fee',
      lines.map(([FeeItem, FeeMoney, Summary]) => ({ FeeItem, FeeMoney, Summary, ...UNSPREAD })),
    ),
    Accounts: [],
    feeDIMGlist: [],
  })

sampleBill(
  claimBills,
  [12, '14:00', ACCOUNTANT],
  claim('claim-1', ['水电费', 1860.5, '上月水电'], ['办公费', 240, '打印纸、墨盒']),
)
sampleBill(claimBills, [0, '08:40', ADVISER], claim('claim-2', ['差旅费', 326, '厂家培训往返']))
// One pass of two: the accountant has agreed, and the claim waits at step 2 for the manager.
sampleDraft(claimBills, [2, '17:05', STOREKEEPER], claim('claim-3', ['办公费', 180, '货架标签']), (bill) => {
  apply(bill)
  pass(bill)
})
// Never applied for, so it can still be edited, voided or handed in.
sampleDraft(claimBills, [1, '10:30', MANAGER], claim('claim-4', ['差旅费', 455, '配件展']))
// Both approvers have passed it, so it awaits settlement.
sampleDraft(claimBills, [1, '11:10', ADVISER], claim('claim-5', ['办公费', 95, '接待区茶水']), (bill) => {
  apply(bill)
  pass(bill)
  pass(bill)
})
