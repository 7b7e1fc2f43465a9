/*
 * Defines the sale return as a kind of bill, the mirror image of a sale. On settling, goods come
 * in at the cost they left with, and the money side is booked as a negated sale, except that open
 * debts are met first and points are handled apart. soldLines offers what may still come back, and
 * check holds each return line against the settled sale it names. What is returnable comes from
 * saleBills, which in turn looks up the returns by their type number.
 */
import { type Fields, refuse } from '../../../core/http'
import { matching } from '../../../core/listQuery'
import {
  baseAmount,
  type Bill,
  billKind,
  billList,
  cents,
  checkGoods,
  completeGoodsBill,
  costBack,
  costOf,
  figure,
  goodsIn,
  goodsOf,
  inUnitOf,
  invoiceDue,
  issuedFor,
  type Kind,
  meetsDebts,
  movedState,
  negated,
  opens,
  pointsLost,
  type Posting,
  refuseOddTotal,
  refuseUnmoved,
  sourcesOf,
  standingOf,
  sum,
  takings,
} from '../books'
import { usableCard } from '../cards/cards'
import { Right, shopActions } from '../server'
import { returnableOf, saleBills, SEARCHES } from './saleBills'

function check(bill: Bill) {
  checkGoods(bill)
  // Goods may also come back without naming a sale; such lines skip the checks below, and
  // costOfReturn values them at their own CostPrice.
  const returned = goodsOf(bill).filter(({ OpDetailID }) => OpDetailID)
  for (const line of returned) {
    const { OpBillID, OpDetailID, PartName } = line
    const sale = saleBills.settled().find(({ master }) => master.ID === OpBillID)
    const sold =
      (sale && goodsOf(sale).find(({ ID }) => ID === OpDetailID)) ?? refuse(`商品【${PartName}】的原销售单不存在`)
    if (sale!.master.ClientID !== bill.master.ClientID) refuse(`商品【${PartName}】不是销售给该客户的`)
    // Adds up all lines of this bill that draw on the same sold line. With 3 returnable, two lines
    // of 2 would each pass alone, but together they make 4 and are refused.
    const back = sum(returned, (one) => one.OpDetailID === OpDetailID && baseAmount(one), 6)
    if (back > returnableOf(sold)) refuse(`商品【${PartName}】的数量不能大于可退数量`)
    if (figure(bill.master.FlagSettleStorageOut)) refuseUnmoved(line, back, saleReturns.all())
  }
}

const costOfReturn = (line: Fields) =>
  line.OpDetailID ? costBack(line.OpDetailID, baseAmount(line)) : baseAmount(line) * figure(line.CostPrice)

/** What the customer gets back as money, into the hand or onto the card. */
const refunded = ({ master }: Bill) => cents(figure(master.ThisRecvMoney) + figure(master.UseMCardMoney))

/** Points that had paid come back. Those that the money had earned go. */
function pointsBack(bill: Bill): Posting[] {
  const { MCardID, UseMCardIntegralAsMoney } = bill.master
  if (!MCardID) return []
  const { IntegralExchgRate } = usableCard(MCardID).card
  const byPoints = figure(UseMCardIntegralAsMoney)
  const sources = sourcesOf(bill)
  // Other returns on the same card that share a source with this one. pointsLost gets their
  // refunds besides this one's, so it can go by the running total: 45 that earned 4 points may
  // come back as three times 15.
  const earlier = saleReturns
    .settled()
    .filter((other) => other.master.MCardID === MCardID && sourcesOf(other).some((id) => sources.includes(id)))
  return [
    { ...opens('receivable', bill, byPoints), why: 'paid' },
    { book: 'points', holder: MCardID, amount: cents(byPoints * IntegralExchgRate) },
    pointsLost(MCardID, sources, refunded(bill), sum(earlier, refunded)),
  ]
}

/** The sale that this return is the opposite of, but for the points. */
function asSale(bill: Bill): Bill {
  // A return names the card it refunds to in MCardID, while takings expects the paying card in
  // SCardID, hence the renaming. MCardID and the points are blanked because pointsBack books them;
  // left in, they would count twice.
  const { MCardID: SCardID, UseMCardMoney: UseSCardMoney, UseCardItemPartMoney: UseMCardItemPartMoney } = bill.master
  const card = { SCardID, UseSCardMoney, UseMCardItemPartMoney, MCardID: '', UseMCardIntegralAsMoney: 0 }
  return { ...bill, master: { ...bill.master, ...card } }
}

function figures(bill: Bill) {
  // Money and goods run the other way here, so the signs are turned. Subtracting from 0 yields a
  // plain 0 when nothing stands, where a minus sign would yield -0.
  const { paid, waived, left } = standingOf('receivable', bill)
  return {
    RecvMoneySum: 0 - paid,
    RecvCheapMoney: 0 - waived,
    RemainMoney: 0 - left,
    CostMoneySum: 0 - costOf(bill),
    StorageOutAmountSum: sum(goodsOf(bill), (line) => inUnitOf(line, -issuedFor(line.ID)), 6),
  }
}

export const saleReturns: Kind = billKind({
  type: 10203,
  prefix: 'XT',
  right: 1460,
  reverseRight: [1461, Right.open],
  actions: { load: 'XS02010', save: 'XS02011', void: 'XS02004', settle: 'XS02006', reverse: 'XS02008' },
  complete: completeGoodsBill,
  check,
  goods: (bill) => (figure(bill.master.FlagSettleStorageOut) ? goodsIn(bill, costOfReturn) : []),
  money(bill) {
    refuseOddTotal(bill)
    const due = negated([...takings(asSale(bill)), ...invoiceDue('invoiceOut', bill)])
    const { ShouldMoney, UseCardItemPartMoney, UseMCardIntegralAsMoney } = bill.master
    // What card items covered was never money, so it is left out of the worth. The part of the
    // worth that is not given back has to meet debts: a return worth 100 that gives 50 puts 50
    // against what the customer owes.
    const worth = figure(ShouldMoney) - figure(UseCardItemPartMoney)
    const given = refunded(bill) + figure(UseMCardIntegralAsMoney)
    return [...due, ...meetsDebts('receivable', bill, worth, given), ...pointsBack(bill)]
  },
  figures,
})

const PRICES = ['TaxInPrice', 'TaxInMoney', 'TaxOutPrice', 'TaxOutMoney', 'TaxMoney']

/** The lines of a sale of which something may still come back, at what was paid: a discount on the bill is in them. */
export function soldLines(sale: Bill) {
  const { BillNo, ClientID, ClientName, BillMoneySum, BillCheapMoney } = sale.master
  // The share of the listed price that was really paid. With 5 off 465 it is about 0.989, which
  // turns a price of 155 into 153.33. A bill without a total divides by 1 instead of 0.
  const paid = 1 - figure(BillCheapMoney) / (figure(BillMoneySum) || 1)
  return goodsOf(sale).flatMap((line): Fields[] => {
    const left = returnableOf(line)
    // The money is that of the whole sold line, even if some of it has already come back. Whoever
    // returns fewer pieces has to set Amount and TaxInMoney, as only the CanSaleIn fields tell
    // what is left.
    const prices = Object.fromEntries(PRICES.map((field) => [field, cents(figure(line[field]) * paid)]))
    const returnable = { CanSaleInBaseUnitAmount: left, CanSaleInAmount: inUnitOf(line, left) }
    return left > 0
      ? [{ ...line, ...prices, ...returnable, DetailID: line.ID, BillID: sale.master.ID, BillNo, ClientID, ClientName }]
      : []
  })
}

shopActions({
  XS02022: billList(saleReturns.settled, {
    sums: ['BillMoneySum', 'BillCheapMoney', 'ShouldMoney', 'RecvMoneySum'],
    special: {
      ...SEARCHES,
      // Goods that come in count as negative issues, so the sign is turned before the state is
      // read.
      delivery: (_row, state, bill) => movedState(goodsOf(bill), (line) => -issuedFor(line.ID)) === state,
      // The comparison with 0 is made first; its result is then matched with the wish, so '1'
      // finds returns that gave something back and any other value the rest.
      refund: ({ RecvMoneySum }, refunded) => RecvMoneySum > 0 === (refunded === '1'),
      OpBillNo: (_row, text, bill) => goodsOf(bill).some(({ OpBillNo }) => OpBillNo?.includes(text)),
    },
  }),

  XS02007(query) {
    const rows = matching(saleBills.settled().flatMap(soldLines), query)
    return { rows, total: rows.length }
  },
})
