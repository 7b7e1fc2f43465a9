import { screenRoute } from '@shared/screens'

export default [
  screenRoute('/supplierSelector', () => import('./SupplierSelector.vue')),
  screenRoute('/supplierList', () => import('./SupplierList.vue')),
  screenRoute('/supplierAdd', () => import('./SupplierEditor.vue')),
  screenRoute('/logisticsList', () => import('./LogisticsList.vue')),
  screenRoute('/addLogistics', () => import('./LogisticsEditor.vue')),
  screenRoute('/insurer', () => import('./InsurerList.vue')),
  screenRoute('/insurerList', () => import('./InsurerSelector.vue')),
  screenRoute('/addInsurance', () => import('./InsurerEditor.vue')),
]
