// The income statement, the stock statement and the receipts, from the two ledgers.
import { grouped } from '../../../core/grouped'
import type { Fields } from '../../../core/http'
import { listPage, matching } from '../../../core/listQuery'
import {
  type Bill,
  billById,
  type Book,
  cents,
  figure,
  moneyLedger,
  type StockEntry,
  stockLedger,
  sum,
  totalOf,
} from '../books'
import { warehouses } from '../company'
import { partnerRow } from '../customers/partners'
import { dateOf } from '../ledgers/periods'
import { partOf, partRow } from '../parts/catalogue'
import { shopActions } from '../server'
import {
  billsIn,
  businessIn,
  CARD_BILLS,
  conditionOf,
  datedHead,
  outputOf,
  REPORT_FIELDS,
  SALE,
  SALE_RETURN,
  SERVICE,
  WASH,
} from './business'

const [PURCHASE, PURCHASE_RETURN] = [10102, 10103]
const [RECEIPT, OTHER_INCOME, EXPENSE, STOCK_TAKING, OWN_USE, INSURANCE] = [20102, 20108, 40101, 10303, 10312, 50402]

/**
 * Lines stand at the left unless group moves them to the centre as parts of a total.
 */
const line = (Item: string, ExportTitle: string, Money: number, Align = 'left') => ({ Item, ExportTitle, Money, Align })
type Line = ReturnType<typeof line>
/**
 * The total comes first and its parts after it. Callers read the total as the first element, so
 * that order must stay. Parts of 500, -80, 300 and 40 give a head of 760; no parts give a head of
 * 0.
 */
const group = (Item: string, title: string, parts: Line[]) => [
  line(
    Item,
    title,
    sum(parts, ({ Money }) => Money),
  ),
  ...parts.map((part) => ({ ...part, Align: 'center' })),
]

/**
 * Ledger entries lack the fields that conditions name, so place supplies them for matching, and
 * the entry rides along to be unwrapped again.
 */
const within = <Entry>(entries: Entry[], query: Fields, place: (entry: Entry) => Fields) =>
  matching(
    entries.map((entry) => ({ ...place(entry), entry })),
    query,
    REPORT_FIELDS,
  ).map(({ entry }) => entry)

/**
 * An entry is dated by dateOf, not by the head of its bill, so the reports put money in the same
 * period as the journal does.
 */
const moneyIn = (query: Fields, book: Book) =>
  within(
    moneyLedger.filter((entry) => entry.book === book),
    query,
    (entry) => ({ BillDate: dateOf(entry), EntInnerCode: entry.bill.master.EntInnerCode }),
  )

/** Stock belongs to the company of its warehouse. */
function stockIn(query: Fields) {
  // The warehouses come as one text with commas: "3,5" chooses two. Without the condition all of
  // them count.
  const chosen = conditionOf(query, 'StorageIDs')?.split(',')
  const moves = stockLedger.filter(({ StorageID }) => !chosen || chosen.includes(StorageID))
  return within(moves, query, ({ at, StorageID }) => ({
    BillDate: at,
    EntInnerCode: warehouses.find(({ ID }) => ID === StorageID)?.EntInnerCode,
  }))
}

const valueOf = (moves: StockEntry[]) => sum(moves, ({ CostMoney }) => CostMoney)
const ofTypes = <Entry extends { bill: Bill }>(entries: Entry[], ...types: number[]) =>
  entries.filter(({ bill }) => types.includes(bill.master.BillType))
/**
 * Removes date conditions with the given operators and keeps the rest. Without ">=" a period from
 * 1 to 31 May becomes everything up to 31 May, which is what a balance needs.
 */
const without = (query: Fields, ...operators: string[]) => ({
  param: (query.param as Fields[]).filter(({ f, o }) => f !== 'BillDate' || !operators.includes(o)),
})

/** Money that met a customer's debt, with the bill that had made the debt. */
function receiptsIn(query: Fields) {
  // Without a start date this is empty text, and any settlement time compares as later, so all
  // debts count as made in this period.
  const from = (query.param as Fields[]).find(({ f, o }) => f === 'BillDate' && o === '>=')?.v ?? ''
  return moneyIn(query, 'receivable')
    .filter(({ why, amount }) => why === 'paid' && amount)
    .map((entry) => {
      const { bill, amount, against, holder } = entry
      // The debt's own bill is looked up through against; if there is none, the paying bill stands
      // for both.
      const { ID, BillType, BillNo, BillSettleTime, CarCode, ...head } = (billById(against!) ?? bill).master
      const paidFor = {
        OpBillID: ID,
        OpBillType: BillType,
        OpBillNo: BillNo,
        OpBillDate: BillSettleTime,
        ClientName: partnerRow(holder)?.ClientName ?? head.ClientName,
        CarCode,
      }
      const { ID: BillID, BillType: ownType, BillNo: ownNo } = bill.master
      const own = { BillID, BillType: ownType, BillNo: ownNo, BillDate: dateOf(entry) }
      // Payment lowers the debt, so its entry is negative and is turned round here. With a period
      // from 1 May, a bill settled on 20 April and paid on 3 May gets the flag "0".
      return { ...own, ...paidFor, RecvMoney: -amount, flagthisperiod: BillSettleTime >= from ? '1' : '0' }
    })
}

/**
 * One list for the income statement and for receiptsByAccount: a type added to just one of them
 * would make their totals differ.
 */
const TAKING = [...SERVICE, WASH, SALE, SALE_RETURN, ...CARD_BILLS, RECEIPT, OTHER_INCOME, INSURANCE]
/** The money that came in. What an insurance bill pays on to the insurers takes nothing off it. */
const cashTaken = (query: Fields) =>
  ofTypes(moneyIn(query, 'account'), ...TAKING).filter(
    ({ bill, amount }) => bill.master.BillType !== INSURANCE || amount > 0,
  )
const headSum = (found: Bill[], field: string) => sum(found, ({ master }) => master[field])

/**
 * Turnover and costs come from the settled business, stock and money from their ledgers, purchases
 * and expenses from the bills. All are limited by the same query, and the profit lines are worked
 * out from the heads of the groups.
 */
export function incomeStatement(query: Fields) {
  const business = businessIn(query)
  const of = (...types: number[]) => outputOf(business.filter(({ BillType }) => types.includes(BillType)))
  const [sales, returns, services, washes] = [of(SALE), of(SALE_RETURN), of(...SERVICE), of(WASH)]
  const moves = stockIn(query)
  const cash = cashTaken(query)
  const waived = (book: Book) => totalOf(moneyIn(query, book).filter(({ why }) => why === 'waived'))
  const otherIncome = totalOf(ofTypes(cash, OTHER_INCOME))
  const received = (flag: string) => sum(receiptsIn(query), (row) => row.flagthisperiod === flag && row.RecvMoney)
  // Purchases less purchase returns for one field of the head; counts can narrow both sides alike.
  const bought = (field: string, counts = (_bill: Bill) => true) =>
    cents(
      headSum(billsIn(query, PURCHASE).filter(counts), field) -
        headSum(billsIn(query, PURCHASE_RETURN).filter(counts), field),
    )
  // Fees on purchases with FlagShareOtherFee set are left out here and do not appear among the
  // expenses.
  const purchaseFees = bought('OtherFee', ({ master }) => !figure(master.FlagShareOtherFee))
  const [taking, insured] = [billsIn(query, ...TAKING), billsIn(query, INSURANCE)]

  const turnover = group('benqiyingyezonge', '本期营业总额', [
    line('xiaoshoujine', '销售金额', sales.Worth),
    line('xiaoshoutuihuijine', '销售退回金额', returns.Worth),
    line('fuwuyewujine', '服务业务金额', services.Worth),
    line('xicheyewujine', '洗车业务金额', washes.Worth),
  ])
  // What leaves stock has a negative value, so own use is turned round to stand as a cost. If
  // there was none, the minus would give -0, which the last step makes a plain 0.
  const costs = group('chengbenzonge', '成本总额', [
    line('xiaoshouchengben', '销售成本', sales.CostMoney),
    line('xiaotuichengben', '销退退货成本', returns.CostMoney),
    line('fuwuchengben', '服务业务成本', services.CostMoney),
    line('xichechengben', '洗车成本', washes.CostMoney),
    line('neibulingliaochengben', '内部领料成本', -valueOf(ofTypes(moves, OWN_USE)) || 0),
  ])
  const others = [
    line('mianshousunshi', '本期免收损失', waived('receivable')),
    line('mianfushouyi', '本期免付收益', cents(bought('BillCheapMoney') - waived('payable'))),
    line('pandianjine', '本期盘点盘盈盘亏金额合计', valueOf(ofTypes(moves, STOCK_TAKING))),
    line(
      'daibanlirun',
      '代办利润',
      cents(headSum(insured, 'SYReturnMoney') + headSum(insured, 'JQReturnMoney') - headSum(insured, 'BillCheapMoney')),
    ),
    line('qita', '其他', otherIncome),
  ]
  const byDepartment = grouped(billsIn(query, EXPENSE), ({ master }) => master.DeptName || '其他')
  const expenses = group('feiyong', '费用总额', [
    ...byDepartment.map(([name, claims]) => line(`fee-${name}`, name, headSum(claims, 'FeeMoneySum'))),
    ...(purchaseFees ? [line('fee-purchase', '采购其他费用', purchaseFees)] : []),
  ])

  // The heads of the groups are the totals, so the figures that other reports take from here equal
  // the lines shown.
  const totals = {
    YingYeE: turnover[0]!.Money,
    YingYeChengBen: costs[0]!.Money,
    FeiYong: expenses[0]!.Money,
    QiTa: sum(others, ({ Money }) => Money),
  }
  // A turnover of 10000 with costs of 6000 gives a gross profit of 4000; with others at -100 and
  // expenses of 1500 the net profit is 2400.
  const grossProfit = cents(totals.YingYeE - totals.YingYeChengBen)
  const ChunLiRun = cents(grossProfit + totals.QiTa - totals.FeiYong)
  // Other income is part of the cash taken, so it is subtracted from the first line of the
  // receipts before it gets its own. The head of that group is therefore the whole of the cash.
  const lines = [
    ...turnover,
    ...costs,
    line('maolirun', '本期毛利润', grossProfit),
    ...others,
    ...expenses,
    line('chunlirun', '本期纯利润', ChunLiRun),
    ...group('benqixiankuanshishou', '本期现款实收', [
      line('xiankuan', '现款', cents(totalOf(cash) - otherIncome)),
      line('qitashouru', '其他收入', otherIncome),
    ]),
    ...group('kaquan', '本期卡券实收', [
      line('huiyuanka', '会员卡', headSum(taking, 'UseSCardMoney')),
      line('quanbao', '券包优惠', headSum(taking, 'QuanBaoMoneySum')),
      line('integralasmoney', '积分抵扣额', headSum(taking, 'UseMCardIntegralAsMoney')),
    ]),
    line('benqishoubenqi', '本期收本期', received('1')),
    line('benqishoutaqi', '本期收它期', received('0')),
  ]
  // The bills are handed back as well, so that BB01006 can work on them without a second search.
  return { lines, business, ...totals, ChunLiRun }
}

type Kinds = [code: string, title: string, types: number[]][]
const IN: Kinds = [
  ['caigouruku', '采购入库', [10102, 10301]],
  ['pandianruku', '盘点入库', [STOCK_TAKING]],
  ['diaoboruku', '调拨入库', [10403]],
]
const OUT: Kinds = [
  ['xiaoshouchuku', '销售出库', [SALE, 10302]],
  ['fuwuchuku', '服务出库', [...SERVICE, WASH, 10306]],
  ['fuwuInnerchuku', '内部领料出库', [OWN_USE]],
  ['diaobochuku', '调拨出库', [10402]],
]

/**
 * Moves of a type that no kind names fall into the rest, so the group leaves none out. Amounts are
 * shown without sign, since the group already tells the direction.
 */
function byKind(moves: StockEntry[], kinds: Kinds, rest: [code: string, title: string]) {
  const known = kinds.flatMap(([, , types]) => types)
  const other = moves.filter(({ bill }) => !known.includes(bill.master.BillType))
  return [
    ...kinds.map(([code, title, types]) => line(code, title, Math.abs(valueOf(ofTypes(moves, ...types))))),
    line(...rest, Math.abs(valueOf(other))),
  ]
}

export function stockStatement(query: Fields) {
  const moves = stockIn(query)
  // Dropping the start of the period gives all moves up to its end, and their value is the closing
  // stock.
  const closing = valueOf(stockIn(without(query, '>=')))
  const arrivals = group(
    'benqiruku',
    '本期入库',
    byKind(
      moves.filter(({ Amount }) => Amount > 0),
      IN,
      ['otherruku', '其他入库'],
    ),
  )
  const departures = group(
    'benqichuku',
    '本期出库',
    byKind(
      moves.filter(({ Amount }) => Amount < 0),
      OUT,
      ['otherchuku', '其他出库'],
    ),
  )
  // The opening stock is worked back from the closing one: at 9000, with 3000 in and 1000 out
  // during the period, it was 7000.
  const lines = [
    line('InitMoney', '期初库存', cents(closing - valueOf(moves))),
    ...arrivals,
    ...departures,
    line('benqikucunyue', '本期库存余额', closing),
  ]
  return { lines, RuKuJinE: arrivals[0]!.Money, ChuKuJinE: departures[0]!.Money }
}

/**
 * The keys are the values of type in the query. Some of the fields read here come from datedHead,
 * so pass its result and not the bare head.
 */
const GROUPED_BY: Record<string, (head: Fields) => unknown> = {
  1: (head) => head.BillType,
  2: (head) => head.BillDate.slice(0, 10),
  3: (head) => head.PersonName,
  4: (head) => head.OperatorName,
  5: (head) => head.ClientName,
}

export function receiptsByAccount(query: Fields) {
  const cash = cashTaken(query)
  // The key is made text so that it compares equal to the one that grouped returns for the row. A
  // type without an entry puts everything into one group with an empty name.
  const groupOf = (bill: Bill) => String(GROUPED_BY[query.type]?.(datedHead(bill)) ?? '')
  // Each account found in the cash gets a column, Col0, Col1 and so on, in order of appearance.
  // The numbers can change with the query, so a client must read them from this list.
  const list = [...new Set(cash.map(({ holder }) => holder))].map((CashBankCode, place) => ({
    CashBankCode,
    OTCol: `Col${place}`,
  }))
  // Rows start from the bills, not from the cash, because a bill paid wholly by card or coupon has
  // no entry in an account yet belongs in the report.
  const rows = grouped(billsIn(query, ...TAKING), groupOf).map(([OpBillType, found]) => {
    const own = cash.filter(({ bill }) => groupOf(bill) === OpBillType)
    const amounts = {
      ...Object.fromEntries(
        list.map(({ CashBankCode, OTCol }) => [OTCol, totalOf(own.filter(({ holder }) => holder === CashBankCode))]),
      ),
      CardMoney: headSum(found, 'UseSCardMoney'),
      QuanMoney: headSum(found, 'QuanBaoMoneySum'),
      IntegralMoney: headSum(found, 'UseMCardIntegralAsMoney'),
    }
    return { OpBillType, ...amounts, SysSum: sum(Object.values(amounts), figure) }
  })
  // The total is offered as one more column, and groups whose amounts come to zero are left out.
  return { list: [...list, { CashBankCode: '合计', OTCol: 'SysSum' }], rows: rows.filter(({ SysSum }) => SysSum) }
}

shopActions({
  BB01005: (query) => incomeStatement(query).lines,
  BB01035(query) {
    // The flag is worked out by receiptsIn, so it can be compared only afterwards. The page then
    // gets no conditions, as they have all been applied.
    const rows = receiptsIn(query).filter(
      ({ flagthisperiod }) => flagthisperiod === conditionOf(query, 'flagthisperiod'),
    )
    return listPage(rows, { ...query, param: [], orderby: 'BillDate desc' })
  },
  BB01001: (query) => stockStatement(query).lines,
  // Shows what is in stock at the end of the period by type of part, so the moves before its start
  // have to count too.
  BB01002: (query) =>
    grouped(stockIn(without(query, '>=')), ({ PartID }) => partRow(partOf(PartID)).PartTypeName)
      .map(([PartTypeName, moves]) => ({ PartTypeName, CostMoney: valueOf(moves) }))
      .sort((a, b) => b.CostMoney - a.CostMoney),
  BB01033: receiptsByAccount,
})
