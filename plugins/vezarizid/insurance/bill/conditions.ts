import { type ConditionTable, sends } from '@shared/ui/conditions/conditions'
import OtPlateNumberKeyboard from '@shared/ui/keyboards/OtPlateNumberKeyboard.vue'
import OperatorRow from '@shop/bills/pickers/OperatorRow.vue'
import { supplierScreens } from '@shop/suppliers/routes'
import {
  companyOrAll,
  contains,
  customer,
  department,
  equals,
  periodRows,
  personById,
  pickedOn,
} from '@shop/ui/conditions/rows'
import { insuranceScreens } from '../routes'
import { BUSINESS_KINDS } from './fields'

const insurer = (field: string, label: string) =>
  pickedOn(field, label, {
    screen: supplierScreens.insurerSelector,
    query: { paramName: 'insurer' },
    take: ({ ClientName }) => ({ [field]: ClientName }),
  })

export const conditions: ConditionTable = {
  screen: insuranceScreens.insuranceBillCondition,
  title: '查询条件',
  rows: {
    单据日期: periodRows,
    其他条件: [
      companyOrAll((code) => ['PersonID', 'PersonName', 'OperatorID', ...(code ? ['DeptInnerCode', 'DeptName'] : [])]),
      customer('ClientCode', '客户编码'),
      customer('ClientName', '客户名称'),
      contains('CarCode', '车牌号', { control: OtPlateNumberKeyboard }),
      equals('FlagNew', '业务类型', {
        options: BUSINESS_KINDS.map(({ value, text }) => ({ value: String(value), text })),
        props: { popupTitle: '选择业务类型' },
        where: sends('FlagNew', ': ', 'int'),
      }),
      contains('BillNo', '业务单号'),
      { ...personById('业务员', 'guwen'), where: sends('PersonID', '()') },
      department('业务部门'),
      equals('OperatorID', '操作员', { control: OperatorRow, props: ({ EntInnerCode }) => ({ EntInnerCode }) }),
      contains('RefereeName', '推荐人'),
      insurer('JQEntName', '交强险公司'),
      contains('JQBillNo', '交强险单号'),
      insurer('SYEntName', '商业公司'),
      contains('SYBillNo', '商业单号'),
      contains('BillRemark', '单据备注'),
    ],
  },
}
