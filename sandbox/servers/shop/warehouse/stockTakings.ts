/*
 * Corrects a warehouse's stock by what was counted. Lines start from `bookLines` as the book
 * figures with differences of 0, and a settled bill moves the differences, not the counted totals.
 * The ledger decides which parts a warehouse's list holds, and `linesByQuery` narrows that list by
 * stock limits, past movements and earlier takings.
 */
import { type Fields, refuse } from '../../../core/http'
import { matching } from '../../../core/listQuery'
import { billKind, cents, figure, goodsMove, goodsOf, stockLedger } from '../books'
import { warehouses } from '../company'
import { partRow, parts } from '../parts/catalogue'
import { stockIn } from '../parts/stock'
import { people } from '../people'
import { shopActions } from '../server'
import { settledList } from './sources'

export const stockTakings = billKind({
  type: 10303,
  prefix: 'PD',
  right: 1235,
  actions: { load: 'KC04007', save: 'KC04008', void: 'KC04003', settle: 'KC04004' },
  complete({ master }) {
    // The operator stands in when no person is set, and an unknown ID leaves the department empty
    // instead of refusing the bill.
    master.DeptName = people.find(({ ID }) => ID === (master.PersonID || master.OperatorID))?.DeptName ?? ''
  },
  check(bill) {
    if (!goodsOf(bill).length) refuse('单据没有商品明细')
    // Differences are measured against the books of one warehouse, so a line from another would
    // correct the wrong stock.
    const stray = goodsOf(bill).find(({ StorageID }) => StorageID !== bill.master.StorageID)
    if (stray) refuse(`商品【${stray.PartName}】的账面数不属于盘点仓库`)
  },
  // A difference in money alone moves too: amount 0 with money -5 corrects the value and leaves
  // the quantity.
  goods: (bill) =>
    goodsOf(bill)
      .filter(({ CheckAmount, CheckMoney }) => figure(CheckAmount) || figure(CheckMoney))
      .map((line) => goodsMove(bill, line, figure(line.CheckAmount), figure(line.CheckMoney))),
})

/** A line, as the books have it, for each part that the warehouse has ever held. */
export function bookLines(StorageID: string, among = parts): Fields[] {
  const warehouse = warehouses.find(({ ID }) => ID === StorageID) ?? refuse('请选择盘点仓库')
  const held = new Set(stockLedger.filter((move) => move.StorageID === StorageID).map(({ PartID }) => PartID))
  return among
    .filter(({ master }) => held.has(master.ID))
    .map((part) => {
      const [row, stock] = [partRow(part), stockIn(part, warehouse)]
      const { Amount, CostMoney, CostPrice } = stock
      const book = { OldAmount: Amount, OldMoney: CostMoney, NewAmount: Amount, NewMoney: CostMoney }
      const even = { NewPrice: cents(CostPrice), CheckAmount: 0, CheckMoney: 0 }
      // `stock` comes after `row`, so where both have a field the warehouse's figure wins.
      return { ...row, ...stock, ...book, ...even, BarCode: row.Unit1BarCode, StorageAmount: Amount }
    })
}

function linesByQuery(query: Fields) {
  const given = (field: string) => String((query.param as Fields[]).find(({ f }) => f === field)?.v ?? '')
  // Limits compare as text. A missing lower limit is '' and lets every date pass, but a missing
  // upper one lets none pass, so nothing then counts as moved or counted.
  const isWithin = (dates: string, at: string) => at >= given(`${dates}1`) && at <= given(`${dates}2`)
  const isSame = (a: Fields) => (b: Fields) => a.PartID === b.PartID && a.StorageID === b.StorageID
  const hasMoved = (row: Fields, dates: string) =>
    stockLedger.some((move) => isSame(row)(move) && isWithin(dates, move.at))
  const wasCounted = (row: Fields) =>
    stockTakings
      .settled()
      .some((bill) => isWithin('CheckDate', bill.master.BillDate) && goodsOf(bill).some(isSame(row)))

  // The date limits are read through `given` by the tests below; left in, they would also reach
  // `matching` as conditions of their own.
  const param = (query.param as Fields[]).filter(({ t }) => t !== 'date')
  return matching(
    bookLines(given('StorageID')),
    { param },
    {
      PartNoCheck: (row) => !wasCounted(row),
      InventoryNoChange: (row) => !hasMoved(row, 'InOutDate'),
      InventoryChange: (row) => hasMoved(row, 'ChangeDate'),
      Low: (row, on) => on !== '1' || row.Amount < figure(row.LowStorageAmount),
      // A limit of 0 or none means no limit, since no amount exceeds `Infinity`. As with `Low`, a
      // value other than '1' switches the test off.
      High: (row, on) => on !== '1' || row.Amount > (figure(row.HighStorageAmount) || Infinity),
    },
  )
}

shopActions({
  KC04006: linesByQuery,
  KC04022: settledList(stockTakings),
  KC04001(key) {
    const bill = stockTakings.get(key)
    return { ...stockTakings.head(bill), OrderLines: goodsOf(bill) }
  },
})
