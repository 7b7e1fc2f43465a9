/*
 * Fills the shop with sample sales, returns and orders, spread over the last three months. Each
 * call hands sampleBill or sampleDraft a moment and a builder; the builder runs with the clerk of
 * that moment and returns the bill's content. Some samples depend on others: the return draws on a
 * settled sale, and an order looks delivered or not depending on the sales that follow it.
 */
import type { Fields } from '../../../core/http'
import {
  type Clerk,
  goodsLine,
  handledBy,
  inTurn,
  moneyOf,
  numbered,
  paidBy,
  sampleBill,
  sampleDraft,
  settleSample,
  storedAs,
} from '../books'
import { saleOrders } from './orders'
import { saleReturns, soldLines } from './returns'
import { saleBills } from './saleBills'

/** Quantities, by the part's number. */
type Goods = Record<number, number>

/**
 * Returns a builder instead of a bill, because the seller and the company are known only once the
 * clerk is.
 */
const sale =
  (ID: string, client: number, goods: Goods, way: string, more: Fields = {}) =>
  ({ person }: Clerk) => {
    const terms = { seller: person, company: person.EntInnerCode, TaxRate: more.TaxRate }
    // Object.entries lists whole-number keys in ascending order, however they were written: { 60:
    // 1, 59: 1 } starts with part 59.
    const details = numbered(
      ID,
      'goods',
      Object.entries(goods).map(([part, amount]) => goodsLine(`part-${part}`, amount, terms)),
    )
    // more comes last so that a sample can replace any default, such as the tax rate or the flag
    // that moves the goods.
    const master = {
      ID,
      ClientID: `client-${client}`,
      ...handledBy(person),
      ...storedAs(details),
      ...paidBy(way, moneyOf(details)),
      InvoiceType: '收据',
      TaxRate: 0,
      OtherFee: 0,
      FlagSettleStorageOut: 1,
      ...more,
    }
    return { master, details, Accounts: [], PreRecvd: [], quanbao: [], Perf: [], WXWriteOff: [] }
  }

const OVER_THE_COUNTER: Goods[] = [
  { 12: 2, 51: 1, 52: 1 },
  { 5: 2 },
  { 59: 1, 12: 1 },
  { 13: 2 },
  { 48: 2 },
  { 11: 1, 12: 1 },
  { 1: 1, 16: 1 },
]

// Counts the days down from 88 to 1 in steps of 3, which makes 30 sales, the oldest first. The
// lists of customers, payments, clerks and baskets have 9, 4, 2 and 7 entries; as 9 and 7 share no
// divisor, no customer buys the same basket twice within the 30.
for (let days = 88, turn = 0; days > 0; days -= 3, turn++) {
  const [client, way] = [
    inTurn([6, 10, 7, 15, 12, 18, 8, 20, 13], turn),
    inTurn(['微信', '支付宝', '微信', '现金'], turn),
  ]
  sampleBill(
    saleBills,
    [days, '15:20', inTurn([2, 4], turn)],
    sale(`sale-counter-${turn + 1}`, client, inTurn(OVER_THE_COUNTER, turn), way),
  )
}

const TAXED = { InvoiceType: '增值税专用发票', TaxRate: 0.13 }
const SHIPPED = {
  WClientID: 'client-24',
  WuLiuBillNo: 'QT80215536',
  WuLiuRecvName: '叶宏',
  WuLiuRecvTel: '13905710022',
  WuLiuAddr: '石祥路 589 号',
}

sampleBill(saleBills, [0, '10:40', 1], sale('sale-1', 14, { 60: 1 }, '微信'))
sampleBill(saleBills, [15, '11:10', 1], sale('sale-2', 9, { 60: 1, 59: 1 }, '支付宝'))
sampleBill(saleBills, [24, '14:00', 2], sale('sale-3', 3, { 53: 4, 4: 4, 12: 12 }, '挂账', TAXED))
sampleBill(saleBills, [11, '09:30', 4], sale('sale-4', 22, { 27: 2, 38: 8 }, '挂账', SHIPPED))
// Paid, but with the flag at 0 the sale posts no goods, so this one still waits for delivery.
sampleBill(
  saleBills,
  [4, '16:10', 4],
  sale('sale-5', 3, { 45: 1 }, '银行转账', { FlagSettleStorageOut: 0, BillRemark: '货款已付，下周自提' }),
)
sampleBill(saleBills, [6, '13:30', 13], sale('sale-6', 16, { 12: 2, 5: 2 }, '微信'))
sampleDraft(saleBills, [1, '17:05', 2], sale('sale-7', 7, { 2: 1, 16: 1 }, '现金'))
sampleDraft(saleBills, [0, '09:15', 1], sale('sale-8', 10, { 51: 1, 52: 1 }, '微信'))
// Settled and then reversed, so that the sample data holds a sale that went through both steps.
sampleDraft(saleBills, [2, '11:45', 1], sale('sale-9', 12, { 49: 1 }, '现金'), (bill, clerk) => {
  settleSample(saleBills, bill, clerk)
  saleBills.reverse(bill, clerk)
})

sampleBill(saleReturns, [0, '11:05', 1], ({ person }) => {
  const ID = 'sale-return-1'
  // sale-2 has to be settled before this runs, since check accepts only settled sales as a source.
  // The fields taken out here return under their Op names in source, and only the first line comes
  // back.
  const { DetailID, BillID, BillNo, ...sold } = soldLines(saleBills.get({ ID: 'sale-2' }))[0]!
  const source = { OpBillType: 10203, OpBillID: BillID, OpBillNo: BillNo, OpDetailID: DetailID, CostMoney: 0 }
  const details = numbered(ID, 'goods', [{ ...sold, ...source, ClientID: '', ClientName: '' }])
  const master = { ID, ClientID: sold.ClientID, ...handledBy(person), ...storedAs(details), InvoiceType: '收据' }
  return {
    master: { ...master, ...paidBy('支付宝', moneyOf(details)), FlagSettleStorageOut: 1 },
    details,
    Accounts: [],
  }
})

/**
 * An order has the same content as a sale on account, so it borrows that builder. The flag that
 * moves goods has no effect here, because saleOrders posts none.
 */
const order = (ID: string, client: number, goods: Goods, more: Fields) =>
  sale(ID, client, goods, '挂账', { PriorityLevel: '0', DeliveryMethod: '自提', ...more })

// Customer 22 buys exactly these goods in sale-4, a day after this order, so it shows as finished.
sampleBill(saleOrders, [12, '10:10', 4], order('sale-order-1', 22, { 27: 2, 38: 8 }, { DeliveryMethod: '第三方物流' }))
// Customer 3 bought the same parts in sale-3, but that was 24 days ago and before the order, so
// nothing counts as delivered.
sampleBill(saleOrders, [0, '09:40', 2], order('sale-order-2', 3, { 53: 4, 12: 6 }, { PriorityLevel: '1' }))
sampleDraft(saleOrders, [1, '16:20', 1], order('sale-order-3', 9, { 5: 2 }, { DeliveryMethod: '送货上门' }))
