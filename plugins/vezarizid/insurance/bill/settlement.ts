// One bill is settled three ways: with the customer, and with each of its two insurers.
import { forceToNumber } from '@shared/helpers/numbers'
import { isOn, put } from '@shared/helpers/records'
import { asMoney } from '@shop/pricing/rounding'
import { accountsFor, isOnAccount } from '@shop/settle/accounts'
import type { Cover, InsuranceHead } from '../records'
import { isBxMoneyToBxCompany } from './money'

/** What the party's fields begin with. */
type Party = Cover | ''

const INSURERS: Cover[] = ['SY', 'JQ']
const PARTIES: Party[] = ['', ...INSURERS]

export const COVERS = {
  JQ: { name: '交强险', due: 'SettleJQMoney' },
  SY: { name: '商业险', due: 'SYMoney' },
} as const

const movesNothing = (head: InsuranceHead, party: Party) =>
  isBxMoneyToBxCompany() || isOnAccount(head[`${party}SettleName`] ?? '')
/** To the cent, also where money is rounded to whole yuan: the customer may pay exactly that. */
const exactlyOwed = (head: InsuranceHead) =>
  isBxMoneyToBxCompany() ? 0 : forceToNumber(forceToNumber(head.BillMoneySum) - forceToNumber(head.BillCheapMoney), 6)
const owed = (head: InsuranceHead) => asMoney(exactlyOwed(head))
const within = (amount: unknown, most: number) => Math.max(0, Math.min(forceToNumber(amount), most))

/** What an insurer gets for the whole premium. */
function payableTo(head: InsuranceHead, cover: Cover) {
  const due = forceToNumber(head[COVERS[cover].due])
  return isOn(head.FlagOffset) ? Math.max(0, asMoney(due - forceToNumber(head[`${cover}ReturnMoney`]))) : due
}

export function setInfo(head: InsuranceHead) {
  head.ThisRecvMoney = head.ShouldMoney
  // A bill is reversed to correct a premium: the insurer must not get the former one.
  for (const cover of INSURERS)
    head[`${cover}ThisRecvMoney`] = within(head[`${cover}ThisRecvMoney`], payableTo(head, cover))
  for (const party of PARTIES) if (movesNothing(head, party)) head[`${party}ThisRecvMoney`] = 0
}

/** After every change: where no money moves, there is no account. */
export function dropIdleAccounts(head: InsuranceHead) {
  for (const party of PARTIES) {
    if (isBxMoneyToBxCompany() || !forceToNumber(head[`${party}ThisRecvMoney`]))
      put(head, { [`${party}ThisRecvMoney`]: 0, [`${party}CashBankCode`]: '' })
  }
}

/** Runs whenever the discount is left: if it is still the same, what was typed as received stays. */
export function changeDiscount(head: InsuranceHead) {
  head.BillCheapMoney = within(head.BillCheapMoney, forceToNumber(head.BillMoneySum))
  const ShouldMoney = owed(head)
  if (![ShouldMoney, exactlyOwed(head)].includes(forceToNumber(head.ShouldMoney)))
    put(head, { ShouldMoney, ThisRecvMoney: movesNothing(head, '') ? 0 : ShouldMoney })
  dropIdleAccounts(head)
}

/** False when it was more than is owed. */
export function changeReceived(head: InsuranceHead) {
  const fits = forceToNumber(head.ThisRecvMoney) <= exactlyOwed(head)
  if (!fits) head.ThisRecvMoney = owed(head)
  dropIdleAccounts(head)
  return fits
}

export function changeWay(head: InsuranceHead, party: Party, way: string) {
  const wasOnAccount = movesNothing(head, party)
  head[`${party}SettleName`] = way
  head[`${party}CashBankCode`] = accountsFor(way)[0] ?? ''
  if (movesNothing(head, party)) head[`${party}ThisRecvMoney`] = 0
  else if (!party && wasOnAccount) head.ThisRecvMoney = owed(head)
  dropIdleAccounts(head)
}

export function changeFlagOffset(head: InsuranceHead, offset: boolean) {
  head.FlagOffset = Number(offset)
  for (const cover of INSURERS) if (!movesNothing(head, cover)) head[`${cover}ThisRecvMoney`] = payableTo(head, cover)
}

export function settlementFault(head: InsuranceHead) {
  if (isBxMoneyToBxCompany()) return
  const now = (party: Party) => forceToNumber(head[`${party}ThisRecvMoney`])
  if (!head.SettleName) return '客户收费 结算方式不能为空'
  if (now('') && !head.CashBankCode) return '现收金额不为0时，结算账号不能为空'
  for (const cover of INSURERS.filter((one) => head[`${one}EntName`])) {
    const { name } = COVERS[cover]
    if (!head[`${cover}SettleName`]) return `${name}付费 结算方式不能为空`
    if (now(cover) && !head[`${cover}CashBankCode`]) return `${name}付费 实付金额不为0时，结算账号不能为空`
    if (now(cover) < 0) return ` ${name}保费实收金额不能小于0`
  }
}
