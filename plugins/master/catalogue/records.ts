import type { InquiryLine } from '../sourcing/records'

type Figure = string | number | null

/** One car model. `plevelid` is the key that the catalogue's actions call `tid`. */
export interface CatalogueCarType {
  plevelid: string
  psalename: string
  pbrand: string
  pvender?: string
  pserial?: string
  pgearexp?: string
  pvolume?: string
  pcaryear?: string
  /** The key of the series' picture. */
  cSeriesBBG?: string
  vin?: string
}

export type ModelRecord = Record<
  | 'tid'
  | 'cTimerModelName'
  | 'cOemBrand'
  | 'cseries'
  | 'cseriesBBG'
  | 'ctimerRemarkTransmisType'
  | 'tcapacityInLitrel'
  | 'cmodelYear'
  | 'cdriveForm'
  | 'cfuelType'
  | 'cengineModel'
  | 'tpostCode'
  | 'cmsrpnewLaunach',
  string
>

export interface SeriesKey {
  cOemBrand: string
  /** The maker, in the server's spelling. */
  cOemAbbrebiation: string
  cSeriesName: string
}

export type EpcCartLine = InquiryLine

export interface StandardName {
  timerStandName: string
}

export interface ListPrice {
  kps_code_tmp: string
  price: number | string
}

/** Where a part sits in its car. */
export interface PartPlace {
  timer_assembly?: string
  timer_sub_assembly?: string
  remark_detail?: string
  pic_path: string
  /** Its number in the drawing. */
  pic_sequence: Figure
}

export interface PartRow extends PartPlace {
  enable: Figure
  /** The standard name; `timer_name` is the one for this model. */
  kps_name: string
  timer_name?: string
  kps_code: string
  kps_code_tmp: string
  remark_brief?: string
}

export interface DrawingRow extends Pick<PartRow, 'enable' | 'kps_name' | 'pic_path'> {
  pic_num: string
  pic_name: string
}

export interface NumberedPart {
  name: string
  type: string
  brand: string
  car_oem: string
  price: Figure
}

export type OriginalReplacement = Record<'kps_code' | 'c_oem_abbrebiation' | 'c_oem_brand', string>
export type BrandReplacement = Record<'part_code' | 'part_brand', string>
export type FittingModel = Record<'c_oem_brand' | 'c_series_BBG' | 'timer_type' | 'c_timer_model_name', string>

export interface MaintenanceItem {
  /** The name of the group that it belongs to. */
  typeName: string
  otherName: string
  /** Joined by commas. */
  partNames: string
}

export interface MaintenanceEntry {
  KPS_NAME: string
  /** The maker's part number, or "无件号". */
  M_NO?: string
  M_ACTION?: string
  /** How much is used. */
  M_USERLEVEL?: Figure
  M_UNIT?: string
  M_PRICE?: Figure
  M_COMMENTS?: string | null
  M_MONTH?: Figure
  M_KILOMETER?: Figure
}
