import type { Numeric } from '@shared/helpers/numbers'
import type { Company } from '@shared/session/records'
import type { TreeNode } from '@shared/ui/tree/tree'

/** Kinds: -1 none, 0 a fixed amount, 1 a rate on the money, 2 on the margin, 3 on a technician's share. */
export interface CommissionTerms {
  SellerPerfType: number
  SellerPerfTypeVal: number
  WorkerPerfType: number
  WorkerPerfTypeVal: number
}

/** A category of parts or items. `id` is its inner code, which begins with its parent's. */
export interface Category extends TreeNode, Partial<CommissionTerms> {
  id: string
  pk?: string
  code?: string
  typecode?: string
  markupRate?: number
}

/** What tells one part from another, in every row that names one. */
export interface PartFacts {
  PartCode: string
  PartName: string
  PartNameSpell: string
  PartTypeCode: string
  PartTypeInnerCode: string
  PartTypeName: string
  OriginalCode: string
  ReplaceCode: string
  Brand: string
  BrandCode: string
  BrandModel: string
  BrandSeries: string
  Spec: string
  PackingSpec: string
  CarType: string
  Produce: string
  Quality: string
  /** The part is recommended if this is not empty. */
  Sort: Numeric
}

/** A part that carries its code on the regional platform is certified. */
interface Certified {
  VuzevUdCode?: string
}

export interface PartMaster extends PartFacts {
  ID: string
  BrandSpell: string
  CarTypeID: Numeric
  CarTypeSpell: string
  /** 0.3 is 30 %. */
  MarkupRate?: number
  FlagStandardization: number
  /** Base units in one second unit. */
  Multiple: Numeric
  Unit1?: string
  Unit2?: string
  Unit1BarCode: string
  Unit2BarCode: string
  CostMethod: Numeric
  Introduction: string
  FlagShare: Numeric
  PartUseState: string
  Disabled: number
  WholeSalePrice: Numeric
  SuggestPrice: Numeric
  /** 1: the head office's record. */
  FlagMainData?: number
  CreateTime?: string
  EditTime?: string
}

export const PRICE_NAMES = [
  'SalePrice1',
  'SalePrice2',
  'SalePrice3',
  'InPrice1',
  'InPrice2',
  'InPrice3',
  'LowestPrice',
] as const
export type PriceName = (typeof PRICE_NAMES)[number]
export type UnitPriceField = `Unit${1 | 2}${PriceName}`

export interface PartUnits extends Record<UnitPriceField, Numeric> {
  PartID: string
  Unit1: string
  Unit2: string
  Unit2LastInPrice?: number
  Unit2LastOutPrice?: number
  /** 0 none, 1 the base unit, 2 the second unit. */
  BuyDefault: number
  SaleDefault: number
  /** The same as a switch for each unit, which only a save sets. */
  Unit1BuyDefault?: boolean
  Unit2BuyDefault?: boolean
  Unit1SaleDefault?: boolean
  Unit2SaleDefault?: boolean
  EditTime?: string
}

/** One company's own settings for a part. */
export interface PartEnt extends CommissionTerms {
  PartID: string
  NotVipPoint: number
  /** The supplier it is ordered from. */
  ClientID: string
  ClientName: string
  WarnBeginDate: string
  WarnEndDate: string
  WarnContent: string
  SupplyCycle: Numeric
}

export interface StorageWarn {
  PartID?: string
  StorageID: string
  StorageName: string
  Location: string
  HighStorageAmount: Numeric
  LowStorageAmount: Numeric
  /** In days. */
  SafeAmount: Numeric
}

export interface CommonCarType {
  PartID: string
  flagAdd: boolean
  CarType: string
  CarTypeID: Numeric
  LevelID: Numeric
  Brand: string
  Serial: string
  Volume: string
  Vender: string
  EditTime: string
}

export interface Replacement {
  PartID?: string
  S_KpsCodeTmp: string
  Quality: string
  S_Brand: string
  S_COemAbbrebiation: string
  S_EpcNo: string
}

/** An entry of the standardised part data. */
export interface StandardPart {
  PartID?: string
  name: string
  /** The quality, such as "原厂". */
  type: string
  brand: string
  kps_code: string
  car_oem: string
  price: number
}

export interface PartRecord {
  /** 1 new, 2 saved before. */
  flag?: 1 | 2
  changeBill?: '0' | '1'
  master: PartMaster
  PartEnt: PartEnt
  PartUnits: PartUnits
  StandardizationInfo: StandardPart
  StorageWarn: StorageWarn[]
  PartCarType: CommonCarType[]
  PartReplaceInfo: Replacement[]
  PartPics: { ID: string; PartID: string; Pic: string; RowNo: number }[]
  PartShare: (Company & { PartID?: string })[]
  PartInit: { PartID?: string }[]
  AttrList: { PartID?: string; AttrVal?: string }[]
}

/** A row of the parts master's list. */
export interface PartRow extends PartFacts, Certified {
  ID: string
  MainPic: string
}

export interface PartUnit {
  Unit: string
  BarCode: string
  UnitMultiple: number
}

export interface UnitPrices extends PartUnit, Record<Exclude<PriceName, 'LowestPrice'>, number> {
  CostPrice: number
  LastInPrice: number
  LastSalePrice: number
  /** What the bill's customer or supplier settled at last. */
  ClientPrice: number
}

/** Where a part lies, and at what cost. */
export interface PartPlace {
  StorageID: string
  StorageCode: string
  StorageName: string
  Location: string
  CostPrice: number
}

/** A part as bills find it. */
export interface SelectorPart extends PartFacts, Certified, PartPlace, CommissionTerms {
  PartID: string
  CommonCarType: string
  MainPic: string
  BusinessCategory?: string
  /** The base unit. */
  Unit: string
  /** The base unit first. */
  Prices: UnitPrices[]
  /** 2: the second unit is the default. */
  SaleDefault: number
  BuyDefault: number
  StorageAmount: number
  /** The stock of the one warehouse that is named. */
  ChooseStorageAmount?: number
}

/** What the bills' part selector hands back. */
export interface PartSelectorLine extends Omit<PartFacts, 'Brand' | 'Sort'>, PartPlace, PartUnit, CommissionTerms {
  PartID: string
  PartBrand: string
  PartSpec: string
  PartAttr: string
  CommonCarType: string
  Pic: string
  BusinessCategory: string
  Prices: UnitPrices[]
  BaseUnit: string
  Amount: number
  BaseUnitAmount: number
  /** Empty unless the user chose a warehouse. */
  StorageAmount: number | ''
  MaxAgio: number
  CostMoney: number
  OldPrice: number
  OldMoney: number
  TaxInPrice: number
  TaxInMoney: number
  TaxRate: number
  TraceCode?: string
  /** The default supplier. */
  ClientID?: string
  ClientName?: string
}

/** A part's stock in one warehouse. */
export interface PartStock extends PartPlace {
  PartID: string
  Amount: number
  CostMoney: number
  HighStorageAmount?: number
  LowStorageAmount?: number
}

/** A row of the stock query; the warehouse and the company come with the views that group by them. */
export interface StockRow extends PartFacts, PartStock, Record<`Unit1${PriceName}`, Numeric> {
  ID: string
  MainPic: string
  EntName: string
  Unit1: string
  Unit1BarCode: string
}

/** The side that did not happen is empty. */
export interface StockMovement {
  OpBillType: Numeric
  InOutBillDate: string
  ClientName: string
  InAmount: Numeric
  InPrice: Numeric
  InMoney: Numeric
  OutAmount: Numeric
  OutPrice: Numeric
  OutMoney: Numeric
  SalePrice: Numeric
  /** What remained of this movement. */
  AmountSum: Numeric
  MoneySum: Numeric
}

export interface SharedStock extends PartFacts {
  ID: string
  Amount: number
  Unit1: string
  details?: (Pick<StockRow, 'EntName' | 'StorageName' | 'Amount'> & Record<`Unit1SalePrice${1 | 2 | 3}`, Numeric>)[]
}

/** A part that can stand in for one on a bill. */
export interface ReplacePart extends Pick<PartFacts, 'PartCode' | 'PartName' | 'Brand' | 'Spec'> {
  PartID: string
  Unit1: string
  CommonCarType: string
}

export const SUIT_TEXTS = [
  'CarItemID',
  'PartID',
  'PartCode',
  'PartName',
  'PartBrand',
  'PartSpec',
  'PartAttr',
  'Brand',
  'BrandModel',
  'BrandSeries',
  'CarType',
  'CommonCarType',
  'Introduction',
  'OriginalCode',
  'PackingSpec',
  'Quality',
  'ReplaceCode',
  'Spec',
] as const
type SuitTexts = Record<(typeof SUIT_TEXTS)[number], string>

export type SuitPartRow = Partial<SuitTexts & { Price: number; Amount: number }>

/** A part that suits a car, as it is handed to a bill. */
export interface SuitPart extends SuitTexts {
  ID: string
  Amount: number
  TaxInPrice: number
  SuitTaxInPrice: number
  TaxInMoney: number
}
