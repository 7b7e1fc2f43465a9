// A purchase names no order. What a supplier delivers fills its open orders, the oldest first.
import { type Fields, refuse } from '../../../core/http'
import { now } from '../../../core/time'
import {
  baseAmount,
  type Bill,
  billKind,
  billList,
  cents,
  completeGoodsBill,
  goodsOf,
  inUnitOf,
  isSettled,
  kinds,
  sum,
} from '../books'
import { requireRight, Right, shopActions } from '../server'
import { purchaseBills, SEARCHES } from './purchaseBills'

const PAYMENT = 20101
const Finish = { open: 0, delivered: 1, closed: 2 }

/** The base quantities that have come for an order, each with its line and its day. */
function deliveriesFor(order: Bill) {
  const isAlike = ({ master }: Bill) =>
    master.ClientID === order.master.ClientID && master.EntInnerCode === order.master.EntInnerCode
  // These rows are made afresh on each call, because filling uses up their left amounts. The
  // orders of one call must share them, or a delivery would count twice.
  const arrivals = purchaseBills
    .settled()
    .filter(isAlike)
    .flatMap((bill) =>
      goodsOf(bill).map((line) => ({ PartID: line.PartID, at: bill.master.BillSettleTime, left: baseAmount(line) })),
    )

  // An arrival counts from the moment the order was settled and, if the order was closed, only
  // before that moment.
  function fill({ BillSettleTime, ClosedTime }: Fields, line: Fields) {
    let wanted = baseAmount(line)
    return arrivals
      .filter(({ PartID, at }) => PartID === line.PartID && at >= BillSettleTime && (!ClosedTime || at < ClosedTime))
      .map((arrival) => {
        // If orders for 4 and 6 of a part meet a delivery of 7, the first takes 4 and leaves 3 for
        // the second.
        const taken = Math.min(wanted, arrival.left)
        arrival.left -= taken
        wanted -= taken
        return { Amount: inUnitOf(line, taken), day: arrival.at.slice(0, 10) }
      })
  }

  // Replays the supplier's orders in this company up to the one asked for, since earlier ones take
  // their share first. This relies on settled() giving the oldest first. An order that is not
  // settled is never reached and gets no deliveries.
  for (const placed of purchaseOrders.settled().filter(isAlike)) {
    const deliveries = goodsOf(placed).flatMap((line) => fill(placed.master, line))
    if (placed === order) return deliveries
  }
  return []
}

const paidOn = ({ master: { ID } }: Bill) =>
  sum(kinds.get(PAYMENT)?.settled() ?? [], ({ master }) => (master.BuyOrderID === ID ? master.PayMoneySum : 0))

function figures(order: Bill): Fields {
  const { AmountSum, TaxInMoneySum, ExceptDate, ClosedTime } = order.master
  const deliveries = deliveriesFor(order)
  const FinishAmountSum = sum(deliveries, ({ Amount }) => Amount, 6)
  // An order with no quantity would otherwise pass as delivered, as 0 >= 0. Filling stops at each
  // line's amount, so too much of one part can't make up for another.
  const isDelivered = AmountSum > 0 && FinishAmountSum >= AmountSum
  const PayedMoney = paidOn(order)
  return {
    FinishAmountSum,
    FinishAmountOnTime: sum(deliveries, ({ Amount, day }) => (day <= ExceptDate ? Amount : 0), 6),
    FlagFinish: ClosedTime ? Finish.closed : isDelivered ? Finish.delivered : Finish.open,
    PayedMoney,
    FinalMoney: cents(TaxInMoneySum - PayedMoney),
  }
}

/**
 * An order passes no goods or money function of its own. Its empty ClosedTime reads as not closed,
 * both when deliveries are filled and when FlagFinish is chosen.
 */
export const purchaseOrders = billKind({
  type: 10101,
  prefix: 'CD',
  right: 1100,
  actions: { load: 'CG01001', save: 'CG01002', void: 'CG01003', settle: 'CG01004' },
  owns: { ClosedTime: '' },
  complete: completeGoodsBill,
  figures,
})

shopActions({
  CG01005: billList(purchaseOrders.settled, {
    sums: [
      'AmountSum',
      'FinishAmountSum',
      'FinishAmountOnTime',
      'TaxInMoneySum',
      'TaxOutMoneySum',
      'TaxMoneySum',
      'OrderMoney',
      'PayedMoney',
      'FinalMoney',
    ],
    special: SEARCHES,
  }),

  CG01007(key, caller) {
    requireRight(caller, 1105, Right.open)
    const order = purchaseOrders.get(key)
    // Drafts, delivered orders and closed ones are refused. The time set below ends the order's
    // window, so later arrivals go to the orders after it.
    if (!isSettled(order) || figures(order).FlagFinish !== Finish.open) refuse('只有未完成的采购订单可以强制关闭')
    order.master.ClosedTime = now()
  },
})
