/*
 * Keeps monthly saturation sheets in a collection and answers the list, detail, delete and add
 * requests for them. The action table is exported rather than registered here. Since its paths
 * carry daily-report names, `isAboutSaturation` judges by a request's fields whether this table
 * should answer it.
 */
import dayjs from 'dayjs'
import type { Condition } from '../../../plugins/vezarizid/staffory/core/server/listRequest'
import type { Fields } from '../../core/http'
import { now } from '../../core/time'
import { collection } from '../../core/world'
import { HEAD_OFFICE, type Person } from '../shop/people'
import { companyPage, type CompanyRecord, keepOnce, readable, removeRecord, stampOf } from './companyRecords'

const sheets = collection<CompanyRecord>(() => [
  {
    ID: 'saturation-1',
    ...stampOf(HEAD_OFFICE),
    UserID: 'emp-3',
    UserName: '王建国',
    ApplyID: 'emp-1',
    ApplyUser: '陈远',
    DailyDate: dayjs().subtract(1, 'month').format('YYYY-MM'),
    CreateTime: dayjs().format('YYYY-MM-01 00:00:00'),
    Num: 86,
    Money: 61_240,
    details: [
      { Title: '机滤', StandardSaturation: 1.167, StandardPrice: 387, Num: 84, Money: 33_180 },
      { Title: '空气滤芯', StandardSaturation: 0.321, StandardPrice: 78, Num: 31, Money: 2_635 },
      { Title: '空调滤芯', StandardSaturation: 0.277, StandardPrice: 89, Num: 19, Money: 1_862 },
      { Title: '火花塞', StandardSaturation: 0.094, StandardPrice: 235, Num: 9, Money: 2_520 },
    ],
  },
])

/** Nothing marks a request as being about a sheet rather than a daily report, but its form gives it away. */
export function isAboutSaturation({ nameOrID, details, conditionalModel }: Fields) {
  // An ID settles it alone: one that no sheet has gives false, whatever else was sent.
  if (nameOrID) return sheets.some(({ ID }) => ID === nameOrID)
  if (!conditionalModel) return details?.[0]?.StandardSaturation != null
  const valueOf = (field: string) =>
    (conditionalModel as Condition[]).find(({ FieldName }) => FieldName === field)?.FieldValue
  // A condition on UserID leaves the length of DailyDate to decide: '2024-05' has 7 characters,
  // '2024-05-01' has 10. A missing date becomes 'undefined', 9 characters, and so gives false.
  return valueOf('UserID') ? String(valueOf('DailyDate')).length === 7 : !!valueOf('PentID')
}

const list = (request: Fields, person: Person) => companyPage(sheets, request, person)

export const saturationActions: Record<string, (data: Fields, person: Person) => unknown> = {
  '/DailyReport/GetDailyReportList': list,
  '/DailyReport/GetAllDailyReportList': list,
  '/DailyReport/GetCheckDailyDetailByID': ({ nameOrID }, person) => readable(sheets, nameOrID, person),
  '/DailyReport/DeleteDailyDetailApply': ({ nameOrID }, person) => removeRecord(sheets, nameOrID, person),
  '/DailyReport/AddDailyReport'(sheet, person) {
    // Money comes after the spread so that the number replaces the sent value.
    const given = { CreateTime: now(), ...sheet, Money: Number(sheet.Money) }
    // The key joins employee and month, so the same employee can have sheets for different months.
    keepOnce(sheets, given, person, (row) => row.UserID + row.DailyDate, '该员工当月的项目饱和度分析已存在')
  },
}
