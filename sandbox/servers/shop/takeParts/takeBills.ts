// Parts that leave the warehouse for a repair order, or come back from it. The order's lines follow them.
import { type Fields, refuse } from '../../../core/http'
import { removeWhere } from '../../../core/world'
import {
  baseAmount,
  type Bill,
  billKind,
  billList,
  cents,
  completeGoodsBill,
  costBack,
  figure,
  goodsMove,
  goodsOf,
  inUnitOf,
  isSettled,
  issuedFor,
  lineList,
  onBills,
  sum,
  sumService,
} from '../books'
import { lastPlaceOf, placeWith } from '../parts/stock'
import { Right, shopActions } from '../server'
import { isFromStock, isReturn, Process, serviceBills } from '../service/serviceBills'

/**
 * Any value but zero makes a return. Own-use bills share this rule.
 */
export const goesBack = ({ OutType }: Fields) => figure(OutType) !== 0

/** They travel under both names. */
export const withoutPartList = ({ Part, ...sent }: Fields) => sent

/**
 * Takes must be positive and returns negative. Zero fails both ways, since zero times either sign
 * is not above zero.
 */
export function checkSigns(bill: Bill) {
  if (!goodsOf(bill).length) refuse('领料明细不能为空')
  const sign = goesBack(bill.master) ? -1 : 1
  for (const line of goodsOf(bill)) if (baseAmount(line) * sign <= 0) refuse(`商品【${line.PartName}】的数量不正确`)
}

/** A part that the order did not have becomes a line of it under the same id. */
const orderLineId = (line: Fields): string => line.DetailID || line.ID

/**
 * Called when a bill is checked, settled and reversed, because the order may have been settled or
 * voided in between.
 */
function openOrder({ master }: Bill) {
  const order = serviceBills.find({ ID: master.ServiceBillID }) ?? refuse('该维修单不存在或已被作废')
  return isSettled(order) ? refuse('该维修单已结算') : order
}

/**
 * Several lines of one bill may move the same order line, so limits are tested against their sum.
 */
const movedFor = (bill: Bill, id: string) =>
  sum(goodsOf(bill), (line) => (orderLineId(line) === id ? baseAmount(line) : 0), 6)

export const takeBills = billKind({
  type: 10306,
  prefix: 'LL',
  right: 1592,
  reverseRight: [1594, Right.open],
  actions: { load: 'FW06001', save: 'FW06002', void: 'FW06003', settle: 'FW06004', reverse: 'FW06014' },
  fromWire: withoutPartList,
  complete: completeGoodsBill,
  check(bill) {
    openOrder(bill)
    checkSigns(bill)
    for (const line of goodsOf(bill)) {
      const id = orderLineId(line)
      // With 5 issued and two return lines of -3, the sum is -1 and the bill is refused. A take
      // only adds to the sum, so this limit is meant for returns.
      if (issuedFor(id) + movedFor(bill, id) < 0) refuse(`商品【${line.PartName}】的退料数量不能大于已领数量`)
    }
  },
  goods: (bill) =>
    goodsOf(bill).map((line) => {
      // A take lowers the stock, hence the turned sign. A positive change is a return and gets its
      // cost from `costBack`.
      const [DetailID, change] = [orderLineId(line), -baseAmount(line)]
      return { ...goodsMove(bill, line, change, change > 0 ? costBack(DetailID, change) : undefined), DetailID }
    }),
})

const LINE_MONEY = ['OldMoney', 'TaxInMoney', 'TaxOutMoney', 'TaxMoney', 'AgioMoney', 'CostMoney']

/** The same line with another base quantity. */
function resized(line: Fields, BaseUnitAmount: number): Fields {
  // Money follows the quantity: going from 4 to 6 gives a ratio of 1.5, so 200 becomes 300. The
  // line's own base quantity must not be zero.
  const ratio = BaseUnitAmount / baseAmount(line)
  const money = LINE_MONEY.map((field) => [field, cents(figure(line[field]) * ratio)])
  return {
    ...line,
    ...Object.fromEntries(money),
    BaseUnitAmount,
    Amount: inUnitOf(line, BaseUnitAmount),
  }
}

/** Changes the base quantity of the order's line, and the order's sums with it. */
function shiftOrder(order: Bill, moved: Fields, change: number) {
  if (!change) return
  const ID = orderLineId(moved)
  // If the order lacks the part, the moved line serves as the pattern and `change` is its whole
  // quantity.
  const known = goodsOf(order).find((line) => line.ID === ID)
  const line = {
    ...resized(known ?? moved, (known ? baseAmount(known) : 0) + change),
    ID,
    BillID: order.master.ID,
  } as Fields
  // A known line is updated in place, so it keeps its position and identity in the order.
  if (known) Object.assign(known, line)
  else (order.Part ??= []).push(line)
  // A line that shrinks to nothing leaves the order: 4 with a change of -4 is removed. The sums
  // are made afterwards, so they no longer count it.
  removeWhere(goodsOf(order), (other) => other.ID === ID && baseAmount(other) <= 0)
  sumService(order)
}

const isTakeBill = ({ master }: Bill) => master.BillType === takeBills.type

onBills({
  settled(bill) {
    if (!isTakeBill(bill)) return
    const order = openOrder(bill)
    const { ID: GetPartBillID, BillNo: GetPartBillNo, PersonID: GetPartEmpId, PersonName } = bill.master
    for (const moved of goodsOf(bill)) {
      // A function and not a value, because `shiftOrder` may add or remove the line between the
      // two uses.
      const lineOfOrder = () => goodsOf(order).find(({ ID }) => ID === orderLineId(moved)) ?? {}
      // What was issued beyond the order's wish: 6 issued on a line of 4 gives 2, and the line
      // grows to 6. A take within the wish gives 0 and leaves the quantity alone.
      const surplus = Math.max(0, issuedFor(orderLineId(moved)) - baseAmount(lineOfOrder()))
      // A return's negative quantity shrinks the order line. The change is kept on the bill's
      // line, as `reversed` needs this exact figure later.
      moved.OrderChange = goesBack(bill.master) ? baseAmount(moved) : surplus
      shiftOrder(order, moved, moved.OrderChange)
      // The order line names its last taker, so a return does not overwrite these fields.
      if (!goesBack(bill.master))
        Object.assign(lineOfOrder(), {
          GetPartBillID,
          GetPartBillNo,
          GetPartEmpId,
          GetPartEmpName: PersonName,
          PersonName,
        })
    }
  },
  reversing(bill) {
    if (!isTakeBill(bill)) return
    openOrder(bill)
    // A take of 5 from which 3 came back has 2 issued. As 2 is less than 5, undoing it would make
    // the issued quantity negative, so it is refused. For a return `movedFor` is negative.
    const cameBack = goodsOf(bill)
      .map(orderLineId)
      .some((id) => issuedFor(id) < movedFor(bill, id))
    if (cameBack) refuse('该单据的商品已退料，不能重新结算')
  },
  reversed(bill) {
    // The recorded change is undone instead of being worked out again, since later bills may have
    // altered the order line meanwhile.
    if (isTakeBill(bill)) for (const moved of goodsOf(bill)) shiftOrder(openOrder(bill), moved, -moved.OrderChange)
  },
})

/** The order's lines, each with the quantity that is still to be taken, or that can come back. */
export function partsOf(order: Bill, request: Fields) {
  return goodsOf(order)
    .filter(isFromStock)
    .flatMap((line) => {
      // For a line of 4 with 1 issued, 3 can still be taken, or 1 can come back.
      const open = goesBack(request) ? issuedFor(line.ID) : baseAmount(line) - issuedFor(line.ID)
      // Returned parts go to the place they last came from, while a take looks for a place by the
      // open quantity.
      const place = goesBack(request) ? lastPlaceOf(line.ID) : placeWith(open, line)
      // With nothing open the row is `false`, and the line below drops it.
      const row: Fields | false = open > 0 && { ...resized(line, open), ...place }
      return row ? [{ ...row, DetailID: line.ID, ...(goesBack(request) && { CanBackAmount: row.Amount }) }] : []
    })
}

const isInShop = (order: Bill) => !isReturn(order) && order.master.Process !== Process.expected

shopActions({
  FW06005(query, { person }) {
    const orders = serviceBills.open().filter((order) => order.master.EntInnerCode === person.EntInnerCode)
    // The query's own `OutType` decides which orders show: those with parts to take, or those with
    // parts to return.
    return billList(() => orders.filter((order) => isInShop(order) && partsOf(order, query).length))(query)
  },
  FW06006: (request) => ({ rows: request.BillID ? partsOf(serviceBills.get(request), request) : [] }),
  // The fixed `OutType` asks for what can come back, and each row names the person who took the
  // part.
  FW06007: (key) => ({
    rows: partsOf(serviceBills.get(key), { OutType: 1 }).map((row: Fields) => ({
      ...row,
      PersonName: row.GetPartEmpName,
    })),
  }),
  FW06009: billList(takeBills.settled),
  // A row's `ID` is its bill's.
  FW06010(query) {
    const page = lineList(takeBills.settled)(query)
    return { ...page, rows: page.rows.map((row: Fields) => ({ ...row, ID: row.BillID })) }
  },
})
