import OtDate from '@shared/ui/dates/OtDate.vue'
import { type FormField, typed } from '@shared/ui/form/fields'
import { picked } from '@shared/ui/form/picked'
import { facts, moneyFact } from '@shop/bills/facts'
import { billDateField, salesmanField, shown } from '@shop/bills/headFields'
import { codedChoice } from '@shop/ui/choosers/selectorOptions'
import { pickerScreens } from '@shop/ui/pickers/routes'
import { FLEX_MINUTES, IN_STATES, ORDER_WAYS, type Reschedule, type ReservationHead } from './records'
import { warnOfPeak } from './reservation'

type Row = FormField<ReservationHead>

const chosen = (field: Row['field'], label: string, options: Row['options']): Row => ({
  field,
  label,
  options,
  placeholder: `请选择${label}`,
})

const time = {
  field: 'OrderDate',
  label: '预约时间',
  placeholder: '请选择预约时间',
  control: OtDate,
  props: { isDetail: true, onChange: warnOfPeak },
} as const

const prose = <Model>(field: FormField<Model>['field'], label: string) =>
  typed<Model>(field, label, { control: 'textarea', props: { rows: 1 } })

export const headFields: Row[] = [
  shown('CarCode', '车 牌 号'),
  shown('CarType', '车 型'),
  shown('ClientName', '客户名称'),
  shown('ClientLinkMan', '联 系 人'),
  shown('ClientMobile', '手 机'),
  billDateField(),
  typed('SelfNo', '手工单号'),
  salesmanField({ label: '服务顾问' }),
  { ...chosen('OrderType', '预约方式', ORDER_WAYS), props: { strict: true } },
  time,
  chosen('OrderFlexMinute', '弹性时间', FLEX_MINUTES),
  { field: 'BusinessCategory', label: '业务类别', ...codedChoice('business', '业务类别') },
  prose('OrderDetail', '预约详情'),
  prose('BillRemark', '单据备注'),
  picked('MainRepairer', '主修人', {
    screen: pickerScreens.teamWorkerPicker,
    query: { paramName: 'sel_mainrepaorer' },
    take: ([first]) => first && { MainRepairer: first.EmpName },
  }),
  { field: 'ClientSource', label: '客户来源', ...codedChoice('ClientSource', '客户来源') },
  typed('OrderMoney', '定金', { control: 'number' }),
]

export const sumFields = (
  [
    ['ZFItemMoneySum', '自费工时费用'],
    ['ZFPartMoneySum', '自费材料费用'],
    ['BillMoneySum', '自费费用合计'],
  ] as const
).map(([field, label]) => moneyFact<ReservationHead>(field, label, { name: `_${field}` }))

export const rescheduleFields: FormField<Reschedule>[] = [
  time,
  prose('OrderDetail', '预约详情'),
  prose('BillRemark', '单据备注'),
]

export const bookingFacts = facts<ReservationHead>({
  InState: { label: '状态', text: ({ InState }) => IN_STATES[InState ?? -1]?.status ?? '' },
  CarCode: '车牌号',
  CarType: '车型',
  ClientName: '客户名称',
  ClientLinkMan: '联系人',
  ClientMobile: '手机',
  OrderDate: '预约时间',
  OrderFlexMinute: {
    label: '弹性时间',
    text: ({ OrderFlexMinute }) => (OrderFlexMinute ? `${Number(OrderFlexMinute)}分钟` : ''),
  },
  OrderType: { label: '预约方式', text: ({ OrderType }) => ORDER_WAYS[OrderType as number]?.text ?? '' },
  BusinessCategory: '业务类别',
  OrderDetail: '预约详情',
})

export const otherFacts = facts<ReservationHead>({
  PersonName: '服务顾问',
  MainRepairer: '主修人',
  OperatorName: '制单人',
  BillDate: '单据日期',
  SelfNo: '手工单号',
  BillRemark: '单据备注',
})
