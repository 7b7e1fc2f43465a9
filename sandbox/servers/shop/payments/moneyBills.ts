// Receipts and payments: they write off open entries, or bring money ahead of any bill.
import { refuse, type Fields } from '../../../core/http'
import {
  billKind,
  cardUses,
  couponUses,
  figure,
  intoAccounts,
  negated,
  ofPartner,
  opens,
  standingOf,
  sum,
  writesOff,
  type Bill,
  type Book,
} from '../books'
import { Right } from '../server'

const linesOf = ({ details = [] }: Bill): Fields[] => details

/** A bill by parts has several lines for one entry. */
const writeOffs = (book: Book, bill: Bill, paid: string) =>
  [...new Set(linesOf(bill).map(({ OpBillID }) => OpBillID))].flatMap((id) => {
    const lines = linesOf(bill).filter(({ OpBillID }) => OpBillID === id)
    return writesOff(
      book,
      bill.master.ClientID,
      id,
      sum(lines, (line) => line[paid]),
      sum(lines, (line) => line.CheapMoney),
    )
  })

const complete = ({ master }: Bill) => void Object.assign(master, ofPartner(master.ClientID))
const owns = { SysSummary: '手动生成' }

const RECEIVED = ['ThisRecvMoney', 'UseSCardMoney', 'UseMCardIntegralAsMoney', 'QuanBaoMoneySum']

export const receiptBills = billKind({
  type: 20102,
  prefix: 'SK',
  right: 1745,
  reverseRight: [1751, Right.open],
  actions: { load: 'ZJ03014', save: 'ZJ03015', void: 'ZJ03006', settle: 'ZJ03004', reverse: 'ZJ03026' },
  owns,
  complete,
  money(bill) {
    const { master } = bill
    const received = sum(RECEIVED, (field) => master[field])
    const sources = [...intoAccounts(bill, figure(master.ThisRecvMoney)), ...couponUses(bill), ...cardUses(bill)]
    if (figure(master.FlagPreRecv))
      return [...sources, opens('advance', bill, received > 0 ? received : refuse('预收金额必须大于0'))]
    if (received !== sum(linesOf(bill), (line) => line.RecvMoney)) refuse('收款金额与明细之和不符')
    return [...sources, ...writeOffs('receivable', bill, 'RecvMoney')]
  },
  figures: (bill) => ({ RemainMoney: standingOf('advance', bill).left }),
})

export const paymentBills = billKind({
  type: 20101,
  prefix: 'FK',
  right: 1705,
  reverseRight: [1711, Right.open],
  actions: { load: 'ZJ01002', save: 'ZJ01006', void: 'ZJ01003', settle: 'ZJ01004', reverse: 'ZJ01020' },
  owns,
  complete,
  money(bill) {
    const paid = figure(bill.master.PayMoneySum)
    const source = negated(intoAccounts(bill, paid))
    if (figure(bill.master.FlagPrePay))
      return [...source, opens('prepayment', bill, paid > 0 ? paid : refuse('预付金额必须大于0'))]
    if (paid !== sum(linesOf(bill), (line) => line.PayMoney)) refuse('付款金额与明细之和不符')
    return [...source, ...writeOffs('payable', bill, 'PayMoney')]
  },
  figures: (bill) => ({ RemainMoney: standingOf('prepayment', bill).left }),
})
