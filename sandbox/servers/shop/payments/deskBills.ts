// Bills that are written at the desk and only shown on the phone.
import { type Bill, billById, billKind, intoAccounts, ofPartner, rowOf, sum, writesOff } from '../books'
import { linesOf, writeOffs } from './moneyBills'

const complete = ({ master }: Bill) => void Object.assign(master, ofPartner(master.ClientID))

/** The bill whose money a settlement draws on. */
function drawnOn({ master }: Bill) {
  // The bill named by `OpBillID` must exist, as there is no answer for a missing one.
  const { BillNo, BillDate, ClientName, PersonName, RemainMoney } = rowOf(billById(master.OpBillID)!)
  return { OpBillNo: BillNo, OpBillDate: BillDate, ClientName, PersonName, RemainMoney }
}

export const advancePayBills = billKind({
  type: 20103,
  prefix: 'YFJ',
  right: 1705,
  actions: { load: 'ZJ02007' },
  complete,
  // Two books move at once: the sum is taken off what was paid ahead under `OpBillID`, and the
  // lines clear open payables by their `PayMoney`. No cash account is touched.
  money: (bill) => [
    ...writesOff('prepayment', bill.master.ClientID, bill.master.OpBillID, bill.master.PayMoneySum),
    ...writeOffs('payable', bill, 'PayMoney'),
  ],
  toWire: (bill) => ({ ...bill, accd: drawnOn(bill) }),
})

export const advanceReceiptBills = billKind({
  type: 20104,
  prefix: 'YSJ',
  right: 1748,
  actions: { load: 'ZJ03031' },
  complete,
  money: (bill) => [
    ...writesOff('advance', bill.master.ClientID, bill.master.OpBillID, bill.master.RecvMoneySum),
    ...writeOffs('receivable', bill, 'RecvMoney'),
  ],
  // Here `accd` is a list with one entry, whereas advance payments send a bare object.
  toWire: (bill) => ({ ...bill, accd: [drawnOn(bill)] }),
})

export const otherIncomeBills = billKind({
  type: 20108,
  prefix: 'QS',
  right: 1748,
  actions: { load: 'ZJ10002' },
  complete,
  // The lines' total goes into the accounts, and no partner's open entry is written off.
  money: (bill) =>
    intoAccounts(
      bill,
      sum(linesOf(bill), (line) => line.RecvPayMoney),
    ),
})
