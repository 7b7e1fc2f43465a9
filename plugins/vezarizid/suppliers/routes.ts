import { screenRoute } from '@shared/screens'
import type { ClientRow } from '@shop/ui/customers/records'

export const supplierScreens = {
  supplierSelector: screenRoute<
    Partial<{ isSelector: boolean } & Record<'paramName' | 'type' | 'pageFrom' | 'CrossEntInnerCode', string>>,
    { item: ClientRow }
  >('/supplierSelector', () => import('./SupplierSelector.vue')),
  supplierList: screenRoute('/supplierList', () => import('./SupplierList.vue')),
  supplierEditor: screenRoute<{ clientID?: string }>('/supplierAdd', () => import('./SupplierEditor.vue')),
  logisticsList: screenRoute<{ isSelector?: boolean; paramName?: 'logistics' }, { item: ClientRow }>(
    '/logisticsList',
    () => import('./LogisticsList.vue'),
  ),
  logisticsEditor: screenRoute<{ clientID?: string }>('/addLogistics', () => import('./LogisticsEditor.vue')),
  insurerList: screenRoute('/insurer', () => import('./InsurerList.vue')),
  insurerSelector: screenRoute<{ isSelector?: boolean; paramName?: 'insurer' }, { item: ClientRow }>(
    '/insurerList',
    () => import('./InsurerSelector.vue'),
  ),
  insurerEditor: screenRoute<{ clientID?: string }>('/addInsurance', () => import('./InsurerEditor.vue')),
}
