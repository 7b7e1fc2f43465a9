// Loans to employees and their repayments. They are written at the desk; the phone only reads them.
import { billById, billKind, billList, bills, intoAccount, opens, standingOf, writesOff } from '../books'
import { shopActions } from '../server'
import { isApplied } from './claims'

const EXPENSES = 1800

export const loanBills = billKind({
  type: 40201,
  prefix: 'JK',
  right: EXPENSES,
  actions: { load: 'FY02001' },
  // Lending opens a standing for the borrower and takes the same sum out of the account, hence the
  // minus.
  money: (bill) => [
    opens('loan', bill, bill.master.BorrowMoney, bill.master.EmpID),
    intoAccount(bill.master.CashBankCode, -bill.master.BorrowMoney),
  ],
  // Read from the standing, so repayments and settled claims lower it without a change to the loan
  // bill.
  figures: (bill) => ({ RemainMoney: standingOf('loan', bill).left }),
})

export const repaymentBills = billKind({
  type: 40202,
  prefix: 'HK',
  right: EXPENSES,
  actions: { load: 'FY02001' },
  // The reverse of lending: the standing falls and the account gains.
  money: ({ master }) => [
    ...writesOff('loan', master.EmpID, master.OpBillID, master.ReturnMoney),
    intoAccount(master.CashBankCode, master.ReturnMoney),
  ],
  // OpBillID must name an existing loan. After repayment-1, loan-1 shows 1,000 borrowed and 800
  // remaining.
  figures({ master }) {
    const { BillNo, BorrowMoney, RemainMoney } = loanBills.head(billById(master.OpBillID)!)
    return { OpBillNo: BillNo, JkBorrowMoney: BorrowMoney, JkRemainMoney: RemainMoney }
  },
})

/**
 * A claim in the audit or awaiting settlement reserves its loan, although the loan's remaining
 * money has not changed yet.
 */
const isClaimed = (loan: string) => bills.some((bill) => bill.master.OpBillID === loan && isApplied(bill))

shopActions({
  FY02005: billList(loanBills.settled, {
    // Those that are offered to a new claim.
    special: { FySb: ({ ID, RemainMoney }) => RemainMoney > 0 && !isClaimed(ID) },
  }),
})
