// What this phone knows of each bill's past: how it came from the server, and how its user found it on the screen. Both go
// by the bill's head, which stays the same whichever screen works on the record.
import { clone } from '@shared/helpers/records'
import { shallowReactive, toRaw } from 'vue'
import { changesBetween, type Change, type Held } from './changes'
import type { BillRecord } from './records'
import { labelOf } from './words'

/** These never count as changes: a line's tick, and what is looked up of the car's last visit. */
const ASIDE = ['selected', 'BeforeVisit', 'BeforeSuggestion']
const snapshot = (bill: Held, read = (value: unknown) => value) =>
  JSON.stringify(bill, (field, value) => (ASIDE.includes(field) || field === 'flag' ? undefined : read(value)))
/** A check before a save may write 0 where there was nothing. */
const worthOf = (bill: Held) => snapshot(bill, (value) => value || undefined)

const screens = shallowReactive(new WeakMap<object, { found: string; worth: string }>())

/** What the bill is compared with from here on, to tell what its user has changed. */
export const noteScreen = (bill: Held, shown = bill) =>
  void screens.set(toRaw(bill.master), { found: snapshot(shown), worth: worthOf(shown) })
export const isNoted = (bill: Held) => screens.has(toRaw(bill.master))
export const isAsFound = (bill: Held) => screens.get(toRaw(bill.master))?.worth === worthOf(bill)
export const asFound = (bill: Held): Held | undefined => JSON.parse(screens.get(toRaw(bill.master))?.found ?? 'null')

/** A state that the server may have. */
export interface Reply {
  given: Held
  /** Only for what this phone has sent: what was on the screen then. `screens` may hold a later one. */
  found?: Held
}

/** By a bill's head: the states that the server may have. After a lost answer there are two, at first none. */
const replies = new WeakMap<object, Reply[] | Promise<Reply[]>>()

/** By a bill's head: the head of the copy on which another screen works, for as long as that may have saved it. */
const copies = new WeakMap<object, object>()

/** Remembers a bill as the server gave it, before anybody changes it. */
export function noteReply(bill: Held, known: Reply[] | Promise<Reply[]> = [{ given: clone(bill) }]) {
  const head = toRaw(bill.master)
  replies.set(head, known)
  copies.delete(head)
}

export const repliesOf = async (bill: Held) => (await replies.get(toRaw(bill.master))) ?? []

/** What was sent has this phone's own sums, and nothing of what the server enters by itself. */
const isOfServer = ({ line, field = '' }: Change) =>
  !line && /^(Should|part|item|other|\w*Manage)Money$|Sum$|^(BillNo|Operator\w+|Ent\w+|Dept\w+)$/.test(field)

/** A server fills in columns that were not sent and no screen names. It need not keep all that a line was sent with. */
const isOfPeople = ({ line, field }: Change, sent: Held) =>
  !field || (line ? field in line : field in sent.master || !!labelOf(field))

/**
 * What the server had before `now`, and what people have changed since. Of several states that it may have had, the
 * nearest counts. Sums make none nearer: they may happen to be those of a state that never arrived, and a colleague would
 * then seem to have taken out the user's own lines. Only between equally near ones do they decide: this phone has then
 * sent them itself.
 */
export async function pastOf(bill: Held, now: Held) {
  const pasts = (await repliesOf(bill)).map((reply) => {
    const changes = changesBetween(reply.given, now)
    const entered = changes.filter((change) => !isOfServer(change))
    const byPeople = reply.found ? entered.filter((change) => isOfPeople(change, reply.given)) : changes
    return { reply, distance: entered.length, changes: byPeople }
  })
  return pasts.sort((one, other) => one.distance - other.distance || one.changes.length - other.changes.length)[0]
}

/** Gives a bill's past to a new head, unless that has come from the server itself. */
export function passOn(before: object, now: object) {
  const [known, found, copy] = [replies.get(toRaw(before)), screens.get(toRaw(before)), copies.get(toRaw(before))]
  if (replies.has(toRaw(now))) return
  if (known) replies.set(toRaw(now), known)
  if (found) screens.set(toRaw(now), found)
  if (copy) copies.set(toRaw(now), copy)
}

/** A copy for another screen to work on, with the bill's past. */
export function copyBill<Bill extends BillRecord>(bill: Bill): Bill {
  const copy = clone(bill)
  // Of a new bill, the other screen may make the first save: what it has changed by then is news here.
  if (bill.flag === 1) noteReply(bill, [{ given: clone(copy), found: clone(copy) }])
  passOn(bill.master, copy.master)
  copies.set(toRaw(bill.master), copy.master)
  return copy
}

export function copyOf(bill: Held): Held | undefined {
  const master = copies.get(toRaw(bill.master))
  return master && { master }
}

/**
 * What others have changed on the server since the user got the bill. `current` has just been loaded. It may also be as he
 * has made it himself, on a screen that works on a copy.
 */
export async function changesSince(bill: Held, current: Held): Promise<Change[]> {
  const [now = { given: current }] = await repliesOf(current)
  const { changes } = (await pastOf(bill, now.given)) ?? { changes: [] }
  const copy = copyOf(bill)
  return changes.length && copy && (await isAsSeen(copy, current)) ? [] : changes
}

/** Whether the server still has what the user looks at. Unknown counts as yes. */
export const isAsSeen = async (bill: Held, current: Held) => !(await changesSince(bill, current)).length
