// The rows that advanced queries are made of. `more` overrides any part of one, its `where` included.
import type { ClientRow } from '../../customers/records'
import { blanks } from '../../helpers/records'
import type { Handed } from '../../screens'
import type { Operator, QueryCondition } from '../../server/listQuery'
import type { Employee } from '../../session/records'
import OtDeptRow from '../choosers/OtDeptRow.vue'
import OtStorageRow from '../choosers/OtStorageRow.vue'
import OtDate from '../dates/OtDate.vue'
import { resolve, typed } from '../form/fields'
import OtConditionItem from '../form/OtConditionItem.vue'
import { picked, type Picker } from '../form/picked'
import type { ChosenCompany, CompanyRow } from '../pickers/pickerApi'
import ClientTypeRow, { type ClientType } from '../tree/ClientTypeRow.vue'
import { sends, type Condition, type ConditionRecord } from './conditions'

type More = Partial<Condition>

/** Typed, and looked for anywhere in the column. */
export const contains = (field: string, label: string, more?: More): Condition => ({
  where: sends(field, '%_%'),
  ...typed<ConditionRecord>(field, label, more),
})

/** Chosen from `options` or by a `control`, and compared whole. */
export const equals = (field: string, label: string, more: More): Condition => ({
  field,
  label,
  placeholder: `请选择${label}`,
  where: sends(field, '='),
  ...more,
  props: (con) => ({ clear: true, ...resolve(more.props, con) }),
})

/** Chosen on a picker screen, and looked for anywhere in the column. */
export const pickedOn = <Choice>(
  field: string,
  label: string,
  picker: Picker<ConditionRecord, Choice>,
  more?: More,
): Condition => ({
  where: sends(field, '%_%'),
  ...picked(field, label, picker, { props: picker.typable ? {} : { clear: true }, ...more }),
})

/** A number with its comparison, which is kept under `<field>Operator`. */
export function compared(field: string, label: string, more?: More): Condition {
  const operatorOf = (con: ConditionRecord) => (con[`${field}Operator`] ?? '=') as Operator
  return {
    field,
    label,
    control: OtConditionItem,
    props: (con) => ({
      condition: operatorOf(con),
      'onUpdate:condition': (operator: string) => (con[`${field}Operator`] = operator),
    }),
    where: (con) => sends(field, operatorOf(con), 'number')(con),
    ...more,
  }
}

/** The company picker answers also when it is only left: then without a name. */
export function chosenCompany({ data }: Handed) {
  const { entInnerCode, entName } = (data ?? {}) as Partial<ChosenCompany>
  return entName ? { EntInnerCode: entInnerCode, EntName: entName } : undefined
}

/** The keys that mean nothing in another company. They may depend on its code, which all companies lack. */
type Empties = string[] | ((code?: string) => string[])

export const company = (empties: Empties = [], more?: More) =>
  pickedOn(
    'EntName',
    '公司名称',
    {
      path: '/companyListSelector',
      query: { hideBtm: true },
      read: chosenCompany,
      take: (chosen) => ({
        ...chosen,
        ...blanks(...(Array.isArray(empties) ? empties : empties(chosen.EntInnerCode))),
      }),
    },
    {
      placeholder: '请选择公司',
      where: sends('EntInnerCode', '='),
      onChange: (con) => (con.EntInnerCode = ''),
      ...more,
    },
  )

/** Its picker offers 查询全部 as well. */
export const companyOrAll = (empties?: Empties, more?: More) =>
  company(empties, { props: { clear: true, query: {} }, ...more })

/** Several companies: their codes and their names, each joined by ",". */
export const companies = (empties: string[] = [], more?: More) =>
  pickedOn<CompanyRow[]>(
    'EntName',
    more?.label ?? '公司名称',
    {
      path: '/CompanySelectorMore',
      read: ({ data }) => (Array.isArray(data) && data.length ? data : undefined),
      take: (chosen) => ({
        EntInnerCode: chosen.map(({ InnerCode }) => InnerCode).join(','),
        EntName: chosen.map(({ EntName }) => EntName).join(','),
        ...blanks(...empties),
      }),
    },
    {
      placeholder: '请选择公司',
      where: sends('EntInnerCode', '()'),
      onChange: (con) => (con.EntInnerCode = ''),
      ...more,
    },
  )

/** One end of a period. Without `bound` the list's date bar sends it. */
export const dateRow = (field: string, label: string, bound?: (day: string) => QueryCondition): Condition => ({
  field,
  label,
  placeholder: `请选择${label}`,
  control: OtDate,
  props: { fromValue: true },
  where: bound && ((con) => (con[field] ? [bound(con[field])] : [])),
})

/** The two ends of a period that the list's date bar sends. */
export const periodRows = [dateRow('BeginTime', '开始日期'), dateRow('EndTime', '结束日期')]

/** One of the chosen company's staff, by name. */
export const person = (field: string, label: string, more?: More) =>
  pickedOn<Employee>(
    field,
    label,
    {
      path: '/operatorindex',
      query: ({ EntInnerCode }) => ({ paramName: field, EntInnerCode }),
      take: ({ EmpName }) => ({ [field]: EmpName }),
    },
    more,
  )

/** As `person`, but sent as `PersonID`. `extra` narrows the staff that is offered. */
export const personById = (label: string, extra = '') =>
  pickedOn<Employee>(
    'PersonName',
    label,
    {
      path: '/operatorindex',
      query: ({ EntInnerCode = '' }) => ({ extra, paramName: 'personName', EntInnerCode }),
      take: ({ EmpID, EmpName }) => ({ PersonID: EmpID, PersonName: EmpName }),
    },
    { where: sends('PersonID', '='), onChange: (con) => (con.PersonID = '') },
  )

/** Typed, or picked: a pick fills both code and name. */
export const partner = (field: 'ClientCode' | 'ClientName', label: string, path = '/clientQuery', more?: More) =>
  pickedOn<ClientRow>(
    field,
    label,
    {
      path,
      query: { paramName: 'client' },
      typable: true,
      take: ({ ClientCode, ClientName }) => ({ ClientCode, ClientName }),
    },
    more,
  )

/** The type's code is kept, and sent, under `key`. */
export const clientType = (key: string, more?: More) =>
  equals('TypeName', '客户类别', {
    control: ClientTypeRow,
    props: (con) => ({ onChoose: ({ id }: ClientType) => (con[key] = id) }),
    where: sends(key, '=', 'stringA'),
    ...more,
  })

/** One of the chosen company's departments. */
export const department = (label = '部门', more?: More) =>
  equals('DeptName', label, {
    control: OtDeptRow,
    props: (con) => ({ EntInnerCode: con.EntInnerCode, onChoose: (chosen: object) => Object.assign(con, chosen) }),
    where: sends('DeptInnerCode', '='),
    ...more,
  })

/** One of the chosen company's warehouses; without a company, one of the operator's. */
export const warehouse = (label = '仓库', more?: More) =>
  equals('StorageName', label, {
    control: OtStorageRow,
    props: (con) => ({ EntInnerCode: con.EntInnerCode, onChoose: (chosen: object) => Object.assign(con, chosen) }),
    where: sends('StorageID', '='),
    ...more,
  })
