/*
 * Defines the purchase bill and the rules that orders and returns share with it. Its goods go into
 * stock at a cost that includes spread charges, and its money consists of the payments and the
 * incoming invoice. What may still go back is worked out from the returns drawn on a line, and the
 * same figure feeds the searches and the moved amounts. Those amounts are added to a copy on the
 * way out, so the stored master stays as it is.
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
  goodsIn,
  goodsOf,
  inUnitOf,
  invoiceDue,
  issuedFor,
  kinds,
  movedState,
  paymentFigures,
  payments,
  refuseOddTotal,
  sum,
} from '../books'
import { Right, shopActions } from '../server'

/**
 * Returns are looked up by this number in kinds, because their module imports this one and
 * importing it back would make a cycle.
 */
const PURCHASE_RETURN = 10103
const SUPPLIER_ADVANCES = 1

/** The freight that the supplier charges on, and other fees that become cost, are spread over the lines by their money. */
export function costIn({ master }: Bill) {
  const freight = figure(master.WuLiuPayType) === SUPPLIER_ADVANCES ? figure(master.WuLiuFee) : 0
  const fees = figure(master.FlagShareOtherFee) ? figure(master.OtherFee) : 0
  // With goods for 1000 and a charged freight of 50 the surcharge is 0.05, so a line of 200 costs
  // 210. A bill total of zero gives no surcharge instead of a division by zero.
  const surcharge = master.TaxInMoneySum ? (freight + fees) / master.TaxInMoneySum : 0
  return (line: Fields) => figure(line.TaxInMoney) * (1 + surcharge)
}

export const purchaseBills = billKind({
  type: 10102,
  prefix: 'CG',
  right: 1115,
  reverseRight: [1116, Right.open],
  actions: { load: 'CG02016', save: 'CG02017', void: 'CG02004', settle: 'CG02006', reverse: 'CG02012' },
  complete: completeGoodsBill,
  check: checkGoods,
  // Without this flag the bill yields no stock entries, though its money is still booked.
  goods: (bill) => (figure(bill.master.FlagSettleStorageIn) ? goodsIn(bill, costIn(bill)) : []),
  money(bill) {
    refuseOddTotal(bill)
    return [...payments(bill), ...invoiceDue('invoiceIn', bill)]
  },
  figures: paymentFigures,
  toWire: (bill) => ({ ...bill, master: { ...bill.master, ...movedAmounts(goodsOf(bill)) } }),
})

/** The base quantity of a bought line that may still go back. */
export const returnableOf = (line: Fields) =>
  baseAmount(line) - drawnFrom(line, kinds.get(PURCHASE_RETURN)?.all() ?? [])

/**
 * Goods that came in count as negative issues, so the sign is turned. Each line is converted from
 * base quantity to its own unit before adding up.
 */
function movedAmounts(lines: Fields[]) {
  const total = (moved: (line: Fields) => number) => sum(lines, (line) => inUnitOf(line, moved(line)), 6)
  return {
    StorageInAmountSum: total((line) => -issuedFor(line.ID)),
    BuyOutAmountSum: total((line) => baseAmount(line) - returnableOf(line)),
  }
}

/** The conditions that orders, bills and returns read alike. */
export const SEARCHES: Record<string, (row: Fields, value: string) => boolean> = {
  // The code is a prefix, so '01' also finds '0101'. A row without a type is found only by an
  // empty code.
  TypeInnerCode: ({ ClientTypeInnerCode = '' }, code) => ClientTypeInnerCode.startsWith(code),
  QryExamine: (row, examined) => figure(row.QryExamine) === Number(examined),
  QryExamineOK: (row, passed) => figure(row.QryExamineOK) === Number(passed),
}

shopActions({
  CG04002: billList(purchaseBills.settled, {
    sums: ['BillMoneySum', 'BillCheapMoney', 'ShouldMoney', 'TaxInMoneySum'],
    special: {
      ...SEARCHES,
      caitui: (_row, _value, bill) => goodsOf(bill).some((line) => returnableOf(line) > 0),
      DistriState: (_row, state, bill) => movedState(goodsOf(bill), (line) => -issuedFor(line.ID)) === state,
      // The value '1' picks bills with nothing left to pay; any other value picks those with a
      // balance.
      YuEMoney: ({ YuEMoney }, clean) => !YuEMoney === (clean === '1'),
    },
  }),
})
