/*
 * Describes the car form as tables of rows and builds the blank car from the same tables. The rows
 * are grouped into an identity section and the detail sections; `newCar` walks through them to
 * give each column a starting value. Handlers on some rows write to further fields of the car, so
 * one choice can fill several columns. A column that has no row must be named in `newCar` itself.
 */
import { formatDate } from '@shared/helpers/date'
import { newGuid } from '@shared/helpers/ids'
import { blanks, put } from '@shared/helpers/records'
import { ownCompany } from '@shared/session/operator'
import { shopOption } from '@shared/session/options'
import { textOptions } from '@shared/ui/choosers/option'
import type { FormField } from '@shared/ui/form/fields'
import OtColorSelector from '@shop/ui/choosers/OtColorSelector.vue'
import OtEngineOilSelector from '@shop/ui/choosers/OtEngineOilSelector.vue'
import OtHourSelector from '@shop/ui/choosers/OtHourSelector.vue'
import OtLevelSelector from '@shop/ui/choosers/OtLevelSelector.vue'
import OtVenderSelector from '@shop/ui/choosers/OtVenderSelector.vue'
import { codedChoice, ENGINE_LISTS } from '@shop/ui/choosers/selectorOptions'
import type { CarHead } from '@shop/ui/customers/records'
import { fromCatalogue, gradeNamed, hourClass, insuranceEnd } from './car'
import BatteryRows from './carEditor/BatteryRows.vue'
import VehicleKindRow from './carEditor/VehicleKindRow.vue'
import VinRow from './carEditor/VinRow.vue'
import type { CarModel } from './carModels/catalogues'
import ModelRow from './carModels/ModelRow.vue'
import { classCodesOf, FUELS, takeClassCode, USES } from './carOptions'
import { optionalDate } from './dateRow'
import { pickInsurer } from './pickers'
import type { CarRecord } from './records'

/**
 * A line in one of these tables is all that a new column needs: it is drawn, checked and saved. `CarHead` has to name
 * it only once code reads it.
 */
type CarField = Omit<FormField<CarHead>, 'field'> & { field: keyof CarHead | (string & {}) }
/**
 * The cast lets through columns that `CarHead` does not name, so the compiler does not catch a
 * misspelt `field` here.
 */
const table = (...fields: CarField[]) => fields as FormField<CarHead>[]

const withCar = (car: CarHead) => ({ car })

const identityFields = table(
  { field: 'CarCode', label: '车牌号', rules: { required: true, max: 10 } },
  { field: 'VIN', label: 'VIN码', control: VinRow, props: withCar },
  {
    field: 'Type',
    label: '车型',
    control: ModelRow,
    // Choosing a model fills several fields of the car at once, as `fromCatalogue` translates
    // them; the row's own `Type` is not the only one to change.
    props: (car) => ({ onChoose: (model: CarModel) => put(car, fromCatalogue(model)) }),
  },
)

/**
 * Only for fields that have an entry in `ENGINE_LISTS`: its title serves as the label and in the
 * prompt, and its texts are the options.
 */
function engineRow(field: keyof typeof ENGINE_LISTS): CarField {
  const { title, texts } = ENGINE_LISTS[field]
  return { field, label: title, options: textOptions(texts), props: { describe: `请选择${title}`, height: 600 } }
}

const technicalFields = table(
  { field: 'Brand', label: '品牌' },
  { field: 'Serial', label: '车系' },
  { field: 'Volume', label: '排量' },
  { field: 'CarYear', label: '年款' },
  { field: 'VenderSimple', label: '厂家', control: OtVenderSelector },
  { field: 'Color', label: '颜色', control: OtColorSelector },
  { field: 'FactoryPrice', label: '厂商指导价', control: 'number' },
  {
    field: 'CarLevel',
    label: '车辆档次',
    control: OtLevelSelector,
    // Takes over what `gradeNamed` derives from the chosen grade, to keep the fields that depend
    // on it in step.
    onChange: (car) => put(car, gradeNamed(car.CarLevel)),
  },
  {
    field: 'ManHourKind',
    label: '对应工时',
    control: OtHourSelector,
    props: { strict: true },
    // An undefined class is passed on as an empty string.
    onChange: (car) => put(car, hourClass(car.ManHourKind ?? '')),
  },
  { field: 'CarTypeKind', label: '车辆种类', control: VehicleKindRow, props: withCar },
  {
    field: 'CarTypeKindNo',
    label: '类别代码',
    options: (car) => classCodesOf(car.CarTypeKind),
    // Depends on the same list as the options: the row applies only while the chosen vehicle kind
    // has class codes, so it comes and goes with `CarTypeKind`.
    when: (car) => classCodesOf(car.CarTypeKind).length,
    onChange: (car) => takeClassCode(car, car.CarTypeKindNo),
  },
  { field: 'NatureOfUse', label: '使用性质', options: USES, props: { strict: true } },
  { field: 'EngineOilLevel', label: '机油级别', control: OtEngineOilSelector, props: { clear: true } },
  { field: 'OilName', label: '常用机油', ...codedChoice('OilName', '常用机油', { clear: true }) },
  { field: 'OilType', label: '燃油类型', options: FUELS },
  engineRow('EnergyType'),
  engineRow('InletForm'),
  engineRow('OilSupplyMode'),
  { field: 'EngineerNo', label: '发动机号' },
  { field: 'EngineerType', label: '发动机型号' },
  { field: 'GearBoxType', label: '变速箱型号' },
  { field: 'BuyDate', label: '购车日期', ...optionalDate },
  { field: 'CheckDate', label: '年检日期', ...optionalDate },
  { field: 'RegDate', label: '登记日期', ...optionalDate },
  { field: 'BatteryPackNo', label: 'Pack号', control: BatteryRows },
  { field: 'BatteryBarCode', label: 'BarCode', control: BatteryRows },
  { field: 'Remark', label: '备注', control: 'textarea' },
)

/**
 * Builds the three rows of one policy, with the column names made from `kind`: "ForceInsurance"
 * gives `ForceInsuranceCom`, `ForceInsuranceStart` and `ForceInsuranceEnd`. The two kinds must
 * therefore keep the same suffixes.
 */
function insurance(kind: 'ForceInsurance' | 'BusiInsurance', name: string) {
  const [insurer, start, end] = [`${kind}Com`, `${kind}Start`, `${kind}End`] as const
  return table(
    {
      field: insurer,
      label: `${name}公司`,
      pick: () => pickInsurer(insurer),
      props: { clear: true },
      // The insurer's id lies in a column of its own, such as `ForceInsuranceComID`. It is emptied
      // when the name changes, or the former insurer's id would stay beside the new name.
      onChange: (car) => (car[`${insurer}ID`] = ''),
    },
    {
      field: start,
      label: `${name}开始`,
      ...optionalDate,
      // A new start date overwrites the end, also one typed by hand. Clearing the start leaves the
      // end as it is.
      onChange: (car) => car[start] && (car[end] = insuranceEnd(car[start])),
    },
    { field: end, label: `${name}到期`, ...optionalDate },
  )
}

const driverFields = table(
  { field: 'DriverName', label: '驾驶员' },
  { field: 'DriverMobile', label: '驾驶员手机', control: 'tel', rules: { digits: 11 } },
  { field: 'DriverTel', label: '驾驶员电话', control: 'tel' },
  { field: 'DriverLic', label: '驾驶证号' },
  { field: 'DriverLicDate', label: '驾驶证日期', ...optionalDate },
  { field: 'DriverLicRegDate', label: '驾驶证登记', ...optionalDate },
  { field: 'DriverBirthday', label: '驾驶员生日', ...optionalDate },
)

export const identitySection = { title: '车辆信息', fields: identityFields }

export const detailSections = [
  { title: '车辆详情', fields: technicalFields },
  { title: '保险信息', fields: [...insurance('ForceInsurance', '交强险'), ...insurance('BusiInsurance', '商业险')] },
  { title: '驾驶员信息', fields: driverFields },
]

/**
 * `newCar` reads its columns from here, so a section has to be in this list for its columns to
 * start out blank.
 */
const carSections = [identitySection, ...detailSections]

/**
 * Each call gives a new record with its own id and its own lists, so no two drafts share state.
 * The id exists before the first save, which is why a new car cannot be told by a missing `ID`.
 */
export function newCar(): CarRecord {
  // Takes in every row, whether or not its `when` holds, so `CarTypeKindNo` starts blank although
  // its row does not apply yet.
  const columns = carSections.flatMap(({ fields }) => fields.map(({ field }) => field))
  // Order matters: the blanks come first and the defaults after them replace some. `ManHourKind`,
  // for one, is blanked through its row and then set to '0'. The columns named here by hand have
  // no row in the tables. `CarCode` starts with the shop's option, which the editor overwrites
  // when it was given a plate.
  const master = {
    ...blanks<string>(...columns, 'ClientID', 'CarTypeID', 'LevelID', 'ManHourKindName', 'CarTypeKindName'),
    ...blanks('ForceInsuranceComID', 'BusiInsuranceComID'),
    Serial: undefined,
    ID: newGuid(),
    EntInnerCode: ownCompany(),
    CarCode: shopOption(400000) ?? '',
    ManHourKind: '0',
    FactoryPrice: 0,
    NatureOfUse: 2,
    RegDate: formatDate(),
  }
  // The four lists are the ones that `getCarInfo` declares, so a new car has the same shape as a
  // loaded one.
  return { master: master as CarHead, caritem: [], carpart: [], shared: [], otherImage: [] }
}
