import { screenRoute } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'

export default [
  screenRoute('/itemSaturationAnalysisList', () => import('./SaturationList.vue')),
  conditionRoute('/itemSaturationAnalysisConditions'),
  screenRoute('/addItemSaturationAnalysis', () => import('./SaturationEditor.vue')),
  screenRoute('/itemSaturationAnalysisDetail', () => import('./SaturationDetail.vue')),
]
