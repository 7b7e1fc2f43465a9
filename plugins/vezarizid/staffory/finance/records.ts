import type { Figure } from '../core/records'
import type { Sheet } from '../sheets/sheetKind'

/** An income or expense sheet. Its date and its amounts stand under the names that its kind lists. */
export interface MoneySheet extends Sheet {
  CreateDate?: string
  [field: string]: Figure
}

export interface GainRow {
  ID: string
  /** A month, or a year. */
  DailyDate: string
  TotalIncome: Figure
  TotalCost: Figure
  TotalGain: Figure
}

/** Its rates are fractions. */
export type GainRecord = GainRow & Record<`${string}Rate` | 'PersonMoney' | 'PersonGain' | 'DeskMoney', Figure>

export type ContributionFigure =
  'MoneyToatal' | 'GainTotal' | 'GainPercent' | 'SalaryTotal' | 'PriceCreate' | 'MonthyMoney'
export type Contribution = { ID: string; UserName: string } & Record<ContributionFigure, Figure>
