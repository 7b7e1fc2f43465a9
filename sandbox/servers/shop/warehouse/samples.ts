/*
 * Fills the warehouse with example bills: transfers between two companies, stock takings, and
 * trade bills whose goods move in lots. Each builder takes its fixed data first and returns a
 * function of the clerk, which yields a master and numbered lines. Bills that follow another look
 * it up by ID while they are built, so `request-1` must exist before `move-out-1`, and that before
 * `move-in-1`.
 */
import type { Fields } from '../../../core/http'
import {
  billById,
  cents,
  type Clerk,
  goodsLine,
  goodsOf,
  handledBy,
  moneyOf,
  numbered,
  paidBy,
  sampleBill,
  sampleDraft,
  storedAs,
} from '../books'
import { partOf } from '../parts/catalogue'
import { purchaseBills } from '../purchase/purchaseBills'
import { saleBills } from '../sales/saleBills'
import { stockInBills, stockOutBills } from './stockBills'
import { bookLines, stockTakings } from './stockTakings'
import { headFrom, inBills, linesFrom, outBills, requestBills } from './transfers'

/** Quantities, by the part's number. */
type Goods = Record<number, number>

const [HEAD_OFFICE, BRANCH] = ['001', '001001']
const [STOREKEEPER, BRANCH_MANAGER] = [9, 13]

/**
 * `Object.entries` gives the part numbers as text in ascending order: `{ 20: 2, 21: 1 }` becomes
 * two of `part-20` and one of `part-21`.
 */
const linesOf = (goods: Goods, { person }: Clerk, price: 'Unit1InPrice1' | 'Unit1SalePrice1' = 'Unit1InPrice1') =>
  Object.entries(goods).map(([part, amount]) =>
    goodsLine(`part-${part}`, amount, { company: person.EntInnerCode, price }),
  )

/**
 * Later spreads win: `head` may replace the defaults and what `storedAs` gives, but not the `ID`.
 */
const billOf = (ID: string, head: Fields, lines: Fields[]) => ({
  master: { SelfNo: '', BillRemark: '', ...storedAs(lines), ...head, ID },
  details: numbered(ID, 'goods', lines),
})

const transfer = (ID: string, ClientID: string, goods: Goods) => (clerk: Clerk) =>
  billOf(ID, { ClientID, OpBillType: 0, FlagChangePrice: 0, FlagAccount: 0 }, linesOf(goods, clerk))

/** Takes all that is open of the source, into or out of the clerk's own warehouse. */
const following =
  (ID: string, sourceId: string) =>
  ({ person: { EntInnerCode: company } }: Clerk) => {
    const source = billById(sourceId)!
    // The goods line with an amount of 1 is built only as input for `storedAs`. `CanInMoney` is
    // there only when the source is a sending, and then replaces the line's money by what is still
    // to be received.
    const lines = linesFrom(source).map((line) => ({
      ...line,
      ...storedAs([goodsLine(line.PartID, 1, { company })]),
      TaxInMoney: line.CanInMoney ?? line.TaxInMoney,
    }))
    // `headFrom` carries the source's `BillDate` along; it is emptied so that the new bill does
    // not inherit that day.
    return billOf(ID, { ...headFrom(source, company), BillDate: '' }, lines)
  }

sampleBill(requestBills, [9, '09:10', BRANCH_MANAGER], transfer('request-1', HEAD_OFFICE, { 20: 2, 21: 1 }))
sampleBill(outBills, [9, '11:00', STOREKEEPER], following('move-out-1', 'request-1'))
sampleBill(inBills, [8, '10:20', BRANCH_MANAGER], following('move-in-1', 'move-out-1'))
sampleBill(requestBills, [0, '08:40', BRANCH_MANAGER], transfer('request-2', HEAD_OFFICE, { 22: 2, 23: 1 }))
// Sent without a request: with `OpBillType` 0 the check of `outBills` does not look for a source.
sampleBill(outBills, [0, '08:50', BRANCH_MANAGER], transfer('move-out-2', HEAD_OFFICE, { 24: 1 }))
sampleDraft(requestBills, [1, '16:30', 1], transfer('request-3', BRANCH, { 25: 1 }))

/** Gains and losses, by the part's number. */
const count = (ID: string, differences: Goods) => (clerk: Clerk) => {
  const lines = Object.entries(differences).map(([part, CheckAmount]) => {
    // `bookLines` gives nothing for a part that the warehouse has never held, so each part counted
    // here needs an earlier movement in `HZ01-store-1`.
    const line = bookLines('HZ01-store-1', [partOf(`part-${part}`)])[0]!
    // With 5 on the books at a price of 12, a difference of -1 gives a `CheckMoney` of -12 and a
    // `NewAmount` of 4.
    const CheckMoney = cents(CheckAmount * line.NewPrice)
    const counted = { NewAmount: line.OldAmount + CheckAmount, NewMoney: cents(line.OldMoney + CheckMoney) }
    return { ...line, ...counted, BaseUnit: line.Unit1, CheckAmount, CheckMoney, CheckPrice: line.NewPrice }
  })
  return billOf(ID, handledBy(clerk.person), lines)
}

// A difference of 0 still makes a line, which shows that the part was counted, though it moves no
// stock.
sampleBill(stockTakings, [5, '17:30', STOREKEEPER], count('count-1', { 20: 1, 21: 0, 22: -1 }))
sampleDraft(stockTakings, [1, '17:30', 1], count('count-2', { 25: 0, 26: 0 }))

const paidAhead = (ID: string, head: Fields, lines: Fields[], paid: 'ThisRecvMoney' | 'ThisPayMoney') =>
  billOf(ID, { InvoiceType: '收据', TaxRate: 0, ...head, ...paidBy('银行转账', moneyOf(lines), paid) }, lines)

/** Moves one of each line of the source. */
const firstLot = (ID: string, sourceId: string, kind: Fields) => (clerk: Clerk) => {
  const source = billById(sourceId)!
  const { ClientID, BillType: OpBillType, BillNo: OpBillNo } = source.master
  // `sourceOf` follows these links later: `OpBillID` finds the bill and `OpDetailID` the line in
  // it.
  const lines = goodsOf(source).map((line) => ({
    ...goodsLine(line.PartID, 1),
    UnStorageAmount: line.Amount,
    OpBillType,
    OpBillNo,
    OpBillID: sourceId,
    OpDetailID: line.ID,
  }))
  return billOf(ID, { ClientID, ...handledBy(clerk.person), ...kind }, lines)
}

sampleBill(purchaseBills, [3, '09:00', 1], (clerk) => {
  // The flag at 0 settles the purchase without moving its goods, which leaves three pieces for
  // `stock-in-1` to draw one from.
  const head = { ClientID: 'client-22', FlagSettleStorageIn: 0, ...handledBy(clerk.person), BillRemark: '分批到货' }
  return paidAhead('purchase-in-lots', head, linesOf({ 26: 3 }, clerk), 'ThisPayMoney')
})
sampleBill(stockInBills, [2, '10:00', STOREKEEPER], firstLot('stock-in-1', 'purchase-in-lots', { InType: 1 }))

sampleBill(saleBills, [3, '14:00', 1], (clerk) => {
  const head = { ClientID: 'client-3', FlagSettleStorageOut: 0, ...handledBy(clerk.person), BillRemark: '分批提货' }
  return paidAhead('sale-in-lots', head, linesOf({ 26: 3 }, clerk, 'Unit1SalePrice1'), 'ThisRecvMoney')
})
sampleBill(stockOutBills, [2, '15:00', STOREKEEPER], firstLot('stock-out-1', 'sale-in-lots', { OutType: 1 }))
