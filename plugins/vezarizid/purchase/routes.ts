import { screenRoute } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'

export default [
  screenRoute('/purchaseOrder', () => import('./order/OrderEditor.vue')),
  screenRoute('/purchaseDetailOrder', () => import('./order/OrderDetail.vue')),
  screenRoute('/purchaselistOrder', () => import('./order/OrderList.vue')),
  screenRoute('/purchaseOrderCheckExamine', () => import('./order/OrderApproval.vue')),

  screenRoute('/purchaseIn', () => import('./bill/PurchaseEditor.vue')),
  screenRoute('/purchaseSettle', () => import('./bill/PurchaseSettle.vue')),
  screenRoute('/purchaseDetail', () => import('./bill/PurchaseDetail.vue')),
  screenRoute('/purchaselist', () => import('./bill/PurchaseList.vue')),
  screenRoute('/purchaselistTemp', () => import('./bill/DraftList.vue'), { funCode: 1125 }),
  screenRoute('/inCheckExamine', () => import('./bill/PurchaseApproval.vue')),
  screenRoute('/purchaseHistory', () => import('./bill/TradeHistory.vue')),

  screenRoute('/purchaseOut', () => import('./return/ReturnEditor.vue')),
  screenRoute('/purchaseSettleOut', () => import('./return/ReturnSettle.vue')),
  screenRoute('/purchaseDetailOut', () => import('./return/ReturnDetail.vue')),
  screenRoute('/purchaselistOut', () => import('./return/ReturnList.vue')),
  screenRoute('/outCheckExamine', () => import('./return/ReturnApproval.vue')),
  screenRoute('/purchaseOldBill', () => import('./return/SourceBills.vue')),
  screenRoute('/purchaseOldBillDetail', () => import('./return/SourceLines.vue')),

  screenRoute('/purchaseTemp', () => import('./editor/PurchaseDrafts.vue')),
  screenRoute('/purchaseEditPart', () => import('./lines/PurchaseEditPart.vue')),
  conditionRoute('/purchaseCondition'),

  screenRoute('/pServiceBill', () => import('./forCars/ServiceBills.vue')),
  screenRoute('/pServiceBillDetail', () => import('./forCars/NeededLines.vue')),
  screenRoute('/getZhuancai', () => import('./forCars/BoughtForCar.vue')),
  screenRoute('/buyNoUsed', () => import('./forCars/UnusedList.vue')),
  screenRoute('/buyNoUsedDetail', () => import('./forCars/UnusedDetail.vue')),
  conditionRoute('/pServiceCondition'),
  conditionRoute('/buyNoUsedCon'),
]
