import { where } from '@shared/server/listQuery'
import OtDate from '@shared/ui/dates/OtDate.vue'
import { yuanText } from '@shared/ui/figures/money'
import { type FormField, typed } from '@shared/ui/form/fields'
import { picked } from '@shared/ui/form/picked'
import { facts } from '@shop/bills/facts'
import { billDateField, limited, shown, shownMoney } from '@shop/bills/headFields'
import type { Bill } from '@shop/bills/useBill'
import { customerScreens } from '@shop/customers/routes'
import { accountField } from '@shop/settle/accountField'
import { clientLookups } from '@shop/ui/customers/lookups'
import type { ClientRow } from '@shop/ui/customers/records'
import { companyApi } from '@shop/ui/pickers/pickerApi'
import { pickerScreens } from '@shop/ui/pickers/routes'
import type { Claim, ClaimHead } from '../records'
import { expenseScreens } from '../routes'
import { linkLoan } from './claim'

type Field = FormField<ClaimHead>

/** A partner's first bank account as one text; nothing for a row that says nothing of accounts. */
async function receivingAccount({ ClientID, ClientKind, AsEntInnerCode }: ClientRow) {
  if (ClientID && String(ClientKind) !== '0') {
    const [bank] = (await clientLookups.getClientInfoByID({ ID: ClientID })).banks ?? []
    return bank ? [bank.AccountName, bank.BankName, bank.CashBankCode].join(' ') : ''
  }
  if (!AsEntInnerCode) return
  const param = [where('InnerCode', ': ', AsEntInnerCode, 'int')]
  const [company] = (await companyApi.getRightCompanyList({ param })).rows
  return company?.CashBankCode ? [company.BankName, company.CashBankCode].join(' ') : ''
}

export const settleDateField: Field = {
  field: 'BillSettleDate',
  label: '结算日期',
  placeholder: '请选择结算日期',
  control: OtDate,
}

export function claimFields(bill: Bill<Claim>, company: Field): Field[] {
  const applicant: Field = picked('PersonName', '申报人', {
    screen: pickerScreens.operatorPicker,
    query: ({ EntInnerCode }) => ({ extra: '', paramName: 'PersonName', EntInnerCode }),
    take({ EmpID, EmpName, DeptInnerCode, DeptName }, { PersonID }) {
      // The loan was the former applicant's.
      if (EmpID !== PersonID) linkLoan(bill.record)
      return { PersonID: EmpID, PersonName: EmpName, DeptInnerCode, DeptName }
    },
  })

  const partner: Field = picked('ClientName', '对应单位', {
    screen: customerScreens.clientQuery,
    query: ({ EntInnerCode }) => ({ paramName: 'selClientAll', CrossEntInnerCode: EntInnerCode }),
    take(row, head) {
      void bill.fill(async () => {
        const before = head.RecvBankCode
        // Emptied first: if no answer comes, the money must not go to the former partner's account.
        head.RecvBankCode = ''
        head.RecvBankCode = (await receivingAccount(row)) ?? before
      })
      return { ClientID: row.ClientID, ClientCode: row.ClientCode, ClientName: row.ClientName }
    },
  })

  const loan: Field = picked(
    'OpBillNo',
    '原借款单',
    {
      screen: expenseScreens.loanPicker,
      query: ({ PersonID }) => ({ paramName: 'selOpBill', empID: PersonID }),
      take: (chosen) => linkLoan(bill.record, chosen),
    },
    { props: { clear: true }, onChange: () => linkLoan(bill.record) },
  )

  return [
    applicant,
    shown('DeptName', '申报部门'),
    partner,
    billDateField({ label: '申报日期' }),
    typed('SelfNo', '手工单号'),
    loan,
    shownMoney('OriginalMoney', '原借款'),
    shownMoney('SumpleMoney', '应补款'),
    shown('OperatorName', '制单人'),
    accountField(),
    limited('RecvBankCode', '收款账号', 50, { rules: { max: 50 } }),
    company,
    settleDateField,
    typed('BillRemark', '单据备注'),
    shown('AuditRemark', '审核意见'),
  ]
}

export const claimFacts = facts<ClaimHead>({
  PersonName: '申报人',
  ClientName: '对应单位',
  BillDate: '申报时间',
  SelfNo: '手工单号',
  OpBillNo: '原借款单',
  OriginalMoney: {
    label: '原借款',
    text: (head) => (Number(head.OriginalMoney) ? yuanText(head.OriginalMoney) : '--'),
  },
  CashBankCode: '结算账户',
  BillSettleDate: '结算日期',
  BillRemark: '备注',
})
