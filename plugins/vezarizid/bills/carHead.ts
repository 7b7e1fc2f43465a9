import { carLookups } from '@shared/customers/lookups'
import { isOn } from '@shared/helpers/records'
import { where } from '@shared/server/listQuery'
import type { BillCar } from '@shared/ui/bills/billCar'
import { dialog } from '@shared/ui/dialog'

/** A head's field, and the field of the car and its owner that it comes from. */
// prettier-ignore
const FROM_CAR = {
  CarID: 'CarID', CarCode: 'CarCode', CarVIN: 'CarVIN', CarBrand: 'Brand', CarSerial: 'Serial', CarType: 'CarType',
  CarTypeID: 'CarTypeID', CarColor: 'CarColor', CarYear: 'CarYear', CarVolume: 'CarVolume', CarBuyDate: 'CarBuyDate',
  CarOilType: 'OilType', CarEngineerNo: 'CarEngineerNo', CarEngineerType: 'EngineerType', CarGear: 'CarGear',
  CarGearBoxType: 'CarGearBoxType', ManHourKind: 'ManHourKind',
  ClientID: 'ClientID', ClientCode: 'ClientCode', ClientName: 'ClientName', ClientLinkMan: 'ClientLinkMan',
  ClientMobile: 'ClientMobile', ClientTel: 'ClientTel', ClientAddr: 'ClientAddr', ClientTypeInnerCode: 'TypeInnerCode',
  ClientTypeName: 'ClientTypeName', SendMobile: 'ClientMobile', SendPerson: 'DriverName',
} as const

/** What a bill's head takes from its car. What the car lacks is emptied. */
export function headOfCar(car: Partial<BillCar>) {
  const texts = Object.entries(FROM_CAR).map(([field, from]) => [field, car[from as keyof BillCar] || ''])
  return { ...(Object.fromEntries(texts) as Record<keyof typeof FROM_CAR, string>), NatureOfUse: car.NatureOfUse || 2 }
}

type HeadCar = Record<'CarID' | 'CarCode' | 'CarVIN' | 'ClientName' | 'ClientMobile', string>

/** A loaded bill's car for the car block: as it is on file, or as far as the head knows it. */
export async function carOfHead({
  CarID,
  CarCode,
  CarVIN,
  ClientName,
  ClientMobile,
}: HeadCar): Promise<Partial<BillCar>> {
  const { rows } = await carLookups.getCarListSelector({
    pageIndex: 1,
    pageSize: 10,
    nototal: 1,
    param: [where('CarCode', '=', CarCode)],
  })
  return rows?.find((row) => row.CarID === CarID) ?? { CarID, CarCode, CarVIN, ClientName, ClientMobile }
}

/** Shows the owner's open notes, if there are any. */
export function showOpenTips({ tips = [] }: Partial<BillCar>) {
  const open = (tips ?? []).filter(({ FlagOver }) => !isOn(FlagOver))
  if (open.length) dialog.alert(open.map(({ TipText }) => TipText).join('\n'), '客户提醒')
}
