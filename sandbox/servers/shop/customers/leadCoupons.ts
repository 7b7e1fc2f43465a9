import dayjs from 'dayjs'
import type { HeldCoupon, OfferedCoupon } from '../../../../plugins/shared/steward/records'
import type { LeadCoupon } from '../../../../plugins/vezarizid/customers/leads/records'
import { refuse } from '../../../core/http'
import { matching } from '../../../core/listQuery'
import { daysAgo } from '../../../core/time'
import { collection, removeWhere, upsert } from '../../../core/world'
import { relayActions } from '../../relay'
import { shopActions } from '../server'
import { leads } from './leads'

const given = collection<LeadCoupon>()

shopActions({
  KH06005: (query) => matching(given, query),
  KH06013: ({ ID }) => removeWhere(given, (coupon) => coupon.ID === ID),
  KH06004(sent) {
    if (!leads.some(({ ID }) => ID === sent.MasterID)) refuse('该商机不存在或已被删除')
    if (given.some(({ ID, QuanBaoNo }) => QuanBaoNo === sent.QuanBaoNo && ID !== sent.ID)) refuse('该编号已发放')
    upsert(given, sent as LeadCoupon, ({ ID }) => ID)
  },
})

/** Name, face value, discount, reduction, threshold, days of validity (0: fixed dates) and colour. */
const TEMPLATES = [
  ['保养立减券', 50, 0, 50, 300, 30, 'Color090'],
  ['洗车体验券', 20, 0, 0, 0, 0, 'Color030'],
  ['钣喷八折券', 200, 8, 0, 1000, 60, 'Color050'],
] as const

const offered = collection<OfferedCoupon>(() =>
  TEMPLATES.map(
    (
      [coupon_name, jiazhi, preferential_discount, preferential_value, threshold_price, receive_day, wx_color],
      index,
    ) => ({
      ...{ id: `coupon-${index + 1}`, coupon_name, jiazhi, wx_color },
      ...{ preferential_discount, preferential_value, threshold_price, receive_day },
      validity_type: receive_day ? 1 : 0,
      validitybegintime: daysAgo(10, '00:00:00'),
      validityendtime: daysAgo(-50, '23:59:59'),
    }),
  ),
)

function issue(openid: string, coupon: OfferedCoupon, daysSince = 0): HeldCoupon & { openid: string; id: string } {
  const [couponbegintime, conponendtime] = coupon.validity_type
    ? [daysAgo(daysSince, '00:00:00'), daysAgo(daysSince - Number(coupon.receive_day), '23:59:59')]
    : [coupon.validitybegintime, coupon.validityendtime]
  const coupon_endtime = dayjs(conponendtime).unix()
  return { ...coupon, openid, couponbegintime, conponendtime, coupon_endtime, coupon_state: 0 }
}

// One that can be used, and one that has run out.
const held = collection(() => [issue('wx-zhangwei', offered[1]!), issue('wx-zhangwei', offered[2]!, 90)])

relayActions({
  coupon_list: () => offered,
  sel_coupon: ({ openid }) => held.filter((coupon) => coupon.openid === openid),
  send_couponAccount({ openid, param1 }) {
    const coupon = offered.find(({ id }) => id === param1) ?? refuse('优惠券不存在')
    if (held.some((other) => other.openid === openid && other.id === param1)) refuse('该客户已领取过此券')
    held.push(issue(openid, coupon))
  },
})
