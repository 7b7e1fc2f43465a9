import { screenRoute } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'
import { routeWith } from '../core/routeWith'

const list = () => import('./DailyReportList.vue')

export const dailyScreens = {
  dailyReportList: screenRoute('/dailyReportList', list),
  dailyReportConditions: conditionRoute('/dailyReportConditions'),
  dailyReportEditor: screenRoute('/addDailyReport', () => import('./DailyReportEditor.vue')),
  dailyReportDetail: screenRoute<{ ID?: string; optType?: 'examine' | 'detail' | 'readOnly' }>(
    '/dailyReportDetail',
    () => import('./DailyReportDetail.vue'),
  ),
}

export default [routeWith({ examine: true }, '/dailyReportExamineList', list)]
