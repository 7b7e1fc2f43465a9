/*
 * Fills the sandbox with purchases, drafts, orders and one return. Each sample gives a moment and
 * a callback, which builds the bill for the clerk it is handed. The restocking rounds look at the
 * stock when they run, so what they buy depends on what happened before them. One builder makes
 * the contents of purchases, orders and returns alike, and the fixed IDs let later samples refer
 * to earlier bills.
 */
import type { Fields } from '../../../core/http'
import { daysAgo } from '../../../core/time'
import {
  type Clerk,
  goodsLine,
  goodsOf,
  handledBy,
  type Moment,
  moneyOf,
  numbered,
  paidBy,
  sampleBill,
  sampleDraft,
  sampleStep,
  settleSample,
  stockOf,
  storedAs,
} from '../books'
import { warehouses } from '../company'
import { parts } from '../parts/catalogue'
import { purchaseBills } from './purchaseBills'
import { purchaseOrders } from './purchaseOrders'
import { purchaseReturns } from './purchaseReturns'

const [PARTS_DEALER, OIL_DEALER] = ['client-22', 'client-23']
const [STOREKEEPER, BRANCH_MANAGER] = [9, 13]

/** One part has never been bought, so that a short stock can be tried. */
const NEVER_STOCKED = 'part-55'

/**
 * Takes the part's purchase price for the clerk's company, with 13% tax.
 */
const lineOf = (PartID: string, Amount: number, { person }: Clerk) =>
  goodsLine(PartID, Amount, { price: 'Unit1InPrice1', company: person.EntInnerCode, TaxRate: 0.13 })

/**
 * Also serves orders and returns, which have the same shape. The extra fields come last and so
 * replace the defaults, such as the flag that puts goods into stock on settling.
 */
function purchase(ID: string, ClientID: string, lines: Fields[], way: string, { person }: Clerk, more: Fields = {}) {
  const master = {
    ID,
    ClientID,
    ...handledBy(person),
    ...storedAs(lines),
    ...paidBy(way, moneyOf(lines), 'ThisPayMoney'),
    InvoiceType: '增值税专用发票',
    TaxRate: 0.13,
    OtherFee: 0,
    UsePreMoney: 0,
    WuLiuFee: 0,
    WuLiuPayType: 0,
    FlagSettleStorageIn: 1,
    FlagShareOtherFee: 0,
    ...more,
  }
  return { master, details: numbered(ID, 'goods', lines), Accounts: [], prepay: [], signpic: [] }
}

const fullShelf = (price: number) => (price < 100 ? 24 : price < 250 ? 12 : 8)

/** Each supplier fills up what has fallen to three quarters of a full shelf. */
function restock(moment: Moment, way: string, range = parts.length) {
  sampleStep(moment, (clerk) => {
    // Only the warehouses of the clerk's company count, so a branch buys for itself whatever the
    // head office holds.
    const own = warehouses.filter((one) => one.EntInnerCode === clerk.person.EntInnerCode).map(({ ID }) => ID)
    const wanted = parts.slice(0, range).flatMap(({ master: { ID }, PartUnits }) => {
      // At a price of 80 a full shelf is 24 and the limit 18: with 18 in stock 6 are bought, with
      // 19 none.
      const [full, { Amount }] = [fullShelf(Number(PartUnits.Unit1InPrice1)), stockOf(ID, own)]
      return ID !== NEVER_STOCKED && Amount <= full * 0.75 ? [lineOf(ID, full - Amount, clerk)] : []
    })
    for (const supplier of [PARTS_DEALER, OIL_DEALER]) {
      // Part types starting with '01' go to the oil dealer and the rest to the parts dealer, so no
      // line is bought twice.
      const lines = wanted.filter(
        ({ PartTypeInnerCode }) => PartTypeInnerCode.startsWith('01') === (supplier === OIL_DEALER),
      )
      // Company, day and supplier make the ID, as in purchase-HZ01-85-client-22. A second round of
      // one company on the same day would repeat it.
      const ID = `purchase-${clerk.person.EntCode}-${moment[0]}-${supplier}`
      // A supplier with nothing to deliver gets no bill.
      if (lines.length)
        settleSample(purchaseBills, purchaseBills.save(purchase(ID, supplier, lines, way, clerk), clerk), clerk)
    }
  })
}

restock([500, '07:30', STOREKEEPER], '银行转账')
// Runs weekly from 85 days ago down to 1. The rounds from 29 days on are put on account, so the
// supplier has open debts to show.
for (let days = 85; days > 0; days -= 7) restock([days, '07:30', STOREKEEPER], days > 30 ? '银行转账' : '挂账')
// The branch restocks only the first 29 parts of the catalogue.
for (const days of [100, 70, 40, 5]) restock([days, '07:40', BRANCH_MANAGER], '银行转账', 29)

/**
 * Returns a function that waits for the clerk, because the lines take their company from that
 * person. The keys of goods are part numbers, so { 30: 2 } means two of part-30.
 */
const order =
  (ID: string, supplier: string, goods: Record<number, number>, way: string, more?: Fields) => (clerk: Clerk) =>
    purchase(
      ID,
      supplier,
      Object.entries(goods).map(([part, amount]) => lineOf(`part-${part}`, amount, clerk)),
      way,
      clerk,
      more,
    )

sampleBill(purchaseBills, [0, '08:20', STOREKEEPER], order('purchase-1', PARTS_DEALER, { 30: 2, 46: 1 }, '微信'))
// Settles without putting the goods into stock, which leaves a purchase whose delivery is still
// due.
sampleBill(
  purchaseBills,
  [3, '14:30', STOREKEEPER],
  order('purchase-2', PARTS_DEALER, { 54: 4 }, '挂账', { FlagSettleStorageIn: 0, BillRemark: '货在途' }),
)
sampleDraft(purchaseBills, [0, '09:10', STOREKEEPER], order('purchase-3', OIL_DEALER, { 1: 12, 10: 12 }, '银行转账'))
sampleDraft(purchaseBills, [1, '16:40', STOREKEEPER], order('purchase-4', PARTS_DEALER, { 27: 6, 31: 4 }, '挂账'))
// Settled and then reversed, so that a reversed purchase exists as well.
sampleDraft(
  purchaseBills,
  [2, '10:20', 1],
  order('purchase-5', PARTS_DEALER, { 51: 10, 52: 10 }, '现金'),
  (bill, clerk) => {
    settleSample(purchaseBills, bill, clerk)
    purchaseBills.reverse(bill, clerk)
  },
)

/**
 * Days count backwards: 2 is two days ago and -3 is three days ahead. The date is cut to ten
 * characters because deliveries are compared with it by day.
 */
const expected = (days: number, OrderMoney = 0) => ({
  PriorityLevel: '0',
  ExceptDate: daysAgo(days, '00:00:00').slice(0, 10),
  WuLiuPayType: 10,
  OrderMoney,
})
const placed =
  (ID: string, supplier: string, goods: Record<number, number>, days: number, deposit?: number) => (clerk: Clerk) =>
    order(ID, supplier, goods, '挂账', expected(days, deposit))(clerk)

// The four pieces of part-54 in purchase-2 come a day later from the same supplier. They fill this
// order before its expected date.
sampleBill(purchaseOrders, [4, '09:00', STOREKEEPER], placed('purchaseOrder-1', PARTS_DEALER, { 54: 4 }, 2))
// The 500 goes into OrderMoney only; PayedMoney counts payment bills that name the order.
sampleBill(purchaseOrders, [0, '08:40', STOREKEEPER], placed('purchaseOrder-2', OIL_DEALER, { 2: 24, 3: 12 }, -3, 500))

// Two parts for a car that is expected; one of them turns out to be the wrong one.
sampleBill(purchaseBills, [0, '08:25', STOREKEEPER], (clerk) => {
  // The car is put on the lines and not on the bill, since the search for unused goods reads it
  // there.
  const lines = [lineOf('part-31', 1, clerk), lineOf('part-32', 2, clerk)]
  return purchase(
    'purchase-6',
    PARTS_DEALER,
    lines.map((line) => ({ ...line, CarCode: '浙A5T668' })),
    '现金',
    clerk,
  )
})
// Must run after purchase-6, whose number and first line it copies. The Op fields tie the line to
// that purchase, which is what the source check and the returnable amount go by.
sampleBill(purchaseReturns, [0, '08:50', STOREKEEPER], (clerk) => {
  const source = purchaseBills.get({ ID: 'purchase-6' })
  const [bought = {}] = goodsOf(source)
  const from = { OpBillType: 10102, OpBillID: 'purchase-6', OpBillNo: source.master.BillNo, OpDetailID: bought.ID }
  const lines = [{ ...bought, ...from, CanBuyOutAmount: 1 }]
  return purchase('purchaseReturn-1', PARTS_DEALER, lines, '现金', clerk, { WuLiuPayType: 2, BillRemark: '型号不符' })
})
