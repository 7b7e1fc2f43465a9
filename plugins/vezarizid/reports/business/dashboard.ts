import { useLoad } from '@shared/helpers/async'
import { type QueryCondition, where } from '@shared/server/listQuery'
import type { Ref } from 'vue'
import { topCategories } from '../frame/figures'
import { paramOf, type Period, type ReportQuery } from '../frame/query'
import { reportApi } from '../reportApi'
import { periodLabels, previousPeriod, yearBefore } from './periods'

const paged = (param: QueryCondition[]) => ({ param, pageSize: 5, pageNumber: 1, pageIndex: 1 })

/** The five loads of the dashboard. Each fails by itself. */
export function useDashboard(query: Ref<ReportQuery>) {
  const withArea = () => paged(paramOf(query.value, { EntInnerCode: '()', AreaInnerCode: '()' }))

  function management({ BeginTime, EndTime }: Period) {
    const { FlagTax } = query.value
    const param = [
      ...paramOf({ ...query.value, BeginTime, EndTime }, { EntInnerCode: '()' }),
      ...(FlagTax ? [where('FlagTax', '=', Number(FlagTax), 'int')] : []),
    ]
    return reportApi.manageReport({ ...paged(param), kind: 'yingyee,kucun' })
  }

  return {
    cars: useLoad(() => {
      const EntInnerCode = query.value.EntInnerCode?.split(',')[0]
      return reportApi.indexReport(paged(paramOf({ ...query.value, EntInnerCode }, { EntInnerCode: '=' })))
    }),
    periods: useLoad(async () => {
      const labels = periodLabels(query.value)
      const [now, TB, HB] = await Promise.all([
        management(query.value),
        management(yearBefore(query.value)),
        management(previousPeriod(query.value)),
      ])
      return { now, TB, HB, labels }
    }),
    trend: useLoad(async () => ({ until: query.value.EndTime, trend: (await reportApi.yeWuReport(withArea())) ?? {} })),
    ranking: useLoad(async () => (await reportApi.getRankData(withArea())).rows.slice(0, 3)),
    categories: useLoad(async () => {
      const { rows } = await reportApi.getBussTypeData(paged(paramOf(query.value, { EntInnerCode: '()' })))
      return topCategories(rows, 5)
    }),
  }
}

/** "￥1,234.5": cut, not rounded, and without trailing zeros. */
export function cutMoney(amount: number) {
  const cut = Number(amount || 0)
    .toFixed(8)
    .slice(0, -6)
  return `￥${Number(cut).toLocaleString('en-US')}`
}
