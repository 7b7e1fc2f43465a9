import { newGuid } from '@shared/helpers/common'
import { currDate, dayOf, formatDate } from '@shared/helpers/date'
import { blanks } from '@shared/helpers/records'
import type { RelayReply } from '@shared/server/stewardServers'
import { stored } from '@shared/session/stored'
import type { HeldCoupon, OfferedCoupon, WeChatCoupon } from '@shared/steward/records'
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

export function newCoupon({ ID, CarCode }: Lead): LeadCoupon {
  const { EntInnerCode = '', EntName = '' } = stored.loginMess.get() ?? {}
  return {
    ID: newGuid(),
    MasterID: ID,
    CarCode,
    ...{ FlagKind: 1, FlagUsed: 0, QuanBaoMoney: 0, StartDate: formatDate(), CreateDate: currDate() },
    ...{ EntInnerCode, EntName },
    ...blanks('QuanBaoNo', 'QuanBaoKind', 'EndDate', 'Remark'),
  }
}

/** A list that the relay refuses is an empty one. */
export const couponsIn = <Coupon>({ ErrCode, MsgData }: RelayReply<Coupon[] | null>) =>
  (Number(ErrCode) === 0 && MsgData) || []

export function kindOf({ preferential_discount, preferential_value }: WeChatCoupon) {
  if (Number(preferential_discount)) return Number(preferential_value) ? '' : '折扣券'
  return Number(preferential_value) ? '优惠券' : '兑换券'
}

export const thresholdOf = ({ threshold_price }: WeChatCoupon) =>
  Number(threshold_price) > 0 ? `满${threshold_price}元可用` : '不限制'

export const validityOf = ({ validity_type, receive_day, validitybegintime, validityendtime }: OfferedCoupon) =>
  Number(validity_type) ? [`领到券${receive_day}天有效`] : [dayOf(validitybegintime), dayOf(validityendtime)]

export const isUsable = ({ coupon_state, coupon_endtime }: HeldCoupon) =>
  String(coupon_state) === '0' && Number(coupon_endtime) > Math.floor(Date.now() / 1000)

/** WeChat's card colours. */
const COLORS: Record<string, string> = {
  Color010: '#63b359',
  Color020: '#2c9f67',
  Color030: '#509fc9',
  Color040: '#5885cf',
  Color050: '#9062c0',
  Color060: '#d09a45',
  Color070: '#e4b138',
  Color080: '#ee903c',
  Color081: '#f08500',
  Color082: '#a9d92d',
  Color090: '#dd6549',
  Color100: '#cc463d',
  Color101: '#cf3e36',
  Color102: '#5e6671',
}

export const colorOf = ({ wx_color }: WeChatCoupon) => COLORS[wx_color]
