/*
 * Defines the sale order as a kind of bill and adds its list and the action that closes an order
 * by force. An order posts neither goods nor money of its own; how far it is fulfilled is worked
 * out from the customer's settled sales whenever its figures are asked for. Only the forced
 * closing is stored, in FlagFinish, and it overrides what the sales say.
 */
import { refuse } from '../../../core/http'
import {
  baseAmount,
  type Bill,
  billKind,
  billList,
  checkGoods,
  completeGoodsBill,
  figure,
  goodsOf,
  isOpen,
  sum,
} from '../books'
import { shopActions } from '../server'
import { saleBills } from './saleBills'

/**
 * UNFINISHED has to stay 0: figures lets a stored flag win only if it is truthy, and otherwise
 * compares the quantities.
 */
const [UNFINISHED, FINISHED, CLOSED] = [0, 1, 2]

/** No sale names an order, so what the customer has bought since it was confirmed counts as delivered. */
function figures(order: Bill) {
  const { ClientID, BillSettleTime, FlagFinish } = order.master
  if (isOpen(order)) return {}
  const isLater = ({ master }: Bill) => master.ClientID === ClientID && master.BillSettleTime >= BillSettleTime
  const sold = saleBills.settled().filter(isLater).flatMap(goodsOf)
  const delivered = goodsOf(order).map((line) => {
    // What was bought beyond the order does not count: for 8 ordered, 5 bought give 5, but 12
    // bought give 8. Quantities are compared in the base unit, since order and sale may use
    // different units.
    const bought = sum(sold, (other) => other.PartID === line.PartID && baseAmount(other), 6)
    return { base: Math.min(bought, baseAmount(line)), multiple: figure(line.UnitMultiple) || 1 }
  })
  const BFinishAmountSum = sum(delivered, ({ base }) => base, 6)
  return {
    BFinishAmountSum,
    FinishAmountSum: sum(delivered, ({ base, multiple }) => base / multiple, 6),
    FlagFinish: FlagFinish || (BFinishAmountSum < order.master.BAmountSum ? UNFINISHED : FINISHED),
  }
}

export const saleOrders = billKind({
  type: 10201,
  prefix: 'XD',
  right: 1413,
  actions: { load: 'XS04001', save: 'XS04002', void: 'XS04003', settle: 'XS04004' },
  owns: { FlagFinish: UNFINISHED },
  complete: completeGoodsBill,
  check: checkGoods,
  figures,
})

shopActions({
  XS04005: billList(saleOrders.settled, {
    sums: ['AmountSum', 'FinishAmountSum', 'TaxInMoneySum', 'TaxOutMoneySum', 'TaxMoneySum'],
  }),

  XS04014(key) {
    const order = saleOrders.get(key)
    // Asks the head and not the stored flag, because FINISHED is only worked out in figures and
    // never written to the master.
    if (saleOrders.head(order).FlagFinish !== UNFINISHED) refuse('只有未完成的订单才能强制关闭')
    order.master.FlagFinish = CLOSED
  },
})
