// Bought goods, line by line: the trade history, and what was bought for one car.
import type { Fields } from '../../../core/http'
import {
  baseAmount,
  type Bill,
  bills,
  goodsOf,
  inUnitOf,
  isSettled,
  issuedFor,
  kindOf,
  lineList,
  stockLedger,
  sum,
} from '../books'
import { lastPlaceOf } from '../parts/stock'
import { BareReply, shopActions } from '../server'
import { purchaseBills, returnableOf } from './purchaseBills'

const SERVICE_BILL = 30101

/**
 * The bills are filtered inside a function, so a request sees those settled since loading. A page
 * size in the query replaces the default of 10.
 */
const history = (...types: number[]) => {
  const source = () => bills.filter((bill) => isSettled(bill) && types.includes(bill.master.BillType))
  return (query: Fields) => lineList(source)({ pageSize: 10, ...query })
}

/** Used is what has left the warehouse for that car since, or has gone back to the supplier. */
function isUnused({ master }: Bill, line: Fields) {
  const isForTheCar = ({ PartID, bill, at }: (typeof stockLedger)[number]) =>
    PartID === line.PartID && bill.master.CarCode === line.CarCode && at >= master.BillSettleTime
  // Issues stand in the ledger as negative amounts, hence the addition. With 2 bought, none
  // returned and 2 issued to the car since, the result is 2 - 2 = 0 and the line counts as used.
  return returnableOf(line) + sum(stockLedger.filter(isForTheCar), ({ Amount }) => Amount, 6) > 0
}

const unusedLines = (bill: Bill) =>
  goodsOf(bill)
    .filter((line) => line.CarCode && isUnused(bill, line))
    .map((line): Fields => {
      // The empty service bill fields come first so that the line's own values win, while
      // CostMoney comes last and replaces whatever the line had.
      const source = { ServiceBillID: '', ServiceBillNo: '', ...line, CostMoney: line.TaxInMoney }
      return { ...source, ...lastPlaceOf(line.ID) }
    })

shopActions({
  CG06001: history(10102, 10103),
  XS06001: history(10202, 10203),

  CG04004: lineList(purchaseBills.settled, unusedLines, { special: { IsSelect: () => true } }),

  // Names the goods bought for this car that are still unused and whose part is not on the service
  // bill. With none left the message is empty.
  CG04005({ CarCode, BillID }) {
    const used = goodsOf(kindOf(SERVICE_BILL).get({ BillID })).map(({ PartID }) => PartID)
    const left = purchaseBills
      .settled()
      .flatMap(unusedLines)
      .filter((line) => line.CarCode === CarCode && !used.includes(line.PartID))
    return new BareReply({ code: 0, msg: left.map(({ PartName }) => PartName).join(','), data: null })
  },

  FW02060({ BillID }) {
    const bought = purchaseBills
      .settled()
      .flatMap(goodsOf)
      .filter(({ ServiceBillID }) => ServiceBillID === BillID)
    return goodsOf(kindOf(SERVICE_BILL).get({ BillID })).map((line) => {
      const had = sum(bought, (other) => (other.PartID === line.PartID ? baseAmount(other) : 0), 6)
      // Goods bought for the bill may also have been issued to it, so the larger figure counts,
      // not the sum. With 4 wanted, 3 bought and 2 issued, 4 - 3 = 1 is still needed.
      const needed = Math.max(0, baseAmount(line) - Math.max(had, issuedFor(line.ID)))
      return { ...line, NeedAmount: inUnitOf(line, needed) }
    })
  },
})
