// The stock ledger and the money ledger. No balance is stored: each is a sum over entries.
import { type Fields, refuse } from '../../../core/http'
import { collection, removeWhere } from '../../../core/world'
import { type Bill, goodsOf, sum } from './bills'

export interface StockPosting {
  book: 'stock'
  PartID: string
  StorageID: string
  /** In base units. It and its cost are negative for goods that leave. */
  Amount: number
  CostMoney: number
  /** The line for which the goods moved. */
  DetailID: string
  line: Fields
}

/** Each book, by who its `holder` is and what an entry stands `against`. */
export type Book =
  | 'account' // an account's `CashBankCode`
  | 'receivable' // a partner; against the bill that made the debt
  | 'payable'
  | 'advance' // a partner; against the receipt that brought the money
  | 'prepayment' // a partner; against the payment that sent it
  | 'invoiceOut' // a partner; against the bill that is still to be invoiced
  | 'invoiceIn'
  | 'loan' // an employee; against the loan bill
  | 'cardMoney' // a member card
  | 'points'
  | 'uses' // a member card; against one of its content lines
  | 'coupon' // the number of a coupon or a red packet; what it paid

export interface MoneyPosting {
  book: Book
  holder: string
  against?: string
  /** Positive raises the balance: more in the account, more owed, more on the card. */
  amount: number
  /** Where it stands against a bill: whether the sum arises, is met or used, or is let go. */
  why?: 'due' | 'paid' | 'waived'
  /** The company whose account it is, where that is not the bill's. */
  EntInnerCode?: string
}

export type Posting = StockPosting | MoneyPosting

interface Origin {
  bill: Bill
  at: string
  /** Posted ahead of the bill's settlement, so that a reversal leaves it. */
  ahead: boolean
}

export type StockEntry = StockPosting & Origin
export type MoneyEntry = MoneyPosting & Origin

/** Both are oldest first. An entry's company is that of its bill. */
export const stockLedger = collection<StockEntry>()
export const moneyLedger = collection<MoneyEntry>()

const QUANTITY_DECIMALS = 6

export const quantityOf = (moves: StockPosting[]) => sum(moves, ({ Amount }) => Amount, QUANTITY_DECIMALS)

/** A part's stock in one warehouse, in several, or in all. */
export function stockOf(PartID: string, storages?: string | string[]) {
  const among = storages === undefined ? undefined : [storages].flat()
  const moves = stockLedger.filter((move) => move.PartID === PartID && (!among || among.includes(move.StorageID)))
  const [Amount, CostMoney] = [quantityOf(moves), sum(moves, (move) => move.CostMoney)]
  return { Amount, CostMoney, CostPrice: Amount ? Number((CostMoney / Amount).toFixed(4)) : 0 }
}

/** The base quantity that has left the warehouse for a line and has not come back. */
export const issuedFor = (lineId: string) => -quantityOf(stockLedger.filter(({ DetailID }) => DetailID === lineId)) || 0

export const entriesOf = (book: Book, holder?: string) =>
  moneyLedger.filter((entry) => entry.book === book && (holder === undefined || entry.holder === holder))

export const totalOf = (entries: MoneyPosting[]) => sum(entries, ({ amount }) => amount)

export const balanceOf = (book: Book, holder: string, against?: string) =>
  totalOf(entriesOf(book, holder).filter((entry) => against === undefined || entry.against === against))

function standing(entries: MoneyEntry[]) {
  const by = (reason: MoneyPosting['why']) => totalOf(entries.filter(({ why }) => why === reason))
  return { due: by('due'), paid: -by('paid') || 0, waived: -by('waived') || 0, left: totalOf(entries) }
}

/** How much a bill made due in a book, to one holder or to all, and how much of that is paid, waived and left. */
export const standingOf = (book: Book, { master }: Bill, holder?: string) =>
  standing(entriesOf(book, holder).filter(({ against }) => against === master.ID))

/** Each bill that made a debt, an advance or a claim to an invoice, oldest first, with its standing. */
export function openEntries(book: Book, holder?: string) {
  const entries = entriesOf(book, holder)
  const dues = entries.filter(({ why }) => why === 'due')
  // What an adjustment leaves owed stands with the debt of its service bill.
  return dues
    .filter((due) => due === dues.find(({ against, holder }) => against === due.against && holder === due.holder))
    .map(({ bill, holder, against }) => ({
      bill,
      holder,
      ...standing(entries.filter((entry) => entry.against === against && entry.holder === holder)),
    }))
}

/** What the goods cost that left for a bill's lines, with it or with another bill. */
export function costOf(bill: Bill) {
  const lineIds = goodsOf(bill).map(({ ID }) => ID)
  const moves = stockLedger.filter(({ DetailID }) => lineIds.includes(DetailID))
  return sum(moves, ({ CostMoney }) => -CostMoney)
}

/** What came back is worth what it cost when it left. */
export function costBack(lineId: string, amount: number) {
  const moves = stockLedger.filter(({ DetailID, Amount }) => DetailID === lineId && Amount < 0)
  return (amount * sum(moves, ({ CostMoney }) => CostMoney)) / quantityOf(moves) || 0
}

const isStock = (posting: Posting): posting is StockPosting => posting.book === 'stock'
const isMoney = (posting: Posting): posting is MoneyPosting => !isStock(posting)

export const negated = (postings: Posting[]): Posting[] =>
  postings.map((one) =>
    isStock(one) ? { ...one, Amount: -one.Amount, CostMoney: -one.CostMoney } : { ...one, amount: -one.amount },
  )

/** The books that cannot be overdrawn. */
const SHORT: Partial<Record<Book, string>> = {
  advance: '预收款余额不足',
  prepayment: '预付款余额不足',
  cardMoney: '储值卡余额不足',
  points: '会员卡积分不足',
  uses: '会员卡内的项目或商品剩余次数不足',
}

export function refuseShortStock(postings: Posting[]) {
  const moves = postings.filter(isStock)
  for (const { PartID, StorageID, line } of moves.filter(({ Amount }) => Amount < 0)) {
    const change = quantityOf(moves.filter((move) => move.PartID === PartID && move.StorageID === StorageID))
    const { Amount } = stockOf(PartID, StorageID)
    if (Amount + change < 0) refuse(`商品【${line.PartName}】库存不足，${line.StorageName ?? ''}现有库存 ${Amount}`)
  }
}

function refuseOverdraft(postings: Posting[]) {
  refuseShortStock(postings)
  const money = postings.filter(isMoney)
  for (const { book, holder, against, amount } of money) {
    const message = amount < 0 && SHORT[book]
    if (!message) continue
    const change = totalOf(money.filter((one) => one.book === book && one.holder === holder && one.against === against))
    if (balanceOf(book, holder, against) + change < 0) refuse(message)
  }
}

/** All or nothing. */
export function post(postings: Posting[], origin: Origin) {
  refuseOverdraft(postings)
  for (const posting of postings) {
    if (isStock(posting)) stockLedger.push({ ...posting, ...origin })
    else if (posting.amount) moneyLedger.push({ ...posting, ...origin })
  }
}

/** Removes what a bill's settlement posted, unless that has been used since. */
export function unpost(bill: Bill) {
  const isOwn = (entry: Origin) => entry.bill === bill && !entry.ahead
  refuseOverdraft(negated([...stockLedger.filter(isOwn), ...moneyLedger.filter(isOwn)]))
  removeWhere(stockLedger, isOwn)
  removeWhere(moneyLedger, isOwn)
}
