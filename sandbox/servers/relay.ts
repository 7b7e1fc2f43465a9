import { Refused, refuse, route, type Fields } from '../core/http'
import { md5, settings } from '../core/settings'
import { daysAgo } from '../core/time'
import { collection } from '../core/world'
import { options } from './shop/company'
import { people } from './shop/people'

const actions = new Map<string, (data: Fields) => unknown>()

/** Adds actions of the WeChat relay. What one returns is the reply's `MsgData`; `refuse` says no. */
export function relayActions(table: Record<string, (data: Fields) => unknown>) {
  for (const [name, action] of Object.entries(table)) {
    if (actions.has(name)) throw new Error(`The relay action ${name} is answered twice.`)
    actions.set(name, action)
  }
}

/** The shop app signs with the shop's own word, the parts-trading app with the common one. */
function isSigned({ t, c }: Record<string, string>) {
  const words = [options.find(({ OptionNo }) => OptionNo === 400019)?.OptionValue1, settings.relayWord]
  return words.some((word) => md5(`${t}${word}`).toUpperCase() === c)
}

route('/relay', ({ query, body }) => {
  try {
    if (!isSigned(query)) refuse('签名错误')
    const action = actions.get(query.a ?? '') ?? refuse(`未知的操作：${query.a}`)
    return { ErrCode: 0, ErrMsg: '', MsgData: action(body) ?? null }
  } catch (error) {
    if (!(error instanceof Refused)) throw error
    return { ErrCode: 1, ErrMsg: error.message }
  }
})

/** What customers can show at the counter. */
const issuedCoupons = collection(() => [
  { code: 'YHQ50', coupon_name: '保养立减券', jiazhi: 50, threshold_price: 300, conponendtime: daysAgo(-45) },
  { code: 'YHQ20', coupon_name: '洗车体验券', jiazhi: 20, threshold_price: 0, conponendtime: daysAgo(3) },
])

relayActions({
  validate_cancel({ param1 }) {
    if (!param1 || !people.some(({ OpenID }) => OpenID === param1)) refuse('该微信号没有核销权限')
  },
  ' get_coupon_bycode'({ param1 }) {
    const coupon = issuedCoupons.find(({ code }) => code === param1) ?? refuse('优惠券不存在')
    return coupon.conponendtime < daysAgo(0) ? refuse('优惠券已过期') : [coupon]
  },
})
