import { put } from '@shared/helpers/records'
import OtDate from '@shared/ui/dates/OtDate.vue'
import { type FormField, typed } from '@shared/ui/form/fields'
import { picked } from '@shared/ui/form/picked'
import { moneyFact } from '@shop/bills/facts'
import { billDateField, salesmanField, shown, shownMoney } from '@shop/bills/headFields'
import { supplierScreens } from '@shop/suppliers/routes'
import type { ClientRow } from '@shop/ui/customers/records'
import { pickerScreens } from '@shop/ui/pickers/routes'
import type { Cover, InsuranceHead } from '../records'
import { termsOf } from './insuranceBill'
import { COVERS } from './settlement'

type Row = FormField<InsuranceHead>

export const BUSINESS_KINDS = [
  { value: 1, text: '新车保险' },
  { value: 0, text: '在档续保' },
]

const number = (field: Row['field'], label: string, more?: Partial<Row>) =>
  typed<InsuranceHead>(field, label, { control: 'number', ...more })
const money = (field: Row['field'], label: string) => number(field, label, moneyFact(field, label))
/** 0.15 for fifteen per cent. */
export const RATIO = { min_value: 0, max_value: 1 }
const ratio = (field: Row['field'], label: string) =>
  number(field, label, { rules: RATIO, placeholder: '请输入0到1之间的数字' })

const referee: FormField<InsuranceHead> = picked('RefereeName', '推荐人', {
  screen: pickerScreens.operatorPicker,
  query: { extra: '', paramName: 'RefereeName' },
  take: ({ EmpID, EmpName }) => ({ RefereeID: EmpID, RefereeName: EmpName }),
})

export const headFields: Row[] = [
  shown('CarCode', '车 牌 号'),
  billDateField(),
  typed('SelfNo', '手工单号'),
  { field: 'FlagNew', label: '方式', options: BUSINESS_KINDS, props: { strict: true } },
  shown('CarVIN', 'VIN码'),
  typed('CarEngineerNo', '发动机号'),
  typed('Beneficiary', '保险受益人'),
  shown('ClientName', '客户名称'),
  shown('ClientLinkMan', '联系人'),
  shown('ClientMobile', '手机'),
  typed('BeneficiaryIDNo', '受益人身份证'),
  referee,
  number('CommissionMoney', '推荐人提成'),
  salesmanField(),
  shown('OperatorName', '制单人'),
  shown('EntName', '公司名称'),
  typed('BillRemark', '单据备注', { control: 'textarea' }),
]

/** Another insurer starts the cover anew; the lines stay, and so does their sum. */
function coverOf(cover: Cover, insurer: Partial<ClientRow>): Partial<InsuranceHead> {
  const { SettleName, CashBankCode } = insurer.ClientID
    ? termsOf(insurer.SettleType)
    : { SettleName: '', CashBankCode: '' }
  const RebateRate = (cover === 'SY' ? insurer.CommercialRate : insurer.CompulsoryRate) || 0
  const named = {
    EntInnerCode: insurer.ClientID ?? '',
    EntCode: insurer.ClientCode ?? '',
    EntName: insurer.ClientName ?? '',
  }
  const block = { ...named, SettleName, CashBankCode, RebateRate, StartTime: '', EndTime: '', BillNo: '' }
  const own = Object.fromEntries(Object.entries(block).map(([field, value]) => [cover + field, value]))
  return cover === 'JQ' ? { ...own, JQMoney: 0, JQKouTaxRatio: 0, VVTax: 0 } : own
}

function coverRows(cover: Cover) {
  const { name } = COVERS[cover]
  const date = (field: 'StartTime' | 'EndTime', label: string): Row => ({
    field: `${cover}${field}`,
    label,
    placeholder: `请选择${label}`,
    control: OtDate,
  })
  const insurer: Row = picked(
    `${cover}EntName`,
    `${name}公司`,
    {
      screen: supplierScreens.insurerSelector,
      query: { paramName: 'insurer' },
      take: (insurer) => coverOf(cover, insurer),
    },
    { props: { clear: true }, onChange: (head) => put(head, coverOf(cover, {})) },
  )
  return {
    insurer,
    rate: ratio(`${cover}RebateRate`, '返点比例'),
    period: [date('StartTime', '开始时间'), date('EndTime', '截止时间')],
    policy: typed<InsuranceHead>(`${cover}BillNo`, `${name}单号`),
  }
}

const [jq, sy] = [coverRows('JQ'), coverRows('SY')]

export const coverFields: Record<Cover, Row[]> = {
  JQ: [
    jq.insurer,
    jq.rate,
    ratio('JQKouTaxRatio', '扣税比例'),
    ...jq.period,
    money('JQMoney', '交强险金额'),
    jq.policy,
    money('VVTax', '车船税'),
  ],
  SY: [sy.insurer, sy.rate, ...sy.period, shownMoney('SYMoney', '商业险金额'), sy.policy],
}
