// What the shop tells its customers by WeChat and SMS, and who of the staff hears of what.
import { type Fields, refuse, route } from '../../core/http'
import { matching } from '../../core/listQuery'
import { collection } from '../../core/world'
import { accountOf } from '../im/accounts'
import { partners } from './customers/partners'
import { people } from './people'
import { shopActions } from './server'

/** Newest first. */
const sent = collection<Fields & { by: 'weChat' | 'sms' }>()
// Lets the messages be read back, WeChat and SMS in one list told apart by `by`.
route('/sandbox/notices', () => sent)

/** The kinds of chat notice that each role has subscribed to. */
const SUBSCRIPTIONS: Record<string, string[]> = {
  技师: ['paigong_fw', 'paigong_dd'],
  服务顾问: ['repaired', 'wangong', 'zhuijia'],
  库管: ['entrequest', 'entMoveOut'],
  财务: ['wangong', 'feesettle', 'dingdandingjin', 'dingdanweikuan'],
  店长: ['jinchang', 'repaired', 'entrequest', 'entMoveOut', 'feesettle'],
}

/**
 * Worked out afresh from the staff on each call, one row for each person and kind of notice. A
 * role that is not in the table gives no rows.
 */
const subscriptions = () =>
  people.flatMap(({ EmpID, EmpName, EntInnerCode, role }) =>
    (SUBSCRIPTIONS[role] ?? []).map((MsgType) => ({ EmpID, EmpName, EntInnerCode, MsgType })),
  )

export function sendToWeChat(notice: Fields) {
  const { OpenID, MainOpenID } = partners.get(notice.clientid)?.master ?? {}
  // The notice chooses which of the two ids must be present. An unknown client has neither and is
  // refused, so nothing is recorded.
  if (!(notice.hasmainwx ? MainOpenID : OpenID)) refuse('该客户没有关联微信信息')
  sent.unshift({ ...notice, by: 'weChat' })
  return ''
}

shopActions({
  WGV03008: sendToWeChat,

  TY04041: ({ TemplateCode }) => ({ TemplateCode, State: 1 }),
  // Object.values takes an array as well as an object with numbered keys.
  TY04042(rows) {
    for (const row of Object.values(rows)) sent.unshift({ ...row, by: 'sms' })
  },

  JC19010: (query) => matching(subscriptions(), query),
  JC19013({ EmpID, MsgType }, { person: asker }) {
    const subscribers = subscriptions().filter(
      (entry) => entry.MsgType === MsgType && entry.EntInnerCode === asker.EntInnerCode,
    )
    // Named staff take precedence over subscriptions: '7,9' reaches those two whatever they
    // subscribe to. Without names, the subscribers to this MsgType in the asker's own company are
    // used.
    const ids = EmpID ? String(EmpID).split(',') : subscribers.map((entry) => entry.EmpID)
    // Going through the staff rather than the ids gives each person once, even if an id is
    // repeated, and drops unknown ids.
    return people
      .filter(({ ID }) => ids.includes(ID))
      .map((person) => ({ YunXinID: accountOf(person), EmpName: person.EmpName }))
  },
})
