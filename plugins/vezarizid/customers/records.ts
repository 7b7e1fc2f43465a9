import type { Numeric } from '@shared/helpers/numbers'
import type { Company } from '@shared/session/records'
import type { CarHead, ClientHead, Contact, Flag, OwnerColumns } from '@shop/ui/customers/records'

/** A customer that the head office's WeChat platform already knows. */
export interface ClientOffer {
  clientinfo: Partial<ClientHead>
  linkmanent?: Partial<Contact>[] | null
}

interface Exclusive {
  CarID: string
  selected?: boolean
}

export interface ExclusiveItem extends Exclusive {
  ItemID: string
  ItemCode: string
  ItemName: string
}

export interface ExclusivePart extends Exclusive {
  PartID: string
  PartCode: string
  PartName: string
  Brand: string
  Spec: string
}

export interface CarPicture {
  ImagePath: string
  RowNo: number
  ImageType: string
}

export interface CarRecord {
  changeBill?: Flag
  master: CarHead
  caritem: ExclusiveItem[]
  carpart: ExclusivePart[]
  shared: Company[]
  otherImage: CarPicture[]
}

/** A row of the car list. */
export type CarRow = CarHead & OwnerColumns

export interface CarOffer extends ClientOffer {
  carinfo: Partial<CarHead>
}

/** One of the models that a VIN decodes to. */
export interface DecodedModel {
  ID: string
  SaleName: string
  LevelID: string
  Brand: string
  Serial: string
  Volume: string
  CarYear: string
  GearExp?: string
  EngineType?: string
  // Some servers use a car's own field names for the model, the gearbox and the engine.
  Type?: string
  GearBoxType?: string
  EngineerType?: string
  FactoryPrice: Numeric
  OilType: string
  InletForm?: string
  OilSupplyMode?: string
}

export interface KeyItemChange {
  /** Empty until the item has been recorded for this car. */
  ID: string
  CarID: string
  ItemID: string
  ItemCode: string
  ItemName: string
  LastMaintainTime: string
  LastMaintainKM: Numeric
  /** The car's own cycles; without them the item's apply. */
  MaintainDay: Numeric
  MaintainKM: Numeric
}

/** A service item whose next turn the shop watches. */
export interface KeyItem extends KeyItemChange {
  ItemMaintainDay: Numeric
  ItemMaintainKM: Numeric
  /** How much of each cycle is left. */
  MaintainDayPercent: Numeric
  MaintainKMPercent: Numeric
  MaintainDayPercentIsShowPercent?: Numeric | boolean
  MaintainKMPercentIsShowPercent?: Numeric | boolean
}

export interface PastBill {
  BillDate: string
  ShouldMoney: Numeric
  ThisMileage: Numeric
  BusinessCategory: string
}
