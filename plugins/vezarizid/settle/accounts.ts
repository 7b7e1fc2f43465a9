import { shopOption } from '@shared/session/options'
import { stored } from '@shared/session/stored'
import { asMoney, figure, sumOf } from '@shop/pricing/rounding'
import type { AccountRow, SettleBill } from './records'

/** Stands in the head in place of an account while rows carry them. */
export const SEVERAL_ACCOUNTS = '多账户结算'

export const isOnAccount = (way: string) => way.includes('挂')
export const isByCard = (way: string) => /储值卡|会员卡/.test(way)

/** A way that takes no money into an account. */
export const setZero = (way: string) => isOnAccount(way) || isByCard(way)

const ownAccounts = () => stored.otherInfo.get()?.CashBankCode ?? []

export const scanPayAccount = () => ownAccounts().find(({ FlagPay }) => Number(FlagPay) === 1)
export const shopDefaultAccount = () => shopOption(300004)

/** The way's own accounts, then those that serve any way. When that leaves none, or without a way: all. */
export function accountsFor(way?: string, accounts = ownAccounts()): string[] {
  const fitting = way
    ? [...accounts.filter(({ SettleName }) => SettleName === way), ...accounts.filter(({ SettleName }) => !SettleName)]
    : []
  return (fitting.length ? fitting : accounts).map(({ CashBankCode }) => CashBankCode)
}

/** The wanted account where the way may use it, else the way's first. */
export function usualAccount(way = '', wanted = shopDefaultAccount(), accounts = ownAccounts()): string {
  const offered = accountsFor(way, accounts)
  return offered.find((account) => account === wanted) ?? offered[0] ?? ''
}

export const getDefaultCashBankCode = (way = '') =>
  ['挂账', '挂帐', '欠款'].includes(way) || !(way || shopDefaultAccount()) ? '' : usualAccount(way)

export const rowsTotal = (rows: AccountRow[] = []) => asMoney(sumOf(rows, (row) => row.TaxInMoney))

export const blankRow = ({ ID: BillID, BillType }: SettleBill['master'], RowNO = 1): AccountRow => ({
  BillID,
  BillType,
  CashBankCode: '',
  TaxInMoney: 0,
  RowNO,
})

/** The first time, the head's account becomes a row with the `amount` that it had. */
export function addAccountRow(bill: SettleBill, amount: number) {
  const { master } = bill
  const first = { ...blankRow(master), CashBankCode: master.CashBankCode ?? '', TaxInMoney: amount }
  const rows = bill.Accounts?.length ? bill.Accounts : [first]
  bill.Accounts = [...rows, blankRow(master, rows.length + 1)]
}

/**
 * Drops the other rows. When only one is left, its account goes into the head and the rows end; when none is left, the
 * first one's account does. Answers with the sum of the rows.
 */
export function keepAccountRows(bill: SettleBill, keep: (row: AccountRow) => unknown): number {
  const all = bill.Accounts ?? []
  const rows = all.filter(keep)
  rows.forEach((row, index) => (row.RowNO = index + 1))
  if (rows.length < 2) bill.master.CashBankCode = (rows[0] ?? all[0])?.CashBankCode ?? ''
  bill.Accounts = rows.length < 2 ? [] : rows
  return rowsTotal(rows)
}

/** The last step before a settlement. */
export function dropEmptyRows(bill: SettleBill) {
  if (!bill.Accounts?.length) return
  keepAccountRows(bill, (row) => figure(row.TaxInMoney))
  if (bill.Accounts.length) bill.master.CashBankCode = SEVERAL_ACCOUNTS
}

/** Why `amount` cannot be booked to these accounts, once the empty rows are gone. */
export function accountsFault({ master, Accounts }: SettleBill, amount: number) {
  const names = Accounts?.length ? Accounts.map((row) => row.CashBankCode) : amount ? [master.CashBankCode] : []
  if (!names.every(Boolean)) return '结算账户不能为空!'
  if (new Set(names).size < names.length) return '结算账户不能重复'
}
