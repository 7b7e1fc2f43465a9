import { screenRoute } from '@shared/screens'

export default [
  screenRoute('/advanceMoney', () => import('./covers/AdvancePicker.vue')),
  screenRoute('/quanPay', () => import('./covers/CouponPicker.vue')),
  screenRoute('/paySuccess', () => import('./success/PaySuccess.vue')),
  screenRoute('/printHistory', () => import('./success/PrintHistory.vue')),
]
