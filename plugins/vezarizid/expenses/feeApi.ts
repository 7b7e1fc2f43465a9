import { action, actions } from '@shared/server/actions'
import type { ListQuery } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'
import type { BillKey } from '@shop/bills/records'
import type {
  Claim,
  ClaimHead,
  ClaimTerms,
  ExpenseGroup,
  ExpenseRow,
  LoanHead,
  OpenLoan,
  SavedClaim,
  StepDecision,
  Voucher,
} from './records'

export const feeApi = actions(shopServer, {
  getBillInfo: action<BillKey, SavedClaim>('FY01004', { lists: ['Accounts', 'details', 'feeDIMGlist'] }),
  saveInfo: action<Claim, BillKey>('FY01005', { loading: true }),
  delBill: action<BillKey>('FY01006'),
  addFeePic: action<Voucher[]>('FY01018'),

  /** Hands the claim to the step audit. */
  applyBill: action<BillKey>('FY01007'),
  getBillDetail: action<BillKey & { flag?: 0 }, SavedClaim>('FY01010', {
    lists: ['Accounts', 'details', 'feeDIMGlist'],
  }),
  /** Sends any decision of a step, approvals included. */
  rejectBill: action<StepDecision>('FY01011'),
  settleBill: action<ClaimTerms>('FY01014'),
  fanSettle: action<BillKey>('FY01016'),

  billSearch: action.page<ListQuery, ClaimHead>('FY01008'),
  detailSearch: action.page<ListQuery, ExpenseRow>('FY01012'),
  reportInfo: action.page<ListQuery & { statistictype: string }, ExpenseGroup>('FY01015'),

  getOpBill: action.page<ListQuery, OpenLoan>('FY02005'),
  getLoanBorrowDetail: action<BillKey, { master: LoanHead }>('FY02001', { fixed: { flag: 0 } }),
})
