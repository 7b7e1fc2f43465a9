import dayjs from 'dayjs'
import { refuse } from '../../core/http'
import { daysAgo } from '../../core/time'
import { collection } from '../../core/world'
import { HEAD_OFFICE } from '../shop/people'
import { companyAskedFor, rolesOf, staffOf } from './account'
import { meeting, pageOf, staffActions } from './server'

/** Each kind of work: its share of the turnover, and how its target stands to a usual month. */
const PLAN_TYPES = [
  { PlanType: '业务', share: 0.52, ambition: 1.1 },
  { PlanType: '产品', share: 0.28, ambition: 1.35 },
  { PlanType: '卡券', share: 0.08, ambition: 0.75 },
  { PlanType: '销售', share: 0.12, ambition: 1.9 },
]
const USUAL_DAY = 900

/** A fixed number from 0 to 1 that looks like chance. */
const scatter = (seed: number) => Math.abs(Math.sin(seed * 12.9898) * 43758.5453) % 1

/** Half a year of the head office's working days, in a shop that slowly grows. The newcomer has none. */
const workDays = collection(() =>
  staffOf(HEAD_OFFICE.EntInnerCode)
    .filter(({ role, loginCode }) => role !== '店长' && loginCode !== 'newcomer')
    .flatMap(({ ID, EntInnerCode }, place) =>
      Array.from({ length: 186 }, (_day, back) => {
        const trade = (0.8 + 0.4 * scatter(back + 1)) * (1.15 - back / 420)
        const effort = trade * (0.7 + 0.6 * scatter(place + 7)) * (0.6 + 0.8 * scatter(place * 200 + back))
        const figures = { Score: Math.round(12 * effort), Money: Math.round(USUAL_DAY * effort * 2) / 2 }
        return { UserID: ID, EntInnerCode, BusinessDate: daysAgo(back), ...figures }
      }),
    ),
)
type WorkDay = (typeof workDays)[number]

const monthsAgo = (months: number) => dayjs().subtract(months, 'month').format('YYYY-MM')
const daysOf = (userId: string) => workDays.filter(({ UserID }) => UserID === userId)

/** Over the days whose date begins with `period`. */
const total = (days: WorkDay[], field: 'Score' | 'Money', period = '') =>
  days.reduce((sum, day) => sum + (day.BusinessDate.startsWith(period) ? day[field] : 0), 0)

function targetsOf(days: WorkDay[]) {
  const usualMonth = new Set(days.map(({ UserID }) => UserID)).size * USUAL_DAY * 30
  return (usualMonth ? PLAN_TYPES : []).map(({ PlanType, share, ambition }) => ({
    PlanType,
    FinishGoalMoney: Math.round(total(days, 'Money', monthsAgo(0)) * share),
    GoalMoney: Math.round((usualMonth * share * ambition) / 500) * 500,
  }))
}

function trendsOf(days: WorkDay[]) {
  const figures: Record<string, number> = {}
  for (const field of ['Money', 'Score'] as const) {
    for (let back = 0; back < 6; back++)
      figures[`Monthly${field}${back ? back + 1 : ''}`] = total(days, field, monthsAgo(back))
    for (let back = 0; back < 7; back++) figures[`Date${field}${back || ''}`] = total(days, field, daysAgo(back))
  }
  return figures
}

staffActions({
  '/Web/GetAuditHistoryNum'(_data, person) {
    const { IsCheckScore, IsCheckReport, IsFrontAuthority, Kind } = rolesOf(person)
    const waiting = (count: number, role: number) => (role || Kind ? count : 0)
    return {
      ScoreNum: waiting(3, IsCheckScore),
      ReportNum: waiting(12, IsCheckReport),
      RecheckNum: waiting(5, IsFrontAuthority),
    }
  },

  '/Web/GetCurrentScore': (_data, { ID }) => ({
    TotalScore: total(daysOf(ID), 'Score'),
    MonthScore: total(daysOf(ID), 'Score', monthsAgo(0)),
    LastMonthScore: total(daysOf(ID), 'Score', monthsAgo(1)),
  }),

  '/Web/GetMonthlyPlanFinished': (_data, { ID }) => targetsOf(daysOf(ID)),

  '/Web/GetScoreList'(request, { EntInnerCode }) {
    const rows = staffOf(EntInnerCode)
      .map(({ ID, EmpName }) => ({
        UserID: ID,
        UserName: EmpName,
        Score: total(meeting(daysOf(ID), request), 'Score'),
      }))
      .filter(({ Score }) => Score)
    return pageOf(rows, request)
  },

  '/Boss/GetHomePageData'(data, person) {
    const { IsBoss, IsAgency } = rolesOf(person)
    const company = IsBoss || IsAgency ? companyAskedFor(data, person) : refuse('您没有权限做此操作')
    const days = workDays.filter(({ EntInnerCode }) => EntInnerCode === company)
    return { ...trendsOf(days), types: targetsOf(days) }
  },
})
