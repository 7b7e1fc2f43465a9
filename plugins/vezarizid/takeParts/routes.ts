import { type Named, screenRoute } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'
import type { BillKey, BillQuery } from '@shop/bills/records'
import type { InnerOutPart } from './records'

export const takePartScreens = {
  orderPicker: screenRoute<{ type?: number | string; pageFrom?: string }>(
    '/majorinquiries',
    () => import('./forOrder/OrderPicker.vue'),
  ),
  takeEditor: screenRoute<{
    type: number | string
    temp?: Named<{ selectCar: BillKey; selcar: BillKey; workShop: BillKey & { carCode: string } }>
  }>('/takePart', () => import('./forOrder/TakeEditor.vue'), { funCode: 1592 }),
  takeDrafts: screenRoute('/takePartDraftPicker', () => import('./forOrder/TakeDrafts.vue')),
  takeList: screenRoute('/takePartInquiry', () => import('./forOrder/TakeList.vue')),
  takeDetail: screenRoute<BillQuery>('/takePartDetail', () => import('./forOrder/TakeDetail.vue')),

  innerEditor: screenRoute('/innerTakePart', () => import('./internal/InnerEditor.vue')),
  innerDrafts: screenRoute('/innerTakePartDraftPicker', () => import('./internal/InnerDrafts.vue')),
  returnSources: screenRoute<object, { item: InnerOutPart[] }>(
    '/innerReturnSourcePicker',
    () => import('./internal/ReturnSources.vue'),
  ),
  innerList: screenRoute('/innerTakePartList', () => import('./internal/InnerList.vue')),
  innerDetail: screenRoute<BillQuery>('/innerTakePartDetail', () => import('./internal/InnerDetail.vue')),
  innerTakePartCondition: conditionRoute('/innerTakePartCondition'),
}
