// Receipts and payments: they write off open entries, or bring money ahead of any bill.
import { type Fields, refuse } from '../../../core/http'
import {
  balanceOf,
  type Bill,
  billKind,
  billList,
  type Book,
  cardUses,
  couponUses,
  figure,
  intoAccounts,
  joined,
  negated,
  ofPartner,
  opens,
  standingOf,
  sum,
  writesOff,
} from '../books'
import { Right, shopActions } from '../server'

/**
 * A bill without `details` counts as one with no lines.
 */
export const linesOf = ({ details = [] }: Bill): Fields[] => details

/** A bill by parts has several lines for one entry. */
export const writeOffs = (book: Book, bill: Bill, paid: string) =>
  [...new Set(linesOf(bill).map(({ OpBillID }) => OpBillID))].flatMap((id) => {
    // Lines are gathered by entry, so each entry is written off once: two lines of 30 and 20 for
    // the same `OpBillID` become one write-off of 50. Discounts are summed apart from the money
    // paid.
    const lines = linesOf(bill).filter(({ OpBillID }) => OpBillID === id)
    return writesOff(
      book,
      bill.master.ClientID,
      id,
      sum(lines, (line) => line[paid]),
      sum(lines, (line) => line.CheapMoney),
    )
  })

/** How the money moves. The rest of a submitted bill is what its approvers have seen, and stays. */
const SETTLEMENT = /^(SettleName|CashBankCode|ThisRecvMoney|QuanBaoMoneySum|Use\w+|[MS]Card\w+)$/

function complete(bill: Bill, before?: Bill) {
  // From here on only the fields matching `SETTLEMENT` are taken from the new bill. They are laid
  // over the earlier master, and the earlier lines are put back, so changes to amounts per line
  // have no effect.
  if (before?.master.AuditState === 2) {
    const settlement = Object.entries(bill.master).filter(([field]) => SETTLEMENT.test(field))
    Object.assign(bill, { master: joined(before.master, Object.fromEntries(settlement)), details: before.details })
  }
  // Read only now, because the step above may have given the bill another master.
  const { master } = bill
  // Serves both kinds: a payment has `PayMoneySum`, a receipt lacks it and falls back to
  // `RecvMoneySum`. With `??` a payment of 0 stays 0.
  Object.assign(master, ofPartner(master.ClientID), { BillMoneySum: figure(master.PayMoneySum ?? master.RecvMoneySum) })
}

const alike = { owns: { SysSummary: '手动生成' }, forAnyCompany: true, complete } as const

/**
 * All the ways in which a customer can pay; together they must cover the receipt's lines.
 */
const RECEIVED = ['ThisRecvMoney', 'UseSCardMoney', 'UseMCardIntegralAsMoney', 'QuanBaoMoneySum']

export const receiptBills = billKind({
  type: 20102,
  prefix: 'SK',
  right: 1745,
  reverseRight: [1751, Right.open],
  actions: { load: 'ZJ03014', save: 'ZJ03015', void: 'ZJ03006', settle: 'ZJ03004', reverse: 'ZJ03026' },
  ...alike,
  pictures: 'RecvAccImg',
  // Only `ThisRecvMoney` goes into the accounts; coupons and cards have movements of their own.
  // With 180 in money and 20 from a card the lines must come to 200, or the bill is refused. An
  // advance has no such check, but needs a sum above 0 and opens an entry instead of writing any
  // off.
  money(bill) {
    const { master } = bill
    const received = sum(RECEIVED, (field) => master[field])
    const sources = [...intoAccounts(bill, figure(master.ThisRecvMoney)), ...couponUses(bill), ...cardUses(bill)]
    if (figure(master.FlagPreRecv))
      return [...sources, opens('advance', bill, received > 0 ? received : refuse('预收金额必须大于0'))]
    if (received !== sum(linesOf(bill), (line) => line.RecvMoney)) refuse('收款金额与明细之和不符')
    return [...sources, ...writeOffs('receivable', bill, 'RecvMoney')]
  },
  // These heads don't tell of a reversal.
  figures: (bill) => ({ RemainMoney: standingOf('advance', bill).left, FlagUnSettle: undefined }),
})

export const paymentBills = billKind({
  type: 20101,
  prefix: 'FK',
  right: 1705,
  reverseRight: [1711, Right.open],
  actions: { load: 'ZJ01002', save: 'ZJ01006', void: 'ZJ01003', settle: 'ZJ01004', reverse: 'ZJ01020' },
  ...alike,
  pictures: 'PayAccImg',
  money(bill) {
    const paid = figure(bill.master.PayMoneySum)
    // Negated because the money leaves the accounts. What follows mirrors receipts: an advance
    // opens a prepayment, anything else must match its lines and clears payables.
    const source = negated(intoAccounts(bill, paid))
    if (figure(bill.master.FlagPrePay))
      return [...source, opens('prepayment', bill, paid > 0 ? paid : refuse('预付金额必须大于0'))]
    if (paid !== sum(linesOf(bill), (line) => line.PayMoney)) refuse('付款金额与明细之和不符')
    return [...source, ...writeOffs('payable', bill, 'PayMoney')]
  },
  figures: (bill) => ({ RemainMoney: standingOf('prepayment', bill).left }),
  // The balances are looked up whenever the bill is sent and aren't stored in it.
  toWire: (bill) => ({
    ...bill,
    PayAccLeftMoney: balanceOf('payable', bill.master.ClientID),
    PrePayAccMoney: balanceOf('prepayment', bill.master.ClientID),
  }),
})

shopActions({
  ZJ01021: billList(paymentBills.settled),
  ZJ03027: billList(receiptBills.settled),
  ZJ03002(key) {
    const bill = receiptBills.get(key)
    return {
      ...receiptBills.head(bill),
      OrderLines: bill.details,
      Accounts: bill.Accounts,
      RecvAccImg: bill.RecvAccImg,
    }
  },
})
