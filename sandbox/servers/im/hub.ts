import { randomUUID } from 'node:crypto'
import type { ImUser, Message, Recipient, Session } from '../../../plugins/shared/chat/records'
import type { ImEvents } from '../../../plugins/shared/chat/service'
import { collection, register } from '../../core/world'
import { findAccount, findTeam } from './accounts'

/** A message before it has a place in anybody's session. */
export type Letter = Omit<Message, 'idClient' | 'sessionId' | 'flow' | 'time'> & { time?: number }

interface Chat extends Session {
  /** Oldest first. */
  msgs: Message[]
  /** The peer has read all that is not later. */
  msgReceiptTime?: number
  deleted?: boolean
}

/** All that the service keeps for one account. */
interface Mailbox {
  chats: Map<string, Chat>
  /** Friends, and those on the blacklist. */
  contacts: ImUser[]
  openSession?: string
  /** The one client that is logged in. */
  client?: { push(event: string, payload: unknown): void }
}

const mailboxes = register<Mailbox>()

export function mailboxOf(account: string) {
  if (!mailboxes.has(account)) mailboxes.set(account, { chats: new Map(), contacts: [] })
  return mailboxes.get(account)!
}

export const tell = <Name extends keyof ImEvents>(
  account: string,
  event: Name,
  ...[payload]: Parameters<ImEvents[Name]>
) => mailboxOf(account).client?.push(event, payload)

export const sessionOf = ({ msgs, deleted, ...session }: Chat): Session => ({ ...session, lastMsg: msgs.at(-1) })

export function chatOf(account: string, { scene, to }: Recipient) {
  const [{ chats }, id] = [mailboxOf(account), `${scene}-${to}`]
  if (!chats.has(id)) chats.set(id, { id, scene, to, unread: 0, updateTime: 0, msgs: [] })
  return chats.get(id)!
}

export function changeChat(account: string, peer: Recipient, change: Partial<Chat>) {
  const chat = Object.assign(chatOf(account, peer), change)
  if (chat.msgs.length && !chat.deleted) tell(account, 'sessions', [sessionOf(chat)])
}

/** Who gets a message besides its sender, and in which session. */
export function readersOf({ scene, from, to }: Letter): [account: string, peer: Recipient][] {
  const accounts = scene === 'p2p' ? [to] : (findTeam(to)?.members.map(({ account }) => account) ?? [])
  return accounts
    .filter((account) => account !== from)
    .map((account) => [account, { scene, to: scene === 'p2p' ? from : to }])
}

let lastTime = 0

/** The sender's copy. No two messages share a millisecond, as pages and receipts go by the time. */
export const stamp = (letter: Letter): Message => ({
  idClient: randomUUID(),
  idServer: randomUUID(),
  sessionId: `${letter.scene}-${letter.to}`,
  flow: 'out',
  status: 'success',
  fromNick: findAccount(letter.from)?.nick,
  ...letter,
  time: letter.time ?? (lastTime = Math.max(Date.now(), lastTime + 1)),
})

export function file(account: string, peer: Recipient, msg: Message) {
  const chat = chatOf(account, peer)
  const isNews = msg.flow === 'in' && mailboxOf(account).openSession !== chat.id
  const msgs = [...chat.msgs, msg].sort((a, b) => a.time - b.time)
  changeChat(account, peer, {
    msgs,
    updateTime: msgs.at(-1)!.time,
    unread: chat.unread + Number(isNews),
    deleted: false,
  })
}

/** Sends a message in anybody's name, and gives the sender's copy. */
export function deliver(letter: Letter): Message {
  const sent = stamp(letter)
  file(sent.from, sent, sent)
  for (const [account, peer] of readersOf(letter)) {
    const msg: Message = { ...sent, flow: 'in', sessionId: `${peer.scene}-${peer.to}` }
    file(account, peer, msg)
    tell(account, 'msg', msg)
  }
  return sent
}

/** Messages that are there from the start, and again after each reset. Their sessions follow from them. */
export const addImMessages = (seed: () => Letter[]) => void collection(() => seed().map(deliver))

export const markRead = (reader: string, { from, time }: Message) =>
  changeChat(from, { scene: 'p2p', to: reader }, { msgReceiptTime: time })
