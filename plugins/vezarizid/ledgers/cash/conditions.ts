import { stored } from '@shared/session/stored'
import { type ConditionRecord, type ConditionTable, sends } from '@shared/ui/conditions/conditions'
import { billTypeName } from '@shop/bills/kinds'
import OperatorRow from '@shop/bills/pickers/OperatorRow.vue'
import {
  CASH_ENTRY,
  CASH_TRANSFER,
  CUSTOMER_ADVANCE,
  EXPENSE_CLAIM,
  LOAN,
  LOAN_REPAYMENT,
  OTHER_INCOME,
  PAYMENT_BILL,
  RECEIPT_BILL,
  SUPPLIER_ADVANCE,
} from '@shop/core/billTypes'
import OtCashbankSelector from '@shop/settle/OtCashbankSelector.vue'
import { companies, companyOrAll, contains, equals } from '@shop/ui/conditions/rows'
import { choice } from '../conditionRows'
import { ledgerScreens } from '../routes'
import { ACCOUNT_TEXTS } from './cashFields'

const MOVING_MONEY = [
  RECEIPT_BILL,
  PAYMENT_BILL,
  CASH_ENTRY,
  CASH_TRANSFER,
  EXPENSE_CLAIM,
  CUSTOMER_ADVANCE,
  SUPPLIER_ADVANCE,
  OTHER_INCOME,
  LOAN,
  LOAN_REPAYMENT,
].map(String)

export function inLoginCompany({ BeginTime, EndTime }: ConditionRecord): ConditionRecord {
  const { EntInnerCode, EntName } = stored.loginMess.get() ?? {}
  return { BeginTime, EndTime, EntInnerCode, EntName }
}

const page = { screen: ledgerScreens.cashBankCondition, title: '查询条件', reset: inLoginCompany }

/** Of several companies, the first one's accounts and operators are offered. */
const firstCompany = ({ EntInnerCode }: ConditionRecord) => ({ EntInnerCode: EntInnerCode?.split(',')[0] })

const account = (column: string) =>
  equals('CashBankCode', '账号', {
    control: OtCashbankSelector,
    props: (con) => ({ ...ACCOUNT_TEXTS, ...firstCompany(con) }),
    where: sends('CashBankCode', '=', 'string', column),
  })

const exactly = (field: string, label: string) => contains(field, label, { where: sends(field, '=') })

export const ledgerConditions: ConditionTable = {
  ...page,
  rows: [account('A.CashBankCode'), companies(['CashBankCode'])],
}

export const journalConditions: ConditionTable = {
  ...page,
  rows: [
    exactly('Summary', '摘要'),
    account('CashBankCode'),
    exactly('VoucherNo', '凭证号'),
    equals('OperatorID', '制单人', {
      control: OperatorRow,
      props: (con) => ({ ...firstCompany(con), popupTitle: '选择制单人' }),
    }),
    choice('OpBillType', '单据类型', [
      { value: '', text: '全部' },
      ...MOVING_MONEY.map((value) => ({ value, text: billTypeName(value) })),
    ]),
    companyOrAll(['CashBankCode', 'OperatorID']),
  ],
}
