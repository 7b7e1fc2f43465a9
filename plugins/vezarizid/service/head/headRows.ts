// Every row that the head of a service-type bill can have. A field table, or a screen, says which it shows.
import { put } from '@shared/helpers/records'
import type { Employee } from '@shared/session/records'
import { stored } from '@shared/session/stored'
import { textOptions } from '@shared/ui/choosers/option'
import OtDate from '@shared/ui/dates/OtDate.vue'
import { yuanText } from '@shared/ui/figures/money'
import { type FormField, typed } from '@shared/ui/form/fields'
import { picked } from '@shared/ui/form/picked'
import { mayChangeBillDate } from '@shop/bills/checks'
import { taxRateOf } from '@shop/bills/defaults'
import { billDateField, invoiceTypeField, limited, shown } from '@shop/bills/headFields'
import OtBatterySelector from '@shop/customers/blocks/OtBatterySelector.vue'
import { FUELS, USES } from '@shop/customers/carOptions'
import { followTaxRate } from '@shop/lines/followHead'
import { supplierScreens } from '@shop/suppliers/routes'
import { codedOptions, ENGINE_LISTS } from '@shop/ui/choosers/selectorOptions'
import { pickerScreens } from '@shop/ui/pickers/routes'
import type { ServiceHead } from '../records'
import type { ServiceWork } from '../useServiceWork'
import { nextMaintenance } from './head'
import PackageRow from './PackageRow.vue'
import { delMeal } from './packages'
import { qualityRows } from './qualityRows'
import SuggestionRow from './SuggestionRow.vue'
import WorkStationRow from './WorkStationRow.vue'

export type HeadRow = FormField<ServiceHead>
type Field = HeadRow['field']
type More = Partial<HeadRow>

const chosen = (field: Field, label: string, options: HeadRow['options'], more?: More): HeadRow => ({
  field,
  label,
  options,
  props: { describe: `请选择${label}` },
  ...more,
})

/** A row that chooses from one of the company's reference lists. */
const coded = (field: Field, label: string, more?: More) => chosen(field, label, () => codedOptions(field), more)

const day = (field: Field, label: string, more?: More): HeadRow => ({
  field,
  label,
  placeholder: `请选择${label}`,
  control: OtDate,
  ...more,
})
const moment = (field: Field, label: string, more?: More) => day(field, label, { props: { isDetail: true }, ...more })

const mileage = (field: Field, label: string, more?: More) =>
  typed<ServiceHead>(field, label, { control: 'digit', rules: { max: 7 }, ...more })

export const prose = (field: Field, label: string) =>
  typed<ServiceHead>(field, label, { control: 'textarea', props: { rows: 1 } })

/** What the car, the card or a reservation has brought. */
const known = (rows: Partial<Record<Field, string>>, more?: (field: Field) => More) =>
  (Object.entries(rows) as [Field, string][]).map(([field, label]) => shown<ServiceHead>(field, label, more?.(field)))

export const asSum = (field: Field): More => ({
  props: (head) => ({ readonly: true, modelValue: yuanText(head[field] as number) }),
})

const adviser = (
  field: Field,
  label: string,
  paramName: string,
  take: (who: Employee) => Partial<ServiceHead>,
): HeadRow => picked(field, label, { screen: pickerScreens.operatorPicker, query: { extra: 'guwen', paramName }, take })

const serviceCycles = () => stored.otherInfo.get()?.ServiceCycle ?? []

function followCycle(head: ServiceHead) {
  head.ServiceCycleID = serviceCycles().find(({ SimpleName }) => SimpleName === head.ServiceCycleName)?.ID ?? ''
}

// prettier-ignore
const PLAIN_ROWS: HeadRow[] = [
  ...known({
    CarCode: '车牌号', CarType: '车 型', CarVIN: 'VIN码', CarBrand: '品牌', CarVolume: '车辆排量', CarYear: '车辆年款',
    CarEngineerNo: '发动机号', CarEngineerType: '发动机型号', CarGearBoxType: '变速箱型号', CarBuyDate: '购车日期',
    ForceInsuranceEnd: '交险到期日期', BusiInsuranceEnd: '商险到期日期', ClientName: '客户名称', ClientCode: '客户编码',
    ClientLinkMan: '联 系 人', ClientMobile: '手 机', MCardCode: '会员卡号', MCardTypeName: '卡类型',
    MCardIntegral: '卡内积分', OrderDate: '预约时间', OrderDetail: '预约详情', OrderType: '预约方式',
    BeforeSuggestion: '上次建议', BeforeVisit: '上次回访', OperatorName: '制单人',
  }),
  ...known({ MCardMoney: '卡内储值' }, asSum),
  ...known(
    { UnUseCardPartMoneySum: '非会员卡商品金额', UnUseCardItemMoneySum: '非会员卡项目金额', UnUseCardMoneySum: '非会员卡金额' },
    (field) => ({ ...asSum(field), name: `_${field}` }),
  ),

  coded('BusinessCategory', '业务类别'),
  coded('OilName', '常用机油'),
  chosen('ThisOil', '本次存油', textOptions(['满', '3/4', '1/2', '1/4', '空'])),
  chosen('CarOilType', '燃油类型', FUELS),
  chosen('NatureOfUse', '使用性质', USES),
  chosen('CarEnergyType', '车辆类型', textOptions(ENGINE_LISTS.EnergyType.texts)),
  chosen('InletForm', '进气方式', textOptions(ENGINE_LISTS.InletForm.texts)),
  chosen('OilSupplyMode', '供油方式', textOptions(ENGINE_LISTS.OilSupplyMode.texts), {
    props: { describe: '请选择供油方式', height: 600 },
  }),
  chosen('ServiceCycleName', '服务周期', () => codedOptions('ServiceCycle'), {
    when: () => serviceCycles().length,
    onChange: followCycle,
  }),
  { field: 'WorkStation', label: '当前工位', control: WorkStationRow },

  adviser('PersonName', '服务顾问', 'personName', ({ EmpID, EmpName }) => ({ PersonID: EmpID, PersonName: EmpName })),
  adviser('Dispatcher', '调度员', 'dispatcher', ({ EmpName }) => ({ Dispatcher: EmpName })),
  picked('MainRepairer', '主修人', {
    screen: pickerScreens.teamWorkerPicker,
    query: { paramName: 'sel_mainrepaorer' },
    take: ([first]) => first && { MainRepairer: first.EmpName },
  }),
  picked('CbClientName', '承保公司', {
    screen: supplierScreens.insurerSelector,
    query: { paramName: 'insurer' },
    take: ({ ClientID, ClientName }) => ({ CbClientID: ClientID, CbClientName: ClientName }),
  }),
  ...qualityRows,

  billDateField({ label: '进厂时间' }),
  moment('CompletionDate', '完工时间'),
  moment('ServiceSettleDate', '结算时间', { disabled: () => !mayChangeBillDate() }),
  day('NextMainTainDate', '下次保养时间'),
  day('ItemSuggestionReplaceDate', '建议项目更换日期'),
  typed('ItemSuggestionReplaceMileage', '建议项目更换里程', { control: 'digit' }),

  limited('SendPerson', '送 修 人', 20, { placeholder: '请输入送修人' }),
  typed('SendMobile', '送修人手机', { control: 'tel', rules: { digits: 11 } }),
  limited('DsPersonName', '定损员', 20),
  limited('SelfNo', '手工单号', 30),
  limited('WashBillNo', '洗车单号', 30),
  prose('TroubleExplain', '故障描述'),
  prose('BillRemark', '单据备注'),
  { field: 'FlagWashRequired', label: '需要洗车', control: 'switch' },
  { field: 'FlagWashFinished', label: '已完成洗车', control: 'switch', when: (head) => head.FlagWashRequired },
]

export function headRows(work: ServiceWork): HeadRow[] {
  const { bill, beside, terms, sum } = work

  const planMaintenance = (typed: boolean) => ({
    onChange(head: ServiceHead) {
      const steps = terms.maintenanceSteps && terms.maintenanceSteps(head)
      if (steps) put(head, nextMaintenance(head, steps, beside.car.MileageDayAvg, typed))
    },
  })

  function planWork({ ExceptCompletionDate }: ServiceHead) {
    for (const row of bill.record.Repairer) row.PlanTime ||= ExceptCompletionDate
  }

  async function taxLines(head: ServiceHead) {
    head.TaxRate = taxRateOf(head.InvoiceType)
    if (await followTaxRate(bill.record.Part, head.TaxRate, bill.record.Item)) sum()
  }

  return [
    ...PLAIN_ROWS,
    shown('MileageLast', '上次里程', { props: () => ({ readonly: true, modelValue: beside.car.MileageLast }) }),
    mileage('ThisMileage', '本次里程', planMaintenance(false)),
    mileage('NextMainTainMileage', '下次保养里程', planMaintenance(true)),
    coded('EngineOilLevel', '机油等级', planMaintenance(false)),
    { field: 'FlagInputNextMainTain', label: '本次属于保养', control: 'switch', ...planMaintenance(false) },
    { field: 'FlagManageMoney', label: '是否启用管理费', control: 'switch', onChange: sum },
    moment('ExceptCompletionDate', '预计完工时间', { onChange: planWork }),
    invoiceTypeField({ onChange: taxLines }),
    {
      field: 'BatteryBarCode',
      label: 'BarCode',
      control: OtBatterySelector,
      props: () => ({ CarInfo: beside.car, BillInfo: bill.record }),
    },
    {
      field: 'PackageName',
      label: '套餐',
      control: PackageRow,
      props: (head) => ({ head, onRemove: () => delMeal(work) }),
    },
    typed('ServiceSuggestion', '本次建议', {
      control: SuggestionRow,
      props: () => ({ billInfo: bill.record, cardInfo: beside.cardInfo, clientInfo: beside.car }),
    }),
  ]
}
