import { addDay, formatDate } from '@shared/helpers/date'
import { isBlank } from '@shared/helpers/records'
import { where } from '@shared/server/listQuery'
import { type Condition as Row, type ConditionRecord, conditionsOf, sends } from '@shared/ui/conditions/conditions'
import { pickedOn } from '@shared/ui/conditions/rows'
import OtDate from '@shared/ui/dates/OtDate.vue'
import { quickRange } from '@shared/ui/dates/period'
import { coreScreens } from '@staff/core/routes'
import type { Company } from '../core/records'
import { type Condition, transferCondition } from '../core/server/listRequest'
import { staffStore } from '../core/staffStore'

/** Another company's records are only looked at. */
export const isVisiting = () => !!staffStore.OtherCompanyInfo

/** The company in view, without what else is known of it. */
export function companyInView(): Company {
  const { EntInnerCode, PentID } = staffStore.company!
  return { EntInnerCode, PentID }
}

export const ofCompany = ({ EntInnerCode, PentID }: Company = companyInView()) => [
  transferCondition('EntInnerCode', '=', EntInnerCode),
  transferCondition('PentID', '=', PentID),
]

/** No condition while the value is empty. The comparison row says "<>" where this server says "!=". */
export const ifGiven = (field: string, operator: string, value: unknown): Condition[] =>
  isBlank(value) ? [] : [transferCondition(field, operator === '<>' ? '!=' : operator, value)]

// Lists end a range of days in two ways. Both take in the last day; an empty side is open.
export const untilNextDay = (field: string, { BeginTime, EndTime }: ConditionRecord) => [
  ...ifGiven(field, '>=', BeginTime),
  ...ifGiven(field, '<', EndTime && formatDate(addDay(EndTime, 1))),
]

export const untilLastMinute = (field: string, { BeginTime, EndTime }: ConditionRecord) => [
  ...ifGiven(field, '>=', BeginTime),
  ...ifGiven(field, '<=', EndTime && `${EndTime} 23:59`),
]

export function thisMonth(): ConditionRecord {
  const { beginTime, endTime } = quickRange('month')
  return { BeginTime: beginTime, EndTime: endTime }
}

/** What these rows of an advanced query ask for, in this server's form. */
export const askedBy = (rows: Row[], con: ConditionRecord) =>
  conditionsOf({ rows }, con).flatMap(({ f, o, v }) => ifGiven(f, o, v))

export const dateRow = (field: string, label: string, more?: Partial<Row>): Row => ({
  field,
  label,
  placeholder: `请选择${label}`,
  control: OtDate,
  props: { showDel: true },
  ...more,
})

const TO_THE_MINUTE = { isDetail: true, showDel: true }

/** The rows for the first and the last day on which a record was handed in. */
export const submissionRows = (column: string) => [
  dateRow('SubmittedFrom', '开始时间', {
    props: TO_THE_MINUTE,
    where: sends('SubmittedFrom', '>=', 'datetime', column),
  }),
  dateRow('SubmittedUntil', '结束时间', {
    props: TO_THE_MINUTE,
    where: sends('SubmittedUntil', '<', 'datetime', column),
  }),
]

/** `BeginTime` and `EndTime` as rows of the advanced query. The last day counts up to its last minute. */
export const periodRows = (column: string, after: '>' | '>=' = '>=') => [
  dateRow('BeginTime', '开始时间', { where: sends('BeginTime', after, 'date', column) }),
  dateRow('EndTime', '结束时间', {
    where: ({ EndTime }) => (EndTime ? [where(column, '<=', `${EndTime} 23:59`)] : []),
  }),
]

/** The first and the last day as rows of the advanced query. The last one counts whole. */
export const dayRows = (column: string, first = 'BeginTime', last = 'EndTime') => [
  dateRow(first, '开始日期', { where: sends(first, '>=', 'date', column) }),
  dateRow(last, '结束日期', {
    where: ({ [last]: day }) => (day ? [where(column, '<', formatDate(addDay(day, 1)))] : []),
  }),
]

/** A part of somebody's name, typed or picked. */
export const personRow = (field: string, label: string, placeholder: string) =>
  pickedOn(
    field,
    label,
    {
      screen: coreScreens.operatorindex,
      query: { extra: '', paramName: field },
      typable: true,
      take: ({ UserName }) => ({ [field]: UserName }),
    },
    { placeholder, props: { clear: true } },
  )

export const YES_OR_NO = [
  { text: '是', value: '1' },
  { text: '否', value: '0' },
]
