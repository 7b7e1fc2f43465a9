// The advanced query of the sale list and of the return list.
import type { Condition, ConditionTable } from '@shared/ui/conditions/conditions'
import { thisMonthHere } from '@shop/bills/lists'
import { partTypeRow } from '@shop/parts/conditionRows'
import OtCashbankSelector from '@shop/settle/OtCashbankSelector.vue'
import OtInvoiceTypeSelector from '@shop/ui/choosers/OtInvoiceTypeSelector.vue'
import OtSettleTypeSelector from '@shop/ui/choosers/OtSettleTypeSelector.vue'
import {
  clientType,
  companyOrAll,
  contains,
  department,
  equals,
  partner,
  person,
  warehouse,
} from '@shop/ui/conditions/rows'
import { saleScreens } from './sale/routes'

/** The list begins with this month's bills; that of one customer, with all of his. */
export const firstConditions = (ClientCode?: string) => ({
  ...thisMonthHere(),
  ...(ClientCode && { ClientCode, BeginTime: '1900-01-01' }),
})

/** As the server's action lists them. */
export const SENT_IN = `dates EntInnerCode search BillNo SelfNo BillRemark ClientCode ClientName ClientTypeInnerCode
  ClientMobile ClientTel InvoiceType SettleName CashBankCode DeptInnerCode PersonName OperatorName PartCode PartName
  PartTypeInnerCode PartBrand delivery refund DetailRemark MoneyClean InvoiceClean PartSpec BrandCode StorageID OpBillNo`

const whether = (field: string, label: string, yes: string, no: string) =>
  equals(field, label, {
    options: [
      { text: yes, value: '1' },
      { text: no, value: '0' },
    ],
  })

const OF_ONE_COMPANY = [
  'PersonName',
  'OperatorName',
  'CashBankCode',
  'DeptInnerCode',
  'DeptName',
  'StorageID',
  'StorageName',
]

const DELIVERY = [
  { text: '未完成', value: '0' },
  { text: '部分完成', value: '2' },
  { text: '全部完成', value: '1' },
]

export function saleConditions(kind: 'sale' | 'refund'): ConditionTable {
  const ofReturns = (row: Condition) => (kind === 'refund' ? [row] : [])
  return {
    screen: saleScreens.saleCondition,
    rows: {
      单据: [
        companyOrAll(OF_ONE_COMPANY),
        contains('BillNo', '单据编号'),
        contains('SelfNo', '手工单号'),
        contains('BillRemark', '单据备注'),
        ...ofReturns(contains('OpBillNo', '原销售单号')),
        contains('RecommendNo', '推荐单号'),
      ],
      客户: [
        partner('ClientCode', '客户编码'),
        partner('ClientName', '客户名称'),
        clientType('ClientTypeInnerCode'),
        contains('ClientMobile', '客户手机', { control: 'tel' }),
        contains('ClientTel', '客户电话', { control: 'tel' }),
      ],
      结算: [
        equals('InvoiceType', '发票类型', { control: OtInvoiceTypeSelector }),
        equals('SettleName', '结算方式', { control: OtSettleTypeSelector }),
        equals('CashBankCode', '结算账户', {
          control: OtCashbankSelector,
          props: ({ EntInnerCode }) => ({ EntInnerCode }),
        }),
        whether('MoneyClean', '款项', '已结清', '未结清'),
        whether('InvoiceClean', '发票', '已开清', '未开清'),
        ...ofReturns(whether('refund', '退款', '已退款', '未退款')),
      ],
      经手人: [department(), person('PersonName', '业务员'), person('OperatorName', '制单人')],
      商品: [
        contains('PartCode', '商品编码'),
        contains('PartName', '商品名称'),
        partTypeRow('stringA'),
        contains('PartBrand', '品牌'),
        contains('PartSpec', '规格'),
        contains('BrandCode', '厂家编码'),
        contains('DetailRemark', '明细备注'),
        warehouse(),
        equals('delivery', kind === 'sale' ? '出库状态' : '入库状态', { options: DELIVERY }),
      ],
    },
  }
}
