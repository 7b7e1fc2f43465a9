/*
 * Defines the return of goods to a supplier, which mirrors a purchase: goods go out and the
 * payment and invoice entries change sign. Before that, each line that names a purchase line is
 * checked against it for supplier and quantity. The lists turn stock movements and balances into
 * the state codes that the searches compare. A separate lookup offers purchase lines with the
 * amount that may still go back.
 */
import { type Fields, refuse } from '../../../core/http'
import { matching } from '../../../core/listQuery'
import {
  baseAmount,
  type Bill,
  billKind,
  billList,
  checkGoods,
  completeGoodsBill,
  costOf,
  figure,
  goodsOf,
  goodsOut,
  inUnitOf,
  invoiceDue,
  isSettled,
  issuedFor,
  type Kind,
  meetsDebts,
  movedState,
  negated,
  payments,
  refuseOddTotal,
  refuseUnmoved,
  standingOf,
  sum,
} from '../books'
import { Right, shopActions } from '../server'
import { purchaseBills, returnableOf, SEARCHES } from './purchaseBills'

function checkSources(bill: Bill) {
  // Lines that name no purchase line skip these checks.
  for (const line of goodsOf(bill).filter(({ OpDetailID }) => OpDetailID)) {
    const { OpBillID, OpDetailID, PartName } = line
    const source = purchaseBills.find({ ID: OpBillID })
    const bought = source && isSettled(source) && goodsOf(source).find(({ ID }) => ID === OpDetailID)
    // The source must be a settled purchase that still holds the line. Returning here also tells
    // TypeScript that bought exists below.
    if (!bought) return refuse(`商品【${PartName}】的采购原单不存在或未结算`)
    if (source.master.ClientID !== bill.master.ClientID) refuse(`商品【${PartName}】不是向该供应商采购的`)
    // Adds up the lines of this bill that draw on the same purchase line, so splitting doesn't get
    // round the limit: two lines of 3 make 6 and are refused when 5 may go back.
    const returned = sum(goodsOf(bill), (one) => one.OpDetailID === OpDetailID && baseAmount(one), 6)
    if (returned > returnableOf(bought)) refuse(`商品【${PartName}】的数量不能大于可退数量 ${returnableOf(bought)}`)
    if (figure(bill.master.FlagSettleStorageIn)) refuseUnmoved(line, returned, purchaseReturns.all())
  }
}

/**
 * The type is written out because checkSources uses this constant, so inferring it would run in a
 * circle.
 */
export const purchaseReturns: Kind = billKind({
  type: 10103,
  prefix: 'CT',
  right: 1135,
  reverseRight: [1116, Right.open],
  actions: { load: 'CG05011', save: 'CG05012', void: 'CG05004', settle: 'CG05006', reverse: 'CG05016' },
  complete: completeGoodsBill,
  check(bill) {
    checkGoods(bill)
    checkSources(bill)
  },
  goods: (bill) => (figure(bill.master.FlagSettleStorageIn) ? goodsOut(bill) : []),
  money(bill) {
    refuseOddTotal(bill)
    const { ShouldMoney, ThisPayMoney, UsePreMoney } = bill.master
    // Money handed back and money put to the advance both count as refunded: 300 and 100 make 400,
    // which is set against ShouldMoney below.
    const refunded = figure(ThisPayMoney) + figure(UsePreMoney)
    return [
      ...negated([...payments(bill), ...invoiceDue('invoiceIn', bill)]),
      ...meetsDebts('payable', bill, figure(ShouldMoney), refunded),
    ]
  },
  figures(bill) {
    // The lists show plain amounts, so the signs of the supplier's account are dropped here.
    const { paid, left } = standingOf('payable', bill)
    return { PayMoneySum: Math.abs(paid), YuEMoney: Math.abs(left), CostMoneySum: costOf(bill) }
  },
})

/** A return counts its states from "1" (not at all) over "2" (in part) to "3" (wholly). */
const goodsState = (bill: Bill) => ({ 0: '1', 2: '2', 1: '3' })[movedState(goodsOf(bill), ({ ID }) => issuedFor(ID))]
/**
 * The balance is tested first, so a return with nothing left is '3' even if no money moved. With
 * 50 paid and 150 left it is '2'.
 */
const moneyState = ({ YuEMoney, PayMoneySum }: Fields) => (!YuEMoney ? '3' : PayMoneySum ? '2' : '1')

shopActions({
  CG05010: billList(purchaseReturns.settled, {
    sums: ['BillMoneySum', 'CostMoneySum', 'ShouldMoney', 'TaxInMoneySum'],
    special: {
      ...SEARCHES,
      ReturnGoodsState: (_row, state, bill) => goodsState(bill) === state,
      ReturnMoneyState: (row, state) => moneyState(row) === state,
    },
  }),

  CG05007(query) {
    const heads = purchaseBills.settled().map(({ master }) => ({ BillID: master.ID, BillNo: master.BillNo }))
    // Only the bill's ID and number can be searched here. The head is spread after the line so
    // that its BillID and BillNo win, and DetailID keeps the line's own ID.
    const rows = matching(heads, query).flatMap((head) =>
      goodsOf(purchaseBills.get(head)).map((line) => {
        const CanBuyOutAmount = inUnitOf(line, returnableOf(line))
        return { ...line, ...head, DetailID: line.ID, CanBuyOutAmount }
      }),
    )
    return { rows, total: rows.length }
  },
})
