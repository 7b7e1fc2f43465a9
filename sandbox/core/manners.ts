// The apps must hold on servers that nobody here wrote. With `MANNERS=foreign` these ones answer like such a server.
import dayjs from 'dayjs'
import type { IncomingHttpHeaders } from 'node:http'
import type { Fields } from './http'
import { collection } from './world'

interface Asked {
  path: string
  query: Record<string, string>
  headers: IncomingHttpHeaders
}

export const hasForeignManners = process.env.MANNERS === 'foreign'

/** A journey's own questions carry this header, and are answered plainly. */
const isForeign = ({ path, headers }: Asked) =>
  hasForeignManners && headers.manners !== 'plain' && !/^\/(sandbox|im)\//.test(path)

/** Columns of money, quantities, rates and points, which many a database hands out as texts. */
const FIGURE =
  /(Money|Price|Amount|Agio|ManHour|WorkTime|Rate|Discount|Fee|Cost|Gain|Worth|Integral|Perf|Val|Multiple|Sum)\d?$/i

const IS_FLAG = /^Flag|^BillState$|Audit(State)?$/
const IS_PHONE = /(mobile|phone)$/i

const SUM_OF_LINES = /^(ShouldMoney|(Bill|Tax|Old|ZF|BX|SB|UnUseCard)\w*Sum)$/
const SCREEN_TOTALS = ['itemMoney', 'partMoney', 'otherMoney']

const isEmpty = (value: unknown) =>
  Array.isArray(value) ? !value.length : !!value && typeof value === 'object' && !Object.keys(value).length

const hasPricedLines = (bill: Fields) =>
  Object.values(bill).some((lines) => Array.isArray(lines) && 'TaxInMoney' in (lines[0] ?? {}))

/** Another client stored its own sums with an open bill, and none of this one's totals. */
function foreignBill(bill: Fields) {
  if (bill.master?.BillState !== 0 || !hasPricedLines(bill)) return bill
  const kept = Object.entries(bill.master).filter(([field]) => !SCREEN_TOTALS.includes(field))
  const master = kept.map(([field, value]) => [field, SUM_OF_LINES.test(field) ? Number(value) + 1 : value])
  return { ...bill, master: Object.fromEntries(master) }
}

const DATE = /^\d{4}-\d\d-\d\d( \d\d:\d\d:\d\d)?$/

/** A date in one of the forms that servers know. Again the name's length decides. */
function foreignDate(field: string, text: string) {
  const time = text.length > 10 ? text : `${text} 00:00:00`
  return [time.replace(' ', 'T'), time.replaceAll('-', '/'), `/Date(${+new Date(time)})/`][field.length % 3]
}

const TRADE_SERVER = '/ortavnet-client/'
const FIRST_NUMBER = 700_000_001
const numbered = collection<string>()

/** Many a server counts its records. The trade one's `id` "org-2" goes out as a number. */
function foreignId(id: string) {
  if (!numbered.includes(id)) numbered.push(id)
  return FIRST_NUMBER + numbered.indexOf(id)
}

/** What was sent, with the ids that the sandbox itself knows. */
export const withOwnIds = (sent: string) =>
  hasForeignManners ? sent.replace(/70000\d{4}/g, (number) => numbered[Number(number) - FIRST_NUMBER] ?? number) : sent

/** Columns may hold numbers where others hold texts, or be filled up with spaces. */
function foreignText(field: string, text: string, countsRecords: boolean) {
  if (countsRecords && /^id$|Id$/.test(field) && /^[a-z]+-\d+$/.test(text)) return foreignId(text)
  if (IS_PHONE.test(field) && /^1\d{10}$/.test(text)) return Number(text)
  if (DATE.test(text)) return foreignDate(field, text)
  return /(Code|Name)$/.test(field) ? text.padEnd(20) : text
}

/** For `JSON.stringify`: what stands in an answer's field. */
const foreign = (countsRecords: boolean) => (field: string, value: unknown) => {
  if (!field) return isEmpty(value) ? { code: 5, msg: '文件不存在' } : value
  // A whole answer that is an empty text means success, and stays as it is.
  if (value === '') return field === 'data' ? value : null
  // Some servers say null and others nothing. Here the name's length decides, so that both occur, always in one place.
  if (isEmpty(value)) return field.length % 2 ? undefined : null
  if (typeof value === 'number') {
    if (IS_FLAG.test(field) || field.endsWith('OptionNo')) return String(value)
    return FIGURE.test(field) ? value.toFixed(Math.max(2, String(value).split('.')[1]?.length ?? 0)) : value
  }
  if (typeof value === 'string') return foreignText(field, value, countsRecords)
  return value && typeof value === 'object' ? foreignBill(value) : value
}

export const written = (answer: unknown, asked: Asked) =>
  JSON.stringify(answer, isForeign(asked) ? foreign(asked.path.startsWith(TRADE_SERVER)) : undefined)

const FOREIGN_DATE = /^\/Date\((\d+)\)\/$|^\d{4}(-\d\d-\d\dT|\/\d\d\/\d\d )\d\d:\d\d:\d\d$/

/** The way back from `foreignDate`. */
export function withOwnDate(sent: string) {
  const [isForeign, milliseconds] = (hasForeignManners && FOREIGN_DATE.exec(sent)) || []
  if (!isForeign) return sent
  return dayjs(milliseconds ? Number(milliseconds) : sent)
    .format('YYYY-MM-DD HH:mm:ss')
    .replace(' 00:00:00', '')
}

/** For `JSON.parse`: what such a server makes of a field. Its columns have types, so it takes a figure in either form. */
function typed(field: string, value: unknown) {
  if (typeof value === 'number' && IS_PHONE.test(field)) return String(value)
  if (typeof value !== 'string' || !value.trim()) return value
  if ((FIGURE.test(field) || IS_FLAG.test(field)) && !isNaN(+value)) return +value
  return withOwnDate(value)
}

export function read(sent: string, path: string): Fields {
  if (!hasForeignManners) return JSON.parse(sent)
  // A strict server takes a record back only with the number that it gave it.
  if (path.endsWith('/update') && /"id":"70000\d{4}"/.test(sent)) throw new Error('The id is no number.')
  return JSON.parse(withOwnIds(sent.replace(/(?<=[:,[])70000\d{4}(?=[,}\]])/g, '"$&"')), typed)
}

/** These saves are answered with the bill's number alone, so its id stays the phone's. */
const NUMBER_ONLY = ['KC05002', 'KC06002', 'KC07002', 'XS02011', 'ZJ05002', 'ZJ06002', 'ZJ06007', 'ZJ08013']

const ownIds = collection<string>()

/**
 * A new bill as the server keeps it: a foreign one gives it an id of its own, which the reply then names. A bill that is sent
 * again gets the same one.
 */
export function received<Sent extends Fields>(sent: Sent, asked: Asked): Sent {
  const ID = sent.master?.ID
  if (!isForeign(asked) || !ID || NUMBER_ONLY.includes(asked.query.action!)) return sent
  if (!ownIds.includes(ID)) ownIds.push(ID)
  return JSON.parse(JSON.stringify(sent).replaceAll(ID, `own-${ownIds.indexOf(ID) + 1}`))
}
