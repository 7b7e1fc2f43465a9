type Figures<Name extends string> = Record<Name, number>

interface OfBill {
  BillType: number | string
  BillNo: string
  BillID: string
}

export interface Management {
  YingYeEReport?: Figures<'YingYeZongE' | 'YingYeChengBen' | 'ChunLiRun'>
  FuWuReport?: Figures<'JinChangTaiCi' | 'KeDanJia'>
  KuCunReport?: Figures<'RuKuJinE' | 'ChuKuJinE'>
}

/** `One` is the latest day or month; "Tc" counts the settled cars. */
export type Trend = Partial<Figures<`${'One' | 'Two' | 'Three' | 'Four' | 'Five' | 'Six' | 'Seven'}${'' | 'Tc'}`>>

export type CompanyRank = { EntName: string } & Figures<'YingYeE' | 'YingYeChengBen' | 'ChunLiRun' | 'FeiYong' | 'QiTa'>

export interface CategoryRow
  extends
    Figures<'WorthMoney' | 'SettleCount' | 'ItemTaxInMoney' | 'PartTaxInMoney' | 'CostMoney' | 'Gain'>,
    Record<`${'Settle' | 'Worth' | 'Cost' | 'Profit'}Ratio`, number | string> {
  BusinessCategory: string
}

/** A line of a statement. */
export interface ReportLine {
  /** The code of the line. */
  Item: string
  ExportTitle: string
  Money: number
  /** "center" marks a sub-line. */
  Align?: string
}

export interface Receipt extends OfBill {
  BillDate: string
  RecvMoney: number
  // The bill that the money was for.
  OpBillType: number
  OpBillNo: string
  OpBillID: string
  OpBillDate: string
  ClientName: string
  CarCode: string
}

type Settlements = Figures<'SettleCount' | 'SettleMoney' | 'ClientPrice'>

export interface ServiceReport extends Figures<`${'ServiceOrder' | 'Repair' | 'Service' | 'Settle'}Count`> {
  Worth: Record<string, number | string>[]
  Category: (Settlements & { BusinessCategory: string })[]
  CarTypes: (Settlements & { CarType: string })[]
  ServiceOrderRatio: string
  RepairRatio: string
}

export type Output = Figures<'SettleCount' | 'Worth' | 'CostMoney' | 'Gain'>
export type GroupOutput = Output & { Name: string }
export type AdviserOutput = Output & { EmpID: string; EmpName: string; ServiceCount: number }

export type TechnicianTotals = Figures<'WorthMoney' | 'CostMoney' | 'Gain'>
export interface TechnicianRow
  extends TechnicianTotals, Figures<'AssignItemMoney' | 'AssignManHour' | 'PartTaxinMoney'> {
  /** 1: the technician's total. Any other row is one business category. */
  Kind: number
  EmpID: string
  EmpName: string
  BusinessCategory: string
}

export interface CommissionLine extends OfBill, Figures<'TaxInMoney' | 'NormPerfMoney' | 'ActualPerfMoney'> {
  PerfKindName: string
  /** The goods or the work. */
  PerfName: string
  BillSettleTime: string
  PerfType: number
  PerfTypeVal: number | string
}

export interface CommissionSummary extends Figures<`${'HYK' | 'XS' | 'SG' | 'LL' | 'Sum'}PerfMoney`> {
  PerfPersonName: string
  DeptName: string
  PersonPerfDetail?: CommissionLine[]
}

export type Allotted = Record<'EmpID' | 'EmpName' | 'DeptOrGroup' | 'EntName', string> & { PerfMoney?: number }
export type AllottedBill = OfBill &
  Record<'CarCode' | 'PerfPersonNames' | 'PerfPersonRates', string> &
  Figures<'PerfMoney' | 'ActualPerfSum'>

export interface TurnoverBill extends Figures<'ShouldMoney' | 'CostMoneySum' | 'RecvCheapMoney' | 'Gain'> {
  ID: string
  BillNo: string
  BillType: number | string
  BillDate: string
  PersonName: string
  ClientName: string
}

export interface AccountReceipts {
  /** `OTCol` names the rows' field that holds the account's amount. */
  list: { CashBankCode: string; OTCol: string }[]
  rows: Record<string, number | string>[]
}

export type MigratedBill = Record<
  'BillNo' | 'CarCode' | 'MainRepairer' | 'BusinessCategory' | 'BillDate' | 'BillSettleTime',
  string
> &
  Figures<'RecvMoneySum' | 'ThisMileage'>

export interface MigratedLines {
  items?: (Record<'ItemName' | 'ItemCode', string> & Figures<'ManHour' | 'TaxInMoney' | 'CostPrice' | 'CostMoney'>)[]
  parts?: (Record<'PartName' | 'PartCode' | 'PartBrand' | 'PartSpec', string> & Figures<'Amount' | 'TaxInMoney'>)[]
}
