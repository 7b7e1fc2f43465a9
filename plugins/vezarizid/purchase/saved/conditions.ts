// The advanced query of the three lists.
import { put } from '@shared/helpers/records'
import { type Condition, type ConditionTable, sends } from '@shared/ui/conditions/conditions'
import OperatorRow from '@shop/bills/pickers/OperatorRow.vue'
import { PURCHASE, PURCHASE_ORDER, PURCHASE_RETURN } from '@shop/core/billTypes'
import { partRow, partTypeRow } from '@shop/parts/conditionRows'
import OtCashbankSelector from '@shop/settle/OtCashbankSelector.vue'
import { supplierScreens } from '@shop/suppliers/routes'
import OtInvoiceTypeSelector from '@shop/ui/choosers/OtInvoiceTypeSelector.vue'
import OtSettleTypeSelector from '@shop/ui/choosers/OtSettleTypeSelector.vue'
import * as row from '@shop/ui/conditions/rows'
import type { ClientType } from '@shop/ui/customers/ClientTypeRow.vue'
import { partnerTree } from '@shop/ui/customers/partnerTypes'
import { purchaseScreens } from '../routes'

const NUMBER_LABELS: Record<number, string> = {
  [PURCHASE_ORDER]: '采购订单号',
  [PURCHASE]: '采购单号',
  [PURCHASE_RETURN]: '采退单号',
}

const OF_ONE_COMPANY = [
  'PersonName',
  'OperatorName',
  'QryExaminePerson',
  'InvoiceType',
  'CashBankCode',
  'StorageID',
  'StorageName',
]

/** The states' codes count up from `first`. */
const state = (field: string, label: string, texts: string[], first = 0) =>
  row.equals(field, label, { options: texts.map((text, index) => ({ text, value: String(first + index) })) })

const operator = (field: string, label: string, compared: '=' | '%_%') =>
  row.equals(field, label, {
    control: OperatorRow,
    props: ({ EntInnerCode }) => ({ EntInnerCode, by: 'OperatorName' }),
    where: sends(field, compared),
  })

const salesman = row.person('PersonName', '业务员', {
  props: ({ EntInnerCode }) => ({ clear: true, query: { extra: 'guwen', paramName: 'personName', EntInnerCode } }),
})

const department = row.department('部门', {
  props: (con) => ({ con, EntInnerCode: con.EntInnerCode, onChoose: (chosen: object) => put(con, chosen) }),
})

const supplierType = row.clientType('TypeInnerCode', {
  label: '供应商类别',
  placeholder: '请选择供应商类别',
  props: (con) => ({ tree: partnerTree('供货商'), onChoose: ({ id }: ClientType) => (con.TypeInnerCode = id) }),
})

export function purchaseConditions(type: number): ConditionTable {
  const on = (types: number[], ...rows: Condition[]) => (types.includes(type) ? rows : [])
  const settled = (...rows: Condition[]) => on([PURCHASE, PURCHASE_RETURN], ...rows)
  const sections = {
    单据: [
      row.companyOrAll((code) => [...OF_ONE_COMPANY, ...(code ? ['DeptInnerCode', 'DeptName'] : [])]),
      row.contains('BillNo', NUMBER_LABELS[type]!),
      ...settled(row.contains('SelfNo', '手工单号')),
      row.contains('BillRemark', '单据备注'),
    ],
    供应商: [
      row.partner('ClientCode', '供应商编码', supplierScreens.supplierSelector),
      row.partner('ClientName', '供应商名称', supplierScreens.supplierSelector),
      supplierType,
      ...settled(
        row.contains('ClientMobile', '手机', { control: 'tel' }),
        row.contains('ClientTel', '电话', { control: 'tel' }),
      ),
    ],
    结算: settled(
      row.contains('InvoiceCode', '发票号码'),
      row.equals('InvoiceType', '发票类型', { control: OtInvoiceTypeSelector }),
      row.equals('SettleName', '结算方式', { control: OtSettleTypeSelector }),
      row.equals('CashBankCode', '结算账户', { control: OtCashbankSelector }),
    ),
    经手人: [department, salesman, operator('OperatorName', '制单人', '%_%')],
    商品: [
      partRow('PartCode', '商品编码'),
      partRow('PartName', '商品名称'),
      partTypeRow('stringA'),
      ...settled(row.contains('PartBrand', '品牌')),
      ...on([PURCHASE], state('DistriState', '入库状态', ['未入库', '已入库', '部分入库'])),
      ...on(
        [PURCHASE_RETURN],
        state('ReturnGoodsState', '退库状态', ['未退库', '部分退库', '已退库'], 1),
        state('ReturnMoneyState', '退款状态', ['未退款', '部分退款', '已退款'], 1),
      ),
      ...settled(row.contains('DetailRemark', '明细备注'), row.warehouse()),
      row.contains('PartSpec', '规格'),
      row.contains('BrandCode', '厂家编码'),
      ...settled(row.contains('OriginalCode', '原厂编码')),
    ],
    状态: [
      ...on([PURCHASE_ORDER], state('FlagFinish', '订单状态', ['未完成', '已完成', '强制关闭'])),
      ...on([PURCHASE], state('YuEMoney', '款项', ['未清', '已清'])),
      ...settled(
        state('QryExamine', '审查状态', ['未审查', '已审查']),
        state('QryExamineOK', '审查结果', ['不通过', '通过']),
        row.contains('QryExamineReMark', '审查备注'),
        operator('QryExaminePerson', '审查人', '='),
      ),
    ],
  }
  const rows = Object.fromEntries(Object.entries(sections).filter(([, rows]) => rows.length))
  return { screen: purchaseScreens.purchaseCondition, rows }
}
