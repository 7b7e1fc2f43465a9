import { isOn } from '@shared/helpers/records'
import { useScreen } from '@shared/screens'
import { where } from '@shared/server/listQuery'
import { textOptions } from '@shared/ui/choosers/option'
import {
  type Condition,
  type ConditionPage,
  type ConditionRecord,
  type ConditionTable,
  sends,
} from '@shared/ui/conditions/conditions'
import OtPlateNumberKeyboard from '@shared/ui/keyboards/OtPlateNumberKeyboard.vue'
import { type ListPeriod, thisMonthHere } from '@shop/bills/lists'
import OtCashbankSelector from '@shop/settle/OtCashbankSelector.vue'
import OtSettleTypeSelector from '@shop/ui/choosers/OtSettleTypeSelector.vue'
import {
  clientType,
  companyOrAll,
  compared,
  contains,
  equals,
  partner,
  periodRows,
  person,
  pickedOn,
} from '@shop/ui/conditions/rows'
import type { ClientType } from '@shop/ui/customers/ClientTypeRow.vue'
import { partnerTree } from '@shop/ui/customers/partnerTypes'
import { ref } from 'vue'
import { against, choice } from '../conditionRows'
import { debtLines, ledgerScreens } from '../routes'
import { billTypeChoices } from './billTypes'
import { type DebtLedger, type InvoiceLedger, isOfCustomers, type Ledger } from './directions'

const LOGISTICS_FIRM = '3'

/** The ledgers count by the minute, from just after midnight. */
export const ledgerPeriod = (field: string): ListPeriod => ({
  name: '单据日期',
  where: (from, to) => [where(field, '>', `${from} 00:00`, 'datetime'), where(field, '<=', `${to} 23:59`, 'datetime')],
})

const table = (screen: ConditionPage, rows: Condition[], start = thisMonthHere): ConditionTable => ({
  screen,
  rows: { 单据日期: periodRows, 其他条件: rows },
  reset: ({ BeginTime, EndTime }) => ({ ...start(), BeginTime, EndTime }),
})

const staff = (field: string, label: string, companyOf: (con: ConditionRecord) => string | undefined) =>
  person(field, label, {
    props: (con) => ({
      typable: true,
      query: { extra: 'guwen', paramName: 'personName', EntInnerCode: companyOf(con) },
    }),
  })

const salesman = (label: string) => staff('PersonName', label, (con) => con.EntInnerCode)

const oneParty = ({ short, picker }: Ledger, where: Condition['where']) =>
  pickedOn(
    'ClientName',
    `${short}名称`,
    { ...picker, take: ({ ClientID, ClientName }) => ({ ClientID, ClientName }) },
    { where, onChange: (con) => (con.ClientID = '') },
  )

const typedParty = ({ short, picker }: Ledger, field: 'ClientCode' | 'ClientName', word: string) =>
  partner(field, short + word, picker.screen, { placeholder: `请选择${short}${word}`, props: { query: picker.query } })

const onlyLogistics: Condition = {
  field: 'ClientKind',
  label: '只查询物流公司',
  control: 'switch',
  where: (con) => (isOn(con.ClientKind) ? [where('ClientKind', '=', LOGISTICS_FIRM)] : []),
}

const debtTotalRows = (ledger: DebtLedger) => [
  clientType('TypeInnerCode', {
    label: `${ledger.short}类别`,
    placeholder: `请选择${ledger.short}类别`,
    props: (con) => ({
      tree: partnerTree(isOfCustomers(ledger) ? '客户' : '供货商'),
      onChoose: ({ id }: ClientType) => (con.TypeInnerCode = id),
    }),
  }),
  compared(ledger.left, '欠款总额'),
  compared(ledger.ahead, `预${ledger.verb}款`),
  isOfCustomers(ledger) ? staff('EmpName', '客户业务员', () => undefined) : onlyLogistics,
]

/** A ledger of debts begins without the parties who owe nothing. */
export const firstTotals = ({ isInvoice, left }: Ledger): ConditionRecord =>
  Object.assign(thisMonthHere(), isInvoice ? {} : { [left]: 0, [`${left}Operator`]: '<>' })

/** What a detail ledger begins with: party, company and period of the total ledger's row, if one led here. */
export function useDetailStart() {
  const { start, clientName } = useScreen(debtLines.receivable).query
  return {
    con: ref<ConditionRecord>({ ...thisMonthHere(), ...start }),
    keyword: ref(clientName ?? ''),
  }
}

export const totalConditions = (ledger: Ledger) =>
  table(
    ledger.isInvoice ? ledgerScreens.occurInvoiceConditionTotal : ledgerScreens.occurvAccConditionTotal,
    [
      companyOrAll(),
      typedParty(ledger, 'ClientCode', '编码'),
      typedParty(ledger, 'ClientName', '名称'),
      ...(ledger.isInvoice ? [] : debtTotalRows(ledger)),
    ],
    () => firstTotals(ledger),
  )

export function debtConditions(ledger: DebtLedger) {
  const forCustomers = { when: () => isOfCustomers(ledger) }
  return table(ledgerScreens.occurvAccCondition, [
    companyOrAll(['PersonName', 'CashBankCode']),
    oneParty(ledger, sends('ClientID', '=')),
    choice('BillType', '单据类型', billTypeChoices(isOfCustomers(ledger) ? 'recv' : 'pay')),
    salesman('单据业务员'),
    choice('BusinessType', '业务类型', [
      { text: '欠款', value: '1' },
      { text: `${ledger.verb}款`, value: '0' },
    ]),
    equals('SettleName', '结算方式', { control: OtSettleTypeSelector }),
    equals('CashBankCode', '结算账户', {
      control: OtCashbankSelector,
      props: ({ EntInnerCode }) => ({ EntInnerCode }),
    }),
    contains('Summary', '摘要', forCustomers),
    choice('Settle', '结算状态', [
      { text: '已清', value: '0' },
      { text: '未清', value: '1' },
    ]),
    equals('FlagCross', '跨公司收款', { options: textOptions(['是', '否']) }),
    contains('BillRemark', '单据备注', forCustomers),
    contains('CarCode', '车牌号', { ...forCustomers, control: OtPlateNumberKeyboard }),
  ])
}

export function invoiceConditions(ledger: InvoiceLedger) {
  const states = [
    { text: '已清', value: '=' },
    { text: '未清', value: '>' },
  ]
  const kinds = [
    { text: `${ledger.verb}票`, value: '=' },
    { text: `应${ledger.verb}票`, value: '<>' },
  ]
  return table(ledgerScreens.occurInvoiceCondition, [
    companyOrAll(['PersonName']),
    oneParty(ledger, sends('ClientName', '%_%')),
    salesman('业务员'),
    choice('RemainMoney', '结算状态', states, against('RemainMoney', 0)),
    choice('OpBillType', '业务类型', kinds, against('OpBillType', ledger.invoiceType)),
  ])
}
