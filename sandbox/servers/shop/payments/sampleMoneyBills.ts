/*
 * Books sample receipts, payments and other money bills as soon as it is imported. The builders
 * return functions that wait for a clerk, and `sampleBill` or `sampleDraft` gets them together
 * with the kind of bill and a time. Lines are taken from the partner's open entries, so the debts
 * must be in the books before these functions run. The calls also depend on each other: a bill
 * that draws on an advance names the bill that brought it.
 */
import type { Fields } from '../../../core/http'
import { type Book, type Clerk, handledBy, numbered, openEntries, sampleBill, sampleDraft, sum } from '../books'
import { advancePayBills, advanceReceiptBills, otherIncomeBills } from './deskBills'
import { paymentBills, receiptBills } from './moneyBills'

const ACCOUNTANT = 10

const head = (ID: string, ClientID: string, Summary: string, { person }: Clerk) => ({
  ID,
  ClientID,
  Summary,
  ...handledBy(person),
  SettleName: '银行转账',
  CashBankCode: '银行转账账户',
})

/** Lines that clear a partner's oldest open entry. */
function oldest(book: Book, ClientID: string, BillID: string, moneyField: string) {
  // Entries with a negative rest are passed over. A partner who owes nothing gets no lines, and
  // the sums built on them are then 0.
  const entries = openEntries(book, ClientID).filter(({ left }) => left > 0)
  const lines = entries.slice(0, 1).map(({ bill: { master }, left }) => ({
    OpBillID: master.ID,
    OpBillNo: master.BillNo,
    OpBillType: master.BillType,
    OpBillDate: master.BillDate,
    EntInnerCode: master.EntInnerCode,
    ShouldMoney: left,
    CheapMoney: 0,
    [moneyField]: left,
  }))
  return numbered(BillID, 'line', lines)
}

const owed = (lines: Fields[]) => sum(lines, (line) => line.ShouldMoney)

/**
 * With an advance of 2000 there are no lines, the money is 2000, the sum owed 0 and the flag 1.
 * Without one, the money is the whole rest of the oldest entry, so it equals the lines' total, as
 * `receiptBills` demands.
 */
const receipt = (ID: string, client: string, advance?: number) => (clerk: Clerk) => {
  const details = advance ? [] : oldest('receivable', client, ID, 'RecvMoney')
  const money = advance ?? owed(details)
  const sums = { RecvMoneySum: money, ThisRecvMoney: money, ShouldMoneySum: owed(details), CheapMoneySum: 0 }
  const master = {
    ...head(ID, client, advance ? '预收维修款' : '收回欠款', clerk),
    ...sums,
    FlagPreRecv: Number(!!advance),
    FlagRecvDetail: 0,
  }
  return { master, details, Accounts: [], quanbao: [], RecvAccImg: [] }
}

/**
 * Works like `receipt`, on the supplier's side of the books: the paid sum is either the advance or
 * exactly what the line owes.
 */
const payment = (ID: string, supplier: string, advance?: number) => (clerk: Clerk) => {
  const details = advance ? [] : oldest('payable', supplier, ID, 'PayMoney')
  const sums = { PayMoneySum: advance ?? owed(details), ShouldMoneySum: owed(details), CheapMoneySum: 0 }
  const master = {
    ...head(ID, supplier, advance ? '预付货款' : '支付货款', clerk),
    ...sums,
    FlagPrePay: Number(!!advance),
    FlagPayDetail: 0,
  }
  return { master, details, Accounts: [], quanbao: [], PayAccImg: [] }
}

sampleBill(receiptBills, [18, '10:00', ACCOUNTANT], receipt('receipt-1', 'client-3', 2000))
sampleBill(receiptBills, [7, '14:15', ACCOUNTANT], receipt('receipt-2', 'client-3'))
sampleBill(receiptBills, [5, '11:30', ACCOUNTANT], receipt('receipt-3', 'client-1', 200))
sampleBill(paymentBills, [16, '10:30', ACCOUNTANT], payment('payment-1', 'client-23', 3000))
sampleBill(paymentBills, [6, '15:45', ACCOUNTANT], payment('payment-2', 'client-22'))
sampleDraft(paymentBills, [1, '11:25', ACCOUNTANT], payment('payment-3', 'client-23'))

/** Uses up a small sum that was paid ahead, on the partner's oldest debt. */
const drawing = (ID: string, OpBillID: string, partner: string, book: Book, field: string) => (clerk: Clerk) => ({
  master: { ...head(ID, partner, '', clerk), OpBillID, FlagBack: 0, CashBankCode: '', [`${field}Sum`]: 100 },
  details: oldest(book, partner, ID, field).map((line) => ({ ...line, [field]: 100 })),
})

// This brings in the 100 that `drawing-1` uses up below. It has to come first, since the drawing
// refers to it by id.
sampleBill(receiptBills, [9, '09:30', ACCOUNTANT], receipt('receipt-4', 'client-3', 100))
sampleBill(
  advanceReceiptBills,
  [8, '09:30', ACCOUNTANT],
  drawing('drawing-1', 'receipt-4', 'client-3', 'receivable', 'RecvMoney'),
)
// The same pair for a supplier: 100 paid ahead, then drawn by `drawing-2` on a payable.
sampleBill(paymentBills, [9, '09:45', ACCOUNTANT], payment('payment-4', 'client-22', 100))
sampleBill(
  advancePayBills,
  [8, '09:45', ACCOUNTANT],
  drawing('drawing-2', 'payment-4', 'client-22', 'payable', 'PayMoney'),
)
// The single line of 260 is the whole amount, as the bill's money is summed from its lines.
sampleBill(otherIncomeBills, [4, '16:10', ACCOUNTANT], (clerk) => ({
  master: head('income-1', 'client-22', '废品回收', clerk),
  details: [{ RecvPayTypeName: '废品收入', RecvPayMoney: 260, DetailRemark: '废机油、旧电瓶' }],
}))
