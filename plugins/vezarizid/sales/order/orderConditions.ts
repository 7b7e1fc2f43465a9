import { where } from '@shared/server/listQuery'
import { type ConditionTable, sends } from '@shared/ui/conditions/conditions'
import { thisMonthHere } from '@shop/bills/lists'
import OperatorRow from '@shop/bills/pickers/OperatorRow.vue'
import OtInvoiceTypeSelector from '@shop/ui/choosers/OtInvoiceTypeSelector.vue'
import {
  clientType,
  companyOrAll,
  compared,
  contains,
  customer,
  dateRow,
  equals,
  person,
} from '@shop/ui/conditions/rows'
import { orderScreens } from './routes'
import { DELIVERY_METHODS, FINISH_STATES, PRIORITIES } from './saleOrder'

const SUMS = Object.entries({
  FinishAmountSum: '完成数量',
  AmountSum: '数量',
  TaxInMoneySum: '含税金额',
  TaxOutMoneySum: '不含税金额',
  TaxMoneySum: '税额',
})

export const FIRST_COMPARISONS = Object.fromEntries(SUMS.map(([field]) => [`${field}Operator`, '>']))

export const orderConditions: ConditionTable = {
  screen: orderScreens.saleOrderCondition,
  reset: ({ BeginTime, EndTime }) => ({ ...thisMonthHere(), ...FIRST_COMPARISONS, BeginTime, EndTime }),
  rows: {
    订单: [
      dateRow('BeginTime', '开始日期', (day) => where('BillDate', '>=', `${day} 00:00:00`, 'datetime')),
      dateRow('EndTime', '结束日期', (day) => where('BillDate', '<=', `${day} 23:59:59`, 'datetime')),
      companyOrAll((code) => (code ? ['PersonName', 'OperatorName', 'InvoiceType'] : [])),
      equals('PriorityLevel', '优先级别', { options: PRIORITIES }),
      equals('FlagFinish', '配货状态', { options: FINISH_STATES }),
    ],
    客户: [
      clientType('ClientTypeInnerCode'),
      customer('ClientCode', '客户编码'),
      customer('ClientName', '客户名称'),
      contains('ClientLinkMan', '联系人'),
      contains('ClientMobile', '手机', { control: 'tel' }),
    ],
    单据: [
      equals('InvoiceType', '发票类型', { control: OtInvoiceTypeSelector }),
      person('PersonName', '业务员'),
      equals('OperatorName', '制单人', {
        control: OperatorRow,
        props: ({ EntInnerCode }) => ({ EntInnerCode, by: 'OperatorName' }),
        where: sends('OperatorName', '%_%'),
      }),
      contains('SelfNo', '手工单号'),
      contains('BillNo', '单据编号'),
      contains('BillRemark', '单据备注'),
      equals('DeliveryMethod', '配送方式', { options: DELIVERY_METHODS, where: sends('DeliveryMethod', '%_%') }),
    ],
    数量和金额: SUMS.map(([field, label]) => compared(field, label)),
  },
}
