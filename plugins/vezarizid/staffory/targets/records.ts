import type { Figure, Person, REPORT_TYPES } from '../core/records'

/** What one employee is to reach in one item. */
export interface GoalRow extends Person {
  ID?: string
  MainID?: string
  PlanType: string
  PlanItem: string
  GoalNum: Figure
  GoalMoney: Figure
  GoalUnitPrice: Figure
  GoalDate?: string
}

/** A company's target for one month. */
export interface MonthlyPlanSetting {
  MainID?: string
  GoalName: string
  /** The month's first day; "YYYY-MM" on the screens. */
  GoalDate: string
  details: GoalRow[]
}

export interface TargetRow {
  ID: string
  GoalName: string
  GoalDate?: string
  CreateUserName?: string
  CreateTime?: string
  IsFinish: Figure
}

/** A goal beside what the daily reports have made of it. `moneypercentage` is a fraction. */
export type Completion = { PlanType: string; PlanItem?: string } & Record<
  | 'GoalNum'
  | 'GoalMoney'
  | 'GoalUnitPrice'
  | 'FinishGoalNum'
  | 'FinishGoalMoney'
  | 'FinishUnitPrice'
  | 'GrossProfit'
  | 'moneypercentage',
  Figure
>

type ByType<Suffix extends string> = `${keyof typeof REPORT_TYPES}${Suffix}`

/** What one daily report added. */
export type DailyCompletion = { DailyMainID: string; date: string; DailyDate?: string } & Record<
  Exclude<ByType<'Num' | 'Money'>, 'SaleMoney'> | 'saleMoney' | 'RepairNum' | 'GrossProfit',
  Figure
>

export interface PlanProgress {
  main?: { GoalName: string; GoalDate: string; UserName: string }
  details?: (Completion & Person)[] | null
  reports?: DailyCompletion[] | null
}

export interface CompanyPlanProgress {
  GoalDate: string
  types?: Completion[] | null
  users?: (Person & { MainID: string } & Record<string, Figure>)[] | null
}
