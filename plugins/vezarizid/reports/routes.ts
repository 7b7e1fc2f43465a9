import { screenRoute } from '@shared/screens'
import type { ReportQuery } from './frame/query'
import type { CommissionSummary } from './records'

export const reportScreens = {
  businessReport: screenRoute('/ManagementList', () => import('./business/BusinessReport.vue')),
  dashboard: screenRoute('/ManagementListNew', () => import('./business/Dashboard.vue')),
  stockReport: screenRoute('/StockList', () => import('./business/StockReport.vue')),
  turnoverReport: screenRoute('/turnoverList', () => import('./business/TurnoverReport.vue')),
  turnoverDetail: screenRoute<{ type: string; queryMore: ReportQuery }>(
    '/turnoverDetail',
    () => import('./business/TurnoverDetail.vue'),
    { funCode: 2702 },
  ),
  serviceReport: screenRoute('/serviceReport', () => import('./business/ServiceReport.vue')),
  visitOutput: screenRoute('/valueList', () => import('./business/VisitOutput.vue')),
  categoryReport: screenRoute('/maintainOperateReport', () => import('./business/CategoryReport.vue')),
  accountReceipts: screenRoute('/receivables', () => import('./business/AccountReceipts.vue')),

  commissionRanking: screenRoute('/achievementList', () => import('./staff/CommissionRanking.vue')),
  commissionDetail: screenRoute<{ info: CommissionSummary }>(
    '/achievementDetail',
    () => import('./staff/CommissionDetail.vue'),
  ),
  allottedList: screenRoute('/commissionList', () => import('./staff/AllottedList.vue')),
  allottedBills: screenRoute<Partial<ReportQuery>>('/commissionDetail', () => import('./staff/AllottedBills.vue'), {
    funCode: 2735,
  }),
  adviserReport: screenRoute('/adviserList', () => import('./staff/AdviserReport.vue')),
  technicianReport: screenRoute('/artificerList', () => import('./staff/TechnicianReport.vue')),
  salesmanReport: screenRoute('/saleman', () => import('./staff/SalesmanReport.vue')),
  salesmanBills: screenRoute<{ name: string; qrytype: number | string }>(
    '/salemanDetail',
    () => import('./staff/SalesmanBills.vue'),
    { funCode: 2716 },
  ),

  yearReport: screenRoute('/yearReport', () => import('./year/YearReport.vue'), { funCode: 2701 }),
  migratedBills: screenRoute('/dataImport', () => import('./migrated/MigratedBills.vue')),
  migratedBill: screenRoute<{ billno: string }>('/dataImportDetail', () => import('./migrated/MigratedBill.vue'), {
    funCode: 1654,
  }),
}
