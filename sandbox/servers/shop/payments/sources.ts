// What a payment or a receipt may be made from: open entries, their parts, and reservations.
import { type Fields, refuse } from '../../../core/http'
import { listPage, matching } from '../../../core/listQuery'
import {
  type Bill,
  billById,
  cents,
  figure,
  goodsOf,
  isForCustomer,
  type Kind,
  kinds,
  openEntries,
  rowOf,
  standingOf,
  sum,
} from '../books'
import { shopActions } from '../server'
import { linesOf, paymentBills, receiptBills } from './moneyBills'

const RESERVATION = 30102

/** An entry has the id of the bill that made it. */
const entryOf = ({ master }: Bill) => ({
  PayAccID: master.ID,
  RecvAccID: master.ID,
  OpBillID: master.ID,
  OpBillNo: master.BillNo,
  OpBillType: master.BillType,
  OpBillDate: master.BillDate,
  OpMoneyKind: 0,
  Summary: master.Summary ?? '',
  CarCode: master.CarCode ?? '',
  PersonName: master.PersonName ?? '',
  EntInnerCode: master.EntInnerCode,
  EntCode: master.EntCode,
  EntName: master.EntName,
})

/**
 * Makes the four queries for one book. `side` completes the field names, so 'Pay' reads
 * `PayMoneySum` and writes `PayMoney`, and `kind` supplies the settled bills that tell which parts
 * are already paid.
 */
function sourcesIn(book: 'payable' | 'receivable', kind: Kind, side: 'Pay' | 'Recv') {
  // Keeps negative rests too, so that credits can be listed and settled; only `writeOff` narrows
  // this to real debts.
  const open = (holder?: string) => openEntries(book, holder).filter(({ left }) => left)
  const rows = (entries: ReturnType<typeof open>) =>
    entries.map(({ bill, holder, due, left }) => ({
      ...entryOf(bill),
      ClientID: holder,
      ShouldMoney: due,
      RemainMoney: left,
    }))

  return {
    bills: (query: Fields) => listPage(rows(open()), query),
    // Leaves out entries held by someone other than the bill's own client, and bills without
    // goods.
    billsOfGoods: (query: Fields) =>
      listPage(
        rows(open().filter(({ bill, holder }) => holder === bill.master.ClientID && goodsOf(bill).length)),
        query,
      ),

    parts({ PayAccID }: Fields) {
      const bill = billById(PayAccID) ?? refuse('该单据不存在或已被作废')
      // A bill whose rest is negative shows its parts with negative amounts.
      const sign = Math.sign(standingOf(book, bill, bill.master.ClientID).left)
      const paid = kind.settled().flatMap(linesOf)
      return goodsOf(bill)
        .filter(isForCustomer)
        .flatMap((line) => {
          // Counts what settled bills have paid of this line, found by `OpDetailID`. Of 4 pieces
          // at 25 with 1 paid, 3 remain, worth 75. A line with nothing left is dropped.
          const taken = sum(paid, (other) => (other.OpDetailID === line.ID ? other[`${side}Amount`] : 0), 6)
          const ShouldAmount = sign * Math.abs(figure(line.Amount)) - taken
          const ShouldMoney = cents(ShouldAmount * figure(line.TaxInPrice))
          return ShouldMoney ? [{ ...line, ...entryOf(bill), OpDetailID: line.ID, ShouldAmount, ShouldMoney }] : []
        })
    },

    /** The oldest debts first, until the amount is used up. */
    writeOff(request: Fields) {
      let rest = cents(figure(request[`${side}MoneySum`]))
      const debts = rows(open(request.ClientID)).filter(
        (row) => row.RemainMoney > 0 && row.EntInnerCode === request.EntInnerCode,
      )
      if (!debts.length) refuse('没有可核销的单据')
      // Each step lowers `rest`, so the order of the debts decides who is served: 100 against
      // debts of 70 and 50 gives 70 and 30. Debts reached with nothing left get no line. Rounding
      // to cents each time keeps tiny fractions from making an extra line.
      const OrderLines = debts.flatMap(({ RemainMoney, ...entry }) => {
        const money = Math.min(rest, RemainMoney)
        rest = cents(rest - money)
        return money
          ? [{ ...entry, ShouldMoney: RemainMoney, [`${side}Money`]: money, CheapMoney: 0, DetailRemark: '' }]
          : []
      })
      return { OrderLines }
    },
  }
}

const payables = sourcesIn('payable', paymentBills, 'Pay')
const receivables = sourcesIn('receivable', receiptBills, 'Recv')

shopActions({
  ZJ01009: payables.bills,
  ZJ01010: payables.billsOfGoods,
  ZJ01011: payables.parts,
  ZJ01014: payables.writeOff,
  ZJ03009: receivables.bills,
  ZJ03010: receivables.billsOfGoods,
  ZJ03011: receivables.parts,
  ZJ03013: receivables.writeOff,
  // If that kind of bill isn't registered the list is simply empty. `map` makes a new array, so
  // reversing leaves the kind's own order alone.
  FW01017: (query) => matching((kinds.get(RESERVATION)?.all() ?? []).map(rowOf).reverse(), query),
})
