import { formatDate } from './dates'
import type { Changes, DisplayEntry, Message, MessageBase, Session, TeamMember, TimeTag } from './records'

export const listOf = <Entry>(given: Entry | Entry[]) => (Array.isArray(given) ? given : [given])

/** Known entries keep their place and the fields that a change does not carry; new ones come last. */
export function mergeBy<Entry>(key: keyof Entry, list: Entry[], changes: Changes<Entry>): Entry[] {
  const byKey = new Map(list.map((entry) => [entry[key], entry]))
  for (const entry of changes) byKey.set(entry[key], { ...byKey.get(entry[key]), ...entry })
  for (const entry of changes.invalid ?? []) byKey.delete(entry[key])
  return [...byKey.values()]
}

/** As `mergeBy`, but a change takes the place of the whole entry. */
const replaceBy = <Entry>(key: keyof Entry, list: Entry[], changes: Entry[]) => [
  ...new Map([...list, ...changes].map((entry) => [entry[key], entry])).values(),
]

export const mergeSessions = (list: Session[], changes: Session[]) =>
  replaceBy('id', list, changes).sort((a, b) => b.updateTime - a.updateTime)

const isRobotReply = ({ content }: MessageBase) => Number(typeof content === 'object' && !!content.msgOut)

/** By time. A robot may answer within the same millisecond, so its reply goes after the question. */
export const mergeMessages = (list: Message[], changes: Message[]) =>
  replaceBy('idClient', list, changes).sort((a, b) => a.time - b.time || isRobotReply(a) - isRobotReply(b))

/** The index for a new message: behind all that are as old or older. */
export function placeOf(msg: Message, list: Message[]) {
  let place = list.length
  while (place > 0 && list[place - 1]!.time > msg.time) place--
  return place
}

const RANKS = { owner: 0, manager: 1, normal: 2 }

export const mergeMembers = (list: TeamMember[], changes: Changes<TeamMember>) =>
  mergeBy('account', list, changes).sort((a, b) => RANKS[a.type] - RANKS[b.type])

const TAG_GAP = 300_000

const timeTag = ({ time }: Message): TimeTag => ({ type: 'timeTag', text: formatDate(time) })

/** A tag opens each stretch that begins more than five minutes after the last tag. */
export function withTimeTags(msgs: Message[]): DisplayEntry[] {
  let taggedAt = 0
  return msgs.flatMap((msg) => {
    if (msg.time - taggedAt <= TAG_GAP) return [msg]
    taggedAt = msg.time
    return [timeTag(msg), msg]
  })
}

/** What a new message adds to the display. Here the five minutes count from the last entry. */
export const entriesAfter = (last: DisplayEntry | undefined, msg: Message): DisplayEntry[] =>
  last?.type !== 'timeTag' && msg.time - (last?.time ?? 0) > TAG_GAP ? [timeTag(msg), msg] : [msg]

export function replaceEntry(list: DisplayEntry[], idClient: string, msg: Message) {
  const place = list.findIndex((entry) => entry.type !== 'timeTag' && entry.idClient === idClient)
  if (place >= 0) list[place] = msg
}
