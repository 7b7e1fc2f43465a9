/*
 * Gives the saturation screens their addresses, each component loaded on demand. Editor and detail
 * both take an optional `ID`; `saturationKind` refers to these two, so their query types must stay
 * in step with it.
 */
import { screenRoute } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'

export const saturationScreens = {
  saturationList: screenRoute('/itemSaturationAnalysisList', () => import('./SaturationList.vue')),
  itemSaturationAnalysisConditions: conditionRoute('/itemSaturationAnalysisConditions'),
  saturationEditor: screenRoute<{ ID?: string }>('/addItemSaturationAnalysis', () => import('./SaturationEditor.vue')),
  saturationDetail: screenRoute<{ ID?: string }>(
    '/itemSaturationAnalysisDetail',
    () => import('./SaturationDetail.vue'),
  ),
}
