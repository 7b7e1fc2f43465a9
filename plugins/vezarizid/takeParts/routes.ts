import { screenRoute } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'

export default [
  screenRoute('/majorinquiries', () => import('./forOrder/OrderPicker.vue')),
  screenRoute('/takePart', () => import('./forOrder/TakeEditor.vue'), { funCode: 1592 }),
  screenRoute('/takePartDraftPicker', () => import('./forOrder/TakeDrafts.vue')),
  screenRoute('/takePartInquiry', () => import('./forOrder/TakeList.vue')),
  screenRoute('/takePartDetail', () => import('./forOrder/TakeDetail.vue')),

  screenRoute('/innerTakePart', () => import('./internal/InnerEditor.vue')),
  screenRoute('/innerTakePartDraftPicker', () => import('./internal/InnerDrafts.vue')),
  screenRoute('/innerReturnSourcePicker', () => import('./internal/ReturnSources.vue')),
  screenRoute('/innerTakePartList', () => import('./internal/InnerList.vue')),
  screenRoute('/innerTakePartDetail', () => import('./internal/InnerDetail.vue')),
  conditionRoute('/innerTakePartCondition'),
]
