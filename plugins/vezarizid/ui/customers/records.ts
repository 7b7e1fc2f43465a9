import type { Numeric } from '@shared/helpers/numbers'
import type { Company } from '@shared/session/records'

export type Flag = 0 | 1

// Partners: customers, suppliers, logistics firms and insurers are all kept in one record.

/** A supplier's papers; each `…Pic` is a picture's path. */
type Certificates = Record<
  | 'BusinessLicCode'
  | 'BusinessLicPic'
  | 'OrgPic'
  | 'TaxCode'
  | 'TaxPic'
  | 'OtherCode'
  | 'OtherPic'
  | 'CompKind'
  | 'CompCreateYear'
  | 'Industry'
  | 'CompScale'
  | 'RegMoney'
  | 'BusinessScope',
  string
>

export interface ClientHead extends Partial<Certificates> {
  ID: string
  EntInnerCode: string
  /** 1 customer, 2 supplier, 3 logistics firm, 4 insurer. */
  ClientKind: Numeric
  /** 1 customer only, 2 supplier only, 3 both. */
  AccountDirection?: number
  /** A sub-type's code begins with its parent's. */
  TypeInnerCode: string
  TypeCode: string
  TypeName: string
  ClientCode: string
  ClientName: string
  ClientNameSpell: string
  ClientNameSimple: string
  ClientTel?: string
  OrgCode?: string
  RecommendNo: string
  Province: string
  City: string
  Area: string
  Addr: string
  RegDate: string
  ContractDate: string
  Remark: string
  Disabled: Flag
  ClientSource: string
  /** 0 not shared, 1 with subordinate companies, 2 with those in `shared`, 3 with all. */
  FlagShare: Numeric
  AsEntInnerCode: string
  /** Bindings to the shop's and to the head office's WeChat account. */
  OpenID: string
  MainOpenID?: string
  /** Factors and rates between 0 and 1; 0 means that none is set. */
  ClientItemAgio?: Numeric
  ClientPartAgio?: Numeric
  ClientItemManageRate?: Numeric
  ClientPartManageRate?: Numeric
  /** A fixed price for an hour of labour. */
  ItemPrice?: Numeric
  /** Master data, kept by the head office. */
  FlagMainData?: Flag
  /** Suppliers' freight: -1 none, 0 paid by them, 1 advanced by them, 2 paid by us. */
  WuLiuPayType?: number
  /** A supplier as the mall knows it, where it delivers to, and how many days it waits for its money. */
  GYLClientCode?: string
  GYLClientName?: string
  PostAddr?: string
  DebtDay?: Numeric
  /** The shares of the premium that an insurer pays back. */
  CommercialRate?: Numeric
  CompulsoryRate?: Numeric
  changeBill?: Flag
}

interface OfClient {
  ClientID: string
  EntInnerCode: string
}

export interface BusinessTerms extends OfClient {
  /** The default salesman. */
  EmpID: string
  EmpName: string
  SettleType: string
  SettlePrice: Numeric
  /** The discount as a factor. Read 0 and "" as 1, or goods become free. */
  SettleAgio: Numeric
  InvoiceType: string
  WuLiuClientID: string
  WuLiuClientName: string
  Credit: Numeric
}

export interface Salesman extends OfClient {
  ID: string
  EmpID: string
  EmpName: string
  IsDefaultEmp: Flag
}

export interface Contact extends OfClient {
  ID: string
  LinkMan: string
  /** 1 male, 0 female, 2 unknown. */
  LinkManSex: Numeric
  SexName?: string
  LinkManSpell: string
  Tel: string
  Mobile: string
  Birthday: string
  QQ: string
  WX: string
  Email: string
  LinkManAddr: string
  FlagMain: Flag
  OpenID: string
  RegDate?: string
}

export interface BankAccount {
  ID: string
  ClientID: string
  /** 0 cash, 1 bank. */
  CashBankKind: Flag
  CashBankKindName?: string
  CashBankCode: string
  BankName: string
  AccountName: string
  IsDelete: Flag
}

export interface Reminder extends OfClient {
  ID: string
  OpID: string
  OpName: string
  /** The day to be reminded on. */
  CreateDate: string
  TipText: string
  /** Closed: bills no longer show it. */
  FlagOver: Flag
  IsDelete: Flag
}

export interface ClientRecord {
  /** 1 asks the server to insert, 2 to update. */
  flag?: 1 | 2
  /** Carries the changes into the partner's existing bills. */
  changeBill?: Flag
  master: ClientHead
  clientd: BusinessTerms
  clientinit: OfClient & { InitPayMoney: number; InitRecvMoney: number; AutoID?: number }
  /** On a new partner, only the customer editor adds it. */
  emps?: Salesman[]
  links: Contact[]
  banks: BankAccount[]
  tips: Reminder[]
  shared: (Company & { ClientID?: string })[]
}

/** A row of the partner lists: the head with its main contact and its salesman. */
export interface ClientRow extends ClientHead {
  ClientID: string
  LinkMan: string
  Mobile: string
  Tel: string
  EmpID: string
  EmpName: string
  VuzevUdCode?: string
  /** For suppliers only, and only in lists: the full record lacks it. */
  ClientPriceType?: string
  LinkManID?: string
  InvoiceType?: string
  SettleType?: string
  WuLiuClientID?: string
  WuLiuClientName?: string
}

// Cars

export interface CarHead {
  ID: string
  /** The company that created the car. */
  EntInnerCode: string
  ClientID: string
  /** The plate. */
  CarCode: string
  VIN: string
  /** The model, in words. */
  Type: string
  CarTypeID: string
  LevelID: string
  Brand: string
  Serial?: string
  Volume: string
  CarYear: string
  VenderSimple: string
  Color: string
  CarLevel: string
  /** The labour-rate class, 1 to 6. */
  ManHourKind?: Numeric
  ManHourKindName: string
  EngineOilLevel: string
  OilName: string
  OilType: string
  EnergyType: string
  InletForm: string
  OilSupplyMode: string
  CarTypeKind: string
  CarTypeKindName: string
  CarTypeKindNo: string
  FactoryPrice: Numeric
  EngineerNo: string
  EngineerType: string
  GearBoxType: string
  BuyDate: string
  /** The annual inspection. */
  CheckDate: string
  RegDate?: string
  DriverLicRegDate: string
  ForceInsuranceComID: string
  ForceInsuranceCom: string
  ForceInsuranceStart: string
  ForceInsuranceEnd: string
  BusiInsuranceComID: string
  BusiInsuranceCom: string
  BusiInsuranceStart: string
  BusiInsuranceEnd: string
  DriverName: string
  DriverMobile: string
  DriverTel: string
  DriverLic: string
  DriverLicDate: string
  DriverBirthday: string
  /** 1 commercial, 2 private. */
  NatureOfUse: Numeric
  /** Lists, joined by ",". */
  BatteryPackNo: string
  BatteryBarCode: string
  Remark: string
  FlagShare?: Numeric

  // Kept by the server.
  Disabled?: Flag
  MileageLast?: Numeric
  NextMaintainDate?: string
  NextMaintainMileage?: Numeric
  EditTime?: string
  CreateTime?: string
}

export interface OwnerColumns {
  ClientID: string
  ClientCode: string
  ClientName: string
  ClientNameSimple: string
  ClientLinkMan: string
  ClientMobile: string
  ClientTel: string
  ClientOpenID: string
  /** The adviser that the car belongs to. */
  EmpID: string
  EmpName: string
}

/** A row of the car picker: the car and its owner under the names that bills use. */
export interface CarInfo extends OwnerColumns, Partial<Omit<CarHead, 'ID' | 'ClientID'>> {
  CarID: string
  CarCode: string
  CarVIN: string
  CarType: string
  CarBuyDate: string
  CarVolume?: string
  CarColor?: string
  CarEngineerNo?: string
  CarGear?: string
  CarGearBoxType?: string
  CarEnergyType?: string
  MileageDayAvg?: number
  SendPerson?: string
  SendMobile?: string
  FlagLost?: Flag
  ClientNameShow?: string
  ClientAddr?: string
  ClientTypeName?: string
  TypeInnerCode?: string
  ClientMainOpenID?: string
  ClientSource?: string
  FlagWXHideService?: Flag
  InvoiceType?: string
  SettleType?: string
}
