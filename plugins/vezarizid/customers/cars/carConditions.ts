/*
 * Describes the car query as a table of rows under section titles, with the screen that shows it.
 * A row names its field, its label and how its value is entered: typed, taken from options, or
 * picked on another screen. For a picked row, `take` turns the chosen record into the fields of
 * the condition. Where the shown name is not what the server should compare, the row states
 * separately what it sends.
 */
import { type ConditionTable, sends } from '@shared/ui/conditions/conditions'
import OtPlateNumberKeyboard from '@shared/ui/keyboards/OtPlateNumberKeyboard.vue'
import OtVin from '@shared/ui/keyboards/OtVin.vue'
import { supplierScreens } from '@shop/suppliers/routes'
import OtColorSelector from '@shop/ui/choosers/OtColorSelector.vue'
import OtEngineOilSelector from '@shop/ui/choosers/OtEngineOilSelector.vue'
import OtHourSelector from '@shop/ui/choosers/OtHourSelector.vue'
import OtLevelSelector from '@shop/ui/choosers/OtLevelSelector.vue'
import { clientType, company, contains, equals, partner, pickedOn } from '@shop/ui/conditions/rows'
import { pickerScreens } from '@shop/ui/pickers/routes'
import ModelRow from '../carModels/ModelRow.vue'
import { FUELS, USES } from '../carOptions'
import { customerScreens } from '../routes'

const STATES = [
  { text: '启用', value: '0' },
  { text: '禁用', value: '1' },
]

/**
 * The row shows `EmpName`, but the query goes by `EmpID`. Two salesmen may share a name, so the id
 * has to travel with it. Emptying the id on a change keeps an old one from filtering on behalf of
 * a name that is no longer there.
 */
const salesman = pickedOn(
  'EmpName',
  '业务员',
  {
    screen: pickerScreens.operatorPicker,
    query: { extra: '', paramName: 'operator' },
    take: ({ EmpID, EmpName }) => ({ EmpID, EmpName }),
  },
  { where: sends('EmpID', '='), onChange: (con) => (con.EmpID = '') },
)

/**
 * Both insurer rows open the same screen, and `extra` carries the field that asked.
 */
const insurer = (field: string, label: string) =>
  pickedOn(field, label, {
    screen: supplierScreens.insurerSelector,
    query: { paramName: 'insurer', extra: field },
    // The key is computed from the row's field: for 'BusiInsuranceCom', a picked `ClientName` of
    // 'X' becomes { BusiInsuranceCom: 'X' }. The name itself is stored, with no id beside it.
    take: ({ ClientName }) => ({ [field]: ClientName }),
  })

export const carConditions: ConditionTable = {
  screen: customerScreens.carCondition,
  rows: {
    车辆信息: [
      equals('Disabled', '状态', { options: STATES, props: { clear: false } }),
      company(),
      contains('CarCode', '车牌号', { control: OtPlateNumberKeyboard }),
      contains('VIN', 'VIN', { control: OtVin, placeholder: '请输入VIN码' }),
      contains('Type', '车型', { control: ModelRow, placeholder: undefined }),
      contains('Brand', '品牌'),
      contains('Color', '颜色', { control: OtColorSelector, placeholder: undefined }),
      equals('CarLevel', '车辆档次', { control: OtLevelSelector }),
      equals('ManHourKind', '对应工时', { control: OtHourSelector, placeholder: undefined }),
      equals('EngineOilLevel', '机油级别', { control: OtEngineOilSelector }),
      equals('OilType', '燃油类型', { options: FUELS, props: { describe: '请选择燃油类型' } }),
      contains('Volume', '排量'),
      equals('NatureOfUse', '使用性质', { options: USES }),
    ],
    客户信息: [
      partner('ClientCode', '客户编码'),
      partner('ClientName', '客户名称'),
      clientType('TypeInnerCode', { where: sends('TypeInnerCode', '_%') }),
      contains('ClientLinkMan', '联系人', { props: { maxlength: 20 } }),
      contains('ClientMobile', '手机号', { control: 'tel' }),
      contains('ClientTel', '联系电话', { control: 'tel' }),
      salesman,
    ],
    保险信息: [insurer('ForceInsuranceCom', '保险公司'), insurer('BusiInsuranceCom', '商险公司')],
    驾驶员信息: [contains('DriverName', '驾驶员姓名'), contains('DriverMobile', '驾驶员手机', { control: 'tel' })],
  },
}
