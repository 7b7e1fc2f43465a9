// The shop's own accounts: entries and transfers, the ledger and the daily journal.
import { grouped } from '../../../core/grouped'
import { type Fields, refuse } from '../../../core/http'
import { listPage, matching } from '../../../core/listQuery'
import {
  type Bill,
  billKind,
  cents,
  entriesOf,
  figure,
  intoAccount,
  type MoneyEntry,
  sampleBill,
  sampleDraft,
  sum,
  totalOf,
} from '../books'
import { ACCOUNTS } from '../company'
import { companies } from '../people'
import { requireRight, Right, shopActions } from '../server'
import { cutAtPeriod, dateOf, oldestFirst, split } from './periods'

/**
 * Guards the ledger, the journal and the audit marks, and is also the right needed to reverse a
 * cash entry.
 */
const JOURNAL = 1855

const companyOf = (code: string) =>
  companies.find(({ EntInnerCode }) => EntInnerCode === code) ?? refuse('请选择转入公司')

/**
 * Rounds the amounts in place first, so the checks and the later postings see the same numbers.
 * None may be negative, but one may be zero as long as another is not: an entry can pay 45 and
 * receive nothing.
 */
function takeAmounts({ master }: Bill, ...fields: string[]) {
  for (const field of fields) master[field] = cents(figure(master[field]))
  if (fields.some((field) => master[field] < 0)) refuse('金额不能小于0')
  if (fields.every((field) => !master[field])) refuse('金额不能为0')
}

/**
 * These bills have no lines, so the head alone travels as the whole body.
 */
const bareHead = { fromWire: (master: Fields) => ({ master }), toWire: ({ master }: Bill) => master }

const cashEntries = billKind({
  type: 20111,
  prefix: 'XJ',
  right: 1840,
  reverseRight: [JOURNAL, Right.open],
  actions: { load: 'ZJ06001', save: 'ZJ06002', void: 'ZJ06003', settle: 'ZJ06004', reverse: 'ZJ06011' },
  ...bareHead,
  complete: (bill) => takeAmounts(bill, 'RecvMoney', 'PayMoney'),
  // Receipt and payment are posted apart, not as a net sum. An entry with 100 in and 30 out
  // therefore shows both figures in the journal, where the sign decides the column.
  money: ({ master }) => [master.RecvMoney, -master.PayMoney].map((money) => intoAccount(master.CashBankCode, money)),
})

const cashTransfers = billKind({
  type: 20112,
  prefix: 'ZZ',
  right: 1845,
  actions: { load: 'ZJ06006', save: 'ZJ06007', void: 'ZJ06008', settle: 'ZJ06009' },
  ...bareHead,
  // The paying side is always the bill's own company. Only company and account together make a
  // transfer pointless, so accounts of the same name in two companies are allowed.
  complete(bill) {
    const { master } = bill
    takeAmounts(bill, 'TransferMoney')
    const InEntName = companyOf(master.InEntInnerCode).EntName
    Object.assign(master, { OutEntInnerCode: master.EntInnerCode, OutEntName: master.EntName, InEntName })
    if (master.InEntInnerCode === master.EntInnerCode && master.InCashBankCode === master.OutCashBankCode)
      refuse('转入转出账号不能相同')
  },
  // The second posting names the receiving company. Without that, ownerOf would fall back to the
  // company of the bill and credit the wrong books.
  money: ({ master }) => [
    intoAccount(master.OutCashBankCode, -master.TransferMoney),
    { ...intoAccount(master.InCashBankCode, master.TransferMoney), EntInnerCode: master.InEntInnerCode },
  ],
})

/** An audit goes with its entry, when the bill is reversed. */
const audited = new WeakSet<MoneyEntry>()

const ownerOf = (entry: MoneyEntry) => entry.EntInnerCode ?? entry.bill.master.EntInnerCode
const accountOf = (entry: MoneyEntry) => `${ownerOf(entry)}/${entry.holder}`
/**
 * Includes the account as well as the bill number, because a transfer touches two accounts and
 * needs a row for each. ZJ07002 finds entries by this same ID.
 */
const rowIdOf = (entry: MoneyEntry) => `${accountOf(entry)}/${entry.bill.master.BillNo}`

/** One row for each bill and account, oldest first. */
function movements() {
  // Holds the running balance of each account. Rows must be visited oldest first, since each adds
  // its entries to the balance before it: 500,000 in and then 100,000 out give 500,000 and
  // 400,000.
  const balances = new Map<string, number>()
  return grouped(oldestFirst(entriesOf('account')), rowIdOf).map(([, entries]) => {
    const [first] = entries
    const { master } = first.bill
    const RemainMoney = cents((balances.get(accountOf(first)) ?? 0) + totalOf(entries))
    balances.set(accountOf(first), RemainMoney)
    return {
      ID: rowIdOf(first),
      Kind: 1,
      EntInnerCode: ownerOf(first),
      CashBankCode: first.holder,
      BillDate: dateOf(first),
      OpDate: dateOf(first),
      OpBillType: String(master.BillType),
      OpBillNo: master.BillNo,
      OpBillID: master.ID,
      OperatorID: master.OperatorID,
      OperatorName: master.OperatorName,
      DeptName: master.DeptName ?? '',
      Summary: master.Summary ?? '',
      VoucherNo: master.VoucherNo ?? '',
      RecvMoney: sum(entries, ({ amount }) => Math.max(amount, 0)),
      PayMoney: sum(entries, ({ amount }) => Math.max(-amount, 0)),
      RemainMoney,
      FlagAudit: audited.has(first) ? '1' : '0',
    }
  })
}

const turnover = (rows: ReturnType<typeof movements>) => ({
  RecvMoney: sum(rows, (row) => row.RecvMoney),
  PayMoney: sum(rows, (row) => row.PayMoney),
})

shopActions({
  // Gives a row for every pair of company and account, even one that never moved.
  ZJ07003(query, caller) {
    requireRight(caller, JOURNAL, Right.open)
    // Rows after the period are cut off, but earlier ones are kept, because the opening balance
    // comes from them.
    const { untilEnd, isWithin } = cutAtPeriod(movements(), query)
    const rows = companies.flatMap(({ EntInnerCode, EntName }) =>
      ACCOUNTS.map(({ CashBankCode }) => {
        const own = untilEnd.filter((row) => row.EntInnerCode === EntInnerCode && row.CashBankCode === CashBankCode)
        // The opening balance is that of the last row before the period, and the closing balance
        // that of the last row up to its end. With no such row it is 0. In a period without
        // movement the two are equal.
        const InitMoney = own.findLast((row) => !isWithin(row))?.RemainMoney ?? 0
        const RemainMoney = own.at(-1)?.RemainMoney ?? 0
        return { EntInnerCode, EntName, CashBankCode, InitMoney, ...turnover(own.filter(isWithin)), RemainMoney }
      }),
    )
    // The period has already been applied and these rows have no BillDate, so listPage gets only
    // the other part of the query.
    return listPage(rows, split(query, 'BillDate')[1])
  },

  /** The last row, of kind 2, adds up the others. */
  ZJ07001(query, caller) {
    requireRight(caller, JOURNAL, Right.open)
    // Balances are worked out before the rows are filtered and turned newest first, so a filtered
    // row still shows the account's true balance.
    const rows = matching(movements().reverse(), query)
    // The total covers all matching rows, not just one page. Clearing `param` keeps the conditions
    // from being applied again, which could drop the total row.
    return listPage([...rows, { ID: 'total', Kind: 2, Summary: '合计', ...turnover(rows) }], { ...query, param: [] })
  },

  ZJ07002({ flag, ID }, caller) {
    requireRight(caller, JOURNAL, Right.open)
    // A row can stand for several entries, and all of them are marked or unmarked together.
    // movements reads the mark from the first.
    const entries = entriesOf('account').filter((entry) => rowIdOf(entry) === ID)
    if (!entries.length) refuse('该记录不存在')
    // Number is needed because the text '0' would count as true.
    for (const entry of entries) audited[Number(flag) ? 'add' : 'delete'](entry)
  },
})

const ACCOUNTANT = 10
const [CASH, BANK] = ['现金账户', '银行转账账户']

/**
 * Returns a function, since the sample helpers take a builder for the bill and not the bill
 * itself.
 */
const entry = (ID: string, CashBankCode: string, Summary: string, money: object) => () => ({
  master: { ID, CashBankCode, Summary, ...money },
})

const transfer = (ID: string, OutCashBankCode: string, to: string, TransferMoney: number, Summary: string) => () => ({
  master: { ID, OutCashBankCode, InEntInnerCode: to, InCashBankCode: BANK, TransferMoney, Summary },
})

// The opening funds are dated a day before the first transfer, so the balances build up in the
// right order.
sampleBill(cashEntries, [800, '08:00', ACCOUNTANT], entry('cash-1', BANK, '期初存款', { RecvMoney: 500_000 }))
sampleBill(cashEntries, [800, '08:05', ACCOUNTANT], entry('cash-2', CASH, '期初备用金', { RecvMoney: 10_000 }))
sampleBill(
  cashTransfers,
  [799, '09:00', ACCOUNTANT],
  transfer('cash-transfer-1', BANK, '001001', 100_000, '拨付周转金'),
)
sampleBill(cashEntries, [3, '10:20', ACCOUNTANT], entry('cash-3', BANK, '账户管理费', { PayMoney: 45 }))
sampleBill(cashTransfers, [2, '16:30', ACCOUNTANT], transfer('cash-transfer-2', CASH, '001', 2000, '营业款存行'))
sampleDraft(cashEntries, [0, '08:10', ACCOUNTANT], entry('cash-4', BANK, '存款利息', { RecvMoney: 128.6 }))
