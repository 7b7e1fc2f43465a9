import type { Audit } from '../audit/records'
import type { Figure, Person } from '../core/records'

export interface DailyReportLine extends Partial<Person> {
  TypeName: string
  FieldName: string
  FinishNum: Figure
  FinishMoney: Figure
  GrossProfit: Figure
  /** 客单价, which the app works out. */
  Price: Figure
  DailyDate?: string
}

/** The `Person` is whose day it is; `ApplyID` is who handed it in. */
export interface DailyReport extends Person, Audit {
  ID?: string
  ApplyID: string
  ApplyUser: string
  DailyDate: string
  details: DailyReportLine[]
  DailyStatus?: Figure
  /** The level in progress, from 0. */
  Step?: Figure
  CreateTime?: string
}
