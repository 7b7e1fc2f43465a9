import { formatDate, MonthFirstDate } from '@shared/helpers/date'
import { type Operator, type QueryCondition, where } from '@shared/server/listQuery'
import { shopOption } from '@shared/session/options'
import { companyFields } from '@shop/bills/defaults'

type Texts =
  | `${'Ent' | 'Area' | 'Group'}${'InnerCode' | 'Name'}`
  | `Emp${'ID' | 'Name'}`
  | `Storage${'IDs' | 'Names'}`
  | 'PerfPersonName'
  | 'DeptName'
  | 'Statistics'
  | 'FlagTax'
  | 'BeginTime2'
  | 'EndTime2'

/** What a report is asked for. Each holds only the fields that its panel offers. */
export interface ReportQuery extends Partial<Record<Texts, string>> {
  BeginTime: string
  EndTime: string
  /** How closely the dashboard names the periods that it compares. */
  dateType?: 'day' | 'month' | 'year'
  /** Only people with commission. */
  flagMoney?: boolean
  /** Which of two periods apply, in reports that have two. */
  selectDate1?: boolean
  selectDate2?: boolean
}

export type Period = Pick<ReportQuery, 'BeginTime' | 'EndTime'>

/** This month, in the operator's company. */
export const firstQuery = (own?: Partial<ReportQuery>): ReportQuery => ({
  BeginTime: MonthFirstDate(),
  EndTime: formatDate(),
  ...companyFields(),
  ...own,
})

/** "0" with tax, "1" without; empty when the shop has not said. */
export const shopTaxBasis = () => ({ FlagTax: shopOption(101002) ?? '' })

export const during = ({ BeginTime, EndTime }: Period, field = 'BillDate', until: Operator = '<=') => [
  where(field, '>=', `${BeginTime} 00:00:00`, 'datetime'),
  where(field, until, `${EndTime} 23:59:59`, 'datetime'),
]

/** A condition for each of these fields that holds something. */
export const given = (query: ReportQuery, operators: Partial<Record<Texts, Operator>>): QueryCondition[] =>
  Object.entries(operators).flatMap(([field, operator]) => {
    const value = query[field as Texts]
    return value ? [where(field, operator, value)] : []
  })

/** The period, then the given fields: what most reports send. */
export const paramOf = (query: ReportQuery, operators: Parameters<typeof given>[1]) => [
  ...during(query),
  ...given(query, operators),
]
