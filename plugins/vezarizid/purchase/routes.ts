/*
 * Gives the purchase screens their paths, their page components and the types of what they are
 * opened with and hand back. Other code opens a screen through its entry here and listens for
 * picks by the entry's type, as the service bill flow does with `serviceBills` and `neededLines`.
 * So a changed type shows up at the compiler in the pages and callers that use it. What comes from
 * bills, lines and pricing is imported as types only, so loading the routes pulls in none of that
 * code.
 */
import { ASKED_BY_PAGE, type Named, screenRoute } from '@shared/screens'
import { type ConditionRecord, conditionRoute } from '@shared/ui/conditions/conditions'
import type { BillKey, BillQuery, DraftQuery } from '@shop/bills/records'
import type { PartSource, SourceBill } from '@shop/lines/insertion/partSources'
import type { Part } from '@shop/pricing/records'
import type { BillParty } from '@shop/ui/bills/billParty'
import type { PurchaseLineQuery } from './lines/purchaseLine'
import type { PurchaseRecord, ReturnableLine, SpecialPurchase, TradedLine } from './records'

/**
 * Both fields are optional, so a settle screen has to cope with being opened without a bill or a
 * supplier.
 */
export interface SettleQuery {
  billInfo?: PurchaseRecord
  clientInfo?: Partial<BillParty>
}

/**
 * Each page stands behind an `import()` function, so its code is fetched when the screen is first
 * needed and not with this table. The first type argument is the query, the second what the screen
 * gives back. `Named` picks are keyed by the name that the listener registers: lines picked in
 * `neededLines` arrive under `billInfo`, and the service bill they belong to comes along under the
 * same name. A `Partial` query means that the page may open without those values. The three
 * approval screens pass `ASKED_BY_PAGE`, and the condition screens name no component here.
 */
export const purchaseScreens = {
  orderEditor: screenRoute('/purchaseOrder', () => import('./order/OrderEditor.vue')),
  orderDetail: screenRoute<BillQuery>('/purchaseDetailOrder', () => import('./order/OrderDetail.vue')),
  orderList: screenRoute('/purchaselistOrder', () => import('./order/OrderList.vue')),
  orderApproval: screenRoute('/purchaseOrderCheckExamine', () => import('./order/OrderApproval.vue'), ASKED_BY_PAGE),

  purchaseEditor: screenRoute('/purchaseIn', () => import('./bill/PurchaseEditor.vue')),
  purchaseSettle: screenRoute<SettleQuery>('/purchaseSettle', () => import('./bill/PurchaseSettle.vue')),
  purchaseDetail: screenRoute('/purchaseDetail', () => import('./bill/PurchaseDetail.vue')),
  purchaseList: screenRoute('/purchaselist', () => import('./bill/PurchaseList.vue')),
  draftList: screenRoute('/purchaselistTemp', () => import('./bill/DraftList.vue'), { funCode: 1125 }),
  purchaseApproval: screenRoute('/inCheckExamine', () => import('./bill/PurchaseApproval.vue'), ASKED_BY_PAGE),
  tradeHistory: screenRoute<
    { MoreQuery: ConditionRecord },
    Named<{ setPrice: Pick<Part, 'ID' | 'PartID' | 'TaxInPrice'>; insertPart: TradedLine[] }>
  >('/purchaseHistory', () => import('./bill/TradeHistory.vue'), { addressFunCodes: [1165] }),

  returnEditor: screenRoute('/purchaseOut', () => import('./return/ReturnEditor.vue')),
  returnSettle: screenRoute<SettleQuery>('/purchaseSettleOut', () => import('./return/ReturnSettle.vue')),
  returnDetail: screenRoute('/purchaseDetailOut', () => import('./return/ReturnDetail.vue')),
  returnList: screenRoute('/purchaselistOut', () => import('./return/ReturnList.vue')),
  returnApproval: screenRoute('/outCheckExamine', () => import('./return/ReturnApproval.vue'), ASKED_BY_PAGE),
  sourceBills: screenRoute<{ clientId: string }>('/purchaseOldBill', () => import('./return/SourceBills.vue')),
  sourceLines: screenRoute<{ id: string }, Named<{ billInfo: ReturnableLine[] }>>(
    '/purchaseOldBillDetail',
    () => import('./return/SourceLines.vue'),
  ),

  purchaseDrafts: screenRoute<DraftQuery & { billType: number }>(
    '/purchaseTemp',
    () => import('./editor/PurchaseDrafts.vue'),
  ),
  purchaseEditPart: screenRoute<Partial<PurchaseLineQuery>, Named<{ editpart: PurchaseRecord }>>(
    '/purchaseEditPart',
    () => import('./lines/PurchaseEditPart.vue'),
  ),
  purchaseCondition: conditionRoute('/purchaseCondition'),

  serviceBills: screenRoute<object, { item: BillKey & { CarCode: string } }>(
    '/pServiceBill',
    () => import('./forCars/ServiceBills.vue'),
  ),
  neededLines: screenRoute<
    Partial<Record<'id' | 'billNo' | 'carCode', string>>,
    Named<{ billInfo: PartSource[] }> & { billInfo: SourceBill }
  >('/pServiceBillDetail', () => import('./forCars/NeededLines.vue')),
  boughtForCar: screenRoute<
    Partial<Record<'CarCode' | 'BillNo' | 'BillID', string>>,
    Named<{ zhuancai: PartSource[] }>
  >('/getZhuancai', () => import('./forCars/BoughtForCar.vue')),
  unusedList: screenRoute('/buyNoUsed', () => import('./forCars/UnusedList.vue')),
  unusedDetail: screenRoute<{ info: SpecialPurchase }>('/buyNoUsedDetail', () => import('./forCars/UnusedDetail.vue')),
  pServiceCondition: conditionRoute('/pServiceCondition'),
  buyNoUsedCon: conditionRoute('/buyNoUsedCon'),
}
