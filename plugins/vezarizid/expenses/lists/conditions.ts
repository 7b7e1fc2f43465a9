import { formatDate, getDates, MonthFirstDate } from '@shared/helpers/date'
import { put } from '@shared/helpers/records'
import type { Handed } from '@shared/screens'
import { where, wholeDays } from '@shared/server/listQuery'
import { type Condition, type ConditionRecord, type ConditionTable, sends } from '@shared/ui/conditions/conditions'
import OtCashbankSelector from '@shop/settle/OtCashbankSelector.vue'
import { companies, contains, dateRow, department, equals, person } from '@shop/ui/conditions/rows'
import { expenseScreens } from '../routes'
import DateKindRow from './DateKindRow.vue'

/** A department stays when no company is ticked. */
const ofCompanies = (codes?: string) => ['PersonName', 'CashBankCode', ...(codes ? ['DeptName', 'DeptInnerCode'] : [])]

const claimants = (companyColumn: string, byDepartment: Condition['where']) => [
  companies(ofCompanies, {
    label: '申报公司',
    placeholder: '请选择申报公司',
    // None ticked: all companies.
    props: { clear: true, read: ({ data }: Handed) => data },
    where: sends('EntInnerCode', '()', 'string', companyColumn),
  }),
  department('申报部门', {
    where: byDepartment,
    props: (con) => ({
      // Without a company, the operator's own. An empty text would include those below it.
      EntInnerCode: con.EntInnerCode || undefined,
      objection: con.EntInnerCode?.includes(',') ? '只能选择一个申报公司再选择' : '',
      onChoose: (chosen: object) => put(con, chosen),
    }),
  }),
  person('PersonName', '申报人'),
]

export const lastThirtyDays = (): ConditionRecord => ({ BeginTime: getDates(-30), EndTime: formatDate() })

export const claimConditions: ConditionTable = {
  screen: expenseScreens.feeQuery,
  title: '查询条件',
  rows: [
    dateRow('BeginTime', '开始时间', (day) => where('billdate', '>=', `${day} 00:00:00`, 'datetime')),
    dateRow('EndTime', '结束时间', (day) => where('billdate', '<=', `${day} 23:59:59`, 'datetime')),
    ...claimants('EntInnerCode', sends('DeptInnerCode', '=')),
    contains('SelfNo', '手工单号'),
    contains('BillRemark', '单据备注'),
    contains('ClientName', '对应单位'),
  ],
  reset: lastThirtyDays,
}

export function bookedThisMonth(): ConditionRecord {
  const [first, today] = [MonthFirstDate(), formatDate()]
  return { dateType: '0', SettleDateBegin: first, SettleDateEnd: today, BillDateBegin: first, BillDateEnd: today }
}

/** The rows of one period. They apply only while `dateType` chooses that period. */
const dateKind = (dateType: string, label: string, key: string, column: string): Condition => ({
  field: key,
  label,
  control: DateKindRow,
  props: (con) => ({ con, dateType }),
  where: (con) => (con.dateType === dateType ? wholeDays(column, con[`${key}Begin`]!, con[`${key}End`]!) : []),
})

const ALLOCATION_STATES = [
  { text: '请选择', value: '' },
  { text: '分摊', value: '是' },
  { text: '不分摊', value: '否' },
]

export const expenseConditions: ConditionTable = {
  screen: expenseScreens.feeDetailQuery,
  title: '查询条件',
  rows: [
    dateKind('0', '归属日期', 'SettleDate', 'BillSettleDate'),
    dateKind('1', '申报日期', 'BillDate', 'BillDate'),
    ...claimants('B.EntInnerCode', sends('DeptName', '=')),
    contains('BillNo', '申报单号'),
    contains('FeeItem', '费用项目'),
    contains('Summary', '明细备注'),
    contains('ClientName', '对应单位', { where: sends('ClientName', '%_%', 'string', 'B.ClientName') }),
    equals('CashBankCode', '结算账户', {
      control: OtCashbankSelector,
      props: ({ EntInnerCode }) => ({ EntInnerCode, clear: false }),
    }),
    equals('Remark', '分摊状态', {
      options: ALLOCATION_STATES,
      props: { clear: false, strict: true },
      onChange: (con) => (con.Remark ||= undefined),
    }),
  ],
  reset: bookedThisMonth,
}
