import { screenRoute } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'

export default [
  screenRoute('/washIndex', () => import('./editor/WashEditor.vue')),
  screenRoute('/washEditItem', () => import('./editor/WashLineEditor.vue')),
  screenRoute('/washQuickCard', () => import('./quickCard/QuickCard.vue')),
  screenRoute('/washSettle', () => import('./WashSettle.vue')),
  screenRoute('/washDetail', () => import('./WashDetail.vue')),
  screenRoute('/washQueryTemp', () => import('./query/WashDrafts.vue')),
  screenRoute('/washSearch', () => import('./query/WashList.vue')),
  conditionRoute('/washCondition'),
]
