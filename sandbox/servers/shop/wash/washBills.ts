/*
 * Sets up the car-wash bill as a `billKind` and registers the shop actions around it. The kind
 * supplies the hooks that complete, check and price a bill, and the actions fetch bills from it by
 * request or ID. Settling may go on to start the wash machine, and the lists read settled bills by
 * head, by item or by person.
 */
import { type Fields, refuse } from '../../../core/http'
import { matching } from '../../../core/listQuery'
import {
  type Bill,
  billKind,
  billList,
  invoiceDue,
  lineList,
  ofPartner,
  refuseOddTotal,
  sum,
  takingFigures,
  takings,
} from '../books'
import { requireRight, Right, shopActions } from '../server'
import { AutoWash, startWashing } from './machines'

const itemsOf = (bill: Bill): Fields[] => bill.items ?? []

export const washBills = billKind({
  type: 30103,
  prefix: 'XC',
  right: 1617,
  reverseRight: [1627, Right.open],
  actions: { load: 'FW08004', save: 'FW08005', void: 'FW08006', reverse: 'FW08008' },
  owns: { AutoWashState: AutoWash.waiting },
  complete: ({ master }) => void Object.assign(master, ofPartner(master.ClientID)),
  // An absent or empty item list has length 0 and is refused; `void` drops the length, so a good
  // bill returns nothing.
  check: (bill) => void (itemsOf(bill).length || refuse('单据没有洗车项目')),
  money(bill) {
    refuseOddTotal(bill)
    return [...takings(bill), ...invoiceDue('invoiceOut', bill)]
  },
  figures: (bill) => ({
    ...takingFigures(
      bill,
      sum(itemsOf(bill), (line) => line.CostMoney),
    ),
    // The server's number for a payment by scan that went through.
    TradeStatus: bill.master.CashBankCode === '微信账户' ? 2 : 0,
  }),
})

/**
 * The row itself goes unused, since item names live on the bill. One item whose name contains the
 * text is enough.
 */
const hasItem = (_row: Fields, name: string, bill: Bill) =>
  itemsOf(bill).some(({ ItemName }) => ItemName.includes(name))

shopActions({
  FW08007(request, caller) {
    requireRight(caller, washBills.description.right, Right.settle)
    const bill = washBills.get(request)
    // Settling has to come first: when it throws, the machine is not started for an unsettled
    // bill.
    washBills.settle(bill, caller)
    if (request.startbox) startWashing(bill.master)
  },
  FW08012: (query) => matching(washBills.all().map(washBills.head), query),
  FW08014({ billID, detail = [] }) {
    washBills.get({ ID: billID }).JSSignImg = detail
  },

  FW08002: billList(washBills.settled, {
    sums: [
      'ShouldMoney',
      'ThisRecvMoney',
      'RecvMoneySum',
      'RemainMoney',
      'CostMoneySum',
      'Gain',
      'BillCheapMoney',
      'RecvCheapMoney',
    ],
    special: { DetailName: hasItem, moneyclean: (row, state) => row.RemainMoney > 0 === (state === '2') },
  }),
  FW08003: lineList(washBills.settled, (bill) => itemsOf(bill).map((line) => ({ ...line, DetailName: line.ItemName }))),
  FW08009: lineList(washBills.settled, (bill) => bill.persons ?? [], { special: { ItemName: hasItem } }),
})
