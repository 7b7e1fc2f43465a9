import { put } from '@shared/helpers/records'
import { reportUncaught } from '@shared/server/failure'
import { lookupApi } from '@shared/server/shopApi'
import { type Option, textOptions } from '@shared/ui/choosers/option'
import { type FormField, typed } from '@shared/ui/form/fields'
import { picked } from '@shared/ui/form/picked'
import { facts, moneyFact } from '@shop/bills/facts'
import { billDateField, limited, shown } from '@shop/bills/headFields'
import OtCashbankSelector from '@shop/settle/OtCashbankSelector.vue'
import type { LabelledNode } from '@shop/ui/pickers/checkPickers'
import { pickerScreens } from '@shop/ui/pickers/routes'
import { reactive } from 'vue'
import type { CashHead } from '../records'

type Field = FormField<CashHead>

export const ACCOUNT_TEXTS = { placeholder: '请选择账号', popupTitle: '选择账号', describe: '' }

const ownAccount = (field: Field['field'], label: string): Field => ({
  field,
  label,
  control: OtCashbankSelector,
  props: ACCOUNT_TEXTS,
})

const date = (label: string) => billDateField<CashHead>({ label, placeholder: `请选择${label}` })

const amount = (field: 'RecvMoney' | 'PayMoney' | 'TransferMoney', label: string) =>
  typed<CashHead>(field, label, { control: 'number', rules: { min_value: 0 } })

/** The receiving company and its account. Accounts are offered only after a company was chosen here. */
function receiver(): Field[] {
  const accountsOf = reactive<Record<string, Option[]>>({})

  async function take({ id, label }: LabelledNode, head: CashHead) {
    const EntInnerCode = String(id)
    put(head, { InEntInnerCode: EntInnerCode, InEntName: label, InCashBankCode: '' })
    const accounts = await lookupApi.getCashBankCode({ EntInnerCode })
    accountsOf[EntInnerCode] = textOptions(accounts.map(({ CashBankCode }) => CashBankCode))
  }

  return [
    picked('InEntName', '转入公司', {
      screen: pickerScreens.companyTreePicker,
      query: { paramName: 'company', num: 1 },
      read: ({ company }) => (company as LabelledNode[] | undefined)?.[0],
      take: (company, head) => void take(company, head).catch(reportUncaught),
    }),
    {
      field: 'InCashBankCode',
      label: '转入账号',
      options: ({ InEntInnerCode = '' }) => accountsOf[InEntInnerCode] ?? [],
      props: ACCOUNT_TEXTS,
    },
  ]
}

export const MONEY_FIELDS = {
  entry: () => [
    ownAccount('CashBankCode', '账号'),
    date('发生日期'),
    amount('RecvMoney', '收入金额'),
    amount('PayMoney', '支出金额'),
  ],
  transfer: () => [
    shown<CashHead>('OutEntName', '转出公司'),
    ownAccount('OutCashBankCode', '转出账号'),
    ...receiver(),
    date('转账日期'),
    amount('TransferMoney', '转账金额'),
  ],
}

export const NOTE_FIELDS: Field[] = [
  limited('Summary', '摘要', 30),
  limited('VoucherNo', '凭证号', 20),
  picked('CNName', '出纳', {
    screen: pickerScreens.operatorPicker,
    query: { paramName: 'CNName' },
    take: ({ EmpID, EmpName }) => ({ CNID: EmpID, CNName: EmpName }),
  }),
  limited('BillRemark', '单据备注', 100, { control: 'textarea', placeholder: '单据备注' }),
  shown('EntName', '公司名称'),
  shown('OperatorName', '制单人'),
]

const noteFacts = facts<CashHead>({
  Summary: '摘要',
  VoucherNo: '凭证号',
  CNName: '出纳',
  BillRemark: '单据备注',
  OperatorName: '制单人',
})

export const CASH_FACTS = {
  entry: [
    ...facts<CashHead>({ CashBankCode: '账号', BillDate: '单据日期' }),
    moneyFact<CashHead>('RecvMoney', '收入金额'),
    moneyFact<CashHead>('PayMoney', '支出金额'),
    ...noteFacts,
  ],
  transfer: [
    ...facts<CashHead>({
      OutEntName: '转出公司',
      OutCashBankCode: '转出账号',
      InEntName: '转入公司',
      InCashBankCode: '转入账号',
      BillDate: '单据日期',
    }),
    moneyFact<CashHead>('TransferMoney', '转账金额'),
    ...noteFacts,
  ],
}
