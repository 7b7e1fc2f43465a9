// An expense claim: its description, and the rules of its money.
import { addMonth, currDate, formatTime } from '@shared/helpers/date'
import { newGuid } from '@shared/helpers/ids'
import { forceToNumber } from '@shared/helpers/numbers'
import { blanks, put, zeros } from '@shared/helpers/records'
import { stored } from '@shared/session/stored'
import { companyFields, makerFields } from '@shop/bills/defaults'
import { describeBill } from '@shop/bills/describeBill'
import { keyOf } from '@shop/bills/records'
import { EXPENSE_CLAIM } from '@shop/core/billTypes'
import { asMoney, figure, sumOf } from '@shop/pricing/rounding'
import { rowsTotal } from '@shop/settle/accounts'
import { feeApi } from '../feeApi'
import type { Claim, ClaimLine, ClaimTerms, OpenLoan, SavedClaim } from '../records'

function newClaim(): Claim {
  const { DeptInnerCode = '', DeptName = '' } = stored.loginMess.get() ?? {}
  const maker = makerFields()
  const master = {
    ID: newGuid(),
    BillType: EXPENSE_CLAIM,
    BillDate: currDate(),
    ...maker,
    ...companyFields(),
    PersonID: maker.OperatorID,
    PersonName: maker.OperatorName,
    DeptInnerCode,
    DeptName,
    ...blanks('BillNo', 'SelfNo', 'ClientName', 'ClientCode', 'ClientID', 'OpBillNo', 'OpBillID', 'RecvBankCode'),
    ...blanks('CashBankCode', 'BillSettleDate', 'BillRemark', 'EntCode', 'AuditRemark'),
    ...zeros('OpBillType', 'OriginalMoney', 'SumpleMoney', 'FeeMoneySum'),
  }
  return { flag: 1, master, details: [], Accounts: [], feeDIMGlist: [] }
}

export const claimBill = describeBill<Claim>({
  type: EXPENSE_CLAIM,
  right: 1800,
  blank: newClaim,
  load: feeApi.getBillInfo,
  incoming({ master, History }) {
    if (History?.[0]) master.AuditRemark = History[0].Remark
  },
  save: feeApi.saveInfo,
  void: feeApi.delBill,
})

export const termsOf = ({ master, details }: SavedClaim): ClaimTerms => ({
  ...keyOf(master),
  BillSettleDate: master.BillSettleDate,
  CashBankCode: master.CashBankCode,
  feeDList: details,
})

export const newLine = (): ClaimLine => ({
  ID: newGuid(),
  ...blanks('FeeItem', 'Summary', 'StartMonth'),
  FeeMoney: '0',
  AllocationMonths: '0',
  AllocationMoney: '0',
  feeDDlist: [],
})

/** Every month gets the same rounded amount. No month takes up the rest. */
export function allocate(line: ClaimLine) {
  const months = (line.AllocationMonths = figure(line.AllocationMonths))
  line.feeDDlist = []
  if (!months) line.AllocationMoney = 0
  if (!months || !line.StartMonth) return
  const AllocationMoney = (line.AllocationMoney = asMoney(figure(line.FeeMoney) / months))
  line.feeDDlist = Array.from({ length: months }, (_, RowNO) => {
    const AllocationMonth = formatTime('yyyyMM', addMonth(`${line.StartMonth.slice(0, 7)}-01`, RowNO))
    return { RowNO, ID: newGuid(), AllocationMonth, AllocationMoney, Remark: '' }
  })
}

/** Rounded to six decimals, which removes the errors of floating point. */
export function sumUp({ master, details }: SavedClaim) {
  const spent = sumOf(details, (line) => line.FeeMoney)
  master.FeeMoneySum = forceToNumber(spent, 6)
  master.SumpleMoney = forceToNumber(master.FeeMoneySum - figure(master.OriginalMoney), 6)
}

/** Links a loan to the claim. Without a loan, removes the link. */
export function linkLoan(claim: SavedClaim, loan?: OpenLoan) {
  const { ID = '', BillNo = '', BillType = 0, RemainMoney = 0 } = loan ?? {}
  put(claim.master, { OpBillID: ID, OpBillNo: BillNo, OpBillType: BillType, OriginalMoney: RemainMoney })
  sumUp(claim)
}

/** Drops the rows without an amount, unless all are, and says why the amount due cannot go through the others. */
export function payoutObjection(claim: SavedClaim) {
  const { master, Accounts } = claim
  const rows = Accounts.filter((row) => figure(row.TaxInMoney))
  rows.forEach((row, index) => (row.RowNO = index + 1))
  if (rows.length) claim.Accounts = rows
  const names = (rows.length ? rows : [Accounts[0] ?? master]).map((row) => row.CashBankCode)
  if (names.length > 1)
    for (const [place, name] of names.entries()) {
      if (!name) return '补款金额不能为空!'
      if (names.indexOf(name) < place) return '结算账户不能重复'
    }
  if (Accounts.length && rowsTotal(rows) !== asMoney(master.SumpleMoney)) return '现收金额和应补款不等不能结算!'
  if (!names[0]) return '结算账户不能为空!'
}
