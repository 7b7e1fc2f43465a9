/*
 * Describes the customer and supplier statements and turns their conditions into queries.
 * `STATEMENTS` holds what differs between the two sides: texts, balance field, settling condition
 * and server calls. `statementConditions` builds the condition page of the party list from one of
 * them. `billConditions` then carries the period, company, reconciled state and settling switch
 * over to one party's bills, but leaves out the contact, balance and cleared conditions.
 */
import { isOn } from '@shared/helpers/records'
import { where, wholeDays } from '@shared/server/listQuery'
import { type ConditionRecord, type ConditionTable, sends } from '@shared/ui/conditions/conditions'
import { type ListPeriod, thisMonthHere } from '@shop/bills/lists'
import { companyOrAll, contains } from '@shop/ui/conditions/rows'
import { accountCheckApi } from '../accountCheckApi'
import { against, choice } from '../conditionRows'
import { ledgerScreens } from '../routes'

/** `settling` is the condition that takes in the receipts, or the payments. */
export const STATEMENTS = {
  client: {
    title: '客户对账单',
    placeholder: '客户名称/客户编码...',
    conditionPage: ledgerScreens.clientCheckCondition,
    verb: '收',
    balance: 'RecvAccLeftMoney',
    settling: 'shoukuan',
    parties: accountCheckApi.getClientAccount,
    bills: accountCheckApi.getClientAccountDetail,
  },
  supplier: {
    title: '供应商对账单',
    placeholder: '供方名称/供方编码...',
    conditionPage: ledgerScreens.supplierCheckCondition,
    verb: '付',
    balance: 'PayAccLeftMoney',
    settling: 'fukuan',
    parties: accountCheckApi.getSupplierAccount,
    bills: accountCheckApi.getSupplierAccountDetail,
  },
} as const

/**
 * Either side, so the functions below work for both without asking which it is.
 */
type Statement = (typeof STATEMENTS)[keyof typeof STATEMENTS]

/**
 * The period goes by the date of the business bill, in whole days.
 */
export const statementPeriod: ListPeriod = { where: (from, to) => wholeDays('OpBillDate', from, to) }

const ANY = { text: '请选择', value: '' }
/**
 * A function, so that the month is worked out at each opening or reset and not once at loading.
 */
export const firstStatement = (): ConditionRecord => ({
  ...thisMonthHere(),
  FlagAudit: ANY.value,
  RemainMoney: ANY.value,
})

/**
 * The states are the strings `1` and `0`, so even the unreconciled choice is truthy and is not
 * mistaken for no choice.
 */
const RECONCILED = [ANY, { text: '已对账', value: '1' }, { text: '未对账', value: '0' }]
/**
 * The values are operators and not amounts: `=` finds parties with 0 remaining, `<>` those with
 * anything else, including a negative balance.
 */
const CLEARED = [ANY, { text: '已结清', value: '=' }, { text: '未结清', value: '<>' }]

/**
 * The balance row takes a lower limit: entering 100 finds balances above 100, not 100 itself.
 */
export const statementConditions = ({ conditionPage, verb, balance, settling }: Statement): ConditionTable => ({
  screen: conditionPage,
  rows: [
    companyOrAll(),
    contains('LinkMan', '联系人'),
    contains(balance, '欠款总额', {
      control: 'number',
      placeholder: '大于此输入值',
      props: { signed: true },
      where: sends(balance, '>', 'number'),
    }),
    choice('FlagAudit', '对账状态', RECONCILED),
    {
      field: settling,
      label: `显示${verb}款单`,
      control: 'switch',
      // Switched off, it sends no condition at all instead of one that asks for 0.
      where: (con) => (isOn(con[settling]) ? [where(settling, '=', '1')] : []),
    },
    choice('RemainMoney', `${verb}款状态`, CLEARED, against('RemainMoney', 0)),
  ],
  reset: firstStatement,
})

/** The conditions of the list that also apply to one party's bills. */
export const billConditions = ({ settling }: Statement, ClientID: string, con: ConditionRecord) => [
  ...statementPeriod.where(con.BeginTime!, con.EndTime!),
  where('ClientID', '=', ClientID),
  ...sends('FlagAudit', '=')(con),
  ...sends('EntInnerCode', '=')(con),
  ...(isOn(con[settling]) ? [where(settling, '=', 1)] : []),
]
