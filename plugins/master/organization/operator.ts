/*
 * Builds the record and the form rows for adding or editing an operator. `newOperator` fills a
 * blank record from the workplace it is given, and `operatorForm` describes the rows that edit
 * such a record. The store and department rows open picker screens; the store picker's `item` has
 * the shape that `setStore` takes.
 */
import { blanks, put, sameId } from '@shared/helpers/records'
import { openScreen } from '@shared/screens'
import type { FormField } from '@shared/ui/form/fields'
import type { Id } from '../core/records'
import { pickedField } from './pickedField'
import PictureRow from './PictureRow.vue'
import { type Named, NO_DEPARTMENT, type Operator } from './records'
import { organizationScreens } from './routes'

/** Where a new operator is to work. */
export interface Workplace {
  companyId: Id
  companyName: string
  depId: Id
  depName: string
}

/** The server wants these with a new operator, though no row fills them. */
const UNASKED = blanks('token', 'province', 'city', 'county', 'address', 'nickName', 'birthday', 'love')

export function newOperator({ companyId = '', companyName, depId = '', depName = '' }: Partial<Workplace>): Operator {
  // The address book's group for people without a department has the id "-1", which is no real
  // department. Coming from there, the new operator starts with an empty department, just as with
  // no `depId` at all.
  const hasDepartment = depId !== '' && !sameId(depId, NO_DEPARTMENT.id)
  const department = hasDepartment ? { deptId: depId, deptName: depName } : { deptId: '', deptName: '' }
  const person = blanks('headPic', 'name', 'sex', 'loginCode', 'password', 'phone')
  // `companyName` may be undefined here. The store row accepts that, since `pickedField` asks for
  // nothing more once an id is present without a name.
  return { ...UNASKED, ...person, companyId, companyName, ...department }
}

/** A stored operator keeps the department; a new one has to choose again. */
export function setStore(operator: Operator, { id, name }: Named) {
  // For a stored operator the last argument is `false`, so just the store's id and name change.
  // For a new one the department is emptied as well, because departments are picked per store.
  put(operator, { companyId: id, companyName: name }, !operator.id && { deptId: '', deptName: '' })
}

const required = { required: true }

/**
 * The outer list holds groups of rows. `isStored` decides one thing, whether the phone number is
 * required.
 */
export const operatorForm = (isStored: boolean): FormField<Operator>[][] => [
  [{ field: 'headPic', label: '操作员头像', control: PictureRow }],
  [
    pickedField<Operator>(
      {
        field: 'companyId',
        label: '门店名称',
        placeholder: '请选择门店',
        pick: () => openScreen(organizationScreens.storePicker, { paramName: 'store' }),
      },
      (operator) => operator.companyName,
    ),
    { field: 'name', label: '姓名', placeholder: '请输入姓名', rules: required },
    { field: 'sex', label: '性别', placeholder: '请输入性别' },
  ],
  [
    { field: 'loginCode', label: '登陆编码', placeholder: '请输入登陆编码', rules: required },
    { field: 'password', label: '密码', placeholder: '请输入密码', control: 'password', rules: required },
  ],
  [
    { field: 'phone', label: '手机号', placeholder: '请输入手机号', control: 'tel', rules: { required: isStored } },
    {
      field: 'deptName',
      label: '部门名称',
      placeholder: '请选择部门',
      // Reads the store from the record at the time of the tap, so a store changed just before is
      // the one whose departments are asked for.
      pick: ({ companyId }) => openScreen(organizationScreens.departmentPicker, { companyId, paramName: 'department' }),
    },
  ],
]
