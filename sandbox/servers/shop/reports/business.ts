// What the settled bills have earned. Every report sums over these, so they agree with each other.
import type { Fields } from '../../../core/http'
import { matching } from '../../../core/listQuery'
import { ADJUSTMENT, ownShare } from '../adjustments/adjustments'
import {
  type Bill,
  bills,
  cents,
  costOf,
  figure,
  goodsOf,
  isForCustomer,
  isForInsurer,
  isSettled,
  moneyLedger,
  standingOf,
  sum,
} from '../books'
import { coveredMoney } from '../insurance/claims'
import { dateOf } from '../ledgers/periods'

export const SERVICE = [30101, ADJUSTMENT]
export const WASH = 30103
export const SALE = 10202
export const SALE_RETURN = 10203
export const CARD_BILLS = [31001, 31002]
const TURNOVER = [...SERVICE, WASH, SALE, SALE_RETURN]

export const itemsOf = (bill: Bill): Fields[] => bill.Item ?? bill.items ?? []
export const settledOf = (...types: number[]) =>
  bills.filter((bill) => isSettled(bill) && types.includes(bill.master.BillType)).map(ownShare)

export const conditionOf = ({ param = [] }: Fields, field: string) =>
  (param as Fields[]).findLast(({ f }) => f === field)?.v

const AREAS: Record<string, string> = { '001': '0101', '001001': '0102', '001002': '0103' }
const always = () => true

/** Conditions that choose how a report counts, not what. */
export const REPORT_FIELDS = {
  FlagTax: always,
  byDay: always,
  qrytype: always,
  StorageIDs: always,
  flagthisperiod: always,
  AreaInnerCode: ({ EntInnerCode }: Fields, areas: string) =>
    areas.split(',').some((area) => AREAS[EntInnerCode]?.startsWith(area)),
}

/** A report counts a bill on the day on which it is booked. */
export const datedHead = (bill: Bill): Fields => ({
  ...bill.master,
  BillDate: dateOf({ bill, at: bill.master.BillSettleTime }),
  bill,
})

/** The settled bills of these types that a report's conditions take in. */
export const billsIn = (query: Fields, ...types: number[]) =>
  matching(settledOf(...types).map(datedHead), query, REPORT_FIELDS).map(({ bill }): Bill => bill)

export interface Business extends Fields {
  bill: Bill
  /** Both are negative on a return. */
  Worth: number
  CostMoney: number
  Gain: number
}

/** An adjustment shares the debt of its service bill, but each is worth only its own share. */
function earnedBy(bill: Bill) {
  if (bill.master.BillType === ADJUSTMENT)
    return { due: figure(bill.master.ShouldMoney) + coveredMoney(bill), waived: 0 }
  const dues = moneyLedger.filter((entry) => entry.bill === bill && entry.book === 'receivable' && entry.why === 'due')
  return { due: sum(dues, ({ amount }) => amount), waived: standingOf('receivable', bill).waived }
}

export function businessOf(bill: Bill, withoutTax = false): Business {
  const { due, waived } = earnedBy(bill)
  const Worth = withoutTax ? cents(due / (1 + figure(bill.master.TaxRate))) : due
  const CostMoney = cents(
    costOf(bill) + sum<Fields>([...itemsOf(bill), ...(bill.Other ?? [])], (line) => line.CostMoney),
  )
  return { ...datedHead(bill), bill, Worth, CostMoney, Gain: cents(Worth - CostMoney), RecvCheapMoney: waived }
}

export const businessIn = (query: Fields, types = TURNOVER) =>
  billsIn(query, ...types).map((bill) => businessOf(bill, figure(conditionOf(query, 'FlagTax')) === 1))

/** Returns and adjustments are no visits. */
export const countCars = (rows: Business[]) =>
  rows.filter((row) => [30101, WASH].includes(row.BillType) && figure(row.BillKind) !== 2).length

export const outputOf = (rows: Business[]) => ({
  SettleCount: countCars(rows),
  Worth: sum(rows, (row) => row.Worth),
  CostMoney: sum(rows, (row) => row.CostMoney),
  Gain: sum(rows, (row) => row.Gain),
})

export const linesMoney = (rows: Business[], linesOf: (bill: Bill) => Fields[] = goodsOf, field = 'TaxInMoney') =>
  sum(
    rows.flatMap(({ bill }) => linesOf(bill)),
    (line) => line[field],
  )

/** Somebody pays for it: the customer or an insurer. */
export const isCharged = (line: Fields) => isForCustomer(line) || isForInsurer(line)

/** What labour, goods and other fees bring in, which is the whole worth: a discount or a fee on the bill is spread. */
export function worthByKind({ bill, Worth }: Business) {
  const charged = [itemsOf(bill), goodsOf(bill), bill.Other ?? []].map((lines: Fields[]) =>
    sum(lines.filter(isCharged), (line) => line.TaxInMoney),
  )
  const whole = sum(charged, figure)
  const [, goods, fees] = charged.map((money) => (whole ? cents((Worth * money) / whole) : 0))
  return { labour: cents(Worth - goods! - fees!), goods: goods!, fees: fees! }
}

export const quotient = (part: number, whole: number) => (whole ? cents(part / whole) : 0)
export const percent = (part: number, whole: number) => `${quotient(100 * part, whole).toFixed(2)}%`
