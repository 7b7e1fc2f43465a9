// List answers made from bills, and the figures that their rows share.
import type { QueryCondition } from '../../../../plugins/shared/server/listQuery'
import { type Fields, refuse } from '../../../core/http'
import { listPage, matching } from '../../../core/listQuery'
import { baseAmount, type Bill, cents, figure, goodsOf, isSettled, sum } from './bills'
import { kindOf } from './kinds'
import { costOf, issuedFor, standingOf } from './ledgers'

export const rowOf = (bill: Bill) => kindOf(bill.master.BillType).head(bill)

type Special = Record<string, (row: Fields, value: string, bill: Bill) => unknown>

interface ListOptions {
  /** The fields that the `footer` sums over all matches. */
  sums?: string[]
  /** Conditions that are no plain field test. */
  special?: Special
}

/** Conditions on these hold when one goods line meets them all. */
const LINE_FIELDS =
  /^(\w+\.)?(Part(ID|Code|Name|TypeInnerCode|Brand|Spec)|BrandCode|OriginalCode|DetailRemark|StorageID)$/

const SOURCE = Symbol('the bill of a row')

export function pageWithSums(rows: Fields[], query: Fields, { sums, special = {} }: ListOptions) {
  const tests = Object.entries(special).map(([field, holds]) => [
    field,
    (row: Fields & { [SOURCE]: Bill }, value: string) => holds(row, value, row[SOURCE]),
  ])
  const found = matching(rows, query, Object.fromEntries(tests))
  const footer = sums && [Object.fromEntries(sums.map((field) => [field, sum(found, (row) => row[field])]))]
  return { ...listPage(found, { ...query, param: [], Param: [] }), footer }
}

/** Answers a list query with one row a bill, newest first unless the query says otherwise. */
export const billList =
  (source: (query: Fields) => Bill[], options: ListOptions = {}) =>
  (query: Fields) => {
    const conditions: QueryCondition[] = query.param ?? query.Param ?? []
    const onLines = conditions.filter(({ f }) => LINE_FIELDS.test(f.trim()))
    const hasLine = (bill: Bill) => !onLines.length || matching(goodsOf(bill), { param: onLines }).length
    const rows = source(query)
      .filter(hasLine)
      .map((bill) => ({ ...rowOf(bill), [SOURCE]: bill }))
    return pageWithSums(
      rows.reverse(),
      { ...query, param: conditions.filter((one) => !onLines.includes(one)) },
      options,
    )
  }

/** As `billList`, with one row a line: the bill's head under the line's own fields. */
export const lineList =
  (source: (query: Fields) => Bill[], linesOf: (bill: Bill) => Fields[] = goodsOf, options: ListOptions = {}) =>
  (query: Fields) => {
    const rows = source(query)
      .toReversed()
      .flatMap((bill) => {
        const head = rowOf(bill)
        // A line's own partner is its supplier.
        const { ID: BillID, ClientID, ClientName } = head
        const ofBill = { BillID, ...(ClientID && { ClientID, ClientName }), [SOURCE]: bill }
        return linesOf(bill).map((line) => ({ ...head, ...line, DetailID: line.ID, ...ofBill }))
      })
    return pageWithSums(rows, query, options)
  }

/** The base quantity of a line that the settled ones among `later` have taken over: returned, sent, received. */
export const drawnFrom = (line: Fields, later: Bill[]) =>
  sum(
    later.filter(isSettled).flatMap(goodsOf),
    (other) => (other.OpDetailID === line.ID ? Math.abs(baseAmount(other)) : 0),
    6,
  )

/** Refuses to bring back what never moved, such as sold goods that the customer has yet to fetch. */
export function refuseUnmoved({ PartName, OpDetailID }: Fields, back: number, returns: Bill[]) {
  const returned = returns.filter(isSettled).flatMap(goodsOf)
  const moved = issuedFor(OpDetailID) + sum(returned, (one) => one.OpDetailID === OpDetailID && issuedFor(one.ID), 6)
  if (back > Math.abs(moved)) refuse(`商品【${PartName}】原单只有 ${Math.abs(moved)} 件已出入库，不能退回更多`)
}

/** The `figures` of a bill that a customer pays. `otherCost` is what it cost besides goods. */
export function takingFigures(bill: Bill, otherCost = 0) {
  const { paid, waived, left } = standingOf('receivable', bill, bill.master.ClientID)
  const CostMoneySum = isSettled(bill) ? cents(costOf(bill) + otherCost) : figure(bill.master.CostMoneySum)
  const Gain = cents(figure(bill.master.ShouldMoney) - waived - CostMoneySum)
  return { RecvMoneySum: paid, RecvCheapMoney: waived, RemainMoney: left, CostMoneySum, Gain }
}

/** The `figures` of a bill that the shop pays. */
export function paymentFigures(bill: Bill) {
  const { paid, waived, left } = standingOf('payable', bill)
  return { PayMoneySum: paid, PayCheapMoney: waived, YuEMoney: left }
}

/** How far a bill's goods have moved: "0" not at all, "1" wholly, "2" in part. */
export function movedState(lines: Fields[], moved: (line: Fields) => number) {
  if (lines.every((line) => !moved(line))) return '0'
  return lines.every((line) => moved(line) >= baseAmount(line)) ? '1' : '2'
}
