/*
 * Moves goods between companies in up to three steps: a request, a sending that takes goods out,
 * and a receipt that takes them in. `headFrom` and `linesFrom` make the next bill from its source,
 * and the new lines keep the source's bill and line IDs. What is still open is worked out from the
 * bills that drew on a line, so limits and finished states follow those bills. A receipt can in
 * turn be the source of a new sending.
 */
import { type Fields, refuse } from '../../../core/http'
import { listPage } from '../../../core/listQuery'
import {
  baseAmount,
  type Bill,
  billById,
  billKind,
  cents,
  checkGoods,
  drawnFrom,
  figure,
  goodsIn,
  goodsOf,
  goodsOut,
  inUnitOf,
  isSettled,
  type Kind,
  stockLedger,
  sum,
} from '../books'
import { warehouses } from '../company'
import { partOf, partRow } from '../parts/catalogue'
import { companies } from '../people'
import { type Caller, Right, shopActions } from '../server'
import { refuseOverdrawn, settledList, sourceOf } from './sources'

function ofCompany(code: string) {
  const company = companies.find(({ EntInnerCode }) => EntInnerCode === code) ?? refuse('请选择对方公司')
  return { ClientID: code, ClientCode: company.EntCode, ClientName: company.EntName }
}

function completeTransfer(bill: Bill) {
  const { master } = bill
  if (master.ClientID === master.EntInnerCode) refuse('不能与本公司调拨')
  // The other company's code and name come from the company list and overwrite whatever was sent.
  Object.assign(master, ofCompany(master.ClientID), {
    PersonName: master.OperationName || master.OperatorName,
    AmountSum: sum(goodsOf(bill), (line) => line.Amount, 6),
    BillMoneySum: sum(goodsOf(bill), (line) => line.TaxInMoney),
  })
  // A request's lines are sent without their parts' descriptions.
  bill.details = goodsOf(bill).map((line) => {
    const { PartCode, PartBrand, PartSpec, CarType } = partRow(partOf(line.PartID))
    // `line` is spread last, so the part's description fills only the fields that the line does
    // not have.
    return { PartCode, PartBrand, PartSpec, CarType, ...line }
  })
}

function checkMovedGoods(bill: Bill) {
  checkGoods(bill)
  // `linesFrom` copies the source's `StorageID`, which can be a warehouse of the other company;
  // such a line is refused until it names one of the bill's own.
  const own = warehouses.filter(({ EntInnerCode }) => EntInnerCode === bill.master.EntInnerCode)
  for (const { StorageID, PartName } of goodsOf(bill))
    if (!own.some(({ ID }) => ID === StorageID)) refuse(`商品【${PartName}】的仓库不属于本公司`)
}

/** In the line's own unit: what the settled bills of a kind have taken of it, and what they have left. */
const takenBy = (kind: Kind, line: Fields) => inUnitOf(line, drawnFrom(line, kind.all()))
/**
 * This one stays in base units, so callers convert it with `inUnitOf` before it is shown: a line
 * of 10 with 4 drawn leaves 6.
 */
const leftBy = (kind: Kind) => (line: Fields) => baseAmount(line) - drawnFrom(line, kind.all())

/**
 * Bill and lines are copied, so the computed fields reach the answer without being written to the
 * stored bill, and they win over values saved in a line.
 */
const withLines = (more: (line: Fields) => Fields) => (bill: Bill) => ({
  ...bill,
  details: goodsOf(bill).map((line) => ({ ...line, ...more(line) })),
})

const toSend = (source: Fields): Fields => ({ CanOutAmount: inUnitOf(source, leftBy(outBills)(source)) })

/** Without prices of its own, a transfer hands the goods on at what they cost the sender. */
function toReceive(source: Fields): Fields {
  // The `!` relies on a settled sending, whose goods are in the ledger; callers have to make sure
  // of that.
  const sent = stockLedger.find(({ DetailID }) => DetailID === source.ID)!
  // Goods that go out are booked at a negative cost, so the sign is turned: -50 in the ledger is
  // worth 50.
  const worth = figure(sent.bill.master.FlagChangePrice) ? figure(source.TaxInMoney) : -sent.CostMoney
  const received = sum(inBills.settled().flatMap(goodsOf), (line) => line.OpDetailID === source.ID && line.TaxInMoney)
  // The open money is a remainder, not price times amount, so rounding is made up at the end: 3
  // pieces worth 100 have a price of 33.33, and after two receipts at 33.33 the last gets 33.34.
  return {
    TaxInPrice: cents(worth / source.Amount),
    CanInAmount: inUnitOf(source, leftBy(inBills)(source)),
    CanInMoney: cents(worth - received),
  }
}

/** A draft's limits are those of today, not of the day it was saved. */
function limitsOf(line: Fields, limits: (source: Fields) => Fields) {
  // Without a settled source the result is undefined, and spreading that adds no limits to the
  // line.
  const source = sourceOf(line)
  return source && limits(source)
}

const isDrawnOut = (bill: Bill, by: Kind) => goodsOf(bill).every((line) => leftBy(by)(line) <= 0)

/**
 * `Kind` is written out because these kinds refer to one another and TypeScript cannot infer a
 * type that depends on itself. The references sit inside functions, so `outBills` is defined by
 * the time they run.
 */
export const requestBills: Kind = billKind({
  type: 10401,
  prefix: 'QD',
  right: 1280,
  actions: { load: 'KC05001', save: 'KC05002', void: 'KC05003', settle: 'KC05004' },
  owns: { FlagForced: 0 },
  complete: completeTransfer,
  check: checkGoods,
  // `FlagFinish` is 2 for a forced end, 1 when the request is settled and fully sent, and 0
  // otherwise.
  figures: (bill) => ({
    FinishAmountSum: sum(goodsOf(bill), (line) => takenBy(outBills, line), 6),
    FlagFinish: bill.master.FlagForced ? 2 : Number(isSettled(bill) && isDrawnOut(bill, outBills)),
  }),
  toWire: withLines((line) => ({ FinishAmount: takenBy(outBills, line) })),
})

export const outBills: Kind = billKind({
  type: 10402,
  prefix: 'DC',
  right: 1282,
  reverseRight: [1296, Right.open],
  actions: { load: 'KC06001', save: 'KC06002', void: 'KC06003', settle: 'KC06004', reverse: 'KC06009' },
  complete: completeTransfer,
  check(bill) {
    checkMovedGoods(bill)
    // A sending without a source has nothing to draw on, so it is done here.
    if (!figure(bill.master.OpBillType)) return
    // `sourceList` does not offer a forced request, but a bill drafted before the forcing still
    // points to it.
    if (billById(bill.master.OpID)?.master.FlagForced) refuse('源请调单已强制完成')
    refuseOverdrawn(bill, leftBy(outBills))
  },
  goods: (bill) => goodsOut(bill),
  figures: (bill) => ({ InAmountSum: sum(goodsOf(bill), (line) => takenBy(inBills, line), 6) }),
  toWire: withLines((line) => ({ InAmount: takenBy(inBills, line), ...limitsOf(line, toSend) })),
})

export const inBills: Kind = billKind({
  type: 10403,
  prefix: 'DR',
  right: 1285,
  reverseRight: [1297, Right.open],
  actions: { load: 'KC07001', save: 'KC07002', void: 'KC07003', settle: 'KC07004', reverse: 'KC07010' },
  complete: completeTransfer,
  check(bill) {
    checkMovedGoods(bill)
    // Unlike a sending, a receipt has no way round this: each line needs a settled source with
    // enough left.
    refuseOverdrawn(bill, leftBy(inBills))
  },
  goods: (bill) => goodsIn(bill),
  toWire: withLines((line) => ({ BackAmount: takenBy(outBills, line), ...limitsOf(line, toReceive) })),
})

/** The head of the next bill, as `company` would make it from this one. */
export function headFrom({ master }: Bill, company: string) {
  const { BillType: OpBillType, ID: OpID, BillNo: OpNo, BillDate, ExceptDate, FlagAccount } = master
  // The other side depends on who makes the next bill: when `001` takes up a request that `001001`
  // made to it, the new bill names `001001`.
  const other = master.EntInnerCode === company ? master.ClientID : master.EntInnerCode
  // Spreading `false` adds nothing, so only a sending passes these two fields on.
  const terms = OpBillType === outBills.type && { ExceptDate, FlagAccount }
  return { OpBillType, OpID, OpNo, BillDate, ...ofCompany(other), ...terms }
}

/** The lines of the next bill, without the limits and counts that belonged to this one. */
export const linesFrom = (bill: Bill) =>
  goodsOf(bill).map((source): Fields => {
    const { CanOutAmount, CanInAmount, CanInMoney, InAmount, BackAmount, FinishAmount, BillID, ...line } = source
    const link = { OpBillType: bill.master.BillType, OpBillID: bill.master.ID, OpDetailID: source.ID }
    // `link` follows `line` because the source line may carry a link of its own; the other way
    // round, a receipt would point at the request instead of the sending.
    return { ...line, ...link, ...(bill.master.BillType === outBills.type ? toReceive : toSend)(source) }
  })

function sourceList(kind: Kind, next: Kind, query: Fields, { person: { EntInnerCode } }: Caller) {
  // A request or a sending is taken up by the company that it names, but received goods are sent
  // on by the company that received them.
  const side = kind === inBills ? 'EntInnerCode' : 'ClientID'
  const open = kind
    .settled()
    .filter((bill) => bill.master[side] === EntInnerCode && !bill.master.FlagForced && !isDrawnOut(bill, next))
  const rows = open.map((bill) => headFrom(bill, EntInnerCode))
  // `headFrom` has moved the source's number to `OpNo`, so a search for `BillNo` must look there.
  return listPage(rows.reverse(), query, { BillNo: ({ OpNo }, wanted) => OpNo === wanted })
}

function openLines(kind: Kind, { BillID }: Fields) {
  const bill = kind.get({ BillID })
  // This must come before `linesFrom`, because `toReceive` needs the ledger entry that an
  // unsettled sending does not have.
  if (!isSettled(bill)) refuse('源单尚未结算')
  return { rows: linesFrom(bill).filter((line) => (line.CanOutAmount ?? line.CanInAmount) > 0) }
}

const sourceKind = ({ flag }: Fields) => (Number(flag) === 2 ? inBills : requestBills)

shopActions({
  KC05005: settledList(requestBills),
  KC06005: settledList(outBills),
  KC07009: settledList(inBills),

  KC05007({ ids }) {
    const bill = requestBills.get({ ID: ids })
    // `FlagFinish` is computed, so it is read through `head`. A second forcing is refused too, as
    // the flag is 2 by then.
    if (!isSettled(bill) || requestBills.head(bill).FlagFinish) refuse('只有未完成的请调单才能强制完成')
    bill.master.FlagForced = 1
  },

  KC06007: (query, caller) => sourceList(sourceKind(query), outBills, query, caller),
  KC06008: (query) => openLines(sourceKind(query), query),
  KC07007: (query, caller) => sourceList(outBills, inBills, query, caller),
  KC07008: (query) => openLines(outBills, query),
})
