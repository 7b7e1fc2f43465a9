import { screenRoute } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'
import { routeWith } from '../core/routeWith'

const list = () => import('./DailyReportList.vue')

export default [
  screenRoute('/dailyReportList', list),
  routeWith({ examine: true }, '/dailyReportExamineList', list),
  conditionRoute('/dailyReportConditions'),
  screenRoute('/addDailyReport', () => import('./DailyReportEditor.vue')),
  screenRoute('/dailyReportDetail', () => import('./DailyReportDetail.vue')),
]
