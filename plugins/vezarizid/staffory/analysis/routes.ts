import { screenRoute } from '@shared/screens'

export default [
  screenRoute('/indexMaster', () => import('./IndexMaster.vue')),
  screenRoute('/wokerStatistic', () => import('./WorkerOverview.vue')),
  screenRoute('/itemPercent', () => import('./ItemShare.vue')),
]
