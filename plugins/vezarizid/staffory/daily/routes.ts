/*
 * Declares the screens for daily reports, with their paths and the parameters they accept.
 */
import { screenRoute } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'
import { routeWith } from '../core/routeWith'

/**
 * Shared by two routes, the plain list and the one to audit, which differ in path and in
 * `examine`. The import runs when a screen is first opened.
 */
const list = () => import('./DailyReportList.vue')

export const dailyScreens = {
  dailyReportList: screenRoute('/dailyReportList', list),
  reportsToAudit: routeWith({ examine: true }, '/dailyReportExamineList', list),
  dailyReportConditions: conditionRoute('/dailyReportConditions'),
  dailyReportEditor: screenRoute<{ ID?: string }>('/addDailyReport', () => import('./DailyReportEditor.vue')),
  dailyReportDetail: screenRoute<{ ID?: string; optType?: 'examine' | 'detail' | 'readOnly' }>(
    '/dailyReportDetail',
    () => import('./DailyReportDetail.vue'),
  ),
}
