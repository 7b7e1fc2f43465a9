import { screenRoute } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'
import type { Component } from 'vue'

/** One screen under two paths, the payment's and the receipt's. */
const bothSides = (payPath: string, recePath: string, screen: () => Promise<Component>) => [
  { ...screenRoute(payPath, screen), props: { of: 'pay' } },
  { ...screenRoute(recePath, screen), props: { of: 'rece' } },
]

export default [
  ...bothSides('/payBill', '/receBill', () => import('./editor/MoneyBillEditor.vue')),
  screenRoute('/receSettle', () => import('./editor/ReceiptSettle.vue')),

  ...bothSides('/paySourceBill', '/receSourceBill', () => import('./sources/SourceBills.vue')),
  ...bothSides('/paySourcePart', '/receSourcePart', () => import('./sources/SourceEntries.vue')),
  ...bothSides('/paySourcePartDetail', '/receSourcePartDetail', () => import('./sources/SourceParts.vue')),
  screenRoute('/payBuyOrderList', () => import('./sources/OrderPicker.vue')),
  screenRoute('/receYuYueList', () => import('./sources/ReservationPicker.vue')),

  ...bothSides('/payList', '/receList', () => import('./lists/MoneyBillList.vue')),
  ...bothSides('/payDraft', '/receDraft', () => import('./lists/MoneyBillDrafts.vue')),
  conditionRoute('/payMoreQuery'),
  conditionRoute('/receMoreQuery'),

  ...bothSides('/payDetail', '/receDetail', () => import('./details/MoneyBillDetail.vue')),
  ...bothSides('/advancePayDetail', '/advanceReceDetail', () => import('./details/AdvanceDetail.vue')),
  screenRoute('/otherReceDetail', () => import('./details/OtherIncomeDetail.vue')),

  screenRoute('/CheckList', () => import('./approval/ApprovalCentre.vue')),
  conditionRoute('/checkCondition'),
  ...bothSides('/payCheckExamine', '/receCheckExamine', () => import('./approval/MoneyBillExamine.vue')),
]
