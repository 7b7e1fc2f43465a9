import { screenRoute } from '@shared/screens'
import type { CommissionLine } from '@shop/reports/records'

export const performanceScreens = {
  myTurnover: screenRoute('/MyAchievement', () => import('./MyTurnover.vue')),
  myCommission: screenRoute('/ticheng', () => import('./MyCommission.vue')),
  commissionLines: screenRoute<{ data: CommissionLine[] }>('/tichengDetail', () => import('./CommissionLines.vue')),
}
