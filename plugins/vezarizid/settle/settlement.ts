// The money of a settlement: owed = total − discount − covers − paid.
import { put } from '@shared/helpers/records'
import { stored } from '@shared/session/stored'
import { asMoney, sumOf } from '@shop/pricing/rounding'
import { blankRow, isOnAccount, keepAccountRows, rowsTotal, shopDefaultAccount, usualAccount } from './accounts'
import type { SettleBill, SettleMoney } from './records'

/** Something other than an account that pays a share of the bill, and the field of the head that holds its sum. */
export interface Cover<Bill = SettleBill> {
  field: SettleMoney
  amount(bill: Bill): number
}

export interface Terms<Bill extends SettleBill> {
  /** The field for what goes through the accounts now. */
  paid: 'ThisRecvMoney' | 'ThisPayMoney'
  /** Adds up the lines and the fees. Must not use a sum from which a discount has been taken off. */
  total(head: Bill['master']): number
  covers?: Cover<Bill>[]
  /** Without it nothing goes through an account, and the whole amount stays owed. */
  mayPay: boolean
  /** Whether advances may be offset; with `mayPay` unless given. */
  mayOffset?: boolean
  /** Which ways propose to pay nothing; those on account unless given. */
  takesNoCash?(way: string): boolean
  /** After a way without cash, the next one proposes nothing: the cashier enters the amount. */
  asksAmountAgain?: boolean
  /** Also with a way that takes no cash, where others show a blank row of several accounts. */
  keepsOneAccount?: boolean
  /** Starts with the first account on offer, even before it has a way; others with the shop's usual one. */
  startsWithFirstAccount?: boolean
}

export function figuresOf<Bill extends SettleBill>(bill: Bill, terms: Terms<Bill>) {
  const total = asMoney(terms.total(bill.master))
  const due = asMoney(total - asMoney(bill.master.BillCheapMoney))
  const uncovered = asMoney(due - sumOf(terms.covers ?? [], (cover) => cover.amount(bill)))
  const paid = bill.Accounts?.length ? rowsTotal(bill.Accounts) : asMoney(bill.master[terms.paid])
  return { total, due, uncovered, paid, owed: asMoney(uncovered - paid) }
}

export const isCashless = <Bill extends SettleBill>({ master }: Bill, terms: Terms<Bill>) =>
  (terms.takesNoCash ?? isOnAccount)(master.SettleName ?? '')

/** Writes the sums of the covers, the payment and the lines into the head. */
export function writeSums<Bill extends SettleBill>(bill: Bill, terms: Terms<Bill>) {
  const { master } = bill
  const { total, due, paid } = figuresOf(bill, terms)
  for (const cover of terms.covers ?? []) master[cover.field] = cover.amount(bill)
  master[terms.paid] = paid
  // A receipt has none of these: its lines say what is due.
  if ('ShouldMoney' in master)
    put(master, { BillMoneySum: total, BillCheapMoney: asMoney(master.BillCheapMoney), ShouldMoney: due })
}

/** After the total, the discount or a cover has changed, the one account takes the rest. Rows stay as typed. */
export function propose<Bill extends SettleBill>(bill: Bill, terms: Terms<Bill>) {
  if (terms.mayPay && !isCashless(bill, terms)) bill.master[terms.paid] = figuresOf(bill, terms).uncovered
  writeSums(bill, terms)
}

function payNothing<Bill extends SettleBill>(bill: Bill, terms: Terms<Bill>) {
  if (bill.Accounts) {
    bill.Accounts = terms.mayPay && !terms.keepsOneAccount ? [blankRow(bill.master)] : []
    bill.master.CashBankCode = ''
  }
  bill.master[terms.paid] = 0
}

function openingAccount({ SettleName = '', CashBankCode = '' }: SettleBill['master'], takesFirst?: boolean) {
  if (takesFirst) return usualAccount(SettleName, CashBankCode)
  return SettleName || CashBankCode ? usualAccount(SettleName, CashBankCode || shopDefaultAccount()) : ''
}

/** Prepares a bill as it comes from its editor, or from an earlier visit. */
export function enter<Bill extends SettleBill>(bill: Bill, terms: Terms<Bill>) {
  if (bill.Accounts?.length) keepAccountRows(bill, () => true)
  if (!terms.mayPay) payNothing(bill, terms)
  if (!bill.Accounts?.length) {
    if (isCashless(bill, terms)) payNothing(bill, terms)
    else bill.master.CashBankCode = openingAccount(bill.master, terms.startsWithFirstAccount)
  }
  propose(bill, terms)
}

/** Between two ways that take money, the amount stays as it was typed. */
export function chooseWay<Bill extends SettleBill>(bill: Bill, terms: Terms<Bill>, way: string) {
  const wasCashless = isCashless(bill, terms)
  bill.master.SettleName = way
  if ((bill.Accounts?.length ?? 0) < 2) {
    if (bill.Accounts) bill.Accounts = []
    bill.master.CashBankCode = usualAccount(way)
  }
  if (isCashless(bill, terms)) payNothing(bill, terms)
  if (wasCashless && !terms.asksAmountAgain) propose(bill, terms)
  else writeSums(bill, terms)
}

/** The most that the company lets its staff take off this total. */
export function discountCap(total: number) {
  const { CheapBy, CheapValue } = stored.operatorbaseinfo.get() ?? {}
  if (CheapValue == null) return Infinity
  return asMoney(Number(CheapBy) === 0 ? total * CheapValue : CheapValue)
}

export const smallChange = (total: number) => asMoney(total - Math.trunc(total))
