/*
 * Enters chat rooms, keeps the state of the one that is open and sends to it. `enterChatroom` asks
 * for an address, `initChatroomSDK` connects, and the room becomes current when its `connected`
 * event arrives. Connections stay in `state.chatroomInsts` by room id, while messages, info and
 * members belong to the current room and are emptied when it is set. Requests and sends take the
 * current room and do nothing without one.
 */
import { markRaw } from 'vue'
import { put, uniqueBy } from '../helpers/records'
import { openPath } from '../screens'
import { settings } from '../settings'
import { appStore } from '../store/appStore'
import { dialog } from '../ui/dialog'
import { alertRefusal, withLoadingFlag } from './calls'
import { robotDraft, type RobotMessage } from './drafts'
import { parseRobotMsg } from './normalise'
import { setNoMoreHistoryMsgs } from './openSession'
import type { RoomInfo, RoomMember, RoomMessage } from './records'
import type { Disconnection, Draft, ImError, RoomAddress, RoomEvents } from './service'
import { localMsglimit, state } from './state'

/** No app has this screen yet; a plain page says so. */
const ROOMS = '/room'
const BARRED = 13003
const KICK_TEXTS: Record<string, string> = {
  managerKick: '你已被管理员移出聊天室',
  blacked: '你已被管理员拉入黑名单，不能再进入',
}

/**
 * Without a message this merely ends the loading sign. With one, the user confirms it before the
 * room list opens.
 */
async function leaveWith(message: string | undefined) {
  appStore.hideLoading()
  if (!message) return
  await dialog.alert(message)
  await openPath(ROOMS)
}

/**
 * An unknown reason gives no text, and `leaveWith` then stays on the page.
 */
function dismissalText({ code, reason = '' }: Disconnection) {
  if (code === BARRED) return '抱歉，你已被主播拉入了黑名单'
  return code === 'kicked' ? KICK_TEXTS[reason] : undefined
}

export function setCurrChatroom(chatroomId: string | null) {
  state.currChatroomId = chatroomId
  // With null the lookup uses the key '', and a room that is not found gives null as well.
  state.currChatroom = state.chatroomInsts[chatroomId ?? ''] ?? null
  state.currChatroomMsgs = []
  state.currChatroomInfo = {}
  state.currChatroomMembers = []
}

export const resetCurrChatroom = () => setCurrChatroom(null)
export const initChatroomInfos = (infos: Record<string, RoomInfo>) => void (state.chatroomInfos = infos)
export const updateChatroomInfo = (info: RoomInfo) => void put(state.currChatroomInfo, info)
export const updateChatroomMembers = (members: RoomMember[]) => void state.currChatroomMembers.push(...members)
export const clearChatroomMembers = () => void (state.currChatroomMembers = [])

/** "put" adds new messages, "concat" an older page. */
export function updateCurrChatroomMsgs({ type, msgs }: { type: 'put' | 'concat'; msgs: RoomMessage[] }) {
  const shown = state.currChatroomMsgs
  // Connections to several rooms can be held at once, so messages of rooms other than the current
  // one are dropped here.
  const own = msgs.filter(({ chatroomId }) => chatroomId === state.currChatroomId).map(parseRobotMsg)
  state.currChatroomMsgs = uniqueBy(type === 'put' ? [...shown, ...own] : [...own, ...shown], 'idClient')
}

const roomEvents = (chatroomId: string): RoomEvents => ({
  connected() {
    appStore.hideLoading()
    // This runs again when a kept connection reconnects, and the list of messages then starts
    // empty.
    setCurrChatroom(chatroomId)
  },
  error: () => leaveWith('网络连接状态异常'),
  disconnected: (why) => leaveWith(dismissalText(why)),
  msgs: (msgs) => updateCurrChatroomMsgs({ type: 'put', msgs }),
})

export function initChatroomSDK({ chatroomId, address }: Partial<RoomAddress>) {
  const { nim, userUID, sdktoken, chatroomInsts } = state
  if (!chatroomId || !address) {
    appStore.hideLoading()
    // A room that was entered before reuses its connection, so its events are not registered
    // twice.
    dialog.alert('没有聊天室地址')
  } else if (chatroomInsts[chatroomId]) chatroomInsts[chatroomId].connect()
  else if (nim && userUID && sdktoken) {
    const login = { appKey: settings.imAppKey, account: userUID, token: sdktoken, chatroomId, address }
    // `markRaw` keeps Vue from wrapping the service's own object in a reactive proxy.
    chatroomInsts[chatroomId] = markRaw(nim.enterChatroom(login, roomEvents(chatroomId)))
  }
}

export async function enterChatroom(chatroomId: string) {
  if (!state.nim) return
  appStore.showLoading()
  // The second handler covers a failed address request, but not an error thrown by
  // `initChatroomSDK`.
  await state.nim.getChatroomAddress(chatroomId).then(initChatroomSDK, (error: ImError) => leaveWith(error.message))
}

/** Without an id, every room. */
export function resetChatroomSDK(chatroomId?: string) {
  for (const [id, room] of Object.entries(state.chatroomInsts)) {
    // The connection stays in `chatroomInsts`, so a later entry can call `connect` on it.
    if (!chatroomId || id === chatroomId) room.disconnect()
  }
  resetCurrChatroom()
}

async function send(draft: Draft) {
  const room = state.currChatroom
  if (!room) return
  // A refused send comes back as a value with `error`, not as a rejection. Its message is not
  // added to the list.
  const { msg, error } = await withLoadingFlag(() => room.send(draft))
  if (error) dialog.alert(error.message)
  else updateCurrChatroomMsgs({ type: 'put', msgs: [msg] })
}

export const sendChatroomMsg = (
  message: { type: 'text'; text: string } | { type: 'custom'; content: object; pushContent?: string },
) => send(message.type === 'text' ? message : { ...message, content: JSON.stringify(message.content) })

export const sendChatroomRobotMsg = (message: RobotMessage & { robotAccid: string }) =>
  send(robotDraft(message, message.robotAccid))

function kindOf({ name }: File) {
  // The extension decides, in either case: "a.JPG" is an image, and a name without one is a file.
  if (/\.(png|jpe?g|bmp|gif)$/i.test(name)) return 'image'
  return /\.(mov|mp4|ogg|webm)$/i.test(name) ? 'video' : 'file'
}

export const sendChatroomFileMsg = ({ file }: { file: File }) => send({ type: kindOf(file), blob: file })

export async function getChatroomHistoryMsgs({ timetag }: { timetag?: number }) {
  const room = state.currChatroom
  if (!room || !timetag) return
  const msgs = await room.getHistoryMsgs({ timetag, limit: localMsglimit }).catch(alertRefusal)
  // The page is reversed before it goes in front of the shown messages: 5, 4, 3 is added as 3, 4,
  // 5. An empty page marks the end of the history.
  if (msgs.length) updateCurrChatroomMsgs({ type: 'concat', msgs: msgs.reverse() })
  else setNoMoreHistoryMsgs()
}

export async function getChatroomInfo() {
  const room = state.currChatroom
  if (!room) return
  const info = (await room.getChatroom().catch(alertRefusal)) ?? { creator: '' }
  const [actor] = await room.getMembersInfo([info.creator ?? '']).catch(alertRefusal)
  // The user may have changed rooms during the two requests, and the answer must not land in
  // another room's info.
  if (room === state.currChatroom) updateChatroomInfo({ ...info, actor })
}

/** Regular members first, then guests. */
export async function getChatroomMembers() {
  const room = state.currChatroom
  if (!room) return
  // The requests run one after the other because the answers are appended in order. Calling this
  // twice without `clearChatroomMembers` lists members twice.
  for (const guest of [false, true]) {
    const members = await room.getMembers({ guest, limit: 100 }).catch(alertRefusal)
    if (room === state.currChatroom) updateChatroomMembers(members.filter(({ online }) => online))
  }
}
