/*
 * Describes the filter screen of the daily reports: two groups of rows, each behind a switch, and
 * the values they start with. A group's rows add their conditions only while its switch is on, so
 * each row passed in needs a `where` of its own.
 */
import { isOn } from '@shared/helpers/records'
import type { Condition, ConditionRecord, ConditionTable } from '@shared/ui/conditions/conditions'
import { quickRange } from '@shared/ui/dates/period'
import { dayRows, submissionRows } from '../lists/conditions'
import { dailyScreens } from './routes'

/**
 * Starts with the present month by report day, and with the submission time switched off.
 */
export function defaultConditions(): ConditionRecord {
  const { beginTime, endTime } = quickRange('month')
  return { checkedDailyDate: '1', dailyBeginDate: beginTime, dailyEndDate: endTime, checkedCreateTime: '0' }
}

/** Rows that count only while their switch is on. */
const switched = (field: string, label: string, rows: Condition[]): Condition[] => [
  { field, label, control: 'switch' },
  ...rows.map((row): Condition => ({ ...row, where: (con) => (isOn(con[field]) ? row.where!(con) : []) })),
]

export const reportFilter: ConditionTable = {
  screen: dailyScreens.dailyReportConditions,
  rows: {
    日报日期: switched('checkedDailyDate', '按日报日期', dayRows('dailyDate', 'dailyBeginDate', 'dailyEndDate')),
    提交时间: switched('checkedCreateTime', '按提交时间', submissionRows('CreateTime')),
  },
}
