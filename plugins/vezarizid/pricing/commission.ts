import { isOn, put } from '@shared/helpers/records'
import { stored } from '@shared/session/stored'
import type { CommissionShare } from '@shop/service/records'
import { isCardLine, isReturnLine } from './lineKinds'
import type { Item, Part, PricedLine } from './records'
import { asMoney, figure, negative } from './rounding'

/** The kinds of `SellerPerfType` and `WorkerPerfType`. A kind that is not listed counts as `fixed`. */
export const Commission = { none: -1, fixed: 0, ofMoney: 1, ofMargin: 2, ofShare: 3 } as const

type Norm = (kind: number, value: number) => number

function partNorm(line: Part, kind: number, value: number) {
  const cost = figure(line.CostPrice)
  if (kind === Commission.none) return 0
  if (kind === Commission.ofMoney) return asMoney(line.TaxInMoney * value)
  if (kind !== Commission.ofMargin) return asMoney(line.Amount * value * line.UnitMultiple)
  return line.TaxInPrice > cost ? asMoney((line.TaxInMoney - cost * line.UnitMultiple * line.Amount) * value) : 0
}

function itemNorm(line: Item, kind: number, value: number) {
  const money = figure(line.TaxInMoney)
  const margin = money - figure(line.CostMoney)
  if (kind === Commission.none) return 0
  if (kind === Commission.ofMoney) return asMoney(money * value)
  if (kind !== Commission.ofMargin) return value
  return margin > 0 ? asMoney(margin * value) : 0
}

function setPerf(line: PricedLine, seller: Norm, worker: Norm) {
  const signed = (norm: number) => (isReturnLine(line) ? negative(norm) : Math.max(0, norm))
  if (isCardLine(line)) put(line, { SellerID: '', SellerName: '', SellerNormPerf: 0, SellerActualPerf: 0 })
  else line.SellerNormPerf = signed(seller(figure(line.SellerPerfType), figure(line.SellerPerfTypeVal)))
  line.WorkerNormPerf = signed(worker(figure(line.WorkerPerfType), figure(line.WorkerPerfTypeVal)))
}

function followNorms(line: PricedLine, worker?: string) {
  if (line.SellerID) line.SellerActualPerf = line.SellerNormPerf
  if (worker) line.WorkerActualPerf = line.WorkerNormPerf
}

/** The norm commissions of the seller and the taker. With `follow`, those who are named get theirs. */
export function getPartPerf(line: Part, follow = true) {
  const norm: Norm = (kind, value) => partNorm(line, kind, value)
  setPerf(line, norm, norm)
  if (follow) followNorms(line, line.GetPartEmpId)
}

/** The norm commissions of the seller and the technicians. With `follow`, those who are named get theirs. */
export function getItemPerf(line: Item, follow = false) {
  const norm: Norm = (kind, value) => itemNorm(line, kind, value)
  setPerf(line, norm, (kind, value) => norm(kind === Commission.ofShare ? Commission.ofMoney : kind, value))
  if (follow) followNorms(line, line.RepairerS)
}

/** What is given away has no margin to earn from. */
const earned = (line: PricedLine, kind: unknown, norm: unknown) =>
  figure(kind) === Commission.ofMargin && line.State === 'zengsong' ? 0 : figure(norm)

/** What the line's seller, or its workers together, actually get. */
export const sellerEarns = (line: PricedLine) => earned(line, line.SellerPerfType, line.SellerNormPerf)
export const workersEarn = (line: PricedLine) => earned(line, line.WorkerPerfType, line.WorkerNormPerf)

export const paySeller = (line: PricedLine) => void (line.SellerActualPerf = line.SellerID ? sellerEarns(line) : 0)

/** What a bill's head says of its commission, and every share repeats. */
type EarningHead = Omit<CommissionShare, 'ID' | 'EmpID' | 'EmpName' | 'PerfRate'> & { ID?: string; AuditID?: string }

/** An audited commission is neither split nor computed again. */
export const isCommissionAudited = ({ FlagUnSettle, AuditID }: EarningHead) => isOn(FlagUnSettle) && !!AuditID

/** Writes what a bill's people have `earned` into the head and every share. */
export function stampCommission(head: EarningHead, shares: CommissionShare[], earned: number) {
  if (isCommissionAudited(head)) return
  const { ID: BillID, BillNo = '', CarCode = '', ClientName = '' } = head
  const { BillMoneySum = 0, CostMoneySum = 0, FlagUnSettle = 0 } = head
  const { EntInnerCode, EntCode, EntName } = stored.loginMess.get() ?? {}
  const ofBill = { BillID, BillNo, CarCode, ClientName, BillMoneySum, CostMoneySum, FlagUnSettle }
  const sums = { NormPerfSum: earned, ActualPerfSum: earned }
  put(head, sums)
  for (const share of shares) put(share, ofBill, { EntInnerCode, EntCode, EntName }, sums)
}
