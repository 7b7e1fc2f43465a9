import type { Numeric } from '@shared/helpers/numbers'
import type { ApprovedHead } from '@shop/bills/approval/records'
import type { BillHead, BillKey, BillRecord } from '@shop/bills/records'
import type { AccountRow } from '@shop/settle/records'

type Texts<Name extends string> = Record<Name, string>

/** A claim's `BillState` in the server's step audit. Settled is 1, as on every bill. */
export const ClaimState = { awaitsAudit: 10, awaitsSettlement: 20 } as const

export interface ClaimHead
  extends
    BillHead,
    Pick<ApprovedHead, 'AuditState' | 'AuditResult'>,
    Texts<'BillDate' | 'BillSettleDate' | 'SelfNo' | 'BillRemark' | 'AuditRemark'>,
    Texts<'PersonID' | 'PersonName' | 'DeptInnerCode' | 'DeptName' | 'OperatorName'>,
    Texts<'ClientID' | 'ClientCode' | 'ClientName' | 'RecvBankCode' | 'CashBankCode'>,
    Texts<'EntInnerCode' | 'EntCode' | 'EntName'> {
  BillType: number
  /** The loan that the claim offsets, and what was open of it when it was linked. */
  OpBillID: string
  OpBillNo: string
  OpBillType: number
  OriginalMoney: number
  FeeMoneySum: number
  /** Still to be paid to the applicant; negative when the loan exceeds the expenses. */
  SumpleMoney: number
  AuditStep?: number
  Steps?: number
}

export interface ClaimLine extends Texts<'ID' | 'FeeItem' | 'Summary'> {
  FeeMoney: Numeric
  /** "YYYY-MM" */
  StartMonth: string
  AllocationMonths: Numeric
  AllocationMoney: Numeric
  feeDDlist: { RowNO: number; ID: string; AllocationMonth: string; AllocationMoney: number; Remark: string }[]
}

export interface Voucher extends Texts<'ID' | 'BillID' | 'FeeImage'> {
  RowNo: number
}

export interface Claim extends BillRecord<ClaimHead> {
  details: ClaimLine[]
  Accounts: AccountRow[]
  feeDIMGlist: Voucher[]
  /** Newest first. */
  History?: { Remark: string }[]
  /** The approvers of the step audit. */
  baflist?: { Step: number; AuditPersonID: string }[]
}

export type SavedClaim = Omit<Claim, 'flag'>

/** What a decision and the settlement carry along. */
export interface ClaimTerms extends BillKey, Pick<ClaimHead, 'BillSettleDate' | 'CashBankCode'> {
  feeDList: ClaimLine[]
}

export interface StepDecision extends ClaimTerms {
  IsForce: 0 | 1
  step?: number
  steps?: number
  /** Here 0 approves and 1 rejects, unlike in the approval of other bills. */
  feeAudit: { ID: string; AuditResult: Numeric; Remark: string }
}

export interface ExpenseRow extends Texts<
  'BillID' | 'BillNo' | 'FeeItem' | 'PersonName' | 'BillDate' | 'BillSettleDate'
> {
  ItemMoney: number
}

export interface ExpenseGroup extends Partial<Texts<'FeeItem' | 'DeptName' | 'PersonName'>> {
  EntName: string
  FeeMoneySum: number
}

export interface OpenLoan extends BillKey, Texts<'EmpName' | 'BillDate'> {
  BillType: number
  RemainMoney: number
}

/** A loan or a repayment. */
export interface LoanHead
  extends
    BillHead,
    Texts<'EmpName' | 'Summary' | 'BillDate' | 'PersonName' | 'OperatorName' | 'BillRemark'>,
    Partial<Texts<'CashBankCode' | 'OpBillNo'>>,
    Partial<Record<'BorrowMoney' | 'BorrowDay' | 'JkBorrowMoney' | 'JkRemainMoney' | 'ReturnMoney', number>> {}
