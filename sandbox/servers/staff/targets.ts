// Monthly targets. How far each has come is always worked out from the month's passed reports.
import dayjs from 'dayjs'
import { REPORT_TYPES } from '../../../plugins/vezarizid/staffory/core/records'
import { type Fields, refuse } from '../../core/http'
import { now } from '../../core/time'
import { collection } from '../../core/world'
import { cents, figure, sum } from '../shop/books/bills'
import { HEAD_OFFICE, type Person } from '../shop/people'
import { BOSSES, colleague, forRoles, nameOf } from './account'
import { ADVISER, SAMPLE_STAFF } from './auditFlows'
import { companyPage, type CompanyRecord, keepOnce, readable, removeRecord, stampOf, writable } from './companyRecords'
import { linesOf, passedReports, totalsOf } from './dailyReports'
import { reworksOf } from './meetingRecords'
import { USUAL_WORK } from './samples'
import { pageOf, staffActions } from './server'

/**
 * UserID, PlanType and PlanItem together identify a goal; `isSame` compares just these.
 */
interface Goal {
  UserID: string
  PlanType: string
  PlanItem: string
  GoalNum: number
  GoalMoney: number
}

/**
 * GoalDate is the first day of the month, as in '2024-05-01'. `monthOf` cuts it to '2024-05',
 * which is how reports are looked up.
 */
interface Target extends CompanyRecord {
  GoalDate: string
  goals: Goal[]
}

/**
 * Gives each employee one goal per type of work. The item rotates with the employee's place: of
 * two items, the third employee gets the first again.
 */
const sampleGoals = () =>
  SAMPLE_STAFF.flatMap((UserID, place) =>
    USUAL_WORK.map(({ type, items, price, perDay, ambition }) => {
      // At 2 a day and an ambition of 1.1, 30 days come to a goal of 66.
      const GoalNum = Math.round(30 * perDay * ambition)
      return { UserID, PlanType: type, PlanItem: items[place % items.length]!, GoalNum, GoalMoney: GoalNum * price }
    }),
  )

/**
 * Six targets, from target-0 for the current month back to target-5. Each is dated as made two
 * days before its month starts: April 29 for a target of May.
 */
export const targets = collection<Target>(() =>
  Array.from({ length: 6 }, (_month, back) => {
    const month = dayjs().subtract(back, 'month')
    const GoalDate = month.format('YYYY-MM-01')
    const maker = {
      CreateUserName: nameOf(ADVISER),
      CreateTime: month.startOf('month').subtract(2, 'day').format('YYYY-MM-DD 10:20:00'),
    }
    return {
      ID: `target-${back}`,
      ...stampOf(HEAD_OFFICE),
      GoalName: month.format('YYYY年M月目标'),
      GoalDate,
      ...maker,
      goals: sampleGoals(),
    }
  }),
)

export const monthOf = ({ GoalDate }: Target) => GoalDate.slice(0, 7)
/**
 * Gives 0 when the whole is 0, so that empty goals never put NaN or Infinity into a reply.
 */
export const ratio = (part: unknown, whole: unknown) => (figure(whole) ? figure(part) / figure(whole) : 0)
/**
 * `period` may be a year, a month or a full date: '2024' takes all its months, while '2024-05-17'
 * is cut to '2024-05'.
 */
export const targetsIn = (company: string, period: string) =>
  targets.filter((target) => target.EntInnerCode === company && monthOf(target).startsWith(period.slice(0, 7)))

type Work = Pick<Goal, 'UserID' | 'PlanType' | 'PlanItem'>
const isSameType = (one: Work, other: Work) => one.UserID === other.UserID && one.PlanType === other.PlanType
const isSame = (one: Work, other: Work) => isSameType(one, other) && one.PlanItem === other.PlanItem

/**
 * Each goal, of everybody or of one employee, with what was reported toward it. Other items of the same type of work
 * have rows without a goal, so that the rows come to what was reported.
 */
export function progressOf(target: Target | undefined, userId?: string) {
  // No target means no rows, which lets a caller pass the result of a failed lookup.
  if (!target) return []
  const goals = target.goals.filter(({ UserID }) => !userId || UserID === userId)
  // Report lines don't name their reporter and call type and item otherwise than goals do. Both
  // are evened out here, so that `isSame` can compare the two.
  const reported = passedReports(target.EntInnerCode, monthOf(target)).flatMap(({ UserID, details }) =>
    details.map((line) => ({ ...line, UserID, PlanType: line.TypeName, PlanItem: line.FieldName })),
  )
  const rows = [...goals]
  for (const line of reported) {
    const { UserID, PlanType, PlanItem } = line
    // A line needs a row of its own if its reporter has a goal in that type but no row for that
    // item. Checking `rows` rather than `goals` keeps a second line of the item from adding
    // another row, which would count the work twice. Work in a type where the reporter has no goal
    // gets no row.
    if (goals.some((goal) => isSameType(goal, line)) && !rows.some((row) => isSame(row, line)))
      rows.push({ UserID, PlanType, PlanItem, GoalNum: 0, GoalMoney: 0 })
  }
  return rows.map((row) => ({ ...row, ...totalsOf(reported.filter((line) => isSame(row, line))) }))
}
type Progress = ReturnType<typeof progressOf>

/**
 * Unit prices come from the sums and are not averages of unit prices: goals of 2 for 100 and 8 for
 * 800 give 900 / 10 = 90, not 75. `moneypercentage` is a fraction, with 1 for a goal just met, and
 * may exceed 1.
 */
export function completionOf(goals: Progress) {
  const total = (field: 'GoalNum' | 'GoalMoney' | 'num' | 'money' | 'gain') => sum(goals, (goal) => goal[field])
  const sums = {
    GoalNum: total('GoalNum'),
    GoalMoney: total('GoalMoney'),
    FinishGoalNum: total('num'),
    FinishGoalMoney: total('money'),
  }
  return {
    ...sums,
    GoalUnitPrice: cents(ratio(sums.GoalMoney, sums.GoalNum)),
    FinishUnitPrice: cents(ratio(sums.FinishGoalMoney, sums.FinishGoalNum)),
    GrossProfit: total('gain'),
    moneypercentage: ratio(sums.FinishGoalMoney, sums.GoalMoney),
  }
}

export const ofType = (goals: Progress, type: string) => completionOf(goals.filter(({ PlanType }) => PlanType === type))

/** Of the types that have a goal. */
export const byType = (goals: Progress) =>
  Object.values(REPORT_TYPES)
    .filter((type) => goals.some(({ PlanType }) => PlanType === type))
    .map((PlanType) => ({ PlanType, ...ofType(goals, PlanType) }))

/** One record with the fields of all four types, which `figuresOf` names by their common beginning. */
export const forEachType = (figuresOf: (start: string, type: string) => Fields): Fields =>
  Object.assign({}, ...Object.entries(REPORT_TYPES).map(([start, type]) => figuresOf(start, type)))

/** How much of its 业务 targets a company has reported, over the months that begin with `period`. */
export const finishRateOf = (company: string, period: string) =>
  ofType(
    targetsIn(company, period).flatMap((target) => progressOf(target)),
    '业务',
  ).moneypercentage

/**
 * Judged by money alone and sent as 1 or 0. Goals without money have a ratio of 0, so they never
 * count as finished.
 */
const isFinish = (goals: Progress) => Number(completionOf(goals).moneypercentage >= 1)
/**
 * Makes the list row of a target, without its goals. With a user ID, IsFinish speaks of that
 * employee alone; without one, of everybody together.
 */
const listed = (userId?: string) => (target: Target) => {
  const { goals, ...head } = target
  return { ...head, IsFinish: isFinish(progressOf(target, userId)) }
}
const companyList = (request: Fields, person: Person) => companyPage(targets.map(listed()), request, person)

/**
 * The request names the target in `nameOrID` and the employee in `remark`.
 */
function employeeProgress({ nameOrID, remark: userId }: Fields, person: Person) {
  const target = readable(targets, nameOrID, person)
  const UserName = nameOf(userId)
  const passed = passedReports(target.EntInnerCode, monthOf(target)).filter(({ UserID }) => UserID === userId)
  const reports = passed.map((report) => ({
    DailyMainID: report.ID,
    DailyDate: `${report.DailyDate} 00:00:00`,
    date: dayjs(report.DailyDate).format('M月D日'),
    ...forEachType((start, type) => {
      const { num, money } = totalsOf(linesOf([report], type))
      // The money field of Sale begins in lower case, unlike those of the other types.
      return { [`${start}Num`]: num, [start === 'Sale' ? 'saleMoney' : `${start}Money`]: money }
    }),
    RepairNum: reworksOf(target.EntInnerCode, userId, report.DailyDate),
    GrossProfit: totalsOf(report.details).gain,
  }))
  // Each row goes through `completionOf` alone, which gives it the same field names as the totals.
  return {
    main: { GoalName: target.GoalName, GoalDate: target.GoalDate, UserName },
    details: progressOf(target, userId).map((goal) => ({
      UserID: userId,
      UserName,
      PlanType: goal.PlanType,
      PlanItem: goal.PlanItem,
      ...completionOf([goal]),
    })),
    reports: pageOf(reports, { orderby: 'DailyDate desc' }),
  }
}

function companyProgress({ nameOrID }: Fields, person: Person) {
  const target = readable(targets, nameOrID, person)
  // Employees come from the goals, so somebody who reported work but has no goal in this target
  // isn't listed.
  const users = [...new Set(target.goals.map(({ UserID }) => UserID))].map((UserID) => {
    const goals = progressOf(target, UserID)
    const figures = forEachType((start, type) => {
      const { GoalNum, GoalMoney, FinishGoalNum, FinishGoalMoney } = ofType(goals, type)
      return {
        [`${start}Num`]: GoalNum,
        [`${start}Money`]: GoalMoney,
        [`Finish${start}Num`]: FinishGoalNum,
        [`Finish${start}Money`]: FinishGoalMoney,
      }
    })
    return {
      UserID,
      UserName: nameOf(UserID),
      MainID: target.ID,
      IsFinish: isFinish(goals),
      ...figures,
      RepairNum: reworksOf(target.EntInnerCode, UserID, monthOf(target)),
    }
  })
  return { GoalDate: target.GoalDate, types: byType(progressOf(target)), users }
}

/**
 * Serves both new and edited targets; a MainID marks an edit.
 */
function save({ MainID, GoalName, GoalDate, details }: Fields, person: Person) {
  const goals = (details as Fields[]).map(({ UserID, PlanType, PlanItem, GoalNum, GoalMoney }) => {
    return {
      UserID: colleague(UserID, person).ID,
      PlanType,
      PlanItem,
      GoalNum: figure(GoalNum),
      GoalMoney: figure(GoalMoney),
    }
  })
  // An edit passes no maker fields, so the editor isn't put down as the target's maker.
  const maker = MainID ? {} : { CreateUserName: person.EmpName, CreateTime: now() }
  // The key is GoalDate, which stands for the month, so a second target for it is met with the
  // message below.
  keepOnce(
    targets,
    { ID: MainID, GoalName, GoalDate, goals, ...maker },
    person,
    (target) => target.GoalDate,
    '该月的目标已存在',
  )
}

// Employees see only targets in which they have a goal themselves, with IsFinish worked out from
// their own work.
staffActions({
  '/MonthlyPlan/GetMonthlyPlanList': (request, person) =>
    companyPage(
      targets.filter(({ goals }) => goals.some(({ UserID }) => UserID === person.ID)).map(listed(person.ID)),
      request,
      person,
    ),
  '/MonthlyPlan/GeMonthlyPlanByMainID': employeeProgress,

  ...forRoles(BOSSES, {
    '/Boss/GetBossMonthlyPlanList': companyList,
    '/Boss/GetBossMonthlyPlanDetail': companyProgress,
  }),

  ...forRoles(['IsFrontAuthority', 'Kind'], {
    '/MonthlyPlan/GetMonthlyPlanSettingList': companyList,
    '/MonthlyPlan/SaveMonthlyPlanSettings': save,
    '/MonthlyPlan/GetMonthlyPlanSettingByMainID'({ nameOrID, remark: orderby }, person) {
      // `remark` carries the sort order here, not an employee as in `employeeProgress`.
      const { ID: MainID, GoalName, GoalDate, goals } = readable(targets, nameOrID, person)
      const rows = goals.map((goal) => ({
        ...goal,
        MainID,
        GoalDate,
        UserName: nameOf(goal.UserID),
        GoalUnitPrice: cents(ratio(goal.GoalMoney, goal.GoalNum)),
      }))
      return { MainID, GoalName, GoalDate: `${GoalDate} 00:00:00`, details: pageOf(rows, { orderby }) }
    },
    '/MonthlyPlan/DeleteMonthlyPlanSettingByMainID'({ nameOrID }, person) {
      // Dates are compared as text, so both must begin with year, month and day. A target can go
      // until the day before its month; from the first day on it is refused.
      if (writable(targets, nameOrID, person).GoalDate <= now()) refuse('已开始的月度目标不能删除')
      removeRecord(targets, nameOrID, person)
    },
  }),
})
