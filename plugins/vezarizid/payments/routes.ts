import { screenRoute, screenRoutes } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'

export default [
  ...screenRoutes(() => import('./editor/MoneyBillEditor.vue'), { pay: '/payBill', rece: '/receBill' }),
  screenRoute('/receSettle', () => import('./editor/ReceiptSettle.vue')),

  ...screenRoutes(() => import('./sources/SourceBills.vue'), { pay: '/paySourceBill', rece: '/receSourceBill' }),
  ...screenRoutes(() => import('./sources/SourceEntries.vue'), { pay: '/paySourcePart', rece: '/receSourcePart' }),
  ...screenRoutes(() => import('./sources/SourceParts.vue'), {
    pay: '/paySourcePartDetail',
    rece: '/receSourcePartDetail',
  }),
  screenRoute('/payBuyOrderList', () => import('./sources/OrderPicker.vue')),
  screenRoute('/receYuYueList', () => import('./sources/ReservationPicker.vue')),

  ...screenRoutes(() => import('./lists/MoneyBillList.vue'), { pay: '/payList', rece: '/receList' }),
  ...screenRoutes(() => import('./lists/MoneyBillDrafts.vue'), { pay: '/payDraft', rece: '/receDraft' }),
  conditionRoute('/payMoreQuery'),
  conditionRoute('/receMoreQuery'),

  ...screenRoutes(() => import('./details/MoneyBillDetail.vue'), { pay: '/payDetail', rece: '/receDetail' }),
  ...screenRoutes(() => import('./details/AdvanceDetail.vue'), {
    pay: '/advancePayDetail',
    rece: '/advanceReceDetail',
  }),
  screenRoute('/otherReceDetail', () => import('./details/OtherIncomeDetail.vue')),

  screenRoute('/CheckList', () => import('./approval/ApprovalCentre.vue')),
  conditionRoute('/checkCondition'),
  ...screenRoutes(() => import('./approval/MoneyBillExamine.vue'), {
    pay: '/payCheckExamine',
    rece: '/receCheckExamine',
  }),
]
