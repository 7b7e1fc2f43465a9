import { screenRoute } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'

export default [
  screenRoute('/fakeService', () => import('./adjustment/AdjustmentEditor.vue')),
  screenRoute('/fakeServiceSourcePicker', () => import('./adjustment/AdjustmentSources.vue')),
  screenRoute('/fakeServiceSettle', () => import('./adjustment/AdjustmentSettle.vue')),
  screenRoute('/fakeServiceList', () => import('./adjustment/AdjustmentList.vue')),
  conditionRoute('/fakeServiceCondition'),
  screenRoute('/fakeServiceDetail', () => import('./adjustment/AdjustmentDetail.vue')),

  screenRoute('/serviceChargebackIndex', () => import('./return/ReturnEditor.vue')),
  screenRoute('/serviceChargebackSourcePicker', () => import('./return/ReturnSources.vue')),
  screenRoute('/serviceChargebackDraftPicker', () => import('./return/ReturnDrafts.vue')),
  screenRoute('/serviceChargebackSettleBill', () => import('./return/ReturnSettle.vue')),
]
