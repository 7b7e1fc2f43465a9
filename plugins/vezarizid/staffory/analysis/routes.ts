import { screenRoute } from '@shared/screens'

export const analysisScreens = {
  indexMaster: screenRoute('/indexMaster', () => import('./IndexMaster.vue')),
  workerOverview: screenRoute('/wokerStatistic', () => import('./WorkerOverview.vue')),
  itemShare: screenRoute('/itemPercent', () => import('./ItemShare.vue')),
}
