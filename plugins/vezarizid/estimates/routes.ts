import { screenRoute } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'

export default [
  screenRoute('/assess', () => import('./EstimateEditor.vue'), { funCode: 1685 }),
  screenRoute('/assessEditPart', () => import('./EstimateEditPart.vue')),
  screenRoute('/assessTemp', () => import('./EstimateDrafts.vue')),
  screenRoute('/assessList', () => import('./EstimateList.vue')),
  screenRoute('/assessDetail', () => import('./EstimateDetail.vue')),
  conditionRoute('/assessCondition'),
]
