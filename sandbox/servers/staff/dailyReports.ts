/*
 * Stores daily reports, with samples to start from, and sends them through the shared audit.
 * `submit` checks department, date and duplicates before handing over to `reportAudit`, which owns
 * status and levels. Other modules read reports through `writtenReports` or `passedReports`, then
 * flatten them with `linesOf` and add them up with `totalsOf`. Five of the paths also serve
 * saturation sheets, and the data of each request decides which of the two handles it.
 */
import { type Fields, refuse } from '../../core/http'
import { daysAgo, happened } from '../../core/time'
import { collection } from '../../core/world'
import { figure, sum } from '../shop/books/bills'
import { HEAD_OFFICE, type Person } from '../shop/people'
import { colleague, nameOf } from './account'
import { type AuditedRecord, auditing, auditOf, auditSoFar } from './audit'
import { ADVISER, Audited, SAMPLE_STAFF, TECH } from './auditFlows'
import { stampOf } from './companyRecords'
import { sampleDays, scatter, USUAL_WORK } from './samples'
import { isAboutSaturation, saturationActions } from './saturation'
import { type StaffActions, staffActions } from './server'

interface ReportLine {
  TypeName: string
  FieldName: string
  FinishNum: number
  FinishMoney: number
  GrossProfit: number
}

export interface Report extends AuditedRecord {
  DailyDate: string
  details: ReportLine[]
}

/** A day in a shop that slowly grows. Everybody keeps to one item of each type. */
const sampleLines = (place: number, back: number) =>
  USUAL_WORK.flatMap(({ type, items, price, margin, perDay }, kind): ReportLine[] => {
    const luck = scatter(place * 977 + back * 5 + kind + 1)
    // With `perDay` 4, today (`back` 0) and 0.5 from both scatter calls, this is 4 × 1.1 × 1.0 +
    // 0.5 = 4.9, so 4 jobs. Fifty days back the growth factor is 1.0 instead of 1.1.
    const FinishNum = Math.floor(perDay * (1.1 - back / 500) * (0.7 + 0.6 * scatter(place + 7)) + luck)
    // Rounds the price of one job to tens before multiplying: a price of 128 at a factor of 1.0
    // becomes 130, and 4 jobs bring 520.
    const FinishMoney = FinishNum * Math.round((price * (0.8 + 0.4 * scatter(luck * 1000))) / 10) * 10
    // A type with no jobs that day gets no line, rather than one full of zeros.
    return FinishNum
      ? [
          {
            TypeName: type,
            FieldName: items[place % items.length]!,
            FinishNum,
            FinishMoney,
            GrossProfit: Math.round(FinishMoney * margin),
          },
        ]
      : []
  })

/** How many levels today's reports have passed, where not all. The two who log in have still to write theirs. */
const PASSED_TODAY: Record<string, number> = { 'emp-5': 0, 'emp-6': 0, 'emp-8': 0, 'emp-7': 1 }

export const reports = collection<Report>(() =>
  sampleDays().flatMap((DailyDate, back) => {
    const CreateTime = happened(back, '18:05:00')
    return SAMPLE_STAFF.flatMap((UserID, place) => {
      // `back` 0 is today.
      if (!back && [ADVISER, TECH].includes(UserID)) return []
      const writer = { UserID, UserName: nameOf(UserID), ApplyID: UserID, ApplyUser: nameOf(UserID) }
      // Passing undefined brings in the default of `auditSoFar`, which means all levels. That
      // holds for earlier days and for today's writers who are not in the table. 'emp-7' has 1 of
      // 2 levels passed, so that report still waits for the second.
      const audit = auditSoFar(Audited.reports, UserID, CreateTime, back ? undefined : PASSED_TODAY[UserID])
      return {
        ID: `report-${place}-${back}`,
        ...stampOf(HEAD_OFFICE),
        ...writer,
        DailyDate,
        CreateTime,
        details: sampleLines(place, back),
        ...audit,
      }
    })
  }),
)

/**
 * Shares the `reports` array, so whatever the audit stores, changes or removes shows in every
 * figure here.
 */
export const reportAudit = auditing(reports, Audited.reports, 'DailyStatus')

/** All reports of the days that begin with `period`, whether their audit has passed or not. */
export const writtenReports = (company: string, period: string) =>
  reports.filter(({ EntInnerCode, DailyDate }) => EntInnerCode === company && DailyDate.startsWith(period))

/** Only these count toward a target or a figure. */
export const passedReports = (company: string, period: string) =>
  writtenReports(company, period).filter(({ status }) => status === 1)

/**
 * Without a type, lines of all types are returned.
 */
export const linesOf = (some: Report[], type?: string) =>
  some.flatMap(({ details }) => details).filter(({ TypeName }) => !type || TypeName === type)

export const totalsOf = (lines: ReportLine[]) => ({
  num: sum(lines, ({ FinishNum }) => FinishNum),
  money: sum(lines, ({ FinishMoney }) => FinishMoney),
  gain: sum(lines, ({ GrossProfit }) => GrossProfit),
})

/** What a company's people reported of the type 业务 for a day. */
export const businessReportsOf = (company: string, day: string) =>
  writtenReports(company, day)
    .filter(({ status }) => status >= 0)
    .map((report) => ({
      DailyID: report.ID,
      DailyUser: nameOf(report.UserID),
      LastDate: report.CreateTime,
      lines: linesOf([report], '业务').map(({ FieldName, FinishNum, FinishMoney }) => ({
        item: FieldName,
        Num: FinishNum,
        Money: FinishMoney,
      })),
    }))

/**
 * Refuses a missing list as well as an empty one. Only these five fields are copied, so anything
 * else sent with a line is not stored.
 */
const storedLines = (details: Fields[]): ReportLine[] =>
  details?.length
    ? details.map(({ TypeName, FieldName, FinishNum, FinishMoney, GrossProfit }) => {
        return {
          TypeName,
          FieldName,
          FinishNum: figure(FinishNum),
          FinishMoney: figure(FinishMoney),
          GrossProfit: figure(GrossProfit),
        }
      })
    : refuse('请添加日报明细')

function submit(given: Fields, person: Person) {
  const { ID, UserID, DailyDate } = given
  if (colleague(UserID, person).DeptInnerCode !== person.DeptInnerCode) refuse('只能为本部门的员工填写日报')
  // The negated form also refuses a missing date, because comparing undefined is false either way.
  // Dates are compared as text, which works while both are written as year, month and day.
  if (!(DailyDate <= daysAgo(0))) refuse('日期不能晚于今天')
  // Leaves out the report under change, so it can keep its own day. A new one has no ID and is
  // compared with all. The test goes by the employee, whoever files the report.
  if (reports.some((other) => other.ID !== ID && other.UserID === UserID && other.DailyDate === DailyDate))
    refuse('该员工当天的日报已存在')
  // `storedLines` runs while the arguments are built, so empty details are refused before the
  // audit touches a record.
  reportAudit.submit(given, { DailyDate, details: storedLines(given.details) }, person)
}

const sharedWithSheets: StaffActions = {
  '/DailyReport/AddDailyReport': submit,
  '/DailyReport/GetDailyReportList': reportAudit.ownList,
  '/DailyReport/GetAllDailyReportList': (request, person) => reportAudit.page(reports, request, person),
  '/DailyReport/DeleteDailyDetailApply': reportAudit.remove,
  '/DailyReport/GetCheckDailyDetailByID'({ nameOrID }, person) {
    const report = reportAudit.read(nameOrID, person)
    // Who asks knows the id.
    const { ID, ...shown } = reportAudit.shown(report)
    // The audit's view is taken from the stored report, because `shown` has already lost its
    // levels and status.
    return { ...shown, DailyDate: `${report.DailyDate} 00:00:00`, ...auditOf(report, person) }
  },
}
// Saturation sheets travel through the same five actions.
for (const [path, action] of Object.entries(sharedWithSheets))
  staffActions({
    // The choice is made per request, not when the path is registered. `saturationActions` must
    // have an entry for each of these five paths, as the `!` takes it for granted.
    [path]: (data, ...caller) => (isAboutSaturation(data) ? saturationActions[path]! : action)(data, ...caller),
  })

staffActions({
  '/DailyReport/GetDailyAuditFlows': reportAudit.plannedFlow,
  '/DailyReport/GetCheckDailyDetailList': reportAudit.inbox,
  '/DailyReport/RejectDailyDetailApply': reportAudit.sendBack,
  '/DailyReport/CheckDailyDetailApply': ({ dailyid, status, comments, isEdit, details }, person) =>
    reportAudit.decide(dailyid, status, comments, person, isEdit ? { details: storedLines(details) } : undefined),

  /** Proposes the employee's last item of the type 业务 again, without its figures. */
  '/DailyReport/GetDailyDetails'({ nameOrID, remark: day }, person) {
    // Refuses an employee of another company before looking at any report.
    const { ID } = colleague(nameOrID, person)
    // Takes reports strictly before the day, whatever their audit status, newest first. `filter`
    // returns a new array, so sorting it does not reorder the stored collection.
    const earlier = reports
      .filter(({ UserID, DailyDate }) => UserID === ID && DailyDate < day)
      .sort((a, b) => b.DailyDate.localeCompare(a.DailyDate))
    // Lines follow the order of the reports, so the first is from the newest report that has this
    // type; newer ones without it are passed over. With none at all the answer is an empty list.
    return linesOf(earlier, '业务')
      .slice(0, 1)
      .map((line) => ({ ...line, FinishNum: 0, FinishMoney: 0, GrossProfit: 0 }))
  },
})
