/*
 * Defines the sale of goods over the counter as a kind of bill, together with its list and the
 * action that marks it as signed. Settling books the takings and the invoice due, and moves goods
 * only if the bill says so. Returns build on this module: they take from it how much of a sold
 * line may still come back and the search conditions both lists share.
 */
import type { Fields } from '../../../core/http'
import {
  baseAmount,
  type Bill,
  billKind,
  billList,
  checkGoods,
  completeGoodsBill,
  drawnFrom,
  figure,
  goodsOf,
  goodsOut,
  invoiceDue,
  issuedFor,
  kinds,
  movedState,
  refuseOddTotal,
  standingOf,
  takingFigures,
  takings,
} from '../books'
import { partnerRow } from '../customers/partners'
import { Right, shopActions } from '../server'

/**
 * Kept as a number because returns.ts imports this module, and importing its kind here would close
 * a circle. returnableOf looks the kind up only when called, and without it nothing counts as
 * returned.
 */
const SALE_RETURN = 10203

export const saleBills = billKind({
  type: 10202,
  prefix: 'XS',
  right: 1415,
  reverseRight: [1416, Right.open],
  actions: { load: 'XS01010', save: 'XS01011', void: 'XS01004', settle: 'XS01006', reverse: 'XS01008' },
  owns: { FlagSigned: 0 },
  complete(bill) {
    completeGoodsBill(bill)
    // The partner's current name wins; if the partner is not found, the name already on the bill
    // stays.
    bill.master.WClientName = partnerRow(bill.master.WClientID)?.ClientName ?? bill.master.WClientName ?? ''
  },
  check: checkGoods,
  // A sale may be settled while its goods stay in the store; it then posts money only.
  goods: (bill) => (figure(bill.master.FlagSettleStorageOut) ? goodsOut(bill) : []),
  money(bill) {
    refuseOddTotal(bill)
    return [...takings(bill), ...invoiceDue('invoiceOut', bill)]
  },
  figures: takingFigures,
})

/** The base quantity of a sold line that may still come back. */
export const returnableOf = (line: Fields) => baseAmount(line) - drawnFrom(line, kinds.get(SALE_RETURN)?.all() ?? [])

/** The conditions that sales and returns read alike. */
export const SEARCHES = {
  // Both sides are booleans, so '1' finds bills with nothing left to pay and any other value those
  // that still owe.
  MoneyClean: ({ RemainMoney }: Fields, clean: string) => !RemainMoney === (clean === '1'),
  InvoiceClean: (_row: Fields, clean: string, bill: Bill) => !standingOf('invoiceOut', bill).left === (clean === '1'),
}

shopActions({
  XS01022: billList(saleBills.settled, {
    sums: [
      'BillMoneySum',
      'BillCheapMoney',
      'ShouldMoney',
      'RecvMoneySum',
      'ZFItemMoneySum',
      'ZFPartMoneySum',
      'OtherItemMoneySum',
    ],
    special: {
      ...SEARCHES,
      // The value sent is ignored: the condition keeps sales with at least one line that is not
      // fully returned.
      xiaotui: (_row, _value, bill) => goodsOf(bill).some((line) => returnableOf(line) > 0),
      delivery: (_row, state, bill) => movedState(goodsOf(bill), (line) => issuedFor(line.ID)) === state,
    },
  }),

  // void drops the master that assign returns, so the reply carries no data. Signing twice changes
  // nothing.
  XS01015: (key) => void Object.assign(saleBills.get(key).master, { FlagSigned: 1 }),
})
