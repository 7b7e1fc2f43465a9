// The shop's own rows of advanced queries, beside those of all apps.
import { blanks, put } from '@shared/helpers/records'
import type { Handed, Screen } from '@shared/screens'
import { sends } from '@shared/ui/conditions/conditions'
import { equals, type More, pickedOn } from '@shared/ui/conditions/rows'
import { customerScreens } from '@shop/customers/routes'
import OtDeptRow from '../choosers/OtDeptRow.vue'
import OtStorageRow from '../choosers/OtStorageRow.vue'
import ClientTypeRow, { type ClientType } from '../customers/ClientTypeRow.vue'
import type { ClientRow } from '../customers/records'
import type { ChosenCompany } from '../pickers/pickerApi'
import { pickerScreens } from '../pickers/routes'

export * from '@shared/ui/conditions/rows'

/** The company picker answers also when it is only left: then without a name. */
export function chosenCompany({ data }: Handed) {
  const { entInnerCode, entName } = (data ?? {}) as Partial<ChosenCompany>
  return entName ? { EntInnerCode: entInnerCode, EntName: entName } : undefined
}

/** The keys that mean nothing in another company. They may depend on its code, which all companies lack. */
type Empties = string[] | ((code?: string) => string[])
const emptied = (empties: Empties, code?: string) => blanks(...(Array.isArray(empties) ? empties : empties(code)))

export const company = (empties: Empties = [], more?: More) =>
  pickedOn(
    'EntName',
    '公司名称',
    {
      screen: pickerScreens.companyPicker,
      query: { hideBtm: true },
      read: chosenCompany,
      take: (chosen) => ({ ...chosen, ...emptied(empties, chosen.EntInnerCode) }),
    },
    {
      placeholder: '请选择公司',
      where: sends('EntInnerCode', '='),
      onChange: (con) => (con.EntInnerCode = ''),
      ...more,
    },
  )

/** Its picker offers 查询全部 as well. */
export const companyOrAll = (empties?: Empties, more?: More) => company(empties, { props: { query: {} }, ...more })

/** Several companies: their codes and their names, each joined by ",". */
export const companies = (empties: Empties = [], more?: More) =>
  pickedOn(
    'EntName',
    more?.label ?? '公司名称',
    {
      screen: pickerScreens.companiesPicker,
      read: ({ data }) => (data?.length ? data : undefined),
      take(chosen) {
        const EntInnerCode = chosen.map(({ InnerCode }) => InnerCode).join(',')
        const EntName = chosen.map(({ EntName }) => EntName).join(',')
        return { EntInnerCode, EntName, ...emptied(empties, EntInnerCode) }
      },
    },
    {
      placeholder: '请选择公司',
      where: sends('EntInnerCode', '()'),
      onChange: (con) => (con.EntInnerCode = ''),
      ...more,
    },
  )

/** One of the chosen company's staff, by name. */
export const person = (field: string, label: string, more?: More) =>
  pickedOn(
    field,
    label,
    {
      screen: pickerScreens.operatorPicker,
      query: ({ EntInnerCode }) => ({ paramName: field, EntInnerCode }),
      take: ({ EmpName }) => ({ [field]: EmpName }),
    },
    more,
  )

/** As `person`, but sent as `PersonID`. `extra` narrows the staff that is offered. */
export const personById = (label: string, extra = '') =>
  pickedOn(
    'PersonName',
    label,
    {
      screen: pickerScreens.operatorPicker,
      query: ({ EntInnerCode = '' }) => ({ extra, paramName: 'personName', EntInnerCode }),
      take: ({ EmpID, EmpName }) => ({ PersonID: EmpID, PersonName: EmpName }),
    },
    { where: sends('PersonID', '='), onChange: (con) => (con.PersonID = '') },
  )

const codeAndName = ({ ClientCode, ClientName }: ClientRow) => ({ ClientCode, ClientName })

/** Picked only, which fills both code and name. */
export const customer = (field: 'ClientCode' | 'ClientName', label: string) =>
  pickedOn(field, label, { screen: customerScreens.clientQuery, query: { paramName: 'client' }, take: codeAndName })

/** As `customer`, or typed. */
export const partner = (
  field: 'ClientCode' | 'ClientName',
  label: string,
  screen: Screen<object, { item: ClientRow }> = customerScreens.clientQuery,
  more?: More,
) =>
  pickedOn(
    field,
    label,
    {
      screen,
      query: { paramName: 'client' },
      typable: true,
      take: codeAndName,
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

/** For a chooser that offers what the chosen company has. */
const ofCompany: More['props'] = (con) => ({
  EntInnerCode: con.EntInnerCode,
  onChoose: (chosen: object) => put(con, chosen),
})

/** One of the chosen company's departments. */
export const department = (label = '部门', more?: More) =>
  equals('DeptName', label, {
    control: OtDeptRow,
    props: ofCompany,
    where: sends('DeptInnerCode', '='),
    ...more,
  })

/** One of the chosen company's warehouses; without a company, one of the operator's. */
export const warehouse = (label = '仓库', more?: More) =>
  equals('StorageName', label, {
    control: OtStorageRow,
    props: ofCompany,
    where: sends('StorageID', '='),
    ...more,
  })
