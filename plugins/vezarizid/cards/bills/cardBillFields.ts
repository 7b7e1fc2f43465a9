import OtDate from '@shared/ui/dates/OtDate.vue'
import { type FormField, typed } from '@shared/ui/form/fields'
import { billDateField, invoiceTypeField, limited, salesmanField, shown, shownMoney } from '@shop/bills/headFields'
import { optionalDate } from '@shop/customers/dateRow'
import { tapped, typedFigure } from '@shop/lines/frame/fields'
import type { CardBillHead } from '../records'

type Field = FormField<CardBillHead>

const typeRows = (pick: () => unknown): Field[] => [
  tapped('CardTypeName', '卡类型', pick),
  shown('UseRule', '类型使用场景', { props: ({ UseRule }) => ({ readonly: true, modelValue: UseRule || '--' }) }),
]

const endDate: Field = { field: 'EndDate', label: '到期日期', placeholder: '请选择到期日期', ...optionalDate }
const points = (field: Field['field'], label: string) => typed<CardBillHead>(field, label, { control: 'digit' })

/** A card costs what its type does, until the user changes this: then its price is worked out anew. */
const storedValue = (label: string, onChange: () => unknown) =>
  typedFigure<CardBillHead>('IncCardMoney', label, { onChange })

const billDate = (label: string) => billDateField<CardBillHead>({ label, placeholder: `请选择${label}` })

const discountRows = (kind: Field['field'], factor: Field['field'], label: string): Field[] => [
  { field: kind, label: '启用部分类别折扣', control: 'switch' },
  typed(factor, label, { control: 'number', rules: { min_value: 0, max_value: 1 } }),
]

interface Reactions {
  pickType(): unknown
  /** Runs when the stored value has changed. */
  reprice(): unknown
}

export const openingFields = ({ pickType, reprice }: Reactions, followBeginning: () => unknown): Field[] => [
  limited('CardCode', '会员卡号', 30),
  ...typeRows(pickType),
  shown('ClientCode', '客户编码'),
  shown('ClientName', '客户名称'),
  typed('ClientLinkMan', '联 系 人', { placeholder: '请输入联系人' }),
  typed('ClientTel', '联系电话', { control: 'tel' }),
  typed('ClientMobile', '手 机', { control: 'tel', placeholder: '请输入手机' }),
  billDate('开卡日期'),
  { field: 'BeginDate', label: '开始日期', control: OtDate, props: { onChange: followBeginning } },
  endDate,
  limited('CardPass', '支付密码', 20, { control: 'password' }),
  salesmanField(),
  storedValue('储值金额', reprice),
  points('IncCardIntegral', '开卡积分'),
  points('ExtraCardIntegral', '增加积分'),
  shownMoney('StandardSalePrice', '标准售价'),
  shown('CardSort', '卡分类'),
  invoiceTypeField(),
  ...discountRows('ItemAgioKind', 'ItemAgio', '全部项目折扣'),
  ...discountRows('PartAgioKind', 'PartAgio', '全部商品折扣'),
  limited('BillRemark', '备注信息', 100),
  shown('IntegralRate', '积分规则：消费', {
    props: (head) => ({ readonly: true, modelValue: `${head.IntegralRate}元积1分` }),
  }),
  shown('IntegralExchgRate', '兑换规则：使用', {
    props: (head) => ({ readonly: true, modelValue: `${head.IntegralExchgRate}积分兑1元` }),
  }),
  shown('OperatorName', '制单人', { when: ({ BillNo }) => BillNo }),
  shown('EntName', '公司名称', { when: ({ BillNo }) => BillNo }),
]

export const rechargeFields = ({ pickType, reprice }: Reactions): Field[] => [
  shown('CardCode', '会员卡号'),
  ...typeRows(pickType),
  billDate('充值日期'),
  shown('BeginDate', '开始日期'),
  endDate,
  shownMoney('BeforeCardMoney', '储值金额'),
  shown('BeforeCardIntegral', '可用积分'),
  storedValue('增加储值金额', reprice),
  points('IncCardIntegral', '增加积分'),
  salesmanField(),
  shown('CardSort', '卡分类'),
  invoiceTypeField(),
]
