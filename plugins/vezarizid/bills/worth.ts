// What people have entered into a bill. Whoever decides on one, or saves it, must know whether a colleague has changed
// it meanwhile; and a server's answers differ from load to load, though nobody has touched the bill.
import { clone, sameId } from '@shared/helpers/records'
import { toRaw } from 'vue'
import type { BillRecord } from './records'

export type Row = Record<string, unknown>

/** A bill from whichever source: its head, and lists beside it. */
export interface Held {
  master: object
}

/** One difference between two states of a bill. */
export interface Change {
  list: string
  /** Absent for the head. */
  line?: Row
  /** Absent when the whole line was added or taken out. */
  field?: string
}

/** `ClientID` brings the customer's columns, `StorageID` the stock there, `MCardID` the card's balances. */
const OWNER = /^(?!Bill|Detail|Pre|Exam|Card)(\w*[a-z])ID$/
/** Neither entered nor brought by an id: costs and gains, balances, what is left, the server's own times and steps. */
const KEPT_BY_SERVER =
  /Cost|Gain|Left|Remain|^(Can|Before|Current)[A-Z]|^(Finish|Back|Un|Old|Storage)\w*Amount|^(Bill(Create|Settle)|Edit|Create|Update|Modify)Time$|^(ID|BillID|Location|Prices|Pic|AttrVal|Row[nN][oO]|FlagOut|selected|Unit\d\w+|Audit\w+|Steps)$/

/** Tells of a row's fields which of them its server looks up by itself. */
export function lookedUpIn(row: Row) {
  const owners = Object.keys(row).flatMap((field) => (row[field] && OWNER.exec(field)?.[1]) || [])
  return (field: string) =>
    KEPT_BY_SERVER.test(field) || (!field.endsWith('ID') && owners.some((owner) => field.startsWith(owner)))
}

/** Nothing, no, an empty text and 0 are one to servers. */
export function textOf(value: unknown): string {
  if (Array.isArray(value)) return value.map(textOf).sort().join(';')
  if (value && typeof value === 'object') {
    const isLookedUp = lookedUpIn(value as Row)
    const fields = Object.entries(value).flatMap(([field, one]) => {
      const text = isLookedUp(field) ? '' : textOf(one)
      return text ? `${field}=${text}` : []
    })
    return fields.sort().join()
  }
  const text = value === true ? '1' : String(value || '').trim()
  return /^-?\d*\.?\d+$/.test(text) && text.length < 16 ? String(+(+text).toFixed(6) || '') : text
}

export const isSame = (one: unknown, other: unknown) => textOf(one) === textOf(other)

/** The entered fields in which two states of a row differ. */
function differing(one: Row, other: Row) {
  const both = { ...one, ...other }
  const isLookedUp = lookedUpIn(both)
  return Object.keys(both).filter((field) => !isSame(one[field], other[field]) && !isLookedUp(field))
}

/** Lines belong together by their id; a server may also have given a new one to what is the same. */
export function pairUp(rows: Row[], others: Row[]): { before?: Row; now?: Row }[] {
  const left = [...others]
  function take(isTwin: (other: Row) => boolean) {
    const index = left.findIndex(isTwin)
    return index < 0 ? undefined : left.splice(index, 1)[0]
  }
  const byId = rows.map(({ ID }) => take((other) => !!ID && sameId(ID, other.ID)))
  const pairs = rows.map((before, index) => ({ before, now: byId[index] ?? take((other) => isSame(before, other)) }))
  return [...pairs, ...left.map((now) => ({ now }))]
}

const linesOf = (bill: Held, list: string) => (((bill as never)[list] as Row[] | undefined) ?? []).filter(Boolean)

/** What people have changed from one state of a bill to the other. An empty list may also be left out. */
export function changesBetween(one: Held, other: Held): Change[] {
  const lists = Object.entries({ ...one, ...other }).flatMap(([name, lines]) => (Array.isArray(lines) ? name : []))
  const inHead = differing(one.master as Row, other.master as Row).map((field) => ({ list: 'master', field }))
  const inLines = lists.flatMap((list) =>
    pairUp(linesOf(one, list), linesOf(other, list)).flatMap(({ before, now }): Change[] =>
      before && now
        ? differing(before, now).map((field) => ({ list, line: now, field }))
        : [{ list, line: before ?? now }],
    ),
  )
  return [...inHead, ...inLines]
}

/**
 * Each state that the server may have of a bill, as far as this phone knows; none while that is unknown. They go by the
 * bill's head, which stays the same whichever screen works on the record.
 */
const states = new WeakMap<object, Held[] | Promise<Held[]>>()

/** Remembers a bill as the server gave it, before anybody changes it. */
export const noteReply = (bill: Held, known: Held[] | Promise<Held[]> = [clone(bill)]) =>
  void states.set(toRaw(bill.master), known)

export const asItCame = async (bill: Held) => (await states.get(toRaw(bill.master))) ?? []

/** A copy for another screen to work on. It came when the bill came. */
export function copyBill<Bill extends Held>(bill: Bill): Bill {
  const copy = clone(bill)
  noteReply(copy, asItCame(bill))
  return copy
}

/** Whether the server still has what the user looks at. `current` has just been loaded. Unknown counts as yes. */
export async function isAsSeen(bill: Held, current: Held) {
  const [[now = current], seen] = [await asItCame(current), await asItCame(bill)]
  return !seen.length || seen.some((state) => !changesBetween(state, now).length)
}

/** What people enter into a line. Times, stocks and costs are none of it: servers join them anew at each load. */
// prettier-ignore
const ENTERED = [
  'Amount', 'NewAmount', 'NewMoney', 'TaxInMoney', 'PayMoney', 'RecvMoney', 'CheapMoney', 'FeeMoney', 'PremiumMoney',
  'ManHour', 'AssignManHour', 'AssignItemMoney', 'ExamResult',
]

/** The money that people enter into the head beside the lines, and that of a bill that has no lines at all. */
const BESIDE = ['IncCardMoney', 'JQMoney', 'VVTax']
const BOOKED = ['ShouldMoney', 'RecvMoney', 'PayMoney', 'TransferMoney']

const worth = (row: object, fields: string[]) =>
  [(row as Row).ID, ...fields.map((field) => Number((row as Row)[field]) || 0)].join()

const worthOfLines = (lines: Row[]) =>
  lines
    .filter((line) => line?.ID)
    .map((line) => worth(line, ENTERED))
    .sort()
    .join(';')

/** What people have entered into a bill, as a text for its head and one for each list. */
export function worthOf({ master, ...bill }: Omit<BillRecord, 'flag'>) {
  const lists = Object.entries(bill).filter(([, lines]) => Array.isArray(lines)) as [string, Row[]][]
  const texts = lists.map(([name, lines]) => [name, worthOfLines(lines)] as const)
  return new Map([['master', worth(master, lists.length ? BESIDE : BOOKED)], ...texts])
}

export type Worth = ReturnType<typeof worthOf>

/** Two loads differ when somebody has changed the bill in between. An empty list may also be left out. */
export const isSameWorth = (one: Worth, other: Worth) =>
  [...one.keys(), ...other.keys()].every((name) => (one.get(name) ?? '') === (other.get(name) ?? ''))
