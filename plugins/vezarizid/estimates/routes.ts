import { type Named, screenRoute } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'
import type { Part } from '@shop/pricing/records'
import type { Estimate } from './records'

export const estimateScreens = {
  estimateEditor: screenRoute('/assess', () => import('./EstimateEditor.vue'), { funCode: 1685 }),
  estimateEditPart: screenRoute<{ partInfo: Part; billInfo: Estimate }, Named<{ editpart: Estimate }>>(
    '/assessEditPart',
    () => import('./EstimateEditPart.vue'),
  ),
  estimateDrafts: screenRoute('/assessTemp', () => import('./EstimateDrafts.vue')),
  estimateList: screenRoute('/assessList', () => import('./EstimateList.vue')),
  estimateDetail: screenRoute('/assessDetail', () => import('./EstimateDetail.vue')),
  assessCondition: conditionRoute('/assessCondition'),
}
