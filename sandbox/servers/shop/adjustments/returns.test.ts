/*
 * Tests that service returns undo what a bill has done to sales, shares, stock, money, points and
 * card uses, and that they cannot take back more than that. Most cases call `sell`, which settles
 * a sample bill afresh, and then `takeBack`, which makes, saves and settles a return of chosen
 * lines. `figures` is read around these steps to show what has moved. The last two tests build a
 * visit of their own, paid from a card, and watch the card's balance instead.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Fields } from '../../../core/http'
import { resetWorld } from '../../../core/world'
import {
  balanceOf,
  baseAmount,
  type Bill,
  billById,
  entriesOf,
  goodsLine,
  goodsOf,
  itemLine,
  numbered,
  ofCar,
  paidBy,
  personOf,
  stockLedger,
  sum,
  sumService,
  totalOf,
} from '../books'
import { businessIn, outputOf } from '../reports/business'
import { commissionReport, technicianReport } from '../reports/performance'
import { serviceBills } from '../service/serviceBills'

// The rules for returns are not imported by name above. They take effect only because this loads
// their module.
await Promise.all(Object.values(import.meta.glob(['../**/*.ts', '!**/*.test.ts'])).map((load) => load()))

beforeEach(resetWorld)

const clerk = { person: personOf(1) }
const isGoods = (line: Fields) => !!line.PartID
const isPlug = ({ PartID }: Fields) => PartID === 'part-38'
const ONLY_WHO_EARNED = { param: [{ f: 'ActualPerfMoney', t: 'int', o: '>', v: 0 }] }

/** What the shop, its technicians and its sellers have brought in, and what it holds and is owed. */
function figures() {
  // The points are those of card-5 alone, the card that the first case below puts on the bill.
  const { Worth, CostMoney } = outputOf(businessIn({}))
  return {
    shop: [Worth, CostMoney],
    technicians: technicianReport({}).footer,
    commission: commissionReport(ONLY_WHO_EARNED).footer,
    stock: [sum(stockLedger, ({ Amount }) => Amount), sum(stockLedger, ({ CostMoney }) => CostMoney)],
    money: [totalOf(entriesOf('account')), totalOf(entriesOf('receivable'))],
    points: balanceOf('points', 'card-5'),
  }
}

/** Settles the sample anew: for 1191, of which 961 are for goods. */
function sell(head: Fields = {}, plugs: Fields = {}) {
  const source = billById('work-8')!
  // The sample is already settled, so it is reversed first. `before` then shows the shop without
  // this bill, which is what full returns must lead back to.
  serviceBills.reverse(source, clerk)
  const before = figures()
  Object.assign(source.master, head)
  Object.assign(goodsOf(source).find(isPlug)!, plugs)
  serviceBills.settle(source, clerk)
  return { source, before }
}

/** A return as its editor sends it: jobs as they were, and only the goods name the lines that they were. */
function takeBack(source: Bill, lines: (line: Fields) => unknown = () => true, head: Fields = {}, goods: Fields = {}) {
  // The count of bills makes a new id for each return, and one that a test can work out
  // afterwards.
  const ID = `return-${serviceBills.all().length}`
  const renewed = (line: Fields) => ({ ...line, ID: `${ID}-${line.ID}` })
  // Quantity, money and the seller's share turn negative. `goods` is spread last, so that a case
  // can replace any of these fields.
  const back = (line: Fields) => ({
    ...renewed(line),
    State: 'zifei',
    ...{ BackServicePartdID: line.ID, SellerID: '', SellerNormPerf: -line.SellerNormPerf },
    ...{ Amount: -line.Amount, BaseUnitAmount: -baseAmount(line), TaxInMoney: -line.TaxInMoney },
    ...goods,
  })
  const { Item = [], Repairer = [], master } = source
  // Only the jobs of items that are being taken back go along, and below they are tied to the
  // renewed ids of those items.
  const jobs = Item.filter(lines).flatMap(({ ID: id }: Fields) =>
    Repairer.filter((job: Fields) => job.ItemDetailID === id),
  )
  const { CarID, ClientID } = master
  const sent = {
    master: { ID, BillKind: 2, BackBillID: master.ID, CarID, ClientID },
    Item: Item.filter(lines).map(renewed),
    Part: goodsOf(source).filter(lines).map(back),
    Repairer: jobs.map((job: Fields) => ({ ...job, ItemDetailID: `${ID}-${job.ItemDetailID}` })),
  }
  const bill = serviceBills.save(sumService(sent, 'serviceChargeback'), clerk)
  // This has to wait for the save, which works out `ShouldMoney`. By default all of it is paid
  // back from the cash account, unless `head` says otherwise.
  Object.assign(bill.master, { ThisRecvMoney: bill.master.ShouldMoney, CashBankCode: '现金账户' }, head)
  serviceBills.settle(bill, clerk)
}

// The plugs make up 352 of the 1191. In the last case they are not charged, which leaves 839.
test.each<[string, Fields, Fields?, Fields?]>([
  ['paid', { MCardID: 'card-5' }],
  ['paid with a discount', { BillCheapMoney: 91, ShouldMoney: 1100, ThisRecvMoney: 1100 }],
  ['left owing', { ThisRecvMoney: 0 }, { ThisRecvMoney: 0 }],
  ['paid, with shares of their own', {}, {}, { GetPartEmpId: 'emp-3', WorkerActualPerf: 7, SellerActualPerf: 1 }],
  ['paid but for his own plugs', { BillMoneySum: 839, ShouldMoney: 839, ThisRecvMoney: 839 }, {}, { State: 'zibei' }],
])(
  'once all of a bill that was %s has come back, every figure is as if it had never been',
  (_how, head, refund, plugs) => {
    // The bill comes back in two returns, goods first. The check between them proves that the
    // figures do move, so the final match means something.
    const { source, before } = sell(head, plugs)
    takeBack(source, isGoods, refund)
    expect(figures()).not.toEqual(before)
    takeBack(source, (line) => !isGoods(line), refund)
    expect(figures()).toEqual(before)
  },
)

test.each<[string, string, Parameters<typeof takeBack>[1], Fields?, Fields?]>([
  ['goods that are back', '可退数量 0', (line) => isGoods(line) && !isPlug(line)],
  ['work that is undone', '可退数量 0', (line) => !isGoods(line)],
  ['more than was sold', '可退数量 4', isPlug, {}, { Amount: -5, BaseUnitAmount: -5 }],
  ['what the bill did not have', '可退数量 0', isPlug, {}, { PartID: 'part-55' }],
  ['what no bill had', '请选择原单', isPlug, { BackBillID: '' }],
  ['money that did not come in', '实收金额109', isPlug, { ThisRecvMoney: -110 }],
])('a return of %s is refused', (_what, refusal, lines, head, goods) => {
  // Of the 948 received, the first return pays back 1191 - 352 = 839. That leaves 109, so a refund
  // of 110 is refused and the closing one of 109 goes through.
  const { source } = sell({ ThisRecvMoney: 948 })
  takeBack(source, (line) => !isPlug(line))
  const before = figures()
  // The refused return has been saved by then, as the refusal comes on settling. The figures must
  // not show it.
  expect(() => takeBack(source, lines, head, goods)).toThrow(refusal)
  expect(figures()).toEqual(before)
  takeBack(source, isPlug, { ThisRecvMoney: -109 })
})

test('what was a gift comes back without a refund', () => {
  // The plugs are on the bill but not in its 839, so their return must leave cash and debts alone.
  const { source } = sell({ BillMoneySum: 839, ShouldMoney: 839, ThisRecvMoney: 839 }, { State: 'zengsong' })
  const { money } = figures()
  takeBack(source, isPlug)
  expect(figures().money).toEqual(money)
})

test("what an insurer has paid for is not the customer's to bring back", () => {
  // `soldLines` passes over lines in this state, so the return finds nothing to match and 0 is
  // left to take back.
  const { source } = sell({}, { State: 'baoxian' })
  expect(() => takeBack(source, isPlug)).toThrow('可退数量 0')
})

test('what a card had paid goes back to the card, and leaves the customer no credit', () => {
  const held = () => balanceOf('uses', 'card-4', 'opening-4-goods-1')
  const before = held()
  const [line] = numbered('visit', 'goods', [goodsLine('part-1', 1)]) as [Fields]
  Object.assign(line, { FlagCard: 1, CardID: 'card-4', CardPartID: 'opening-4-goods-1' })
  // The bill is left on account, but the card covers the line's whole price, so the customer owes
  // nothing that a return could turn into credit.
  const money = { ...paidBy('挂账', line.TaxInMoney), UseMCardItemPartMoney: line.TaxInMoney }
  const visit = serviceBills.save({ master: { ID: 'visit', ClientID: 'client-1', ...money }, Part: [line] }, clerk)
  serviceBills.settle(visit, clerk)
  expect(held()).toBe(before - 1)
  takeBack(visit, isGoods, { ThisRecvMoney: 0 })
  // `takeBack` named its return by the count of bills before saving it, hence the count less one.
  expect([held(), balanceOf('receivable', 'client-1', `return-${serviceBills.all().length - 1}`)]).toEqual([before, 0])
})

test("a card's package was one use, which comes back with the last of its lines", () => {
  const [content, held] = ['recharge-1-package-1', () => balanceOf('uses', 'card-5', content)]
  const drawn = { FlagCard: 1, CardID: 'card-5', CardItemID: content, PackageID: 'package-2' }
  // The item and the goods draw on the same content of the card, so settling the two lines
  // together takes one use.
  const lines = { Item: [{ ...itemLine('item-26'), ...drawn }], Part: [{ ...goodsLine('part-12', 1), ...drawn }] }
  const [Item, Part] = [numbered('visit', 'item', lines.Item), numbered('visit', 'goods', lines.Part)]
  const bill = sumService({ master: { ID: 'visit', ...ofCar('浙A4B390') }, Item, Part })
  Object.assign(bill.master, paidBy('挂账', bill.master.BillMoneySum))
  const visit = serviceBills.save(bill, clerk)
  const before = held()
  serviceBills.settle(visit, clerk)
  const inTurn = [held()]
  for (const lines of [isGoods, (line: Fields) => !isGoods(line)]) {
    // The goods go back without their `PackageID`, so the package has to be found through the sold
    // line that they name.
    takeBack(visit, lines, { ThisRecvMoney: 0 }, { PackageID: '' })
    inTurn.push(held())
  }
  // One use is taken on settling. The goods alone do not bring it back, but the item after them
  // does.
  expect(inTurn).toEqual([before - 1, before - 1, before])

  // The card got its use back only with the last return. So that one has to be reversed before the first.
  const [first, last] = serviceBills.settled().filter(({ master }) => master.BackBillID === 'visit') as [Bill, Bill]
  expect(() => serviceBills.reverse(first, clerk)).toThrow(last.master.BillNo)
  // Reversing the last return takes the use away from the card again, and after that nothing holds
  // the first one.
  for (const back of [last, first]) serviceBills.reverse(back, clerk)
  expect(held()).toBe(before - 1)
})
