// What people have entered into a bill. Whoever decides on one, or saves it, must know whether a colleague has changed
// it meanwhile; and a server's answers differ from load to load, though nobody has touched the bill.
import { sameId } from '@shared/helpers/records'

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
/**
 * Neither entered nor brought by an id: costs, gains and the whole commission, balances, what is left, a scan payment, the
 * server's own times.
 */
const KEPT_BY_SERVER =
  /Cost|Gain|Left|Remain|PerfSum|^(Can|Before|Current)[A-Z]|^(Finish|Back|Un|Old|Storage)\w*Amount|^(Bill(Create|Settle)|Edit|Create|Update|Modify)Time$|^(ID|BillID|Location|Prices|Pic|AttrVal|Row[nN][oO]|FlagOut|selected|Unit\d\w+|Audit\w+|Steps|OutTradeNo|AuthCode|TradeStatus)$/

/** Gives for a field the filled id that brings it, if one does. */
export function ownersIn(row: Row) {
  const owners = Object.keys(row).flatMap((field) => (row[field] ? (OWNER.exec(field)?.[1] ?? []) : []))
  return (field: string) => {
    const owner = !field.endsWith('ID') && owners.find((name) => field.startsWith(name))
    return owner ? `${owner}ID` : undefined
  }
}

/** Tells of a row's fields which of them its server looks up by itself. */
export function lookedUpIn(row: Row) {
  const ownerOf = ownersIn(row)
  return (field: string) => KEPT_BY_SERVER.test(field) || !!ownerOf(field)
}

/** A value as a text to compare. Servers mix up null, false, "" and 0, so all of them count as empty. */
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
  // A binary sum has many decimals, and a long code has none.
  return /^-?(\d{1,15}|\d*\.\d+)$/.test(text) ? String(+(+text).toFixed(6) || '') : text
}

export const isSame = (one: unknown, other: unknown) => textOf(one) === textOf(other)

/** The entered fields in which two states of a row differ. */
function differing(one: Row, other: Row) {
  const both = { ...one, ...other }
  const isLookedUp = lookedUpIn(both)
  return Object.keys(both).filter((field) => !isSame(one[field], other[field]) && !isLookedUp(field))
}

/** Such as the same goods from the same warehouse, or the same debt. */
const ABOUT = /^(Part|Item|Tool|Package|Emp|Storage|OpBill|OpDetail|ItemDetail)ID$/

/** Whether two lines are about the same thing, whatever they say of it. */
export function isAbout(one: Row, other: Row) {
  const fields = Object.keys({ ...one, ...other }).filter((field) => ABOUT.test(field))
  return fields.some((field) => one[field]) && fields.every((field) => isSame(one[field], other[field]))
}

/** Pairs lines by their id; where a server has given new ids, by all that they say, or else by what they are about. */
export function pairUp(rows: Row[], others: Row[]): { before?: Row; now?: Row }[] {
  const left = [...others]
  const twins = new Map<Row, Row>()
  for (const isTwin of [(row: Row, other: Row) => !!row.ID && sameId(row.ID, other.ID), isSame, isAbout]) {
    for (const row of rows) {
      const index = twins.has(row) ? -1 : left.findIndex((other) => isTwin(row, other))
      if (index >= 0) twins.set(row, left.splice(index, 1)[0]!)
    }
  }
  return [...rows.map((before) => ({ before, now: twins.get(before) })), ...left.map((now) => ({ now }))]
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

const AGREED = /^(?!Assign)\w*(Money|Fee|Amount)(Sum)?$|(SettleName|BankCode)$|^(ClientID|[MS]?CardID|State)$/

/** Whether it touches what is agreed before money moves: how much, for what, from whom and in which way. */
export function isAgreed({ line, field }: Change) {
  // A technician's or a seller's share is the shop's own affair.
  if (line?.EmpID) return false
  return field ? AGREED.test(field) : Object.keys(line ?? {}).some((name) => AGREED.test(name))
}
