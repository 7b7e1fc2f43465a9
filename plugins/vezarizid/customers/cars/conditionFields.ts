/*
 * Lays out the rows of the advanced car query by section, over the string values of
 * `CarCondition`. Several rows show a text while the query compares a code, so their handlers keep
 * the two fields together. Those codes are what `conditionsOf` later reads; the texts stay in the
 * form.
 */
import { openScreen } from '@shared/screens'
import OtColorSelector from '@shared/ui/choosers/OtColorSelector.vue'
import OtEngineOilSelector from '@shared/ui/choosers/OtEngineOilSelector.vue'
import OtHourSelector from '@shared/ui/choosers/OtHourSelector.vue'
import OtLevelSelector from '@shared/ui/choosers/OtLevelSelector.vue'
import type { Option } from '@shared/ui/choosers/option'
import { hourClassName } from '@shared/ui/choosers/selectorOptions'
import { typed, type FormField } from '@shared/ui/form/fields'
import OtPlateNumberKeyboard from '@shared/ui/keyboards/OtPlateNumberKeyboard.vue'
import OtVin from '@shared/ui/keyboards/OtVin.vue'
import ClientTypeRow, { type ClientType } from '@shared/ui/tree/ClientTypeRow.vue'
import ModelRow from '../carModels/ModelRow.vue'
import { FUELS, USES } from '../carOptions'
import { pickInsurer, pickSalesman } from '../pickers'
import type { CarCondition } from './condition'

type Field = FormField<CarCondition>

const STATES = [
  { text: '启用', value: '0' },
  { text: '禁用', value: '1' },
]
/**
 * The condition holds strings, and `conditionsOf` trims them, so the numeric codes are converted:
 * 1 becomes '1'. Without this `textOf`, which compares strictly, would not find them either.
 */
const USE_CODES = USES.map(({ text, value }) => ({ text, value: String(value) }))
const textOf = (options: Option[], code: string) => options.find(({ value }) => value === code)?.text ?? ''

/**
 * `more` comes last and replaces whole entries, `props` included. A row that passes its own
 * `props` loses `clear: true` unless it repeats it, as the fuel row does; the state row passes an
 * empty object and so goes without it.
 */
const chosen = (field: Field['field'], label: string, more: Partial<Field>): Field => ({
  field,
  label,
  placeholder: `请选择${label}`,
  props: { clear: true },
  ...more,
})

export const conditionSections: Record<string, Field[]> = {
  车辆信息: [
    chosen('Disabled', '状态', {
      options: STATES,
      props: {},
      // `DisabledName` follows the code: '1' gives '禁用'. A code that is not listed gives an empty
      // text.
      onChange: (con) => (con.DisabledName = textOf(STATES, con.Disabled)),
    }),
    chosen('EntName', '公司名称', {
      placeholder: '请选择公司',
      pick: () => openScreen('/companyListSelector', { isSelector: true, hideBtm: true }),
      // The code belongs to the company picked earlier. As the query compares `EntInnerCode` and
      // not the name, a leftover code would go on filtering by that company.
      onChange: (con) => (con.EntInnerCode = ''),
    }),
    typed('CarCode', '车牌号', { control: OtPlateNumberKeyboard }),
    typed('VIN', 'VIN码', { control: OtVin }),
    { field: 'Type', label: '车型', control: ModelRow },
    typed('Brand', '品牌'),
    { field: 'Color', label: '颜色', control: OtColorSelector },
    chosen('CarLevel', '车辆档次', { control: OtLevelSelector }),
    chosen('ManHourKind', '对应工时', {
      control: OtHourSelector,
      // The selector sets the code, and the name is derived from it here, so both change together.
      onChange: (con) => (con.ManHourKindName = hourClassName(con.ManHourKind)),
    }),
    chosen('EngineOilLevel', '机油级别', { control: OtEngineOilSelector }),
    chosen('OilType', '燃油类型', { options: FUELS, props: { clear: true, describe: '请选择燃油类型' } }),
    typed('Volume', '排量'),
    chosen('NatureOfUse', '使用性质', {
      options: USE_CODES,
      onChange: (con) => (con.NatureOfUseTxt = textOf(USE_CODES, con.NatureOfUse)),
    }),
  ],
  客户信息: [
    typed('ClientCode', '客户编码'),
    typed('ClientName', '客户名称'),
    chosen('TypeName', '客户类别', {
      control: ClientTypeRow,
      // `props` is a function here because the handler needs the condition at hand. The row's own
      // field is the type's name; choosing a type also stores its id in `TypeInnerCode`, the field
      // that is compared.
      props: (con) => ({ clear: true, onChoose: ({ id }: ClientType) => (con.TypeInnerCode = id) }),
    }),
    typed('ClientLinkMan', '联系人', { props: { maxlength: 20 } }),
    typed('ClientMobile', '手机号', { control: 'tel' }),
    typed('ClientTel', '联系电话', { control: 'tel' }),
    chosen('EmpName', '业务员', { pick: pickSalesman, onChange: (con) => (con.EmpID = '') }),
  ],
  保险信息: [
    chosen('ForceInsuranceCom', '保险公司', { pick: () => pickInsurer('ForceInsuranceCom') }),
    chosen('BusiInsuranceCom', '商险公司', { pick: () => pickInsurer('BusiInsuranceCom') }),
  ],
  驾驶员信息: [typed('DriverName', '驾驶员姓名'), typed('DriverMobile', '驾驶员手机', { control: 'tel' })],
}
