/*
 * Describes the rows of a demo form for a car, its client and a contact, and turns the text of a
 * picked car type into values for the car rows. The field lists are plain data: a row names its
 * label, its input control or rules, and for some rows a function that opens a selector screen.
 * The draft a form fills is keyed by each row's field.
 */
import { put } from '@shared/helpers/records'
import { openScreen } from '@shared/screens'
import OtDate from '@shared/ui/dates/OtDate.vue'
import type { FormField } from '@shared/ui/form/fields'
import OtVin from '@shared/ui/keyboards/OtVin.vue'
import { customerScreens } from '@shop/customers/routes'
import { supplierScreens } from '@shop/suppliers/routes'
import OtColorSelector from '@shop/ui/choosers/OtColorSelector.vue'
import OtEngineOilSelector from '@shop/ui/choosers/OtEngineOilSelector.vue'

/** The demo saves nothing, so its records are no more than what its rows hold. */
export type Draft = Record<string, string | undefined>
type Fields = FormField<Draft>[]

const selectCarType = () => openScreen(customerScreens.carTypeSelector)
const openClientSelector = () => openScreen(customerScreens.clientList, { isSelector: true, name: 'client' })
/**
 * Takes the field first and returns the function that opens the screen, so both insurer rows can
 * share one selector. The field travels along as extra, which is the only thing that tells the two
 * openings apart.
 */
const selectInsurer = (extra: string) => () =>
  openScreen(supplierScreens.insurerSelector, { isSelector: true, paramName: 'insurer', extra })

export const CAR_FIELDS: Fields = [
  { field: 'CarCode', label: '车牌号', rules: { min: 3, max: 5 } },
  { field: 'VIN', label: 'VIN码', control: OtVin, rules: { required: true } },
  { field: 'CarType', name: 'Type', label: '车型', pick: selectCarType },
  { field: 'Brand', label: '品牌' },
  { field: 'Volume', label: '排量' },
  { field: 'CarYear', label: '年款' },
  { field: 'Color', label: '颜色', control: OtColorSelector },
  { field: 'EngineOilLevel', label: '机油等级', control: OtEngineOilSelector },
  { field: 'BuyDate', label: '购车日期', control: OtDate },
  { field: 'ForceInsuranceCom', label: '交强险公司', pick: selectInsurer('ForceInsuranceCom') },
  { field: 'BusiInsuranceCom', label: '商业险公司', pick: selectInsurer('BusiInsuranceCom') },
  { field: 'Remark', label: '备注', control: 'textarea' },
]

export const CLIENT_FIELDS: Fields = [
  { field: 'ClientName', label: '客户名称', pick: openClientSelector },
  { field: 'ClientCode', label: '客户编码', rules: { required: true } },
]

export const LINK_FIELDS: Fields = [
  { field: 'LinkMan', label: '联系人' },
  { field: 'Mobile', name: 'ClientMobile', label: '手机', control: 'tel' },
  { field: 'Birthday', label: '生日', control: OtDate },
]

/** The selector's text reads "brand,series,displacement and engine,year". */
export function takeCarType(car: Draft, { CarType, CarTypeID, LevelID }: Draft) {
  // Leaves the car untouched when the selector comes back without a type.
  if (!CarType) return
  // With "A,B,1.8T X,2019" the brand becomes A, the volume 1.8T and the year 2019, while the
  // series is skipped. A text that stops after the series keeps the car's former volume and year,
  // but an empty part, as in "A,B,,", overwrites them with an empty text.
  const [Brand, , engine, CarYear = car.CarYear] = CarType.split(',')
  put(car, { CarType, CarTypeID, LevelID, Brand, Volume: engine?.split(' ')[0] ?? car.Volume, CarYear })
}
