/*
 * Plays the chat server for the sandbox over two routes. A client opens an event stream, which
 * takes over the account's mailbox and fills the client with its contacts, teams, chats and latest
 * messages. It then posts calls, each of which names an entry of `OPERATIONS` and gets back what
 * that entry returns, or an error object if it refuses. Both routes test the login in the same
 * way. State is kept in the mailboxes of the hub, through which a change by one account is passed
 * on to others.
 */
import { PassThrough } from 'node:stream'
import type { ImUser, Message, Recipient } from '../../../plugins/shared/chat/records'
import type { ImClient, PageRequest } from '../../../plugins/shared/chat/service'
import { Content, type Fields, refuse, route } from '../../core/http'
import { settings } from '../../core/settings'
import { removeWhere, upsert } from '../../core/world'
import { storePicture } from '../pictures'
import { cardOf, findAccount, findTeam, ROBOT, teams } from './accounts'
import {
  changeChat,
  chatOf,
  deliver,
  file,
  type Letter,
  mailboxOf,
  markRead,
  readersOf,
  sessionOf,
  stamp,
  tell,
} from './hub'
import { playScripts } from './scripted'

/**
 * Milliseconds, counted from the message's own time.
 */
const RECALL_TIME = 120_000
/** So many of each chat's messages come with a login; older ones are asked for. */
const ROAMING = 100

/**
 * The token must be present before it is compared. For an unknown account the lookup gives
 * undefined, which would equal a missing token.
 */
const isLoggedIn = ({ appKey, account, token }: Fields) =>
  appKey === settings.imAppKey && !!token && findAccount(account)?.token === token

/**
 * Sends a client its whole starting state, framed by 'connected' and 'syncDone'. The mailbox must
 * already hold the new client.
 */
function synchronise(me: string) {
  const { chats, contacts } = mailboxOf(me)
  // Empty and deleted chats are left out here, so neither their sessions nor their messages are
  // sent below.
  const kept = [...chats.values()].filter(({ msgs, deleted }) => msgs.length && !deleted)
  tell(me, 'connected')
  tell(me, 'myInfo', cardOf(me)[0]!)
  tell(me, 'robots', [ROBOT])
  tell(
    me,
    'friends',
    contacts.filter(({ isFriend }) => isFriend),
  )
  tell(
    me,
    'blacklist',
    contacts.filter(({ isBlack }) => isBlack),
  )
  tell(
    me,
    'users',
    contacts.flatMap(({ account }) => cardOf(account)),
  )
  tell(
    me,
    'teams',
    teams.filter(({ members }) => members.some(({ account }) => account === me)).map(({ team }) => team),
  )
  tell(me, 'sessions', kept.map(sessionOf))
  tell(
    me,
    'msgs',
    kept.flatMap(({ msgs }) => msgs.slice(-ROAMING)),
  )
  tell(me, 'syncDone')
}

// A client's connection: one stream of server-sent events.
route('/im/events', ({ query }) => {
  const stream = new PassThrough()
  // JSON escapes line breaks, so a payload stays on one `data:` line. The blank line after it ends
  // the event.
  const client = {
    push: (event: string, payload: unknown) => void stream.write(`data: ${JSON.stringify({ event, payload })}\n\n`),
  }
  if (isLoggedIn(query)) {
    const me = query.account!
    // Goes out before the mailbox takes the new client, so that it reaches the connection the
    // account had until now.
    tell(me, 'disconnected', { code: 'kicked', from: 'Web' })
    const mailbox = Object.assign(mailboxOf(me), { client, openSession: undefined })
    // A replaced stream may close after its successor has taken the mailbox. The comparison keeps
    // that late close from cutting off the newer client.
    stream.on(
      'close',
      () => mailbox.client === client && Object.assign(mailbox, { client: undefined, openSession: undefined }),
    )
    synchronise(me)
  } else client.push('disconnected', { code: 302 })
  return new Content('text/event-stream', stream)
})

/**
 * Gives undefined if the letter may go. Between persons it is the recipient's blacklist that
 * counts, searched for the sender.
 */
function refusalOf({ scene, from, to }: Letter) {
  if (scene === 'team') return findTeam(to) ? undefined : { code: 803, message: '群不存在' }
  if (!findAccount(to)) return { code: 404, message: '对象不存在' }
  const isBarred = mailboxOf(to).contacts.some(({ account, isBlack }) => account === from && isBlack)
  return isBarred ? { code: 7101, message: '被拉黑' } : undefined
}

/** The host records no sound, so every voice message is two seconds of this note. */
route('/im/voice.wav', () => {
  // The wave swings around 128, between 108 and 148. `fileOf` states its length as 2000 ms, so the
  // two have to change together.
  const head = Buffer.from('UklGRqQ+AABXQVZFZm10IBAAAAABAAEAQB8AAEAfAAABAAgAZGF0YYA+AAA=', 'base64')
  const wave = Uint8Array.from({ length: 16_000 }, (_, tick) => 128 + 20 * Math.sin(tick / 3))
  return new Content('audio/wav', Buffer.concat([head, wave]))
})

/**
 * A recording's own data is dropped in favour of the shared voice file. Whatever else is sent gets
 * stored as a picture.
 */
function fileOf(blob: string, type: string, origin: string) {
  const mp3Url = `${origin}/im/voice.wav`
  return type === 'audio' ? { url: mp3Url, mp3Url, dur: 2000 } : { url: `${origin}/${storePicture(blob)}` }
}

/**
 * A refused letter is not delivered, but still comes back stamped as failed, next to the error.
 * `from` follows the spread draft, so a request cannot set another sender.
 */
function send(me: string, { blob, body, robotAccid, ...draft }: Fields, origin: string) {
  const letter = { text: body, ...draft, from: me, ...(blob && { file: fileOf(blob, draft.type, origin) }) } as Letter
  const error = refusalOf(letter)
  if (error) return { error, msg: stamp({ ...letter, status: 'fail' }) }
  const msg = deliver(letter)
  playScripts(msg)
  return { msg }
}

function recallMsg(me: string, { idClient, scene, to }: Message) {
  const own = chatOf(me, { scene, to }).msgs.find((msg) => msg.idClient === idClient && msg.from === me)
  if (!own) refuse('消息不存在', { code: 404 })
  if (Date.now() - own.time > RECALL_TIME) refuse('撤回超时', { code: 508 })
  // The sender's copy goes by identity, then the one in each reader's chat by `idClient`, under
  // the peer by which that reader knows the chat.
  removeWhere(chatOf(me, own).msgs, (msg) => msg === own)
  const notice = { idServer: `recall-${idClient}`, type: 'deleteMsg', scene, from: me, to, time: own.time }
  for (const [account, peer] of readersOf(own)) {
    removeWhere(chatOf(account, peer).msgs, (msg) => msg.idClient === idClient)
    tell(account, 'sysMsg', { ...notice, deletedIdClient: idClient })
  }
}

/**
 * Takes the last `limit` messages strictly older than `before`, or of the whole chat without it.
 * Of 50 older ones, a limit of 20 gives the 31st to the 50th.
 */
const olderPage = (me: string, page: PageRequest) =>
  chatOf(me, page)
    .msgs.filter(({ time }) => time < (page.before?.time ?? Infinity))
    .slice(-page.limit)

function changeContact(me: string, change: ImUser) {
  if (!findAccount(change.account)) refuse('对象不存在', { code: 404 })
  return upsert(mailboxOf(me).contacts, change, ({ account }) => account)
}

/**
 * Only the first hyphen separates, so an account may contain hyphens itself: 'p2p-shop-7' gives
 * 'p2p' and 'shop-7'.
 */
function recipientOf(sessionId: string) {
  const [scene, ...rest] = sessionId.split('-')
  return { scene, to: rest.join('-') } as Recipient
}

const OPERATIONS = {
  setCurrSession(me, id) {
    mailboxOf(me).openSession = id
    changeChat(me, recipientOf(id), { unread: 0 })
  },
  resetCurrSession: (me) => void (mailboxOf(me).openSession = undefined),
  // Deleting only sets a mark. The messages stay in the chat, which `synchronise` skips while the
  // mark is set.
  deleteSession: (me, session) => changeChat(me, session, { deleted: true }),
  deleteLocalSession: (me, id) => changeChat(me, recipientOf(id), { unread: 0, localCustom: undefined }),
  updateLocalSession: (me, { id, localCustom }) => changeChat(me, recipientOf(id), { localCustom }),

  send,
  recallMsg,
  saveLocalTip(me, tip) {
    const msg = stamp({ ...tip, type: 'tip', from: me })
    file(me, tip, msg)
    return msg
  },
  sendMsgReceipt: (me, { sessionId }) => {
    const last = chatOf(me, recipientOf(sessionId)).msgs.findLast(({ flow }) => flow === 'in')
    if (last) markRead(me, last)
  },
  // Newest first, unlike `getHistoryMsgs`. The page is a new array, so reversing it leaves the
  // chat's order alone.
  getLocalMsgs: (me, page) => olderPage(me, page).reverse(),
  getHistoryMsgs: olderPage,
  // The only notices here are recalls, which have no read state.
  markSysMsgRead: () => undefined,

  getUsers: (_me, accounts) => accounts.flatMap(cardOf),
  addFriend: (me, { account }) => changeContact(me, { account, isFriend: true }),
  updateFriend: changeContact,
  deleteFriend: (me, account) => changeContact(me, { account, isFriend: false }),
  markInBlacklist: (me, { account, isAdd }) => changeContact(me, { account, isBlack: isAdd }),

  getTeam: (_me, teamId) => findTeam(teamId)?.team ?? refuse('群不存在', { code: 803 }),
  getTeamMembers: (_me, teamId) => findTeam(teamId)?.members,
  getChatroomAddress: () => refuse('聊天室不存在', { code: 404 }),
} satisfies {
  [Name in keyof ImClient]?: (me: string, argument: Parameters<ImClient[Name]>[0], origin: string) => unknown
}

export type HubOperation = keyof typeof OPERATIONS

route(
  '/im/call',
  ({ body, origin }) => {
    if (!isLoggedIn(body)) refuse('账号或密码错误', { code: 302 })
    return { result: OPERATIONS[body.operation as HubOperation](body.account, body.argument as never, origin) }
  },
  ({ message, details }) => ({ error: { message, ...details } }),
)
