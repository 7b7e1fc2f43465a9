import { addDay, formatDate } from '@shared/helpers/date'
import { isOn } from '@shared/helpers/records'
import { where } from '@shared/server/listQuery'
import { sends, type Condition, type ConditionRecord, type ConditionTable } from '@shared/ui/conditions/conditions'
import { quickRange } from '@shared/ui/dates/period'
import { dateRow, submissionRows } from '../lists/conditions'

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
  path: '/dailyReportConditions',
  rows: {
    日报日期: switched('checkedDailyDate', '按日报日期', [
      dateRow('dailyBeginDate', '开始日期', { where: sends('dailyBeginDate', '>=', 'date', 'dailyDate') }),
      dateRow('dailyEndDate', '结束日期', {
        where: ({ dailyEndDate }) =>
          dailyEndDate ? [where('dailyDate', '<', formatDate(addDay(dailyEndDate, 1)))] : [],
      }),
    ]),
    提交时间: switched('checkedCreateTime', '按提交时间', submissionRows('CreateTime')),
  },
}
