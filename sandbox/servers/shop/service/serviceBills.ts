// Service bills, full repairs and service returns: one type, told apart by `BillKind`.
import { BillKind, Process } from '../../../../plugins/vezarizid/service/records'
import { type Fields, refuse } from '../../../core/http'
import { now } from '../../../core/time'
import {
  baseAmount,
  type Bill,
  billKind,
  cents,
  costBack,
  figure,
  goodsMove,
  goodsOf,
  invoiceDue,
  isSettled,
  issuedFor,
  type Kind,
  onBills,
  pointsLost,
  post,
  refuseOddTotal,
  stockLedger,
  sum,
  takingFigures,
  takings,
} from '../books'
import { carByPlate } from '../customers/cars'
import { coveredMoney, insurersShare } from '../insurance/claims'
import { Right, shopActions } from '../server'

export { BillKind, Process }

export const isReturn = ({ master }: Bill) => figure(master.BillKind) === BillKind.return

/** A bill is as far as its items are. */
export function processOfItems({ Item = [] }: Bill) {
  const states = (Item as Fields[]).map((line) => figure(line.Process))
  if (!states.some(Boolean)) return Process.undispatched
  if (states.includes(Process.working)) return Process.working
  if (states.includes(Process.paused)) return Process.paused
  if (states.every((state) => state === Process.finished)) return Process.finished
  return states.includes(Process.finished) ? Process.working : Process.dispatched
}

/** A full repair enters the shop, and leaves it for the cash desk, by actions of its own. */
function processOf(bill: Bill, before?: Bill) {
  if (figure(bill.master.BillKind) !== BillKind.fullRepair) return processOfItems(bill)
  const stage = before?.master.Process ?? Process.expected
  return stage === Process.expected || stage === Process.toSettle ? stage : processOfItems(bill)
}

const isIssued = ({ ID }: Fields) => issuedFor(ID) > 0

/** The customer's own parts and the lines of an adjustment never were in stock. */
export const isFromStock = ({ State, FlagFalse }: Fields) => State !== 'zibei' && !figure(FlagFalse)

function keepIssuedParts(bill: Bill, before: Bill) {
  for (const issued of goodsOf(before).filter(isIssued)) {
    const line = goodsOf(bill).find(({ ID }) => ID === issued.ID)
    const isKept = line && isFromStock(line) && line.PartID === issued.PartID && baseAmount(line) >= issuedFor(line.ID)
    if (!isKept) refuse(`商品【${issued.PartName}】已出库，请先退库`)
  }
}

/** What has still to leave the warehouse for these lines, or to come back with a return. */
const goodsDue = (bill: Bill, lines = goodsOf(bill)) =>
  lines.filter(isFromStock).flatMap((line) => {
    const back = Math.abs(baseAmount(line))
    if (isReturn(bill)) return goodsMove(bill, line, back, costBack(line.BackServicePartdID, back))
    const change = issuedFor(line.ID) - baseAmount(line)
    return change ? goodsMove(bill, line, change) : []
  })

export const linesOf = ({ Part = [], Item = [], Other = [] }: Bill): Fields[] => [...Part, ...Item, ...Other]

/** What a line counts for when it comes back: goods by their quantity, work and fees once. */
export const returnAmount = (line: Fields) => (line.PartID ? Math.abs(baseAmount(line)) : 1)

/** How much of a settled line has come back. Each line of a return names the one that it takes back. */
function cameBack({ ID }: Fields) {
  const returned = serviceBills.settled().filter(isReturn).flatMap(linesOf)
  return sum(returned, (line) => line.BackServicePartdID === ID && returnAmount(line), 6)
}

export const returnableOf = (line: Fields) => returnAmount(line) - cameBack(line)

/** What a member card's contents pay for. */
export const cardMoney = (bill: Bill) => sum(linesOf(bill), (line) => figure(line.FlagCard) && line.TaxInMoney)

/**
 * A package of a member card was paid as one use, though its goods are returned line by line. The card gets that use
 * back with the last of them.
 */
function packageBack(bill: Bill, line: Fields): Fields[] {
  const sold = linesOf(serviceBills.find({ ID: bill.master.BackBillID }) ?? bill)
  const { CardID, PackageID } = sold.find(({ ID }) => ID === line.BackServicePartdID) ?? {}
  if (!CardID || !PackageID) return [line]
  const goesNow = ({ ID }: Fields) => sum(linesOf(bill), (own) => own.BackServicePartdID === ID && returnAmount(own), 6)
  const isBack = sold
    .filter((other) => other.CardID === CardID && other.PackageID === PackageID)
    .every((other) => returnableOf(other) <= goesNow(other))
  return isBack ? [{ ...line, PackageID }] : []
}

/**
 * A return carries the rows of the bill that it returns, whose advances and coupons are used already. What a card had
 * paid goes back to the card, so the customer has no claim to it.
 */
const returned = (bill: Bill): Bill => ({
  ...bill,
  Item: bill.Item?.flatMap((line: Fields) => packageBack(bill, line)),
  Part: bill.Part?.flatMap((line: Fields) => packageBack(bill, line)),
  master: { ...bill.master, PreRecvMoney: 0, QuanBaoMoneySum: 0, UseMCardItemPartMoney: cardMoney(bill) },
})

/** A return names no card, so the one that had earned points is that of its source. */
function pointsBack({ master: { BackBillID, ThisRecvMoney } }: Bill) {
  const MCardID = serviceBills.find({ ID: BackBillID })?.master.MCardID
  const earlier = serviceBills.settled().filter(({ master }) => master.BackBillID === BackBillID)
  const before = -sum(earlier, ({ master }) => master.ThisRecvMoney)
  return MCardID ? [pointsLost(MCardID, [BackBillID], -figure(ThisRecvMoney), before)] : []
}

export const serviceBills: Kind = billKind({
  type: 30101,
  prefix: 'FW',
  right: 1615,
  reverseRight: [1616, Right.open],
  actions: { load: 'FW02004', save: 'FW02005', void: 'FW02006', settle: 'FW02008', reverse: 'FW02013' },
  owns: { FlagEHealth: 0 },
  complete(bill, before) {
    if (before) keepIssuedParts(bill, before)
    bill.master.Process = processOf(bill, before)
  },
  check(bill) {
    if (![bill.Item, bill.Part, bill.Other].some((lines) => lines?.length)) refuse('单据没有项目、商品或其他费用')
    insurersShare(bill)
  },
  goods: goodsDue,
  money(bill) {
    refuseOddTotal(bill)
    const ofCustomer = isReturn(bill) ? [...takings(returned(bill)), ...pointsBack(bill)] : takings(bill)
    return [...ofCustomer, ...invoiceDue('invoiceOut', bill), ...insurersShare(bill)]
  },
  figures(bill) {
    const otherCost = sum<Fields>([...(bill.Item ?? []), ...(bill.Other ?? [])], (line) => line.CostMoney)
    const ofCustomer = takingFigures(bill, otherCost)
    return { ...ofCustomer, Gain: cents(ofCustomer.Gain + coveredMoney(bill)) }
  },
  /** What moves no stock has only its own mark. */
  toWire(bill) {
    const flagOut = (line: Fields) => (isFromStock(line) ? Number(isIssued(line)) : figure(line.FlagOut))
    return { ...bill, Part: goodsOf(bill).map((line) => ({ ...line, FlagOut: flagOut(line) })) }
  },
  isDraft: (bill) => !isSettled(bill) && figure(bill.master.BillKind) === BillKind.service,
})

const isServiceBill = ({ master }: Bill) => master.BillType === serviceBills.type

/** A car's record keeps up with its visits. */
function tellCar({ CarCode, ThisMileage, NextMainTainMileage, NextMainTainDate }: Fields) {
  const car = CarCode && carByPlate(CarCode)?.master
  if (!car) return
  car.MileageLast = Math.max(figure(car.MileageLast), figure(ThisMileage))
  if (figure(NextMainTainMileage)) car.NextMaintainMileage = figure(NextMainTainMileage)
  if (NextMainTainDate) car.NextMaintainDate = NextMainTainDate
}

onBills({
  voiding(bill) {
    if (isServiceBill(bill) && goodsOf(bill).some(isIssued)) refuse('该单据有已出库的商品，请先退库')
  },
  settled(bill) {
    if (!isServiceBill(bill)) return
    bill.master.ServiceSettleDate ||= bill.master.BillSettleTime
    tellCar(bill.master)
  },
})

/** Takes parts out of stock before the settlement. Lines that are out already stay as they are. */
export const issueParts = (bill: Bill, lines: Fields[], at = now()) =>
  post(goodsDue(bill, lines), { bill, at, ahead: true })

function takePartsBack(bill: Bill, lines: Fields[]) {
  const back = lines.flatMap((line) => {
    const moves = stockLedger.filter(({ DetailID }) => DetailID === line.ID)
    const from = { ...line, StorageID: moves.at(-1)?.StorageID }
    return isIssued(line) ? [goodsMove(bill, from, issuedFor(line.ID), -sum(moves, (move) => move.CostMoney))] : []
  })
  post(back, { bill, at: now(), ahead: true })
}

/** A new-energy car's plate has one character more. */
const NEW_ENERGY_PLATE = 8

shopActions({
  FW02049({ ID }) {
    const bill = serviceBills.get({ ID })
    const hasPictures = ['CarImg', 'RepaireImg', 'CompleteImg'].some((group) => bill[group]?.length)
    if (bill.master.CarCode?.length === NEW_ENERGY_PLATE && !hasPictures) refuse('新能源车辆请先上传维修图片')
    return '图片检查通过'
  },
  FW02009({ ID, DetailID, Flag }) {
    const bill = serviceBills.get({ ID })
    if (isSettled(bill)) refuse('该单据已结算')
    if (isReturn(bill)) refuse('退单的商品在结算时入库')
    const ids = new Set(String(DetailID).split(',').filter(Boolean))
    const lines = [...ids].map((id) => goodsOf(bill).find((line) => line.ID === id) ?? refuse('请先保存单据'))
    if (figure(Flag)) takePartsBack(bill, lines)
    else issueParts(bill, lines)
    for (const line of lines) line.FlagOut = Number(!figure(Flag))
  },
})
