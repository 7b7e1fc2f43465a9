import type { Numeric } from '@shared/helpers/numbers'

/** Who pays for a line. `zibei`, supplied by the customer, is for goods only. */
export type LineState = 'zifei' | 'sanbao' | 'baoxian' | 'shoubao' | 'fanxiu' | 'zengsong' | 'zibei'

/** -1 none, 0 a fixed amount, 1 of the money, 2 of the margin, 3 of the money allotted to a technician. */
interface CommissionRules {
  SellerPerfType?: Numeric
  SellerPerfTypeVal?: Numeric
  WorkerPerfType?: Numeric
  WorkerPerfTypeVal?: Numeric
}

/** What goods lines and item lines have in common. Flags are 1 and 0; read them with `isOn`. */
export interface PricedLine extends CommissionRules {
  ID: string
  BillID: string
  RowNO?: number

  /** The list price and the list money. */
  OldPrice: number
  OldMoney: number
  /** The discount factor: 1 is the list price. */
  Agio: number
  /** The lowest factor that this line may get; an authorisation lowers it. */
  MaxAgio?: number
  AgioMoney: number
  /** What is charged, tax included. Some edits leave a price or a sum as a text with two decimals. */
  TaxInPrice: Numeric
  TaxInMoney: Numeric
  /** A fraction: 0.13. */
  TaxRate: number
  TaxOutPrice: Numeric
  TaxOutMoney: number
  TaxMoney: number
  CostMoney?: number

  /** Empty on a wash line, which nobody but the customer pays. */
  State?: LineState | ''
  BusinessCategory?: string
  DetailRemark?: string
  /** Ticked for a batch action. */
  selected?: boolean
  /** Marks the lines of a service return, whose quantities and money are negative. */
  optBillType?: 'serviceChargeback'
  /** Paid from a member card's contents. */
  FlagCard?: number
  /** Carried over from the bill that is being adjusted: no commission is computed and no discount limit holds. */
  FlagFalse?: number
  /** A gift. */
  FlagSend?: number
  FlagNoPrint?: number
  /** Confirmed on an add-on order. */
  FlagAdd?: number

  PackageID?: string
  PackageCode?: string
  PackageName?: string
  CardID?: string
  CardCode?: string
  CardTypeID?: string
  CardTypeName?: string

  SellerID?: string
  SellerName?: string
  SellerNormPerf?: number
  SellerActualPerf?: number
  WorkerNormPerf?: number
  WorkerActualPerf?: number
  AuthorizerID?: string
  AuthorizerName?: string

  /** The bill and the line that this one was made from. */
  OpBillType?: number
  OpBillID?: string
  OpBillNo?: string
  OpDetailID?: string
  /** The line's own id in the WeChat order that it delivers. */
  DetailID?: string

  // On card bills, where a line is a content of the card.
  StartDate?: string
  EndDate?: string
  ValidMonth?: Numeric
  BeforeAmount?: number
  FlagOld?: number
  FlagNoLimit?: number | boolean
  Remark?: string
}

export interface PartUnit {
  Unit: string
  /** How many base units one of these holds. */
  UnitMultiple: number
  BarCode?: string
}

/** A goods line: of `Part` on service bills, of `details` on the others. */
export interface Part extends PricedLine, PartUnit {
  /** The amount that a purchase line had when it came from elsewhere. The servers spell it so. */
  MaxAmoutn?: number
  PartID: string
  PartCode: string
  PartName: string
  PartNameSpell?: string
  PartBrand?: string
  PartSpec?: string
  PartTypeCode?: string
  PartTypeInnerCode?: string
  PartTypeName?: string
  OriginalCode?: string
  ReplaceCode?: string
  Produce?: string
  Quality?: string
  PackingSpec?: string
  CarType?: string
  CommonCarType?: string
  BrandCode?: string
  BrandModel?: string
  BrandSeries?: string
  Spec?: string
  PartAttr?: string
  AttrVal?: string
  Pic?: string
  TraceCode?: string

  Amount: number
  BaseUnit?: string
  BaseUnitAmount: number
  /** The units of the part, the base unit first. */
  Prices?: PartUnit[]
  /** The position in `Prices`, from 1, of the unit that it is sold in. */
  SaleDefault?: number

  /** The list price was agreed on another bill. It is not looked up, and the customer's own discount is in it already. */
  keepOriginPrice?: boolean
  TaxInPrice: number
  TaxInMoney: number
  /** The price and money in the kit that the part was chosen from; 0 is none. */
  SuitTaxInPrice?: number
  SuitTaxInMoney?: number
  /** The cost of one base unit. */
  CostPrice?: number
  OldCostMoney?: number

  StorageID?: string
  StorageCode?: string
  StorageName?: string
  StorageAmount?: Numeric
  Location?: string
  /** Already taken out of stock. */
  FlagOut?: number

  /** The line whose place this one takes. */
  PreID?: string
  /** The supplier. */
  ClientID?: string
  ClientName?: string
  CardPartID?: string
  GetPartEmpId?: string
  GetPartEmpName?: string
  /** In the parts view of a dispatch: who took the part. */
  PersonName?: string
  GetPartBillID?: string
  GetPartBillNo?: string
  /** The item line that the part is used for. */
  ItemDetailID?: string
  ItemName?: string

  // On purchases for a service bill.
  ServiceBillID?: string
  ServiceBillNo?: string
  CarCode?: string
  /** On a service return: the line that comes back. The servers spell it so. */
  BackServicePartdID?: string
  // On returns and transfers: what is still open of the source line.
  CanBuyOutAmount?: number
  CanSaleInAmount?: number
  CanInAmount?: number
  CanInMoney?: number
  // On take-part bills: the service line, and 1 for goods that go back.
  ServiceDetailID?: string
  OutType?: number
}

/** A service-item line. */
export interface Item extends PricedLine {
  ItemID: string
  ItemCode: string
  ItemName: string
  ItemNameSpell?: string
  ItemTypeCode?: string
  ItemTypeInnerCode?: string
  ItemTypeName?: string
  ItemKind?: string
  ItemKindWeight?: Numeric
  ItemMainTain?: Numeric
  /** 0 is charged by the hour, anything else as a fixed sum. */
  RecvMoneyType?: Numeric
  ManHour: number
  /** One of `WorkState`. */
  Process?: number
  WorkStation?: string
  FlagSelfCheck?: number
  /** The names of its technicians, joined by ",". */
  RepairerS?: string
  CardItemID?: string
  /** On card bills: the number of uses. */
  Amount?: number
}

/** An other-fee line. */
export interface Other {
  ID: string
  BillID: string
  RowNO?: number
  ItemID: string
  ItemCode: string
  ItemName: string
  ItemNameSpell?: string
  TaxInMoney: number
  CostMoney: number
  DetailRemark?: string
  selected?: boolean
  optBillType?: 'serviceChargeback'
  FlagAdd?: number
  PayClientID?: string
  PayClientCode?: string
  PayClientName?: string
  PersonID?: string
  PersonName?: string
}

/** How far the work on an item line is. */
export const WorkState = { open: 0, dispatched: 1, started: 2, paused: 3, finished: 4 } as const

export interface Technician {
  EmpID: string
  EmpCode?: string
  EmpName: string
  GroupName?: string
  GroupInnerCode?: string
  /** The technician's share; only the ratios count. */
  GroupPerfRate?: Numeric
}

/** One technician on one item line. */
export interface Repairer extends Technician, Pick<CommissionRules, 'WorkerPerfType' | 'WorkerPerfTypeVal'> {
  ID: string
  RowNO: number
  ItemDetailID: string
  /** The number 1 at dispatch, then the texts "2" to "4". */
  Progress: Numeric
  ProcessName?: string
  DisspatchDate: string
  CompletionDate: string
  StandardWorkTime: number
  FactWorkTime: Numeric
  PlanTime?: string
  AssignItemMoney: number
  AssignManHour: number
  WorkerNormPerf: number
  WorkerActualPerf: number
  DetailRemark: string
}

/** The lines of a service-type bill. */
export interface ServiceLines {
  Part: Part[]
  Item: Item[]
  Other: Other[]
  Repairer: Repairer[]
}

/** What pricing reads of a member card's detail. Kind 0 is one factor for everything, any other goes by category. */
export interface CardDiscounts {
  card?: { CardCode?: string; PartAgioKind?: Numeric; PartAgio?: Numeric; ItemAgioKind?: Numeric; ItemAgio?: Numeric }
  partAgiods?: { PartTypeInnerCode: string; Agio: Numeric }[]
  itemAgiods?: { ItemTypeInnerCode: string; Agio: Numeric }[]
}

/** The customer, the insurer and the warranty. */
export type Payer = 'ZF' | 'BX' | 'SB'
type MoneySum = 'MoneySum' | 'CostMoneySum' | 'TaxOutMoneySum' | 'TaxMoneySum'

/** What `Calculation` writes into the head of a service-type bill. */
export type ServiceSums = Record<
  | `${Payer}Part${'AmountSum' | MoneySum}`
  | `${Payer}Item${'ManHourSum' | MoneySum}`
  | 'ZFPartOldMoneySum'
  | 'ZFItemOldMoneySum'
  | 'BXMoneySum'
  | 'SBMoneySum'
  | 'partMoney'
  | 'itemMoney'
  | 'otherMoney'
  | 'OtherItemMoneySum'
  | 'OtheItemCostMoneySum'
  | 'UseMCardItemPartMoney'
  | 'UnUseCardPartMoneySum'
  | 'UnUseCardItemMoneySum'
  | 'UnUseCardMoneySum'
  | 'ItemManageMoney'
  | 'PartManageMoney'
  | 'ManageMoney'
  | 'CostMoneySum'
  | 'AssignManHourSum'
  | 'BillMoneySum'
  | 'ShouldMoney'
  // The rest is only on add-on orders.
  | 'ItemManHourSum'
  | 'ItemMoneySum'
  | 'PartAmountSum'
  | 'PartMoneySum',
  number
>

export interface ManagementFee {
  FlagManageMoney?: number | boolean
  ItemManageRate?: Numeric
  PartManageRate?: Numeric
}

const blankLine = () => ({
  ID: '',
  BillID: '',
  OldPrice: 0,
  OldMoney: 0,
  Agio: 1,
  AgioMoney: 0,
  TaxInPrice: 0,
  TaxInMoney: 0,
  TaxRate: 0,
  TaxOutPrice: 0,
  TaxOutMoney: 0,
  TaxMoney: 0,
})

export const blankPart = (): Part => ({
  ...blankLine(),
  PartID: '',
  PartCode: '',
  PartName: '',
  Unit: '',
  UnitMultiple: 1,
  Amount: 0,
  BaseUnitAmount: 0,
})

export const blankItem = (): Item => ({ ...blankLine(), ItemID: '', ItemCode: '', ItemName: '', ManHour: 0 })
