import { imStore } from '@shared/chat/imStore'
import { sendText } from '@shared/chat/openChat'
import type { Recipient } from '@shared/chat/records'
import { storedRecord, storedText } from '@shared/session/storage'
import { toast } from '@shared/ui/toast'

// Left by other pages of the host, never by these apps, whose screens send their notices themselves.
const sendcoupon = storedText('sendcoupon')
const changeGW =
  storedRecord<Record<'carownerId' | 'carownerName' | 'sendYunXinName' | 'username' | 'newS', string>>('changeGW')

/** Tells of a coupon that was given, or an adviser who was changed, outside this page. */
export function sendLeftNotices(session: Recipient) {
  if (!imStore.nim) return
  const coupon = sendcoupon.get()
  if (coupon) sendcoupon.empty()
  if (coupon === 'yes') imStore.sendMsg({ ...session, type: 'text', text: '给您发送了优惠券,请领取' })
  else if (coupon?.includes('no')) toast.info(coupon.split('-')[1] ?? '')

  const change = changeGW.get()
  if (!change) return
  changeGW.empty()
  sendText(change.carownerId, `您的服务顾问由${change.sendYunXinName}更改为${change.username}`)
  sendText(change.newS, `${change.carownerName}已成为了您的客户,请及时提供服务！`)
}
