// The chat cards that tell the other side of a deal what has happened.
import { deliver } from '../../im/hub'
import { stores, userRecord, users } from '../people'
import { type Caller, requireOrganisation } from '../server'

const NOTICES = {
  询价通知: ['xunjia', '发布了询价单'],
  报价通知: ['baojia', '已报价，询价单'],
  订单通知: ['dingdan', '下了新订单'],
  发货通知: ['dingdan', '已发货，订单'],
  收货提醒: ['dingdan', '已收货，订单'],
}

/** It goes to the first user at home in that organisation or store. */
export function notify(caller: Caller, party: unknown, msgTitle: keyof typeof NOTICES, billNo: string) {
  const clientId = stores.find(({ id }) => id === party)?.clientId ?? party
  const reader = users.find(({ clientIds }) => clientIds[0] === clientId)
  if (!reader) return
  const [msgType, deed] = NOTICES[msgTitle]
  const msgBody = `${requireOrganisation(caller).clientName}${deed} ${billNo}`
  const content = JSON.stringify({ msgType, msgTitle, msgBody, msgData: billNo })
  deliver({ scene: 'p2p', type: 'custom', from: userRecord(caller.user).yxId, to: userRecord(reader).yxId, content })
}
