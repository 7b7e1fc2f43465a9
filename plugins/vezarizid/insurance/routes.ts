import { screenRoute, screenRoutes } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'

export default [
  screenRoute('/insuranceBill', () => import('./bill/InsuranceEditor.vue'), { funCode: 2683 }),
  screenRoute('/insuranceSettle', () => import('./bill/InsuranceSettle.vue')),
  screenRoute('/insuranceBillInfo', () => import('./bill/InsuranceDetail.vue'), { funCode: 2683 }),
  screenRoute('/insuranceBillList', () => import('./bill/InsuranceList.vue')),
  conditionRoute('/insuranceBillCondition'),
  screenRoute('/insuranceBillTemp', () => import('./bill/InsuranceDrafts.vue')),

  screenRoute('/daibanlist', () => import('./items/AgencyItems.vue')),
  screenRoute('/daibanAdd', () => import('./items/AgencyItemEditor.vue')),
  screenRoute('/insuranceItemPicker', () => import('./items/AgencyItemPicker.vue')),

  screenRoute('/warrantyList', () => import('./warranty/WarrantyList.vue')),
  screenRoute('/insurance', () => import('./warranty/WarrantyEditor.vue')),
  ...screenRoutes(() => import('./warranty/ProofPage.vue'), { idcard: '/idcard', vin: '/vin', mile: '/mile' }),
  screenRoute('/insuranceDetail', () => import('./warranty/WarrantyDetail.vue')),
  screenRoute('/insurancePay', () => import('./warranty/Cashier.vue')),
  screenRoute('/payResult', () => import('./warranty/PayResult.vue')),
  screenRoute('/renewalInfo', () => import('./warranty/RenewalInfo.vue')),
]
