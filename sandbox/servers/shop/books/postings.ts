// What bills post, as plain functions of the bill. `negated` turns any of them into its return.
import { type Fields, refuse } from '../../../core/http'
import { cardById, usableCard } from '../cards/cards'
import { baseAmount, type Bill, bills, cents, figure, goodsOf, sum } from './bills'
import {
  balanceOf,
  type Book,
  entriesOf,
  type MoneyPosting,
  negated,
  type Posting,
  stockOf,
  type StockPosting,
  totalOf,
} from './ledgers'

const storageOf = ({ master }: Bill, line: Fields): string =>
  line.StorageID || master.StorageID || refuse(`商品【${line.PartName}】未选择仓库`)

/** Moves a base quantity, positive into the line's warehouse. Without a cost it moves at the average cost there. */
export function goodsMove(bill: Bill, line: Fields, Amount: number, cost?: number): StockPosting {
  const [PartID, StorageID] = [line.PartID, storageOf(bill, line)]
  const atAverage = () => {
    const stock = stockOf(PartID, StorageID)
    return Amount * (stock.Amount ? stock.CostMoney / stock.Amount : figure(line.CostPrice))
  }
  return { book: 'stock', PartID, StorageID, Amount, CostMoney: cents(cost ?? atAverage()), DetailID: line.ID, line }
}

/** A negative line comes back. */
export const goodsOut = (bill: Bill) => goodsOf(bill).map((line) => goodsMove(bill, line, -baseAmount(line)))

/** At the lines' own money, unless `cost` says otherwise. */
export const goodsIn = (bill: Bill, cost = (line: Fields) => figure(line.TaxInMoney)) =>
  goodsOf(bill).map((line) => goodsMove(bill, line, baseAmount(line), cost(line)))

export const intoAccount = (CashBankCode: string, amount: number): MoneyPosting => ({
  book: 'account',
  holder: CashBankCode || refuse('结算账户不能为空'),
  amount,
})

/** Brings `money` into the bill's `Accounts` rows, or else into its head's account. */
export function intoAccounts({ master, Accounts = [] }: Bill, money: number): MoneyPosting[] {
  const rows = (Accounts as Fields[]).filter(({ TaxInMoney }) => figure(TaxInMoney))
  if (!rows.length) return money ? [intoAccount(master.CashBankCode, money)] : []
  if (sum(rows, (row) => row.TaxInMoney) !== money) refuse('各结算账户的金额之和与本次结算金额不符')
  return rows.map((row) => intoAccount(row.CashBankCode, figure(row.TaxInMoney)))
}

/** Opens an entry against the bill: a debt, an advance, or a claim to an invoice. */
export function opens(book: Book, { master }: Bill, amount: number, holder: string = master.ClientID): MoneyPosting {
  return { book, holder: holder ?? '', against: master.ID, amount, why: 'due' }
}

/** Lowers the entry that the bill `against` opened, by no more than is left of it. */
export function writesOff(book: Book, holder: string, against: string, paid: number, waived = 0): MoneyPosting[] {
  const [left, taken] = [balanceOf(book, holder, against), cents(paid + waived)]
  if (taken * left < 0 || Math.abs(taken) > Math.abs(left)) refuse('本次核销金额不能大于未结金额')
  return [
    { book, holder, against, amount: -paid, why: 'paid' },
    { book, holder, against, amount: -waived, why: 'waived' },
  ]
}

/** Uses up the advances or prepayments that a bill's rows name. */
function offsets(book: Book, { master }: Bill, rows: Fields[] = [], money: number): MoneyPosting[] {
  if (!money) return []
  if (sum(rows, (row) => row.UseMoney) !== money) refuse('冲抵明细之和与冲抵金额不符')
  return rows.map(({ OpBillID, UseMoney }) => {
    return { book, holder: master.ClientID, against: OpBillID, amount: -figure(UseMoney), why: 'paid' }
  })
}

/** The amount due becomes a debt, of which `met` is paid at once. */
function debt(book: Book, bill: Bill, met: number): MoneyPosting[] {
  const due = opens(book, bill, figure(bill.master.ShouldMoney))
  if (Math.abs(met) > Math.abs(due.amount) || met * due.amount < 0) refuse('结算金额不能大于单据应结金额')
  return [due, { ...due, amount: -met, why: 'paid' }]
}

export function couponUses({ master, quanbao = [] }: Bill): MoneyPosting[] {
  if (!figure(master.QuanBaoMoneySum)) return []
  const rows = quanbao as Fields[]
  if (sum(rows, (row) => row.UseMoney) !== figure(master.QuanBaoMoneySum)) refuse('优惠券明细之和与券金额不符')
  return rows.map(({ QuanBaoNo, UseMoney }) => ({ book: 'coupon', holder: QuanBaoNo, amount: figure(UseMoney) }))
}

/** A goods line uses its quantity, an item line one use; the lines of a return give them back. */
function contentUse(line: Fields): MoneyPosting[] {
  const { cardItems, cardParts } = usableCard(line.CardID)
  const content =
    [...cardItems, ...cardParts].find(({ ID }) => ID === (line.CardItemID || line.CardPartID)) ??
    refuse(`会员卡内没有【${line.PartName || line.ItemName}】`)
  const used = line.PartID ? baseAmount(line) : figure(line.ManHour) < 0 ? -1 : 1
  return content.FlagNoLimit ? [] : [{ book: 'uses', holder: line.CardID, against: content.ID, amount: -used }]
}

/** All lines of a card's package are one use of it. */
function packageUses(lines: Fields[]): MoneyPosting[] {
  const byPackage = new Map(lines.map((line) => [line.CardItemID || line.CardPartID, line]))
  return [...byPackage].flatMap(([against, line]): MoneyPosting[] => {
    const held = usableCard(line.CardID).cardPackages.find(({ ID }) => ID === against) ?? refuse('会员卡内没有该套餐')
    const amount = figure(line.PartID ? line.Amount : line.ManHour) < 0 ? 1 : -1
    return held.FlagNoLimit ? [] : [{ book: 'uses', holder: line.CardID, against, amount }]
  })
}

/** Stored value, points and contents that pay for a bill, and the points that the money paid earns. */
export function cardUses(bill: Bill): MoneyPosting[] {
  const { SCardID, MCardID, UseSCardMoney, UseMCardIntegralAsMoney, ThisRecvMoney } = bill.master
  const lines = [...goodsOf(bill), ...(bill.Item ?? bill.items ?? [])].filter(({ FlagCard }) => figure(FlagCard))
  const packaged = lines.filter(({ PackageID }) => PackageID)
  const postings = [...lines.filter(({ PackageID }) => !PackageID).flatMap(contentUse), ...packageUses(packaged)]
  const [stored, byPoints] = [figure(UseSCardMoney), figure(UseMCardIntegralAsMoney)]
  if (stored) postings.push({ book: 'cardMoney', holder: usableCard(SCardID).card.ID, amount: -stored })
  if (!MCardID && !byPoints) return postings

  const { IntegralRate, IntegralExchgRate } = usableCard(MCardID).card
  if (byPoints && !IntegralExchgRate) refuse('该会员卡的积分不能抵扣')
  const spent = cents(byPoints * IntegralExchgRate)
  const held = balanceOf('points', MCardID)
  if (spent > held) refuse('会员卡积分不足')
  const earned = IntegralRate ? Math.trunc((figure(ThisRecvMoney) + stored) / IntegralRate) : 0
  const points = (amount: number): MoneyPosting => ({ book: 'points', holder: MCardID, amount })
  // Money that is paid back takes its points along, as far as there are any.
  return [...postings, points(-spent), points(Math.max(earned, spent - held))]
}

const HALF_A_CENT = 0.005

/** What comes back is priced by the piece, so a whole sale may come back for some cents less than was paid for it. */
const lostToRounding = (sources: string[]) =>
  sum(
    bills.filter(({ master }) => sources.includes(master.ID)).flatMap(goodsOf),
    (line) => (figure(line.Amount) + 1) * HALF_A_CENT,
    3,
  )

/**
 * The points that money had earned go with it, as far as the card still has them, and no more than had come with what
 * paid for the `sources`, if these are known. What has come back `before` counts towards them: a bill earns them on its
 * whole sum.
 */
export function pointsLost(MCardID: string, sources: string[], money: number, before: number): MoneyPosting {
  const { IntegralRate } = cardById(MCardID).card
  const payers = entriesOf('receivable').flatMap(({ against, bill }) => (sources.includes(against!) ? bill : []))
  const gains = entriesOf('points', MCardID).filter(({ bill, amount }) => amount > 0 && payers.includes(bill))
  const gained = sources.length ? totalOf(gains) : Infinity
  const cheaper = lostToRounding(sources)
  const goneBy = (by: number) =>
    IntegralRate && by > 0 ? Math.min(gained, Math.trunc((cents(by) + cheaper) / IntegralRate)) : 0
  const lost = goneBy(before + money) - goneBy(before)
  return { book: 'points', holder: MCardID, amount: -Math.min(lost, balanceOf('points', MCardID)) }
}

export const COVERS = [
  'PreRecvMoney',
  'QuanBaoMoneySum',
  'UseSCardMoney',
  'UseMCardItemPartMoney',
  'UseMCardIntegralAsMoney',
]

/** A customer's settlement: accounts, advances, coupons and cards. The rest of `ShouldMoney` stays owed. */
export function takings(bill: Bill): Posting[] {
  const { master } = bill
  const met = sum(['ThisRecvMoney', ...COVERS], (field) => master[field])
  return [
    ...debt('receivable', bill, met),
    ...intoAccounts(bill, figure(master.ThisRecvMoney)),
    ...offsets('advance', bill, bill.PreRecvd, figure(master.PreRecvMoney)),
    ...couponUses(bill),
    ...cardUses(bill),
  ]
}

/** A settlement with a supplier: accounts and prepayments. The rest of `ShouldMoney` stays owed. */
export function payments(bill: Bill): Posting[] {
  const [paid, prepaid] = [figure(bill.master.ThisPayMoney), figure(bill.master.UsePreMoney)]
  return [
    ...debt('payable', bill, cents(paid + prepaid)),
    ...negated(intoAccounts(bill, paid)),
    ...offsets('prepayment', bill, bill.prepay, prepaid),
  ]
}

/** The bills whose goods a return takes back. */
export const sourcesOf = (bill: Bill) => [...new Set(goodsOf(bill).flatMap(({ OpBillID }): string[] => OpBillID || []))]

/** What comes back meets first what is still owed for it: nobody is `refunded` money that has not been paid. */
export function meetsDebts(book: Book, bill: Bill, worth: number, refunded: number): Posting[] {
  const { ID, ClientID: holder } = bill.master
  const debts = sourcesOf(bill).map((against) => ({ against, owed: balanceOf(book, holder, against) }))
  const due = Math.min(
    cents(worth),
    sum(debts, ({ owed }) => owed),
  )
  let left = cents(worth - refunded)
  if (refunded && left < due) refuse(`原单尚有欠款，须先冲抵${due}元，最多可退${cents(worth - due)}元`)
  return debts.flatMap(({ against, owed }): Posting[] => {
    const amount = Math.min(owed, left)
    left = cents(left - amount)
    const met = { book, holder, why: 'paid' } as const
    return [
      { ...met, against, amount: -amount },
      { ...met, against: ID, amount },
    ]
  })
}

/** Refuses an amount due that is not the total less the discount. */
export function refuseOddTotal({ master: { BillMoneySum, BillCheapMoney, ShouldMoney } }: Bill) {
  if (cents(figure(BillMoneySum) - figure(BillCheapMoney) - figure(ShouldMoney))) refuse('应结金额与单据金额不符')
}

/** A taxed bill waits for its invoice. */
export const invoiceDue = (book: 'invoiceOut' | 'invoiceIn', bill: Bill) =>
  figure(bill.master.TaxRate) ? [opens(book, bill, figure(bill.master.ShouldMoney))] : []
