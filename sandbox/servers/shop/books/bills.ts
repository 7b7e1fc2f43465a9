// The one store of whole bills.
import type { Fields } from '../../../core/http'
import { collection } from '../../../core/world'
import type { Person } from '../people'

export interface Head extends Fields {
  ID: string
  BillType: number
  BillNo: string
  BillDate: string
  /** 1 once settled. */
  BillState: number
  BillSettleTime: string
  EntInnerCode: string
}

/** A head, and its lists as they were sent. */
export interface Bill extends Fields {
  master: Head
}

/** Who does something, and for a sample also when. An action's caller is one. */
export interface Clerk {
  person: Person
  at?: string
}

/** Oldest first. A bill stays the same object for life; a voided one is gone. */
export const bills = collection<Bill>()

export const isSettled = ({ master }: Bill) => master.BillState === 1
export const isOpen = (bill: Bill) => !isSettled(bill)

export const billById = (id: string) => bills.find(({ master }) => master.ID === id)

/** A bill's goods lines, whichever name their list has. */
export const goodsOf = (bill: Bill): Fields[] => bill.details ?? bill.Part ?? []

/** Some lines are the insurer's. Nobody pays for gifts, for work under warranty, or for what the customer brought. */
export const isForCustomer = ({ State = 'zifei' }: Fields) => ['zifei', 'fanxiu'].includes(State)
export const isForInsurer = ({ State }: Fields) => State === 'baoxian'

/** Money and quantities travel as numbers, as texts, or empty. */
export const figure = (value: unknown) => Number(value) || 0

export const cents = (money: number) => Number(money.toFixed(2)) || 0

export const sum = <Row>(rows: Row[], amount: (row: Row) => unknown, decimals = 2) =>
  Number(rows.reduce((total, row) => total + figure(amount(row)), 0).toFixed(decimals)) || 0

/** A goods line's quantity in the part's base unit. */
export const baseAmount = ({ Amount, UnitMultiple }: Fields) => figure(Amount) * (figure(UnitMultiple) || 1)

/** A base quantity in the unit of a goods line. */
export const inUnitOf = ({ UnitMultiple }: Fields, base: number) => base / (figure(UnitMultiple) || 1)

/** `{ ...a, ...b, ...c }`, which Node builds ten times slower. A reset makes thousands of them. */
export const joined = (...records: unknown[]): Fields => Object.assign({}, ...records)
