import type { Company, Figure } from '../core/records'

export interface DayHead extends Company {
  /** Given by the server. */
  ID?: string
  BusinessDate: string
  LastDate?: string
}

export interface RecheckLine {
  RepairerS: string
  CarCode: string
  /** In litres. */
  OilDiff: Figure
  /** Check items left undone. */
  MissNum: Figure
}

export interface Recheck {
  main: DayHead & { CheckUser: string }
  billreviewds: RecheckLine[]
}

interface OfStatistic extends Company {
  ID: string
  MainID?: string
}

/** Cars and amounts of one business class, by the bills and by the daily reports. */
export interface Summary
  extends Partial<OfStatistic>, Record<'BillNum' | 'ReportNum' | 'BillMoney' | 'ReportMoney', Figure> {
  BillType: string
}

export interface ServiceLine extends OfStatistic {
  /** The bill's `ID`. */
  MID: string
  /** 1 on a line that was added on the phone. */
  GVID?: number
  CreateDate?: string
  BusinessCategory: string
  ItemName: string
  TaxInMoney: Figure
  /** Names, joined by ",". */
  RepairerS: string
  CarCode?: string
  CarType?: string
}

export interface Service {
  servicem: OfStatistic & {
    CarCode: string
    CarType: string
    BillSettleTime: string
    Money: Figure
    /** Both with a "," at each end. */
    BusinessCategorys: string
    RepairerS: string
  }
  serviceds: ServiceLine[]
}

interface DailyEntry {
  DailyID: string
  DailyUser: string
  LastDate: string
  BusinessNum: Figure
  BusinessMoney: Figure
}

export interface Statistic {
  main: DayHead
  summarys: Summary[]
  services: Service[]
  dailys: DailyEntry[]
}

export type StatisticRow = DayHead & { DailyNum: Figure; IsConsistent: Figure }
