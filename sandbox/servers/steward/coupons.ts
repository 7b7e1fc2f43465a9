/*
 * Keeps the coupons on offer and the coupons that car owners hold, and answers the relay's calls
 * about them. A held coupon is a copy of an offered one with a code, an owner and dates added by
 * issue(). Its state is not stored as such: stateOf() derives it on each read from coupon_state
 * and the clock, and the write-off check, the tallies and the customer lists share that one
 * derivation. give() adds to the held coupons and notes the new code in newestCodes, which
 * carOwners owns.
 */
import dayjs from 'dayjs'
import type { HeldCoupon, OfferedCoupon } from '../../../plugins/shared/steward/records'
import { type Fields, refuse } from '../../core/http'
import { daysAgo, now } from '../../core/time'
import { collection } from '../../core/world'
import { relayActions } from '../relay'
import { carOwners, newestCodes, ownersOf } from './carOwners'

/** Name, face value, discount, reduction, threshold, days of validity (0: fixed dates) and colour. */
const TEMPLATES = [
  ['保养立减券', 50, 0, 50, 300, 30, 'Color090'],
  ['洗车体验券', 20, 0, 0, 0, 0, 'Color030'],
  ['钣喷八折券', 200, 8, 0, 1000, 60, 'Color050'],
] as const

/**
 * validity_type follows from receive_day: a template with a number of days runs from the day of
 * issue, one with 0 takes the fixed dates, from 10 days ago to 50 days ahead.
 */
const offered = collection<OfferedCoupon>(() =>
  TEMPLATES.map(
    (
      [coupon_name, jiazhi, preferential_discount, preferential_value, threshold_price, receive_day, wx_color],
      index,
    ) => ({
      id: `coupon-${index + 1}`,
      coupon_name,
      jiazhi,
      wx_color,
      preferential_discount,
      preferential_value,
      threshold_price,
      receive_day,
      validity_type: receive_day ? 1 : 0,
      validitybegintime: daysAgo(10, '00:00:00'),
      validityendtime: daysAgo(-50, '23:59:59'),
    }),
  ),
)

/** Its id is the code that its holder shows at the counter. */
type Held = HeldCoupon & { openid: string; couponId: string }

/**
 * daysSince says how long ago the coupon was issued, and a negative number puts its start in the
 * future. Code YHQ20 was issued 90 days ago for 60 days, so it ended 30 days ago. YHQ54 has -3 and
 * starts in three days. For fixed dates daysSince has no effect.
 */
function issue(id: string, openid: string, coupon: OfferedCoupon, daysSince = 0, coupon_state = 0): Held {
  const [couponbegintime, conponendtime] = coupon.validity_type
    ? [daysAgo(daysSince, '00:00:00'), daysAgo(daysSince - Number(coupon.receive_day), '23:59:59')]
    : [coupon.validitybegintime, coupon.validityendtime]
  // The same end once more, as Unix seconds.
  const coupon_endtime = dayjs(conponendtime).unix()
  // The offered coupon is spread first, so that id becomes the holder's code while couponId keeps
  // the link to the offer.
  return { ...coupon, id, couponId: coupon.id, openid, couponbegintime, conponendtime, coupon_endtime, coupon_state }
}

/**
 * Values of coupon_state; 0 means that the dates alone decide.
 */
const [USED, WAITING] = [1, -1]

const held = collection(() => [
  issue('YHQ10', 'wx-zhangwei', offered[1]!),
  issue('YHQ20', 'wx-zhangwei', offered[2]!, 90),
  issue('YHQ50', 'wx-owner-1', offered[0]!),
  issue('YHQ51', 'wx-owner-2', offered[0]!, 5, USED),
  issue('YHQ52', 'wx-owner-3', offered[0]!, 40),
  issue('YHQ53', 'wx-owner-5', offered[1]!, 0, WAITING),
  issue('YHQ54', 'wx-owner-6', offered[2]!, -3),
])

/** By the state's code; 1 asks for all. */
const STATES = {
  2: { field: 'DjhNumber', refusal: '优惠券未激活' },
  3: { field: 'GqNumber', refusal: '优惠券已过期' },
  4: { field: 'YsyNumber', refusal: '优惠券已使用' },
  5: { field: 'WsyNumber', refusal: '' },
  6: { field: 'WdshTimeNumber', refusal: '优惠券未到使用时间' },
}

/**
 * Yields exactly one key of STATES other than 1.
 */
function stateOf({ coupon_state, couponbegintime, conponendtime }: Held) {
  // The stored mark goes before the dates, so a coupon that was used and has since run out still
  // counts as used.
  if (coupon_state) return coupon_state === USED ? 4 : 2
  // The dates are compared as they come from daysAgo() and now(), so both must keep a form that
  // sorts by time.
  return conponendtime < now() ? 3 : couponbegintime > now() ? 6 : 5
}

/**
 * Returns the stored object itself, not a copy, which is what lets writeOffCoupon() change it in
 * place.
 */
function usable(code: unknown) {
  const coupon = held.find(({ id }) => id === code) ?? refuse('优惠券不存在')
  const { refusal } = STATES[stateOf(coupon)]
  return refusal ? refuse(refusal) : coupon
}

/**
 * Once marked, the coupon has state 4, so a second attempt with the same code is refused.
 */
export const writeOffCoupon = (code: unknown) => void (usable(code).coupon_state = USED)

/**
 * One customer gets one coupon of a kind, and a used or expired one still counts. Nothing here
 * removes held coupons, so the growing length keeps the codes distinct: with the seven above, the
 * first new code is YHQ1007.
 */
function give({ openid, param1 }: Fields) {
  const coupon = offered.find(({ id }) => id === param1) ?? refuse('优惠券不存在')
  if (held.some((other) => other.openid === openid && other.couponId === param1)) refuse('该客户已领取过此券')
  newestCodes.set(openid, `YHQ${1000 + held.length}`)
  held.push(issue(newestCodes.get(openid)!, openid, coupon))
}

const heldUnder = (stewardId: unknown, couponId: unknown) =>
  held.filter(
    (coupon) => coupon.couponId === couponId && ownersOf(stewardId).some(({ openId }) => openId === coupon.openid),
  )

/**
 * As a coupon has one state at a time, the five counts add up to TotalNumber.
 */
function tallyOf(coupons: Held[]) {
  const counts = Object.entries(STATES).map(([code, { field }]) => [
    field,
    coupons.filter((one) => stateOf(one) === Number(code)).length,
  ])
  return { ...Object.fromEntries(counts), TotalNumber: coupons.length }
}

function holderOf({ openid }: Held) {
  const { id, nickName } = carOwners.find(({ openId }) => openId === openid)!
  return { yxid: id, nickname: nickName, avatar: null, number: 1 }
}

// The leading space in ' get_coupon_bycode' is part of that action's name. The last two actions
// answer with JSON text inside the reply, and param3 must be a number there, because includes()
// compares strictly.
relayActions({
  coupon_list: () => offered,
  sel_coupon: ({ openid }) => held.filter((coupon) => coupon.openid === openid),
  coupon_receive: ({ param1 }) => held.filter(({ id }) => id === param1),
  ' get_coupon_bycode': ({ param1 }) => [usable(param1)],
  send_coupon: give,
  send_couponAccount: give,

  get_adviser_CustomerCoupon: ({ param1 }) =>
    JSON.stringify(
      offered
        .map(({ id, coupon_name }) => ({ coupon_id: id, coupon_name, ...tallyOf(heldUnder(param1, id)) }))
        .filter(({ TotalNumber }) => TotalNumber),
    ),
  get_coupon_State_Customer: ({ param1, param2, param3 }) =>
    JSON.stringify(
      heldUnder(param1, param2)
        .filter((coupon) => [1, stateOf(coupon)].includes(param3))
        .map(holderOf),
    ),
})
