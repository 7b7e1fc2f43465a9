import { screenRoute } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'

export default [
  screenRoute('/toolBorrow', () => import('./loans/ToolBorrow.vue')),
  screenRoute('/toolBack', () => import('./loans/ToolBack.vue')),
  screenRoute('/toolSelector', () => import('./pickers/ToolSelector.vue')),
  screenRoute('/toolSupplier', () => import('./pickers/ToolClientList.vue')),
  screenRoute('/noBackSelector', () => import('./pickers/OpenLoans.vue')),
  screenRoute('/toolServiceBill', () => import('./pickers/ToolServiceBills.vue')),
  screenRoute('/toolServiceBillDetail', () => import('./pickers/ToolsOfBill.vue')),
  screenRoute('/toolList', () => import('./changes/ChangeList.vue')),
  screenRoute('/toolDetail', () => import('./changes/ChangeDetail.vue')),
  conditionRoute('/toolCondition'),
]
