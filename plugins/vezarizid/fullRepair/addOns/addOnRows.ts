// The rows that an add-on order's head has besides the usual ones, or in their place.
import { picked } from '@shared/ui/form/picked'
import { billDateField, shown } from '@shop/bills/headFields'
import { asSum, type HeadRow } from '@shop/service/head/headRows'
import type { ServiceHead } from '@shop/service/records'
import { pickerScreens } from '@shop/ui/pickers/routes'

const sum = (field: 'ZFItemMoneySum' | 'ZFPartMoneySum' | 'BillMoneySum', label: string) =>
  shown<ServiceHead>(field, label, { name: `_${field}`, ...asSum(field) })

export const addOnRows: HeadRow[] = [
  shown('CarCode', '车 牌 号'),
  shown('OpBillNo', '原维修单号'),
  picked('PersonName', '追加人', {
    screen: pickerScreens.operatorPicker,
    query: { extra: 'zhuijiaren', paramName: 'personName' },
    take: ({ EmpID, EmpName }) => ({ PersonID: EmpID, PersonName: EmpName }),
  }),
  billDateField({ label: '追加时间', rules: { required: true } }),
  shown('OpPersonName', '服务顾问'),
  shown('EntName', '公司名称'),
  shown('CarColor', '颜色'),
  shown('ClientTypeName', '客户类别'),
  shown('ClientTel', '电话'),
  sum('ZFItemMoneySum', '自费工时费用'),
  sum('ZFPartMoneySum', '自费材料费用'),
  sum('BillMoneySum', '自费费用合计'),
]
