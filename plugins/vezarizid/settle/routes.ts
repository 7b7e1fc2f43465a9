import type { Loaded } from '@shared/helpers/async'
import { screenRoute } from '@shared/screens'
import type { Advance, WeChatCoupon } from '@shared/server/shopApi'
import type { ChosenCoupon, Offsets } from './covers/covers'
import type { SettledHead } from './paySuccess'
import type { AdvanceUse } from './records'

export const settleScreens = {
  advancePicker: screenRoute<
    { paramName: 'advanceMoney'; data?: Advance[]; held?: AdvanceUse[]; due: number },
    { item: Offsets }
  >('/advanceMoney', () => import('./covers/AdvancePicker.vue')),
  /** `held` may still be loading: a customer with coupons must not seem to have none. */
  couponPicker: screenRoute<
    { paramName: 'quanPay'; held: Loaded<WeChatCoupon[]>; due: number },
    { item: ChosenCoupon }
  >('/quanPay', () => import('./covers/CouponPicker.vue')),
  paySuccess: screenRoute<Partial<{ type: string; billInfo: { master: SettledHead }; pathNum: number }>>(
    '/paySuccess',
    () => import('./success/PaySuccess.vue'),
  ),
  printHistory: screenRoute<{ BillID: string }>('/printHistory', () => import('./success/PrintHistory.vue')),
}
