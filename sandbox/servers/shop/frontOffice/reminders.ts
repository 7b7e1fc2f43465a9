// What falls due. No reminder is stored: each follows from the cars, customers, cards and books, and from its handlings.
import dayjs from 'dayjs'
import type { QueryCondition } from '../../../../plugins/shared/server/listQuery'
import { grouped } from '../../../core/grouped'
import type { Fields } from '../../../core/http'
import { listPage, matching } from '../../../core/listQuery'
import { daysAgo } from '../../../core/time'
import { collection, upsert } from '../../../core/world'
import { balanceOf, bills, figure, isSettled, openEntries, sum } from '../books'
import { cardHead, cards } from '../cards/cards'
import { options } from '../company'
import { cars } from '../customers/cars'
import { KEY_ITEMS, recorded } from '../customers/keyItems'
import { partnerRow, partners } from '../customers/partners'
import { supplierOf } from '../parts/prices'
import { stockRows } from '../parts/stock'
import { shopActions } from '../server'
import { visits } from '../service/serviceLists'

const INSPECTION = 30201

const handlings = collection<Fields>()
const after = (day: string, days: number) => dayjs(day).add(days, 'day').format('YYYY-MM-DD')

/**
 * Renames the partner's contact columns to those of the reminder lists. An unknown partner gives
 * undefined fields instead of an error, so its reminder still shows.
 */
function ofCustomer(ClientID: string): Fields {
  const { ClientCode, ClientName, LinkMan, Mobile, Tel, Addr, OpenID, TypeInnerCode } = partnerRow(ClientID) ?? {}
  const contact = {
    ClientLinkMan: LinkMan,
    ClientMobile: Mobile,
    ClientTel: Tel,
    ClientAddr: Addr,
    ClientOpenID: OpenID,
  }
  return { ClientID, ClientCode, ClientName, TypeInnerCode, ...contact }
}

const carById = (id: string) => cars.find(({ master }) => master.ID === id)?.master
const ofCar = ({ ID, CarCode, Type, EntInnerCode, ClientID }: Fields = {}) => ({
  CarID: ID,
  CarCode,
  Type,
  EntInnerCode,
  ClientID,
})
/**
 * A car without the date or without an owner gives no row. By default the date keeps its column
 * name; a caller passes more to put it under another one.
 */
const carsWith = (field: string, more: (date: string) => Fields = (date) => ({ [field]: date })) =>
  cars.flatMap(({ master }: Fields) =>
    master[field] && master.ClientID ? [{ ...ofCar(master), ...more(master[field]) }] : [],
  )

/**
 * Both insurance dates of a car end up in the same column, InsuranceEnd. InsuranceType is then
 * what tells the two rows apart, here and in isAbout.
 */
const policies = (field: string, InsuranceType: string) =>
  carsWith(field, (InsuranceEnd) => ({ InsuranceEnd, InsuranceType }))

const birthdays = () =>
  [...partners.values()].flatMap(({ links }) =>
    links.flatMap(({ ClientID, EntInnerCode, Birthday }) => {
      if (!Birthday) return []
      const thisYear = dayjs(Birthday).year(dayjs().year())
      // The boolean becomes 0 or 1 years. On 10 May 2024, a birthday of 2 March 1990 is first set
      // to 2 March 2024, which is past, so the next one is 2 March 2025.
      const next = thisYear.add(Number(thisYear.isBefore(daysAgo(0))), 'year').format('YYYY-MM-DD')
      return [{ ClientID, EntInnerCode, Birthday, BirthDay: next, EndDate: next }]
    }),
  )

/**
 * One row for each inspected line that has a WarnDate. ExamID is the ID of that line, which a
 * handling repeats as its ExamDID.
 */
const checkItems = () =>
  bills
    .filter(({ master }) => master.BillType === INSPECTION)
    .flatMap(({ master, detail = [] }) =>
      (detail as Fields[])
        .filter(({ WarnDate }) => WarnDate)
        .map(({ ID, ExamName, WarnDate }) => ({ ...ofCar(carById(master.CarID)), ExamID: ID, ExamName, WarnDate })),
    )

/** An item with a cycle is due again that long after the car last had it. */
function itemsDone() {
  // One entry per car and item. A later visit overwrites an earlier one without comparing dates,
  // so the order in which visits() lists them decides which counts.
  const latest = new Map<string, Fields>()
  for (const { master, Item = [] } of visits().filter(isSettled))
    for (const { ID, ItemID, ItemName } of Item as Fields[]) {
      const cycle = KEY_ITEMS.find((item) => item.ItemID === ItemID)?.ItemMaintainDay
      // Items outside KEY_ITEMS, and key items without a number of days, have no cycle and cannot
      // fall due.
      if (!cycle) continue
      const due = { ItemName, ItemWarnDate: after(master.BillDate, cycle), BillID: master.ID, BillNo: master.BillNo }
      latest.set(`${master.CarID} ${ItemID}`, { ...ofCar(carById(master.CarID)), ...due, ID, RelationID: ID })
    }
  return [...latest.values()]
}

const keyItems = () =>
  recorded.map((row) => {
    // The assertion holds as long as each recorded row names an item of KEY_ITEMS; removing one
    // from that list would break its recorded rows here.
    const { ItemName, ItemMaintainDay, ItemMaintainKM } = KEY_ITEMS.find(({ ItemID }) => ItemID === row.ItemID)!
    const ItemWarnDate = after(row.LastMaintainTime, figure(row.MaintainDay) || ItemMaintainDay)
    // The car's own cycle goes before the item's, and zero or blank means that it has none. Last
    // done at 40000 km with its own cycle of 10000, the item is due at 50000.
    const NextMaintainKM = figure(row.LastMaintainKM) + (figure(row.MaintainKM) || ItemMaintainKM)
    // LastMaintainTime carries the due day here, not the day of the last work: it is the second of
    // this kind's dates, with which dueRows compares a handling's EndDate.
    const due = { ItemName, ItemWarnDate, LastMaintainTime: ItemWarnDate, NextMaintainKM }
    return { ...ofCar(carById(row.CarID)), ...due, RelationID: row.ID }
  })

/**
 * A tip stays on the list until its FlagOver is a figure other than zero.
 */
const followUps = () => [...partners.values()].flatMap(({ tips }) => tips.filter(({ FlagOver }) => !figure(FlagOver)))

/**
 * What one kind of reminder needs to be listed, handled and counted. rows derives its rows afresh,
 * warnTypes are the types of the handlings that may touch them, and bit is its place in the mask
 * that KH03025 receives.
 */
interface Dated {
  name: string
  bit: number
  rows(): Fields[]
  warnTypes: number[]
  /** The column that is asked for, then the one that a handling repeats, if that is another. */
  dates: [asked: string, due?: string]
  /** The option that says how far to look ahead, and its usual days. */
  ahead: [option: number, days: number]
}

// prettier-ignore
const DATED = {
  maintenance: { name: '保养提醒', bit: 1, rows: () => carsWith('NextMaintainDate'), warnTypes: [0], dates: ['NextMaintainDate'], ahead: [400040, 30] },
  annualCheck: { name: '年检提醒', bit: 2, rows: () => carsWith('CheckDate'), warnTypes: [1], dates: ['CheckDate'], ahead: [400041, 30] },
  insurance: {
    name: '保险到期', bit: 3, warnTypes: [2, 21], dates: ['InsuranceEnd'], ahead: [400042, 30],
    // Two row sets share one kind, so dueRows collects handlings of both types, 2 and 21, and
    // isAbout sorts them out by policy.
    rows: () => [...policies('ForceInsuranceEnd', '交强险'), ...policies('BusiInsuranceEnd', '商业险')],
  },
  birthday: { name: '生日提醒', bit: 4, rows: birthdays, warnTypes: [3], dates: ['BirthDay', 'EndDate'], ahead: [400043, 2] },
  card: { name: '会员到期', bit: 5, rows: () => cards.map(cardHead), warnTypes: [4], dates: ['EndDate'], ahead: [400044, 30] },
  checkItem: { name: '体检项目到期', bit: 7, rows: checkItems, warnTypes: [6], dates: ['WarnDate'], ahead: [400040, 30] },
  item: { name: '项目保养提醒', bit: 13, rows: itemsDone, warnTypes: [9], dates: ['ItemWarnDate'], ahead: [400039, 30] },
  keyItem: { name: '关键项目保养到期', bit: 14, rows: keyItems, warnTypes: [10], dates: ['ItemWarnDate', 'LastMaintainTime'], ahead: [400039, 30] },
} satisfies Record<string, Dated>

/**
 * From the handling's column to the row's. The names differ just for the inspected line, ExamDID
 * against ExamID.
 */
const NAMED_BY = { ClientID: 'ClientID', CarID: 'CarID', CardID: 'CardID', RelationID: 'RelationID', ExamDID: 'ExamID' }

/**
 * All five keys must agree. A key that the row lacks counts as an empty string, so the handling
 * must carry an empty string there too; undefined would not match. The last condition ties type 21
 * to 交强险; rows of other kinds have no InsuranceType and pass it with any other type.
 */
const isAbout = (handling: Fields, row: Fields) =>
  Object.entries(NAMED_BY).every(([own, field]) => handling[own] === (row[field] ?? '')) &&
  (handling.WarnType === 21) === (row.InsuranceType === '交强险')

/** A handling silences its reminder, or moves it to another day. */
function dueRows({ rows, warnTypes, dates: [asked, due = asked] }: Dated) {
  const own = handlings.filter(({ WarnType }) => warnTypes.includes(WarnType))
  return rows().flatMap((row) => {
    for (const handling of own) {
      // A handling answers one due date. Once new work or a renewal changes that date, the old
      // handling no longer matches and the reminder comes back.
      if (handling.EndDate !== row[due] || !isAbout(handling, row)) continue
      if (figure(handling.FlagNoWarn) === 1) return []
      // Both columns move, so a later handling can match the new day. If the first moves 1 May to
      // 10 May, a second one with EndDate 10 May can silence the reminder or move it again. The
      // loop therefore goes on, and the order of the handlings matters.
      if (figure(handling.FlagNoWarn) === 2) row[asked] = row[due] = handling.NextWarnDate
    }
    return [row]
  })
}

const valueIn = ({ param = [] }: Fields, field: string) => (param as QueryCondition[]).find(({ f }) => f === field)?.v
const always = () => true
/**
 * Conditions that are not compared with a column of the same name. warntype and DeadLine have
 * already chosen the rows, so as filters they let every row pass.
 */
const SPECIAL = {
  warntype: always,
  DeadLine: always,
  // Matches any part of the card's code, and needs rows that have a CardCode.
  ComCon: (row: Fields, code: string) => row.CardCode.includes(code),
}

/**
 * The customer's details are joined before the filtering, so that conditions can name them. They
 * come last and replace columns of the same name in the row.
 */
const page = (rows: Fields[], query: Fields) =>
  listPage(
    rows.map((row) => ({ ...row, ...ofCustomer(row.ClientID) })),
    query,
    SPECIAL,
  )

/** The debts that are older than the days allowed, by partner and company. */
function overdue(book: 'receivable' | 'payable', total: string, days: number) {
  // Entries that are paid off or in credit are left out. With 30 days, a bill from 31 days ago is
  // late and one from 29 days ago is not.
  const late = openEntries(book).filter(({ bill, left }) => left > 0 && bill.master.BillDate < daysAgo(days))
  return grouped(late, ({ holder, bill }) => `${holder} ${bill.master.EntInnerCode}`).map(([, entries]) => {
    const { holder, bill } = entries[0]
    const { EntInnerCode, EntName } = bill.master
    // The total is the partner's balance in the whole book, so it repeats on each of its
    // companies' rows. RemainMoney adds up just the late entries of this group: 300 and 200 left
    // give 500.
    const money = { [total]: balanceOf(book, holder), RemainMoney: sum(entries, ({ left }) => left) }
    return { ClientID: holder, EntInnerCode, EntName, EndDate: daysAgo(0), ...money }
  })
}

const receivables = (days: number) => overdue('receivable', 'RecvAccLeftMoney', days)
const payables = (days: number) => overdue('payable', 'PayAccLeftMoney', days)

const stockAt = (company: unknown): Fields[] => stockRows().filter(({ EntInnerCode }) => EntInnerCode === company)
const negative = (stock: Fields[]) =>
  stock.filter(({ Amount }) => Amount < 0).map((row) => ({ ...row, Brand: row.PartBrand }))

/** Below a given quantity, or else below the warehouse's own lower limit. */
const short = (stock: Fields[], amount?: number) =>
  stock.flatMap((row) => {
    // Only a missing amount falls back to the warehouse's limit; a given 0 is used as it is. With
    // a limit of 10, a stock of 4 is short by 6, while a stock of exactly 10 gives no row.
    const ReferAmount = amount ?? figure(row.LowStorageAmount)
    const figures = { ReferAmount, StorageAmount: row.Amount, OOSAmount: ReferAmount - row.Amount }
    if (row.Amount >= ReferAmount) return []
    // The first supplier is joined when there is one. The figures follow it, so its columns cannot
    // replace them.
    return [{ ...row, ...supplierOf(row.PartID)[0], ...figures, Spec: row.PartSpec, Brand: row.PartBrand }]
  })

/**
 * An option that is missing or empty leaves the usual days.
 */
function daysBy(option: number, usual: number) {
  const set = options.find(({ OptionNo }) => OptionNo === option)?.OptionValue1
  return set ? figure(set) : usual
}

/** Over the same days that the kind's list opens with. */
function countDated(kind: Dated, company: unknown) {
  const [asked] = kind.dates
  // Negative days lie ahead. With the usual settings the window ends 30 days from today, and for
  // birthdays 2 + 1 = 3 days from today.
  const lastDay = daysAgo(-daysBy(...kind.ahead) - Number(kind === DATED.birthday))
  // What is already past is not counted. Cutting the time off keeps a reminder that falls in the
  // course of the last day, since as text it would sort after the bare date.
  const isDue = (row: Fields) => row[asked] >= daysAgo(0) && row[asked].slice(0, 10) <= lastDay
  // Handlings are applied first, so a silenced reminder is not counted and a moved one counts on
  // its new day.
  return dueRows(kind).filter((row) => row.EntInnerCode === company && isDue(row)).length
}

shopActions({
  KH03025(query) {
    const company = valueIn(query, 'EntInnerCode')
    const stock = stockAt(company)
    // The debts are worked out for all companies, so they are narrowed here; the stock was
    // narrowed by stockAt.
    const own = (rows: Fields[]) => matching(rows, { param: [{ f: 'EntInnerCode', o: '=', v: company }] }).length
    const counts: [bit: number, name: string, count: number][] = [
      ...Object.values<Dated>(DATED).map((kind): [number, string, number] => [
        kind.bit,
        kind.name,
        countDated(kind, company),
      ]),
      [8, '库存缺货', short(stock).length],
      [9, '商品负库存', negative(stock).length],
      [10, '超期应收', own(receivables(daysBy(400089, 30)))],
      [11, '超期应付', own(payables(daysBy(400090, 30)))],
    ]
    // Each bit of num asks for one count. With 258, which is 256 + 2, the answer holds bits 8 and
    // 1: the stock shortage and the maintenance.
    return { rows: counts.filter(([bit]) => query.num & (1 << bit)).map(([, Item, Cnt]) => ({ Item, Cnt })) }
  },

  // The value of the condition is not looked at beyond being set: any truthy warntype asks for the
  // annual checks.
  KH03001: (query) => page(dueRows(valueIn(query, 'warntype') ? DATED.annualCheck : DATED.maintenance), query).rows,
  KH03002(query) {
    const found = page(dueRows(DATED.insurance), query)
    // A pageSize of -1 is answered with the bare rows, any other with the page object around them.
    return query.pageSize === -1 ? found.rows : found
  },
  KH03003: (query) => page(query.flag === 2 ? dueRows(DATED.birthday) : followUps(), query).rows,
  KH03019: (query) => page(dueRows(DATED.card), query),
  KH03023: (query) => page(dueRows(DATED.checkItem), query),
  KH03027: (query) => page(dueRows(DATED.item), query).rows,
  KH03029: (query) => page(dueRows(DATED.keyItem), query),

  // DeadLine is taken as a number of days, in place of the option that KH03025 uses.
  KH03014: (query) => page(receivables(figure(valueIn(query, 'DeadLine'))), query),
  KH03015: (query) => page(payables(figure(valueIn(query, 'DeadLine'))), query),
  KH03013: (query, { person }) => listPage(negative(stockAt(person.EntInnerCode)), query),
  // Only flag 2 compares with the sent amount. Otherwise undefined makes each row use its own
  // lower limit.
  KH03016: (query, { person }) =>
    listPage(short(stockAt(person.EntInnerCode), query.flag === 2 ? figure(query.amount) : undefined), query),

  // Sending a handling again under the same ID replaces it. The lists need no update, as they
  // apply the handlings each time they are read.
  KH03017: (handling) => void upsert(handlings, handling, ({ ID }) => ID),
})
