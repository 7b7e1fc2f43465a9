// The rows of the query panel. Each report lists its own.
import { blanks, put } from '@shared/helpers/records'
import OtDate from '@shared/ui/dates/OtDate.vue'
import type { FormField } from '@shared/ui/form/fields'
import { picked } from '@shared/ui/form/picked'
import OtDeptRow from '@shop/ui/choosers/OtDeptRow.vue'
import { chosenCompany } from '@shop/ui/conditions/rows'
import { pickerScreens } from '@shop/ui/pickers/routes'
import GroupRow from './GroupRow.vue'
import PersonRow from './PersonRow.vue'
import type { ReportQuery } from './query'

export type QueryRow = FormField<ReportQuery>

const joined = <Row>(rows: Row[], text: (row: Row) => unknown) => rows.map(text).join(',')
const some = <Row>(rows?: Row[]) => (rows?.length ? rows : undefined)
const clears = (code: keyof ReportQuery): Partial<QueryRow> => ({
  props: { clear: true },
  onChange: (query) => put(query, { [code]: '' }),
})

/** Emptied with the company, to which people, groups and warehouses belong. */
const ELSEWHERE = blanks('EmpID', 'EmpName', 'GroupInnerCode', 'GroupName', 'DeptName', 'StorageIDs', 'StorageNames')

export const period: QueryRow[] = [
  { field: 'BeginTime', label: '开始时间', control: OtDate },
  { field: 'EndTime', label: '结束时间', control: OtDate },
]

/** For a report that compares the company with "=", and so takes only one. */
export const oneCompany: QueryRow = picked('EntName', '统计公司', {
  screen: pickerScreens.companyPicker,
  query: { hideBtm: true },
  read: chosenCompany,
  take: (chosen) => ({ ...ELSEWHERE, ...chosen }),
})

export const companies: QueryRow = picked('EntName', '统计公司', {
  screen: pickerScreens.companiesPicker,
  query: { paramName: 'selCompany' },
  read: ({ data }) => some(data),
  take: (rows) => ({ EntInnerCode: joined(rows, (row) => row.InnerCode), EntName: joined(rows, (row) => row.EntName) }),
})

export const area: QueryRow = picked(
  'AreaName',
  '所属区域',
  {
    screen: pickerScreens.areaPicker,
    query: { num: 1 },
    read: (handed) => some(handed.area),
    take: (rows) => ({ AreaInnerCode: joined(rows, ({ id }) => id), AreaName: joined(rows, ({ label }) => label) }),
  },
  clears('AreaInnerCode'),
)

export const warehouses: QueryRow = picked(
  'StorageNames',
  '仓库',
  {
    screen: pickerScreens.storagePicker,
    query: ({ EntInnerCode }) => ({ EntInnerCode }),
    read: (handed) => some(handed.Storage),
    take: (rows) => ({
      StorageIDs: joined(rows, ({ ID }) => ID),
      StorageNames: joined(rows, (row) => row.StorageName),
    }),
  },
  clears('StorageIDs'),
)

export const taxBasis: QueryRow = {
  field: 'FlagTax',
  label: '统计口径',
  options: [
    { value: '0', text: '按含税金额统计' },
    { value: '1', text: '按不含税金额统计' },
  ],
  props: { strict: true },
}

export const statistics: QueryRow = {
  field: 'Statistics',
  label: '统计方式',
  options: [
    { value: '1', text: '车辆品牌' },
    { value: '2', text: '车型' },
  ],
  props: { describe: '请选择统计方式' },
}

const firstCompany = ({ EntInnerCode }: ReportQuery) => ({ EntInnerCode: EntInnerCode?.split(',')[0] })

export const person = (field: 'EmpName' | 'PerfPersonName'): QueryRow => ({
  field,
  label: '人员',
  control: PersonRow,
  props: (query) => ({ ...firstCompany(query), onChoose: (EmpID: string) => (query.EmpID = EmpID) }),
})

export const department: QueryRow = {
  field: 'DeptName',
  label: '部门',
  control: OtDeptRow,
  props: (query) => ({ ...firstCompany(query), clear: true }),
}

export const workGroup = (multi = false): QueryRow => ({
  field: 'GroupName',
  label: '班组',
  control: GroupRow,
  props: (query) => ({
    ...firstCompany(query),
    multi,
    codes: query.GroupInnerCode,
    onChoose: (codes: string) => (query.GroupInnerCode = codes),
  }),
})

export const withCommission: QueryRow = { field: 'flagMoney', label: '只看有提成的', control: 'switch' }
