/*
 * Names the screens for adjustments and returns, each with its path and, mostly, a component. The
 * components are imported by functions, so their code loads only when a screen is first needed.
 * Commands hand an entry to `screen.goOn` and do not spell out a path.
 */
import { type Named, screenRoute } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'
import type { BillKey, BillQuery, DraftQuery } from '@shop/bills/records'
import type { InquiryQuery } from '@shop/service/inquiry/repairConditions'
import type { RepairSettlement } from '@shop/service/records'

/**
 * The type parameters let the compiler check what a screen is given: `returnSources`, for one,
 * accepts only 'chooseBill' as its `paramName`. The condition route names no component;
 * `adjustmentConditions` refers to it as its `screen`.
 */
export const adjustmentScreens = {
  adjustmentEditor: screenRoute('/fakeService', () => import('./adjustment/AdjustmentEditor.vue')),
  adjustmentSources: screenRoute<DraftQuery, { item: BillKey } | Named<{ service: BillKey }>>(
    '/fakeServiceSourcePicker',
    () => import('./adjustment/AdjustmentSources.vue'),
  ),
  adjustmentSettle: screenRoute('/fakeServiceSettle', () => import('./adjustment/AdjustmentSettle.vue')),
  adjustmentList: screenRoute<Partial<InquiryQuery>>(
    '/fakeServiceList',
    () => import('./adjustment/AdjustmentList.vue'),
  ),
  fakeServiceCondition: conditionRoute('/fakeServiceCondition'),
  adjustmentDetail: screenRoute<BillQuery>('/fakeServiceDetail', () => import('./adjustment/AdjustmentDetail.vue')),

  returnEditor: screenRoute('/serviceChargebackIndex', () => import('./return/ReturnEditor.vue')),
  returnSources: screenRoute<{ paramName: 'chooseBill'; CarID: string }, { item: BillKey }>(
    '/serviceChargebackSourcePicker',
    () => import('./return/ReturnSources.vue'),
  ),
  returnDrafts: screenRoute<DraftQuery>('/serviceChargebackDraftPicker', () => import('./return/ReturnDrafts.vue')),
  returnSettle: screenRoute<RepairSettlement>(
    '/serviceChargebackSettleBill',
    () => import('./return/ReturnSettle.vue'),
  ),
}
