/*
 * Keeps the messages of each session in `state.msgs`, in order of time, and passes changes on to
 * the separate list on display if they concern the open session. Single messages are filed by
 * `receiveMsg`, batches are merged by `updateMsgs`. A recall swaps the message for a local tip in
 * both lists.
 */
import { ask } from './calls'
import { listOf, mergeMessages, placeOf, replaceEntry } from './lists'
import { parseRobotMsg } from './normalise'
import { sendMsgReceipt, updateCurrSessionMsgs } from './openSession'
import type { Message } from './records'
import type { ImError } from './service'
import { state } from './state'
import { onTeamNotificationMsg } from './teams'
import { getFriendAlias, parseSession } from './texts'

const RECENT = 300_000
const TOO_OLD_TO_RECALL = 508

type MessageKey = Pick<Message, 'sessionId' | 'idClient'>

export function updateMsgByIdClient(msgs: Message | Message[]) {
  for (const msg of listOf(msgs)) {
    // Kept by client id for `revocateMsg`, and only if younger than five minutes: a message
    // 299,999 ms old is stored, one of 300,000 ms is not.
    if (msg.idClient && Date.now() - msg.time < RECENT) state.msgsMap[msg.idClient] = msg
  }
}

export function putMsg(msg: Message) {
  state.msgs[msg.sessionId] ??= []
  const list = state.msgs[msg.sessionId]!
  list.splice(placeOf(msg, list), 0, msg)
  updateMsgByIdClient(msg)
}

export function updateMsgs(msgs: Message[]) {
  updateMsgByIdClient(msgs)
  for (const id of new Set(msgs.map(({ sessionId }) => sessionId))) {
    const own = msgs.filter(({ sessionId }) => sessionId === id)
    // Merged by `idClient`, so a message that comes again replaces its old entry instead of
    // standing twice.
    state.msgs[id] = mergeMessages(state.msgs[id] ?? [], own)
    if (id === state.currSessionId) updateCurrSessionMsgs({ type: 'init' })
  }
}

export function deleteMsg({ sessionId, idClient }: MessageKey) {
  state.msgs[sessionId] &&= state.msgs[sessionId].filter((msg) => msg.idClient !== idClient)
}

export const replaceMsg = ({ sessionId, idClient, msg }: MessageKey & { msg: Message }) =>
  replaceEntry(state.msgs[sessionId] ?? [], idClient, msg)

/** Files a message that came in or went out. */
export function receiveMsg(msg: Message) {
  putMsg(parseRobotMsg(msg))
  if (msg.sessionId === state.currSessionId) {
    // `parseRobotMsg` has changed `msg` in place, so the templates are expanded here too.
    updateCurrSessionMsgs({ type: 'put', msg })
    sendMsgReceipt()
  }
  if (msg.scene === 'team' && msg.type === 'notification') onTeamNotificationMsg(msg)
}

function nameOf(account: string) {
  if (account === state.userUID) return '你'
  const user = state.userInfos[account]
  return user ? getFriendAlias(user) : '对方'
}

/** Puts a tip in the place of a recalled message. */
export async function takeRecall({ sessionId, idClient, from, time }: MessageKey & Pick<Message, 'from' | 'time'>) {
  // The tip takes the recalled message's time, as it also takes its place in the list.
  const tip = { ...parseSession(sessionId)!, tip: `${nameOf(from)}撤回了一条消息`, time }
  const msg = await ask((nim) => nim.saveLocalTip(tip))
  replaceMsg({ sessionId, idClient, msg })
  if (sessionId === state.currSessionId) updateCurrSessionMsgs({ type: 'replace', idClient, msg })
}

export async function revocateMsg(shown: Message) {
  // The stored copy wins over the fields of the displayed one.
  const msg = { ...shown, ...state.msgsMap[shown.idClient] }
  const reword = (error: ImError) =>
    Promise.reject(
      error.code === TOO_OLD_TO_RECALL ? { ...error, message: '发送时间超过2分钟的消息，不能被撤回' } : error,
    )
  // The service must agree first; if it refuses, the call rejects and the message stays as it is.
  await ask((nim) => nim.recallMsg(msg).catch(reword))
  await takeRecall(msg)
}
