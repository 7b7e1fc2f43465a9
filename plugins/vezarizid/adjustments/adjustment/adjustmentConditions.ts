/*
 * Describes the advanced search over adjustments as data: its screen, its title, its starting
 * values and its rows under three headings. Most rows come from builders shared with other
 * inquiries, so this table mainly decides the order and the options. Rows whose choices depend on
 * a shop read its code from the same condition record that the shop row belongs to.
 */
import { type ConditionRecord, type ConditionTable, sends } from '@shared/ui/conditions/conditions'
import OperatorRow from '@shop/bills/pickers/OperatorRow.vue'
import ModelRow from '@shop/customers/carModels/ModelRow.vue'
import {
  adviserRow,
  lastYear,
  periodRows,
  plateRow,
  settleNameRow,
  shopRow,
} from '@shop/service/inquiry/repairConditions'
import OtCashbankSelector from '@shop/settle/OtCashbankSelector.vue'
import OtInvoiceTypeSelector from '@shop/ui/choosers/OtInvoiceTypeSelector.vue'
import { codedChoice } from '@shop/ui/choosers/selectorOptions'
import { contains, department, equals, partner } from '@shop/ui/conditions/rows'
import { adjustmentScreens } from '../routes'

/**
 * Passes on the shop's code alone, so that a chooser gets none of the other conditions as props.
 */
const ofCompany = ({ EntInnerCode }: ConditionRecord) => ({ EntInnerCode })

export const adjustmentConditions: ConditionTable = {
  screen: adjustmentScreens.fakeServiceCondition,
  title: '服务调整单高级查询',
  // A function, so that the period is worked out anew at each reset and each record is a fresh
  // object.
  reset: () => ({ ...lastYear(), EntInnerCode: '', EntName: '全部门店' }),
  rows: {
    结算日期: periodRows('ServiceSettleDate'),
    进厂日期: periodRows('BillDate'),
    其他条件: [
      contains('BillNo', '服务单号'),
      partner('ClientCode', '客户编码'),
      partner('ClientName', '客户名称'),
      plateRow,
      contains('CarType', '车型', { control: ModelRow, placeholder: '请输入或选择车型' }),
      equals('BusinessCategory', '业务类别', codedChoice('business', '业务类别')),
      adviserRow(),
      contains('OperatorName', '制单人', {
        control: OperatorRow,
        placeholder: '请选择制单人',
        props: (con) => ({ ...ofCompany(con), by: 'OperatorName', typable: true, popupTitle: '选择制单人' }),
      }),
      shopRow((code) => [
        ...['InvoiceType', 'PersonID', 'PersonName', 'OperatorName', 'CashBankCode'],
        ...(code ? ['DeptInnerCode', 'DeptName'] : []),
      ]),
      equals('InvoiceType', '发票类型', { control: OtInvoiceTypeSelector, props: ofCompany }),
      settleNameRow,
      equals('CashBankCode', '结算账户', { control: OtCashbankSelector, props: ofCompany }),
      department('部门', {
        where: sends('DeptName', '='),
        // The chooser gets the whole record as well, though the condition itself is sent as an
        // exact match on `DeptName`.
        props: (con) => ({ con, ...ofCompany(con) }),
      }),
      contains('BillRemark', '备注'),
    ],
  },
}
