// The home screen's figures.
import dayjs from 'dayjs'
import { daysAgo } from '../../core/time'
import { BOSSES, companyAskedFor, forRoles } from './account'
import { billsToRecheck } from './business'
import { linesOf, passedReports, reportAudit, totalsOf } from './dailyReports'
import { pointsIn, pointsOf, pointsOfPerson, requestAudit, standings } from './points'
import { pageOf, staffActions } from './server'
import { byType, progressOf, targetsIn } from './targets'

/**
 * A `YYYY-MM` prefix, so that it can be matched against the start of a stored date. dayjs falls
 * back to a shorter month's last day: one month before 31 March is still in February, and no month
 * is skipped.
 */
const monthsAgo = (months: number) => dayjs().subtract(months, 'month').format('YYYY-MM')
const thisMonthsProgress = (company: string, userId?: string) =>
  byType(progressOf(targetsIn(company, monthsAgo(0))[0], userId))

/**
 * The points are added up once for the company and then read for thirteen periods, since
 * `pointsOf` rebuilds the whole list when called.
 */
function trendsOf(company: string) {
  const points = pointsOf(company)
  const figures: Record<string, number> = {}
  function add(series: string, suffix: number, period: string) {
    figures[`${series}Money${suffix || ''}`] = totalsOf(linesOf(passedReports(company, period))).money
    figures[`${series}Score${suffix || ''}`] = pointsIn(points, period)
  }
  // The month series has no suffix 1: `back` 0 gives `MonthlyMoney`, 1 gives `MonthlyMoney2` and 5
  // gives `MonthlyMoney6`.
  for (let back = 0; back < 6; back++) add('Monthly', back && back + 1, monthsAgo(back))
  // Here the suffix is the number of days back, so yesterday is `DateMoney1` and the last is
  // `DateMoney6`.
  for (let back = 0; back < 7; back++) add('Date', back, daysAgo(back))
  return figures
}

staffActions({
  '/Web/GetAuditHistoryNum': (_data, person) => ({
    ScoreNum: requestAudit.waiting(person),
    ReportNum: reportAudit.waiting(person),
    RecheckNum: billsToRecheck(person),
  }),

  '/Web/GetCurrentScore'(_data, person) {
    // Without a period `pointsIn` matches on the empty prefix, which makes the total cover the
    // whole past.
    const points = pointsOfPerson(person)
    return {
      TotalScore: pointsIn(points),
      MonthScore: pointsIn(points, monthsAgo(0)),
      LastMonthScore: pointsIn(points, monthsAgo(1)),
    }
  },

  '/Web/GetMonthlyPlanFinished': (_data, { ID, EntInnerCode }) => thisMonthsProgress(EntInnerCode, ID),

  '/Web/GetScoreList': (request, { EntInnerCode }) =>
    pageOf(
      standings(EntInnerCode, request).flatMap(({ points, ...employee }) =>
        points ? [{ ...employee, Score: points }] : [],
      ),
      request,
    ),

  ...forRoles(BOSSES, {
    '/Boss/GetHomePageData'(data, person) {
      const company = companyAskedFor(data, person)
      return { ...trendsOf(company), types: thisMonthsProgress(company) }
    },
  }),
})
