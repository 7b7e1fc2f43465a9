// Stock-out and stock-in bills move the goods of trade bills that were settled without them.
import { type Fields, refuse } from '../../../core/http'
import {
  baseAmount,
  type Bill,
  billById,
  billKind,
  billList,
  completeGoodsBill,
  goodsMove,
  goodsOf,
  inUnitOf,
  issuedFor,
  kindOf,
  kinds,
  lineList,
  refuseUnmoved,
} from '../books'
import { costIn } from '../purchase/purchaseBills'
import { type Caller, shopActions } from '../server'
import { refuseOverdrawn, settledList, sourceOf } from './sources'

const movedOf = (source: Fields) => Math.abs(issuedFor(source.ID))
/**
 * Absolute values let both directions share the formula: 3 bought with 1 in leaves 2, and so does
 * 3 sold with 1 out.
 */
const leftOf = (source: Fields) => Math.abs(baseAmount(source)) - movedOf(source)
const openLinesOf = (bill: Bill) => goodsOf(bill).filter((line) => leftOf(line) > 0)

function check(bill: Bill) {
  // One line with a quantity is enough; those at 0 may stay, and `movesFor` skips them.
  if (!goodsOf(bill).some(baseAmount)) refuse('单据没有商品明细')
  // This has to come first: it refuses lines without a settled source, so the `!` on `sourceOf`
  // and `billById` below holds.
  refuseOverdrawn(bill, leftOf)
  for (const line of goodsOf(bill).filter((one) => baseAmount(one) < 0)) {
    const [returned, returns] = [sourceOf(line)!, kindOf(billById(line.OpBillID)!.master.BillType)]
    // A return that names its trade line can bring back no more than that line has moved: with 3
    // sold and 1 fetched, -2 is refused and -1 passes. A return without such a link has no limit
    // here.
    if (returned.OpDetailID) refuseUnmoved(returned, -baseAmount(line), returns.all())
  }
}

/** The goods move for the source's line, so that its bill knows of them. */
const movesFor = (bill: Bill, direction: 1 | -1, cost?: (line: Fields) => number | undefined) =>
  goodsOf(bill)
    .filter(baseAmount)
    .map((line) => ({
      ...goodsMove(bill, line, direction * baseAmount(line), cost?.(line)),
      DetailID: line.OpDetailID,
    }))

/** Bought goods come in at their share of the purchase; returned ones leave at the average cost. */
function purchaseCost(line: Fields) {
  // If a purchase line of 4 cost 110 with its freight, a lot of 1 comes in at 110 × 1 / 4 = 27.5.
  // For a negative line the result is undefined, so `goodsMove` is given no cost.
  const source = sourceOf(line)
  if (source && line.Amount > 0)
    return (costIn(billById(line.OpBillID)!)(source) * baseAmount(line)) / baseAmount(source)
}

export const stockOutBills = billKind({
  type: 10302,
  prefix: 'CK',
  right: 1290,
  actions: { load: 'KC09028', save: 'KC09029', void: 'KC09030', settle: 'KC09031' },
  complete: completeGoodsBill,
  check,
  // The -1 is for goods that leave; a negative line makes the product positive, so returned goods
  // come back in through the same kind of bill.
  goods: (bill) => movesFor(bill, -1),
})

export const stockInBills = billKind({
  type: 10301,
  prefix: 'RK',
  right: 1300,
  actions: { load: 'KC09004', save: 'KC09005', void: 'KC09006', settle: 'KC09007' },
  complete: completeGoodsBill,
  check,
  goods: (bill) => movesFor(bill, 1, purchaseCost),
})

/**
 * The company must match exactly, whereas `settledList` also shows the bills of branches. A type
 * that is not registered gives an empty list.
 */
const waiting = (type: number, { person }: Caller) =>
  (kinds.get(type)?.settled() ?? []).filter(
    (bill) => bill.master.EntInnerCode === person.EntInnerCode && openLinesOf(bill).length,
  )

const sourceBills = (type: number) => (query: Fields, caller: Caller) => billList(() => waiting(type, caller))(query)

/** Each kind of source has its own names for what is due and what has moved. */
const sourceLines = (type: number, due: string, moved: string) => (query: Fields, caller: Caller) =>
  lineList(
    () => waiting(type, caller),
    (bill) =>
      openLinesOf(bill).map((line) => ({
        ...line,
        ClientID: bill.master.ClientID,
        BillNo: bill.master.BillNo,
        [due]: Math.abs(line.Amount),
        [moved]: inUnitOf(line, movedOf(line)),
      })),
  )(query)

// Each source type is registered twice, once for its bills and once for their open lines; both go
// through `waiting`, so they agree on what is open.
shopActions({
  KC09026: settledList(stockOutBills),
  KC09032: sourceBills(10202),
  KC09033: sourceLines(10202, 'Amount', 'FinishAmount'),
  KC09034: sourceBills(10203),
  KC09035: sourceLines(10203, 'ShouldOutAmount', 'StorageOutAmount'),

  KC09002: settledList(stockInBills),
  KC09008: sourceBills(10102),
  KC09009: sourceLines(10102, 'Amount', 'FinishAmount'),
  KC09010: sourceBills(10103),
  KC09011: sourceLines(10103, 'ShouldInAmount', 'StorageInAmount'),
})
