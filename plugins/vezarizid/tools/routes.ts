import { type Named, screenRoute } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'
import type { ClientRow } from '@shop/ui/customers/records'
import type { ToolChange, ToolRecord } from './records'

export const toolScreens = {
  toolBorrow: screenRoute('/toolBorrow', () => import('./loans/ToolBorrow.vue')),
  toolBack: screenRoute('/toolBack', () => import('./loans/ToolBack.vue')),
  toolSelector: screenRoute<{ Kind?: string }, Named<{ tool_selector: ToolRecord[] }>>(
    '/toolSelector',
    () => import('./pickers/ToolSelector.vue'),
  ),
  toolClientList: screenRoute<object, { item: ClientRow }>(
    '/toolSupplier',
    () => import('./pickers/ToolClientList.vue'),
  ),
  openLoans: screenRoute<{ PersonID: string }, Named<{ tool_noBack: ToolChange[] }>>(
    '/noBackSelector',
    () => import('./pickers/OpenLoans.vue'),
  ),
  toolServiceBills: screenRoute('/toolServiceBill', () => import('./pickers/ToolServiceBills.vue')),
  toolsOfBill: screenRoute<{ ID: string; serviceBill: object }>(
    '/toolServiceBillDetail',
    () => import('./pickers/ToolsOfBill.vue'),
  ),
  changeList: screenRoute('/toolList', () => import('./changes/ChangeList.vue')),
  changeDetail: screenRoute<{ item: ToolChange }>('/toolDetail', () => import('./changes/ChangeDetail.vue')),
  toolCondition: conditionRoute('/toolCondition'),
}
