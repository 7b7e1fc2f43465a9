import { sameId } from '@shared/helpers/records'
import { type ListQuery, where } from '@shared/server/listQuery'
import type { BillCar } from '@shop/ui/bills/billCar'
import { carLookups, clientLookups } from '@shop/ui/customers/lookups'
import type { CarInfo } from '@shop/ui/customers/records'
import type { Ref } from 'vue'

/** A head's field, and the field of the car and its owner that it comes from. */
// prettier-ignore
const FROM_CAR = {
  CarID: 'CarID', CarCode: 'CarCode', CarVIN: 'CarVIN', CarBrand: 'Brand', CarSerial: 'Serial', CarType: 'CarType',
  CarTypeID: 'CarTypeID', CarYear: 'CarYear', CarVolume: 'CarVolume', CarBuyDate: 'CarBuyDate',
  CarEngineerNo: 'CarEngineerNo', CarEngineerType: 'EngineerType', CarGear: 'CarGear', CarGearBoxType: 'CarGearBoxType',
  ClientID: 'ClientID', ClientCode: 'ClientCode', ClientName: 'ClientName', ClientLinkMan: 'ClientLinkMan',
  ClientMobile: 'ClientMobile', ClientTel: 'ClientTel', ClientAddr: 'ClientAddr', ClientTypeInnerCode: 'TypeInnerCode',
  ClientTypeName: 'ClientTypeName',
} as const

/** What a bill's head takes from its car. What the car lacks is emptied. */
export function headOfCar(car: Partial<BillCar>) {
  const texts = Object.entries(FROM_CAR).map(([field, from]) => [field, car[from as keyof BillCar] || ''])
  return Object.fromEntries(texts) as Record<keyof typeof FROM_CAR, string>
}

/** The same for a bill that says more of the car. */
export const fullHeadOfCar = (car: Partial<BillCar>) => ({
  ...headOfCar(car),
  CarColor: car.CarColor || '',
  CarOilType: car.OilType || '',
  ManHourKind: car.ManHourKind || '',
  NatureOfUse: car.NatureOfUse || 2,
})

/** Who brings the car, on a bill that reaches them by the owner's telephone. */
export const senderOf = (car: Partial<BillCar>) => ({
  SendPerson: car.DriverName || '',
  SendMobile: car.ClientMobile || '',
})

/** What people correct in a bill's form: of the visit and the car, and of the terms agreed with its owner. */
// prettier-ignore
const CORRECTED = [
  'SendPerson', 'SendMobile', 'EngineOilLevel', 'OilName', 'NatureOfUse',
  'CarOilType', 'CarEnergyType', 'InletForm', 'OilSupplyMode',
]
const TERMS = ['PersonID', 'PersonName', 'InvoiceType', 'SettleName']

/**
 * What the bill's car writes into the head, by `fieldsOf`. When the `former` car was only edited, what people have corrected
 * in the bill stays, unless the car's record has changed there too. Another owner brings other terms.
 */
export function fieldsFrom<Fields extends object>(
  car: BillCar,
  former: Partial<BillCar>,
  fieldsOf: (car: Partial<BillCar>) => Fields,
): Partial<Fields> {
  const fields = fieldsOf(car)
  if (!car.isEdit || !sameId(car.CarID, former.CarID)) return fields
  const known: Partial<Record<string, unknown>> = fieldsOf(former)
  const corrected = sameId(car.ClientID, former.ClientID) ? [...CORRECTED, ...TERMS] : CORRECTED
  const isNews = ([field, value]: [string, unknown]) => !corrected.includes(field) || value !== known[field]
  return Object.fromEntries(Object.entries(fields).filter(isNews)) as Partial<Fields>
}

/** A car on file, without its owner's record. */
export async function carBy(
  field: 'CarID' | 'CarCode',
  value: string,
  paging?: ListQuery,
): Promise<CarInfo | undefined> {
  const query: ListQuery = { pageSize: 10, pageNumber: 1, pageIndex: 1, nototal: 1, ...paging }
  const { rows } = await carLookups.getCarListSelector({ ...query, param: [where(field, '=', value)] })
  return rows[0]
}

/** A car on file, with the record of its owner, or of the given customer, who pays for the bill's lines. */
export async function loadCar(
  CarID: string,
  ClientID?: string,
  findCar = (id: string) => carBy('CarID', id),
): Promise<BillCar | undefined> {
  const recordOf = (ID?: string) => (ID ? clientLookups.getClientInfoByID({ ID }) : undefined)
  const [row, payer] = await Promise.all([findCar(CarID), recordOf(ClientID)])
  return row && { ...row, ...(payer ?? (await recordOf(row.ClientID))) }
}

type HeadCar = Record<'CarID' | 'CarCode' | 'CarVIN' | 'ClientName' | 'ClientMobile', string> & { ClientID?: string }

/** What a head says of its car. */
export function carAsNamed(head: Partial<HeadCar>): Partial<BillCar> {
  const { CarID, CarCode, CarVIN, ClientID, ClientName, ClientMobile } = head
  return { CarID, CarCode, CarVIN, ClientID, ClientName, ClientMobile }
}

/** Shows a loaded bill's car at once as its head names it, and then as it is on file. */
export async function recallCar(car: Ref<Partial<BillCar>>, head: Partial<HeadCar>) {
  const named = (car.value = carAsNamed(head))
  const onFile = head.CarID && (await loadCar(head.CarID, head.ClientID))
  if (onFile && sameId(car.value.CarID, named.CarID)) car.value = onFile
}

/** A loaded bill's car by its plate, without a customer's record: as it is on file, or as far as the head knows it. */
export const carOfHead = async (head: HeadCar): Promise<Partial<BillCar>> =>
  (await carBy('CarCode', head.CarCode)) ?? carAsNamed(head)
