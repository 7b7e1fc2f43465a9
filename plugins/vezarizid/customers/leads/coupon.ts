/*
 * Supplies what the coupon screens of a lead share: the query they open with, their tabs and a
 * fresh coupon to fill in.
 */
import { currDate, formatDate } from '@shared/helpers/date'
import { newGuid } from '@shared/helpers/ids'
import { blanks } from '@shared/helpers/records'
import { stored } from '@shared/session/stored'
import type { Lead, LeadCoupon } from './records'

/** What both coupon screens are opened with. */
export interface CouponQuery {
  item: Lead
  openid: string
}

export const COUPON_TABS = [
  { name: 'weChat', label: '微信优惠券' },
  { name: 'other', label: '其它优惠券' },
]

/**
 * MasterID ties the coupon to its lead. The company comes from the stored login, and is '' when
 * there is none.
 */
export function newCoupon({ ID, CarCode }: Lead): LeadCoupon {
  const { EntInnerCode = '', EntName = '' } = stored.loginMess.get() ?? {}
  return {
    ID: newGuid(),
    MasterID: ID,
    CarCode,
    EntInnerCode,
    EntName,
    FlagKind: 1,
    FlagUsed: 0,
    QuanBaoMoney: 0,
    StartDate: formatDate(),
    CreateDate: currDate(),
    ...blanks('QuanBaoNo', 'QuanBaoKind', 'EndDate', 'Remark'),
  }
}
