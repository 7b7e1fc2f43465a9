import { screenRoute } from '@shared/screens'

export default [
  screenRoute('/MyAchievement', () => import('./MyTurnover.vue')),
  screenRoute('/ticheng', () => import('./MyCommission.vue')),
  screenRoute('/tichengDetail', () => import('./CommissionLines.vue')),
]
