// Total ledgers, detail ledgers, histories and statements: four views of the same entries.
import { grouped } from '../../../core/grouped'
import { type Fields, refuse } from '../../../core/http'
import { listPage, matching } from '../../../core/listQuery'
import {
  balanceOf,
  billById,
  type Book,
  cents,
  entriesOf,
  figure,
  type MoneyEntry,
  ofPartner,
  pageWithSums,
  sum,
  totalOf,
} from '../books'
import { partnerRow } from '../customers/partners'
import { type Caller, requireRight, Right, shopActions } from '../server'
import { cutAtPeriod, dateOf, oldestFirst, split } from './periods'

/**
 * Sums the signed amounts of one reason. Settlements are booked below zero, so callers negate the
 * result for 'paid', and add 'waived' to 'due' as it stands.
 */
const because = (entries: MoneyEntry[], reason: MoneyEntry['why']) =>
  totalOf(entries.filter(({ why }) => why === reason))

/** A debt stays with the company that made it, whoever collects it. */
const creditorOf = ({ against, bill }: MoneyEntry) => (billById(against!) ?? bill).master

/**
 * Fields of a bill's master that together make UseCardMoneySum.
 */
const BY_CARD = ['UseSCardMoney', 'UseMCardItemPartMoney', 'UseMCardIntegralAsMoney']

/** One line for each bill and partner, oldest first. What is waived lowers what is due. */
function linesOf(book: Book) {
  // The order matters: the running balance below adds up line by line, so an unsorted entry would
  // give every later line of that partner a wrong FinalMoney.
  const all = oldestFirst(entriesOf(book))
  // The latest balance by holder and creditor company, so one partner's debts to two companies run
  // separately.
  const balances = new Map<string, number>()
  // The creditor is part of the key: a receipt that settles debts of two companies gives two
  // lines, one in each company's ledger.
  const keyOf = (entry: MoneyEntry) => [entry.bill.master.BillNo, entry.holder, creditorOf(entry).EntInnerCode].join()

  return grouped(all, keyOf).map(([, entries]) => {
    const [first] = entries
    const { master } = first.bill
    const { EntInnerCode, EntName } = creditorOf(first)
    // An insurer settles its share in its own time, whatever the customer has paid with.
    const settled: Fields = first.holder === master.ClientID ? master : {}
    // Only a line that creates a debt can have something open. Receipts and payments get a
    // RemainMoney of 0, and so a Settle of 0 as well.
    const isDebt = entries.some(({ why }) => why === 'due')
    const RemainMoney = isDebt ? balanceOf(book, first.holder, first.against) : 0
    // Due 100, waived -10 and paid -30 total 60, which is added to the balance the partner had
    // before this bill. The same bill shows ShouldMoney 90 and RecvPayMoney 30.
    const FinalMoney = cents((balances.get(first.holder + EntInnerCode) ?? 0) + totalOf(entries))
    balances.set(first.holder + EntInnerCode, FinalMoney)
    // Cut to the minute; the statements append ':00' when they need seconds.
    const BillDate = dateOf(first).slice(0, 16)
    // The order of the spreads counts: the bill's master comes first, the partner's fields replace
    // its own, and the ledger's columns replace both. BillID is blanked so that the master's does
    // not show through.
    return {
      ...master,
      ...(partnerRow(first.holder) && ofPartner(first.holder)),
      ClientID: first.holder,
      EntInnerCode,
      EntName,
      SettleName: settled.SettleName,
      CashBankCode: settled.CashBankCode,
      FlagCross: EntInnerCode === master.EntInnerCode ? '否' : '是',
      BillDate,
      BillID: undefined,
      OpBillID: master.ID,
      OpBillNo: master.BillNo,
      OpBillType: master.BillType,
      OpBillDate: BillDate,
      OpBillRemark: master.BillRemark,
      BusinessType: Number(isDebt),
      ShouldMoney: cents(because(entries, 'due') + because(entries, 'waived')),
      RecvPayMoney: cents(-because(entries, 'paid')),
      UseCardMoneySum: sum(BY_CARD, (field) => settled[field]),
      QuanBaoMoneySum: figure(settled.QuanBaoMoneySum),
      FinalMoney,
      RemainMoney,
      Settle: Number(!!RemainMoney),
    }
  })
}

type Line = ReturnType<typeof linesOf>[number]

/**
 * ShouldMoney already has the waived part taken off, so this difference is the net change of the
 * lines: 90 less 30 gives 60. Over all lines of a partner it is the balance.
 */
const changeOf = (lines: Line[]) => sum(lines, (line) => line.ShouldMoney - line.RecvPayMoney)

/**
 * The walk-in name holds only where the partner has no name of its own. The ids come last, so they
 * stay set even for a holder without a partner record.
 */
const partyOf = ({ ClientID }: { ClientID: string }) => ({
  ClientName: '散客',
  ...partnerRow(ClientID),
  ID: ClientID,
  ClientID,
})

/**
 * What sets the four ledgers apart; totals, details and history work from this alone.
 */
interface Ledger {
  book: Book
  rights: { total: number; detail: number }
  /** The book of what was paid ahead, which is set against the debt. */
  ahead?: Book
  /** Today's standing, under the ledger's own column names. */
  standing(owed: number, ahead: number): Record<string, number>
}

const RECEIVABLE: Ledger = {
  book: 'receivable',
  rights: { total: 1770, detail: 1775 },
  ahead: 'advance',
  // With 500 owed and 200 paid ahead, RecvLeft is 300. It drops below zero when more was paid
  // ahead than is owed.
  standing: (owed, ahead) => ({ ShouldRecvLeftMoney: owed, PreRecvAccMoney: ahead, RecvLeft: cents(owed - ahead) }),
}
const PAYABLE: Ledger = {
  book: 'payable',
  rights: { total: 1730, detail: 1735 },
  ahead: 'prepayment',
  standing: (owed, ahead) => ({ ShouldPayLeftMoney: owed, PrePayAccMoney: ahead, PayLeft: cents(owed - ahead) }),
}
/**
 * Invoices have no book of money paid ahead, so totals passes 0 as the second figure and standing
 * ignores it.
 */
const INVOICE_OUT: Ledger = {
  book: 'invoiceOut',
  rights: { total: 1777, detail: 1786 },
  standing: (PayLeft) => ({ PayLeft }),
}
const INVOICE_IN: Ledger = {
  book: 'invoiceIn',
  rights: { total: 1779, detail: 1787 },
  standing: (RecvLeft) => ({ RecvLeft }),
}

/**
 * A missing, zero or non-numeric side means receivable.
 */
const debts = (side: unknown) => (Number(side) ? PAYABLE : RECEIVABLE)
const invoices = (side: unknown) => (Number(side) ? INVOICE_IN : INVOICE_OUT)

const PERIOD_SUMS = ['ShouldMoney', 'RecvPayMoney', 'RemainMoney']

function totals({ book, ahead, rights, standing }: Ledger, query: Fields, caller: Caller) {
  requireRight(caller, rights.total, Right.open)
  // The company condition is taken out to narrow both books without the period, since today's
  // standing must count lines after the period's end too.
  const [company] = split(query, 'EntInnerCode')
  const [owed, paidAhead] = [matching(linesOf(book), company), ahead ? matching(linesOf(ahead), company) : []]
  // The lines up to the end give the closing balance, and those within the period its movements.
  // What remains of the query is applied to the finished rows.
  const { untilEnd, isWithin, rest } = cutAtPeriod(owed, query)

  // Both books are grouped together, so a partner who has only paid ahead still gets a row. The
  // owed lines come last, which makes BillDate that of the latest owed line if there is one.
  const rows = grouped([...paidAhead, ...owed], (line) => line.ClientID).map(([, lines]) => {
    const own = (among: Line[]) => among.filter(({ ClientID }) => ClientID === lines[0].ClientID)
    const period = own(untilEnd).filter(isWithin)
    const party: Fields = partyOf(lines[0])
    // InitMoney is what stood before the period: with 150 up to its end and 50 moved within it,
    // 100 was open at the start.
    return {
      ...party,
      PersonName: party.EmpName,
      BillDate: lines.at(-1)!.BillDate,
      InitMoney: cents(changeOf(own(untilEnd)) - changeOf(period)),
      ShouldMoney: sum(period, (line) => line.ShouldMoney),
      RecvPayMoney: sum(period, (line) => line.RecvPayMoney),
      RemainMoney: changeOf(own(untilEnd)),
      ...standing(changeOf(own(owed)), changeOf(own(paidAhead))),
    }
  })
  // The ledger's own column names are read from a trial call, so a new column in standing is
  // summed without a change here.
  const sums = ['InitMoney', ...PERIOD_SUMS, ...Object.keys(standing(0, 0))]
  return pageWithSums(rows, { orderby: 'RemainMoney desc', ...rest }, { sums })
}

function details({ book, rights }: Ledger, query: Fields, caller: Caller) {
  requireRight(caller, rights.detail, Right.open)
  // Newest first for reading; FinalMoney was already worked out oldest first.
  return pageWithSums(linesOf(book).reverse(), query, { sums: [...PERIOD_SUMS, 'UseCardMoneySum', 'QuanBaoMoneySum'] })
}

/** Of a debt, the bills that have met it; of a receipt or a payment, the debts that it has met. */
function history({ book }: Ledger, { ID, BillNo, ClientID }: Fields) {
  // Where a bill has lines for several creditors, the oldest line is taken.
  const line = linesOf(book).find((one) => one.BillNo === BillNo && one.ClientID === ClientID) ?? refuse('该记录不存在')
  const entries = entriesOf(book, ClientID)
  // The first test finds settlements of this debt, the second those which this bill itself made.
  // One filter thus serves both directions.
  const met = entries.filter(({ why, against, bill }) => why !== 'due' && (against === ID || bill.master.ID === ID))

  // A receipt that met three debts gives three orders, while several entries of one bill against
  // one debt are merged.
  const Orders = grouped(met, ({ bill, against }) => bill.master.BillNo + against).map(([, settlement]) => {
    const [{ bill, against }] = settlement
    const debt = creditorOf(settlement[0])
    // What was booked on the same debt earlier shows how much was open at that moment. After a
    // debt of 100 and a payment of 40, a second payment of 60 shows ShouldMoney 60. The lookup is
    // by identity, so the entries must not be copied in between.
    const before = entries.slice(0, entries.indexOf(settlement[0])).filter((entry) => entry.against === against)
    return {
      ID: bill.master.ID,
      BillNo: bill.master.BillNo,
      BillType: bill.master.BillType,
      Summary: bill.master.Summary ?? '',
      OpBillNo: debt.BillNo,
      OpBillDate: debt.BillDate,
      CarCode: debt.CarCode,
      DetailRemark: bill.details?.find(({ OpBillID }: Fields) => OpBillID === against)?.DetailRemark,
      ShouldMoney: totalOf(before),
      RecvPayMoney: cents(-because(settlement, 'paid')),
      CheapMoney: cents(-because(settlement, 'waived')),
    }
  })
  // A debt states its own amount; a receipt or payment adds up what was open on each debt that it
  // met.
  const ShouldMoneySum = line.BusinessType ? line.ShouldMoney : sum(Orders, (order) => order.ShouldMoney)
  const RecvPayMoneySum = sum(Orders, (order) => order.RecvPayMoney)
  return { rows: { ...line, ShouldMoneySum, RecvPayMoneySum, Orders }, total: Orders.length }
}

/**
 * Builds the two pages of a reconciliation, by partner and by bill. `balance` names the column for
 * the partner's whole balance, `settling` the query field that brings in receipts or payments.
 */
function statements(book: Book, right: number, balance: string, settling: string) {
  /** A bill counts as reconciled once nothing of it is open. */
  function billsOf(query: Fields, caller: Caller) {
    requireRight(caller, right, Right.open)
    const [ofBills, others] = split(query, 'OpBillDate', 'EntInnerCode', 'FlagAudit', 'ClientID')
    // The settling condition is removed from the query because no line has such a field. Its
    // presence alone switches the settling bills on, whatever its value.
    const [withSettling, rest] = split(others, settling)
    const lines = linesOf(book)
      .filter(({ BusinessType }) => BusinessType || withSettling.param.length)
      .map((line) => ({ ...line, OpBillDate: `${line.BillDate}:00`, FlagAudit: Number(!line.Settle) }))
    return { bills: matching(lines.reverse(), ofBills), rest }
  }

  return {
    parties(query: Fields, caller: Caller) {
      const { bills, rest } = billsOf(query, caller)
      // RemainMoney covers only the bills that the query let through; the balance column takes the
      // partner's whole book.
      const rows = grouped(bills, (line) => line.ClientID).map(([, lines]) => ({
        ...partyOf(lines[0]),
        RemainMoney: sum(lines, (line) => line.RemainMoney),
        [balance]: balanceOf(book, lines[0].ClientID),
      }))
      return listPage(rows, { orderby: 'RemainMoney desc', ...rest })
    },

    bills(query: Fields, caller: Caller) {
      const { bills, rest } = billsOf(query, caller)
      return listPage(bills, rest)
    },
  }
}

const customers = statements('receivable', 1740, 'RecvAccLeftMoney', 'shoukuan')
const suppliers = statements('payable', 1700, 'PayAccLeftMoney', 'fukuan')

shopActions({
  ZJ05006: (query, caller) => totals(debts(query.BillType), query, caller),
  ZJ05007: (query, caller) => details(debts(query.Flag), query, caller),
  ZJ05008: (key) => history(debts(key.BillType), key),
  ZJ08008: (query, caller) => totals(invoices(query.Flag), query, caller),
  ZJ08007: (query, caller) => details(invoices(query.Flag), query, caller),
  // BillType counts from 1 here: 1 becomes 0 and picks outgoing invoices, 2 becomes 1 and picks
  // incoming ones.
  ZJ08009: (key) => history(invoices(key.BillType - 1), key),
  ZJ04001: customers.parties,
  ZJ04002: customers.bills,
  ZJ02001: suppliers.parties,
  ZJ02002: suppliers.bills,
})
