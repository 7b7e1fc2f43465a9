// The query of the trade history.
import { where } from '@shared/server/listQuery'
import { type ConditionRecord, sends } from '@shared/ui/conditions/conditions'
import { companyOrAll, dateRow } from '@shop/ui/conditions/rows'
import dayjs, { type Dayjs } from 'dayjs'

const between = (from: Dayjs, to = dayjs()) => ({
  BeginTime: from.format('YYYY-MM-DD'),
  EndTime: to.format('YYYY-MM-DD'),
})
const lastYear = () => dayjs().subtract(1, 'year')

export const RANGES = {
  去年: () => between(lastYear().startOf('year'), lastYear().endOf('year')),
  近三月: () => between(dayjs().subtract(3, 'month')),
  近六月: () => between(dayjs().subtract(6, 'month')),
  今年: () => between(dayjs().startOf('year')),
}

export const rangeOf = ({ BeginTime, EndTime }: ConditionRecord) =>
  Object.entries(RANGES).find(([, days]) => days().BeginTime === BeginTime && days().EndTime === EndTime)?.[0]

export const PERIOD_AND_COMPANY = [
  dateRow('BeginTime', '开始时间'),
  dateRow('EndTime', '结束时间'),
  companyOrAll([], { placeholder: '请选择公司名称' }),
]

export interface Narrowing {
  byPart: boolean
  bySupplier: boolean
}

export const historyConditions = (con: ConditionRecord, { byPart, bySupplier }: Narrowing) => [
  where('BillDate', '>', con.BeginTime ?? '', 'datetime'),
  where('BillDate', '<', `${con.EndTime} 23:59:59`, 'datetime'),
  ...sends('EntInnerCode', '=')(con),
  ...(bySupplier ? sends('ClientID', '=')(con) : []),
  ...(byPart ? sends('PartID', '=')(con) : []),
]
