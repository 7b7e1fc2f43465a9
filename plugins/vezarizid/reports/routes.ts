import { screenRoute } from '@shared/screens'

export default [
  screenRoute('/ManagementList', () => import('./business/BusinessReport.vue')),
  screenRoute('/ManagementListNew', () => import('./business/Dashboard.vue')),
  screenRoute('/StockList', () => import('./business/StockReport.vue')),
  screenRoute('/turnoverList', () => import('./business/TurnoverReport.vue')),
  screenRoute('/turnoverDetail', () => import('./business/TurnoverDetail.vue'), { funCode: 2702 }),
  screenRoute('/serviceReport', () => import('./business/ServiceReport.vue')),
  screenRoute('/valueList', () => import('./business/VisitOutput.vue')),
  screenRoute('/maintainOperateReport', () => import('./business/CategoryReport.vue')),
  screenRoute('/receivables', () => import('./business/AccountReceipts.vue')),

  screenRoute('/achievementList', () => import('./staff/CommissionRanking.vue')),
  screenRoute('/achievementDetail', () => import('./staff/CommissionDetail.vue')),
  screenRoute('/commissionList', () => import('./staff/AllottedList.vue')),
  screenRoute('/commissionDetail', () => import('./staff/AllottedBills.vue'), { funCode: 2735 }),
  screenRoute('/adviserList', () => import('./staff/AdviserReport.vue')),
  screenRoute('/artificerList', () => import('./staff/TechnicianReport.vue')),
  screenRoute('/saleman', () => import('./staff/SalesmanReport.vue')),
  screenRoute('/salemanDetail', () => import('./staff/SalesmanBills.vue'), { funCode: 2716 }),

  screenRoute('/yearReport', () => import('./year/YearReport.vue'), { funCode: 2701 }),
  screenRoute('/dataImport', () => import('./migrated/MigratedBills.vue')),
  screenRoute('/dataImportDetail', () => import('./migrated/MigratedBill.vue'), { funCode: 1654 }),
]
