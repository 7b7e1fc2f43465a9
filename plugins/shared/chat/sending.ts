import { profile } from '../profile'
import { stored } from '../session/stored'
import { dialog } from '../ui/dialog'
import { toast } from '../ui/toast'
import { withLoadingFlag } from './calls'
import { robotDraft, type RobotMessage } from './drafts'
import { receiveMsg } from './messages'
import type { FileKind, Message, Recipient, Scene } from './records'
import { sendPrintInstruction } from './remotePrint'
import type { Draft } from './service'
import { state } from './state'

/** The recipient has blacklisted the sender. */
const BLACKLISTED = 7101

type OutgoingMessage = Recipient &
  ({ type: 'text'; text: string } | { type: 'custom'; content: object } | { type: 'geo'; lng: number; lat: number })

function connection() {
  if (!state.nim) toast.info('消息服务未连接')
  return state.nim
}

/** Never rejects: a message that failed is filed too, and shows as such. */
async function send(draft: Draft & Recipient, complete?: (msg: Message) => void) {
  const nim = connection()
  if (!nim) return
  const id = `${draft.scene}-${draft.to}`
  state.sendingTo.push(id)
  const { msg, error } = await withLoadingFlag(() => nim.send(draft)).finally(() =>
    state.sendingTo.splice(state.sendingTo.indexOf(id), 1),
  )
  if (error?.code === BLACKLISTED) msg.status = 'success'
  if (error) dialog.alert(error.message)
  complete?.(msg)
  receiveMsg(msg)
}

function isOwnShopAccount(account: string) {
  const session = stored.loginMess.get()
  return !!session && account === `${session.PentID}_${session.UserSSOID}`
}

async function sendCustom(recipient: Recipient, content: object) {
  const draft = { ...recipient, type: 'custom', content: JSON.stringify(content) } as const
  if (!profile.sendsShopNotices) return send(draft)
  const isNotice = 'msgType' in content
  if (isNotice && content.msgType === 'print') {
    const nim = connection()
    if (nim) await sendPrintInstruction(nim, draft)
    return
  }
  // A notice tells colleagues of something that has succeeded, whose own toast must stay.
  if (isNotice && !state.nim) return
  if (!isOwnShopAccount(recipient.to)) await send(draft)
}

export async function sendMsg({ scene, to, ...message }: OutgoingMessage) {
  if (message.type === 'custom') await sendCustom({ scene, to }, message.content)
  if (message.type === 'text') await send({ scene, to, type: 'text', text: message.text })
  if (message.type === 'geo') {
    const geo = { lng: message.lng, lat: message.lat, title: profile.locationTitle ?? 'Ortav云' }
    await send({ scene, to, type: 'geo', geo })
  }
}

/** `blob` is a data address; `dur` the length of a recording in milliseconds. */
export const sendFileMsg = ({ dur, ...draft }: Recipient & { type: FileKind; blob: string; dur?: number }) =>
  send(draft, ({ file }) => {
    if (!file) console.warn('上传失败')
    else if (draft.type === 'audio') file.dur = dur
  })

export const sendRobotMsg = ({ scene = 'p2p', to, ...message }: RobotMessage & { scene?: Scene; to: string }) =>
  send({ scene, to, ...robotDraft(message, message.robotAccid || to) })
