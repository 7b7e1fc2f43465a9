import type { Advance, WeChatCoupon } from '@shared/server/shopApi'
import type { SettledHead, SettledSums } from './paySuccess'
import { screenRoute } from '@shared/screens'

export const settleScreens = {
  advancePicker: screenRoute<{ title?: string; data?: Advance[]; due?: number }>(
    '/advanceMoney',
    () => import('./covers/AdvancePicker.vue'),
  ),
  couponPicker: screenRoute<{ data?: WeChatCoupon[]; due?: number }>(
    '/quanPay',
    () => import('./covers/CouponPicker.vue'),
  ),
  paySuccess: screenRoute<
    Partial<{ type: string; billInfo: { master: SettledHead }; sums: SettledSums; pathNum: number }>
  >('/paySuccess', () => import('./success/PaySuccess.vue')),
  printHistory: screenRoute<{ BillID?: string }>('/printHistory', () => import('./success/PrintHistory.vue')),
}
