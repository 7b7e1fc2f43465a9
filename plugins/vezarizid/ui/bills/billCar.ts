import type { Handed } from '@shared/screens'
import type { CarInfo, ClientRecord, Contact } from '../customers/records'
import type { Suggestions } from './carChecks'

/** The car of a service-type bill, with its owner's record merged in. */
export interface BillCar extends CarInfo, Partial<ClientRecord> {
  Links?: Pick<Contact, 'LinkMan' | 'Mobile'>[]
  /** The bill is to take this car into its head. */
  selected?: boolean
  /** The bill's own car after an edit: the bill keeps its lines. */
  isEdit?: boolean
}

export interface CarHost {
  /** The bill's car, as far as the bill knows it. */
  carInfo?: Partial<BillCar>
  /** "repair", "majorRepair" and "serviceChargeback" check a chosen car; "takepart" and "zhuijia" choose an order. */
  billType?: string
  /** The checks write the last visit's suggestions into its head. */
  billInfo?: { master?: Partial<Suggestions> & { OpBillID?: string }; Item?: object[]; Part?: object[] }
}

/** A car on its way into a bill: the whole row, or only its plate. */
export interface Arrival {
  row?: CarInfo
  /** The car's id, if known. The plate may have been edited. */
  carID?: string
  plate: string
  /** It gets the checks of a car that comes in for repair. */
  checked?: boolean
  isEdit?: boolean
}

/** The car that a picker, an editor or the opener has handed to the bill's screen, if any. */
export function arrivalOf(
  { paramName, item, info, edited }: Handed = {},
  { CarID: carID, CarCode: plate = '' }: Partial<BillCar> = {},
): Arrival | undefined {
  // The car's own page was open, where the car or its owner was edited.
  if (edited) return carID ? { carID, plate, isEdit: true } : undefined
  const whole = (row?: CarInfo) => (row ? { row, plate: row.CarCode, checked: true } : undefined)
  const byPlate = (plate?: string, marks?: Partial<Arrival>) => (plate ? { plate, ...marks } : undefined)
  const { carCode, carInfo } = (item ?? {}) as { carCode?: string; carInfo?: Partial<CarInfo> }

  switch (paramName) {
    case 'selectCar':
      return whole(item as CarInfo | undefined)
    case 'zbwx':
      return whole(info as CarInfo | undefined)
    case 'carDetail':
      return byPlate(carCode, { checked: true })
    case 'repairAddCar':
    case 'workShop':
      return byPlate(carCode)
    case 'repairEditCar':
      return byPlate(carCode, { isEdit: true })
    case 'examination':
      return byPlate(carInfo?.CarCode)
  }
}

/** Whom the contact line names. */
export function contactOf({ Links, ClientLinkMan, ClientName, ClientMobile }: Partial<BillCar>) {
  const first = Links?.[0]
  if (first) return { name: first.LinkMan, mobile: first.Mobile }
  return { name: Links ? ClientLinkMan : ClientLinkMan || ClientName, mobile: ClientMobile }
}
