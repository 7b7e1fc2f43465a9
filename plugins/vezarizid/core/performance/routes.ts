import { screenRoute } from '@shared/screens'

export default [
  screenRoute('/MyAchievement', '我的业绩', () => import('./MyTurnover.vue')),
  screenRoute('/ticheng', '我的提成', () => import('./MyCommission.vue')),
  screenRoute('/tichengDetail', '提成明细', () => import('./CommissionLines.vue')),
]
