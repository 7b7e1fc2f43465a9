// What the owner and the agency read: sums over reports, meetings, points and targets.
import type { Fields } from '../../core/http'
import { cents, sum } from '../shop/books/bills'
import { companies, type Person } from '../shop/people'
import { BOSSES, companyAskedFor, forRoles, staffOf } from './account'
import { stampOf } from './companyRecords'
import { linesOf, passedReports, type Report, totalsOf, writtenReports } from './dailyReports'
import { MEETING_NAMES, meetingsIn, reworksOf } from './meetingRecords'
import { pointsIn, pointsOf } from './points'
import { meeting, pageOf, staffActions } from './server'
import { salaryOf } from './settings'
import { completionOf, forEachType, ofType, progressOf, ratio, targetsIn } from './targets'

/**
 * Keeps the first seven characters, the `YYYY-MM` of a date. A missing date becomes 'undefin',
 * which no report date begins with, so such a request finds no reports instead of all of them.
 */
const monthOf = (date: unknown) => String(date).slice(0, 7)
/**
 * Goes by whom a report is about, not by who filed it, so one entered by a colleague counts for
 * the employee.
 */
const writtenBy = ({ ID }: Person, reports: Report[]) => reports.filter(({ UserID }) => UserID === ID)
/**
 * Uses the first target found for the month; without one, `progressOf` is handed undefined.
 * Leaving out `userId` asks for the company as a whole.
 */
const goalsIn = (company: string, month: string, userId?: string) => progressOf(targetsIn(company, month)[0], userId)
const shops = companies.map((company) => ({ ...stampOf(company), name: company.EntName }))
/** An axis has no room for the chain's name. */
const shortName = (name: string) => name.split('·').pop()

/** Each rank, by the figure that it goes by. */
const RANKS = {
  ScortRank: 'TotalScort',
  BusinessMoneyRank: 'BusinessMoney',
  ProductMoneyRank: 'ProductMoney',
  GrossProfitRank: 'TotalGrossProfit',
}

/**
 * Builds a row for each employee first and adds the ranks afterwards, because a rank compares a
 * row with all the others.
 */
function overviewOf(company: string, month: string) {
  const [staff, points, held] = [staffOf(company), pointsOf(company), meetingsIn(company, month)]
  const rows = staff.map((employee): Fields => {
    const { ID, EmpName, role } = employee
    // Both lists are needed: report counts go by everything written, while money and gain go by
    // passed reports alone.
    const [written, passed] = [
      writtenBy(employee, writtenReports(company, month)),
      writtenBy(employee, passedReports(company, month)),
    ]
    const business = ofType(goalsIn(company, month, ID), '业务')
    // Counts meetings of one type at which the employee was present; 1 feeds the morning figure
    // and 2 the evening one.
    const attended = (type: number) =>
      held.filter(({ MeetingType, present }) => MeetingType === type && present.includes(ID)).length
    // The test on the applicant splits the points three ways: the employee's own id, somebody
    // else's, or none at all. No entry falls under two of them, and together they cover what
    // `TotalScort` takes in.
    const granted = (by: (applicant?: string) => unknown) =>
      pointsIn(
        points.filter(({ UserID, ApplyID }) => UserID === ID && by(ApplyID)),
        month,
      )
    return {
      UserName: EmpName,
      DateTime: `${month}-01 00:00:00`,
      Duty: role,
      Salary: salaryOf(employee, month),
      WorkTypeNum: staff.filter((other) => other.role === role).length,
      MorningMeetingNum: attended(1),
      NinghtMeetingNum: attended(2),
      ApplyScort: granted((applicant) => applicant === ID),
      SupervisionScort: granted((applicant) => applicant && applicant !== ID),
      // No screen lets the chain's head office grant any.
      GrantScort: 0,
      AutoScort: granted((applicant) => !applicant),
      TotalScort: granted(() => true),
      DailyReportNum: written.length,
      NotCheckDailyReportNum: written.filter(({ status }) => status === 0).length,
      RepairNum: reworksOf(company, ID, month),
      BusinessMoneyPercentage: business.moneypercentage,
      BusinessNumPercentage: ratio(business.FinishGoalNum, business.GoalNum),
      TotalGrossProfit: totalsOf(linesOf(passed)).gain,
      ...forEachType((start, type) => ({ [`${start}Money`]: totalsOf(linesOf(passed, type)).money })),
    }
  })
  // A rank is one more than the number of rows with a strictly greater figure. Equal figures share
  // a rank and the next is skipped: 9, 7, 7 and 4 rank 1, 2, 2 and 4.
  const ranksOf = (row: Fields) =>
    Object.entries(RANKS).map(([rank, field]) => [rank, 1 + rows.filter((other) => other[field] > row[field]).length])
  return rows.map((row) => ({ ...row, ...Object.fromEntries(ranksOf(row)) }))
}

function contributionOf(employee: Person, reports: Report[]) {
  const { money, gain } = totalsOf(linesOf(reports))
  // Counts each month with a report once. Reports on three days in two months give two entries, so
  // salary is summed over two months and the monthly money is averaged over two. Months without a
  // report add no salary.
  const months = [...new Set(reports.map(({ DailyDate }) => monthOf(DailyDate)))]
  const SalaryTotal = sum(months, (month) => salaryOf(employee, month))
  const rates = {
    GainPercent: ratio(gain, money),
    PriceCreate: ratio(SalaryTotal, gain),
    MonthyMoney: cents(ratio(money, months.length)),
  }
  return { ID: employee.ID, UserName: employee.EmpName, MoneyToatal: money, GainTotal: gain, SalaryTotal, ...rates }
}

staffActions({
  ...forRoles(['IsAgency'], {
    '/Analysis/GetMeetingStatistic': ({ nameOrID }) =>
      shops.flatMap(({ EntInnerCode, name }) =>
        Object.entries(MEETING_NAMES).map(([code, type]) => {
          // `Object.entries` gives the codes as strings, so they need `Number` before the strict
          // comparison with `MeetingType`.
          const held = meetingsIn(EntInnerCode, monthOf(nameOrID)).filter(
            ({ MeetingType }) => MeetingType === Number(code),
          )
          // Types without a meeting stay in as 0, so every shop has a value for each type.
          return { name: shortName(name), type, value: held.length }
        }),
      ),
    /** In percent of the month's target. */
    '/Analysis/GetProductiveRank': ({ nameOrID }) =>
      shops
        .map(({ EntInnerCode, name }) => ({
          name: shortName(name),
          value: Math.round(100 * completionOf(goalsIn(EntInnerCode, monthOf(nameOrID))).moneypercentage),
        }))
        .sort((a, b) => b.value - a.value),
    '/Analysis/GetGoalList'({ othercondition: month, othercondition2: text = '', ...page }) {
      // The text is sought in the full name, not the short one, and a missing text becomes '',
      // which every name contains.
      const rows = shops
        .filter(({ name }) => name.includes(text))
        .map((shop) => {
          const goals = goalsIn(shop.EntInnerCode, monthOf(month))
          return { ...shop, ...forEachType((start, type) => ({ [`${start}Money`]: ofType(goals, type).GoalMoney })) }
        })
      return pageOf(rows, page)
    },
  }),

  ...forRoles(BOSSES, {
    '/Boss/GetBossItemProportion'({ ID: month, Remark: Name, Name: ID }, person) {
      // The request carries its values under other names: the month in `ID`, the company in
      // `Remark` and the chain's id in `Name`. The destructuring renames them to what
      // `companyAskedFor` expects.
      const lines = linesOf(passedReports(companyAskedFor({ Name, ID }, person), monthOf(month)))
      // Lists each item once; the step after it sums that item's lines. Lines of 300 and 200 for
      // one item become a single row of 500.
      const items = [...new Set(lines.map(({ FieldName }) => FieldName))]
      return items
        .map((PlanItem) => ({
          PlanItem,
          money: totalsOf(lines.filter(({ FieldName }) => FieldName === PlanItem)).money,
        }))
        .sort((a, b) => b.money - a.money)
    },
    '/Boss/GetBossEmployeeItemProportion': (request, person, { EntInnerCode: Name, PentID: ID }) =>
      pageOf(overviewOf(companyAskedFor({ Name, ID }, person), monthOf(request.othercondition)), request),
    '/Finance/GetEntContributionList'(request, { EntInnerCode }) {
      // Every date starts with '', so this takes passed reports of all months and leaves any
      // narrowing to the request. The company comes from the person, not from the request, so no
      // further check is needed.
      const passed = meeting(passedReports(EntInnerCode, ''), request)
      const rows = staffOf(EntInnerCode).map((employee) => contributionOf(employee, writtenBy(employee, passed)))
      // Employees without money are left out before paging. `orderby` stands after the spread, so
      // it overrides an order the request may carry.
      return pageOf(
        rows.filter(({ MoneyToatal }) => MoneyToatal),
        { ...request, orderby: 'MoneyToatal desc' },
      )
    },
  }),
})
