// Parts for the shop's own use, and those of them that come back.
import { type Fields, refuse } from '../../../core/http'
import {
  baseAmount,
  type Bill,
  billKind,
  billList,
  completeGoodsBill,
  costBack,
  drawnFrom,
  goodsMove,
  goodsOf,
  inUnitOf,
  type Kind,
  lineList,
  sum,
} from '../books'
import { partOf, partRow } from '../parts/catalogue'
import { people } from '../people'
import { shopActions } from '../server'
import { checkSigns, goesBack, withoutPartList } from './takeBills'

/**
 * Settled takes only: a draft cannot be returned from, and a return is no source for another
 * return.
 */
const takes = () => innerBills.settled().filter(({ master }) => !goesBack(master))
/**
 * Counted in base units, as is the quantity that `checkReturn` compares with it.
 */
const stillOut = (line: Fields) => baseAmount(line) - drawnFrom(line, innerBills.all())

function checkReturn(bill: Bill) {
  const taken = takes().flatMap(goodsOf)
  for (const { OpDetailID, PartName } of goodsOf(bill)) {
    const source = taken.find(({ ID }) => ID === OpDetailID) ?? refuse(`商品【${PartName}】没有对应的领料记录`)
    // Lines that name the same source are added up, with their negative quantities turned
    // positive. Two lines of -3 against 5 still out make 6 and are refused, though either would
    // pass alone.
    const back = sum(goodsOf(bill), (line) => (line.OpDetailID === OpDetailID ? -baseAmount(line) : 0), 6)
    if (back > stillOut(source)) refuse(`商品【${PartName}】的退料数量不能大于可退数量`)
  }
}

export const innerBills: Kind = billKind({
  type: 10312,
  prefix: 'NL',
  right: 1606,
  actions: { load: 'FW09001', save: 'FW09002', void: 'FW09003', settle: 'FW09004' },
  fromWire: withoutPartList,
  complete(bill) {
    // Lines that come back are sent without their parts' descriptions.
    bill.details = goodsOf(bill).map((line) => {
      const { PartCode, PartBrand, OriginalCode } = partRow(partOf(line.PartID))
      // The line is spread last, so the catalogue only fills in what was not sent.
      return { PartCode, PartBrand, OriginalCode, ...line }
    })
    completeGoodsBill(bill)
    const { master } = bill
    const { DeptInnerCode, DeptName } = people.find(({ ID }) => ID === master.PersonID) ?? {}
    Object.assign(master, { DeptInnerCode, DeptName, BackAmountSum: 0 })
    // A return's sum is negative and moves to the other field as a positive figure: -80 becomes
    // `AmountSum` 0 and `BackAmountSum` 80. It must follow `completeGoodsBill`, and the line above
    // sets the value for a take.
    if (goesBack(master)) Object.assign(master, { AmountSum: 0, BackAmountSum: -master.AmountSum })
  },
  check(bill) {
    // This comes first, so `checkReturn` can count on lines that exist and are negative.
    checkSigns(bill)
    if (goesBack(bill.master)) checkReturn(bill)
  },
  goods: (bill) =>
    goodsOf(bill).map((line) => {
      // Stock moves against the bill's sign: a take of 2 gives -2, a return of -2 gives 2. Just
      // the latter asks `costBack`, by the line it was taken on.
      const change = -baseAmount(line)
      return goodsMove(bill, line, change, change > 0 ? costBack(line.OpDetailID, change) : undefined)
    }),
})

/**
 * `OpDetailID` points at the taken line, which is what `checkReturn` looks for when the return is
 * saved. Lines with nothing left out are dropped.
 */
const returnable = (bill: Bill) =>
  goodsOf(bill)
    .filter((line) => stillOut(line) > 0)
    .map((line) => ({
      ...line,
      OpBillID: bill.master.ID,
      OpBillNo: bill.master.BillNo,
      OpDetailID: line.ID,
      CanBackAmount: inUnitOf(line, stillOut(line)),
    }))

shopActions({
  FW09005: billList(innerBills.settled, { sums: ['TaxInMoneySum', 'AmountSum', 'BackAmountSum'] }),
  FW09007: (query, { person }) =>
    lineList(() => takes().filter(({ master }) => master.EntInnerCode === person.EntInnerCode), returnable)(query),
})
