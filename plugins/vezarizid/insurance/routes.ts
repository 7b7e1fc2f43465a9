import { screenRoute, screenRoutes } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'
import type { AgencyItem, InsuranceBill } from './records'
import type { ProofName, Proofs } from './warranty/warranty'

export const insuranceScreens = {
  insuranceEditor: screenRoute<{ id?: string; billno?: string }>(
    '/insuranceBill',
    () => import('./bill/InsuranceEditor.vue'),
    { funCode: 2683 },
  ),
  insuranceSettle: screenRoute<{ billInfo: InsuranceBill }>(
    '/insuranceSettle',
    () => import('./bill/InsuranceSettle.vue'),
  ),
  insuranceDetail: screenRoute('/insuranceBillInfo', () => import('./bill/InsuranceDetail.vue'), { funCode: 2683 }),
  insuranceList: screenRoute('/insuranceBillList', () => import('./bill/InsuranceList.vue')),
  insuranceBillCondition: conditionRoute('/insuranceBillCondition'),
  insuranceDrafts: screenRoute('/insuranceBillTemp', () => import('./bill/InsuranceDrafts.vue')),

  agencyItems: screenRoute('/daibanlist', () => import('./items/AgencyItems.vue')),
  agencyItemEditor: screenRoute<{ item?: AgencyItem }>('/daibanAdd', () => import('./items/AgencyItemEditor.vue')),
  agencyItemPicker: screenRoute<object, { item: AgencyItem[] }>(
    '/insuranceItemPicker',
    () => import('./items/AgencyItemPicker.vue'),
  ),

  warrantyList: screenRoute('/warrantyList', () => import('./warranty/WarrantyList.vue')),
  warrantyEditor: screenRoute<{ billNo?: string }>('/insurance', () => import('./warranty/WarrantyEditor.vue')),
  warrantyDetail: screenRoute<{ billNo: string }>('/insuranceDetail', () => import('./warranty/WarrantyDetail.vue')),
  cashier: screenRoute<{ billNo: string }>('/insurancePay', () => import('./warranty/Cashier.vue')),
  payResult: screenRoute<{ payStatus: number | string; billNo: string }>(
    '/payResult',
    () => import('./warranty/PayResult.vue'),
  ),
  renewalInfo: screenRoute('/renewalInfo', () => import('./warranty/RenewalInfo.vue')),
}

export const proofPages = screenRoutes<ProofName, { paramName: ProofName; info: Partial<Proofs> }, { item: Proofs }>(
  () => import('./warranty/ProofPage.vue'),
  { idcard: '/idcard', vin: '/vin', mile: '/mile' },
)
