/*
 * Adds up the lines of a service-type bill and writes the totals into its `master`. `Calculation`
 * numbers the rows, lets `countedLines` choose the lines and turn the signs of a return, and hands
 * the result to `payerSums`, which splits it by who pays. What the customer owes is then built
 * from the ZF sums, the fees and the management fee. Choosing and turning must come before any
 * adding, since every sum is taken from the lines that `countedLines` returns.
 */
import { Precision } from '@shared/helpers/numbers'
import { isOn, put } from '@shared/helpers/records'
import { isCardLine } from './lineKinds'
import type {
  Item,
  LineState,
  ManagementFee,
  Other,
  Part,
  Payer,
  PricedLine,
  ServiceLines,
  ServiceSums,
} from './records'
import { asQuantity, figure, negative, rounder, sumOf } from './rounding'
import { chargedSum, numberRows } from './sums'

export interface SummedBill extends Partial<ServiceLines> {
  master: ManagementFee & Partial<Record<keyof ServiceSums, unknown>>
}

/** An add-on order, a dispatch bill, a service return. */
export type SumMode = 'zhuijia' | 'diaodu' | 'serviceChargeback'

type Round = (value: unknown) => number

/** Nobody pays for gifts, nor for what the customer brought. */
const PAYER: Partial<Record<LineState, Payer>> = {
  zifei: 'ZF',
  fanxiu: 'ZF',
  baoxian: 'BX',
  sanbao: 'SB',
  shoubao: 'SB',
}

/**
 * A line whose `State` is empty or has no entry in `PAYER`, such as 'zengsong', belongs to no
 * payer. It is missing from the payer sums but still counts in `partMoney` or `itemMoney`.
 */
const paidBy = <Line extends PricedLine>(payer: Payer, lines: Line[]) =>
  lines.filter(({ State }) => State && PAYER[State] === payer)

/**
 * The keys are pieced together, as 'ZFPart' and 'MoneySum', and the cast at the end vouches for
 * them. The compiler does not notice when a key built here and its name in `ServiceSums` drift
 * apart.
 */
function payerSums(parts: Part[], items: Item[]) {
  const sums: Record<string, number> = {}
  function addUp(prefix: string, lines: PricedLine[]) {
    sums[`${prefix}MoneySum`] = chargedSum(lines)
    for (const field of ['CostMoney', 'TaxOutMoney', 'TaxMoney'] as const)
      sums[`${prefix}${field}Sum`] = sumOf(lines, (line) => line[field])
    if (prefix.startsWith('ZF')) sums[`${prefix}OldMoneySum`] = sumOf(lines, (line) => line.OldMoney)
  }
  for (const payer of ['ZF', 'BX', 'SB'] as const) {
    const [ownParts, ownItems] = [paidBy(payer, parts), paidBy(payer, items)]
    sums[`${payer}PartAmountSum`] = sumOf(ownParts, (line) => line.Amount)
    sums[`${payer}ItemManHourSum`] = sumOf(ownItems, (line) => line.ManHour)
    addUp(`${payer}Part`, ownParts)
    addUp(`${payer}Item`, ownItems)
  }
  return sums as Pick<ServiceSums, Extract<keyof ServiceSums, `${Payer}${'Part' | 'Item'}${string}`>>
}

/**
 * Each call gives the same result, because `negative` turns 80 and -80 alike into -80. Setting
 * `State` moves insured and warranty lines to the customer's sums.
 */
const returnedMoney = (line: PricedLine, money: Round) => ({
  optBillType: 'serviceChargeback' as const,
  State: 'zifei' as const,
  TaxInMoney: money(negative(line.TaxInMoney)),
  TaxOutMoney: money(negative(line.TaxOutMoney)),
  TaxMoney: money(negative(line.TaxMoney)),
  OldMoney: money(negative(line.OldMoney)),
  CostMoney: money(negative(line.CostMoney)),
})

function returnFee(fee: Other, money: Round) {
  fee.optBillType = 'serviceChargeback'
  // One negative sum marks the fee as turned already, and then both are left alone.
  if (fee.CostMoney < 0 || fee.TaxInMoney < 0) return
  fee.CostMoney = money(negative(fee.CostMoney))
  fee.TaxInMoney = money(negative(fee.TaxInMoney))
}

/** The lines that count. A return turns the signs of items and fees on the bill itself, of goods only in a copy. */
function countedLines(mode: SumMode | undefined, parts: Part[], items: Item[], fees: Other[], money: Round) {
  if (mode === 'zhuijia') {
    // A line without the flag counts as confirmed; only a flag that is present and off leaves it
    // out. Fees are not filtered but marked as confirmed.
    const confirmed = (line: PricedLine) => line.FlagAdd == null || isOn(line.FlagAdd)
    for (const fee of fees) fee.FlagAdd = 1
    return { parts: parts.filter(confirmed), items: items.filter(confirmed) }
  }
  if (mode !== 'serviceChargeback') return { parts, items }
  // The hours are turned along with the money, so `ZFItemManHourSum` becomes negative too.
  for (const line of items) put(line, returnedMoney(line, money), { ManHour: asQuantity(negative(line.ManHour)) })
  for (const fee of fees) returnFee(fee, money)
  const returned = (line: Part) => ({
    ...line,
    ...returnedMoney(line, money),
    Amount: asQuantity(negative(line.Amount)),
  })
  return { parts: parts.map(returned), items }
}

/**
 * Writes the sums of a service-type bill into its head, and returns what it comes to at list prices. A dispatch bill
 * has no goods of its own: it counts those of `other`.
 */
export function Calculation(bill: SummedBill, mode?: SumMode, other?: SummedBill) {
  const { master, Item = [], Other: fees = [], Repairer = [] } = bill
  const [money, hours] = [rounder(Precision.money), rounder(Precision.two)]
  // Without `other`, a dispatch bill falls back on its own goods.
  const goodsBill = (mode === 'diaodu' && other) || bill
  // Numbering comes before the filter, so unconfirmed lines are handed over too. The goods of
  // `other` are not numbered here.
  for (const lines of [bill.Part, Item, fees]) numberRows(lines)
  const { parts, items } = countedLines(mode, goodsBill.Part ?? [], Item, fees, money)

  const paid = payerSums(parts, items)
  // Takes in all counted goods, whoever pays. Rounding after each addition keeps binary
  // remainders, as in 0.1 + 0.2, from piling up.
  const partMoney = parts.reduce((sum, line) => money(sum + figure(line.TaxInMoney)), 0)
  const otherMoney = sumOf(fees, (fee) => money(fee.TaxInMoney))
  const otherCost = sumOf(fees, (fee) => money(fee.CostMoney))

  // A return pays card lines back both ways, so they count on both sides.
  const notByCard = (lines: PricedLine[]) =>
    money(chargedSum(mode === 'serviceChargeback' ? lines : lines.filter((line) => !isCardLine(line))))
  const [UnUseCardPartMoneySum, UnUseCardItemMoneySum] = [notByCard(parts), notByCard(items)]

  // The base is the customer's own lines only: 80 of items at 0.1 and 100 of goods at 0.05 give 8
  // + 5 = 13. An empty rate counts as 0.
  const feeOn = (sum: number, rate: unknown) => (isOn(master.FlagManageMoney) ? money(sum * figure(rate)) : 0)
  const ItemManageMoney = feeOn(paid.ZFItemMoneySum, master.ItemManageRate)
  const PartManageMoney = feeOn(paid.ZFPartMoneySum, master.PartManageRate)
  const ManageMoney = ItemManageMoney + PartManageMoney
  // With those figures and a fee of 20, this is 80 + 100 + 13 + 20 = 213. Insured and warranty
  // lines stay out.
  const owed = money(paid.ZFItemMoneySum + paid.ZFPartMoneySum + ManageMoney + otherMoney)

  // `CostMoneySum` likewise holds only the costs of the customer's lines and of the fees.
  put(master, paid, {
    BXMoneySum: paid.BXPartMoneySum + paid.BXItemMoneySum,
    SBMoneySum: paid.SBPartMoneySum + paid.SBItemMoneySum,
    partMoney,
    itemMoney: money(chargedSum(items)),
    otherMoney,
    OtherItemMoneySum: otherMoney,
    OtheItemCostMoneySum: otherCost,
    UseMCardItemPartMoney: money(chargedSum([...parts, ...items].filter(isCardLine))),
    UnUseCardPartMoneySum,
    UnUseCardItemMoneySum,
    UnUseCardMoneySum: money(UnUseCardPartMoneySum + UnUseCardItemMoneySum),
    ItemManageMoney,
    PartManageMoney,
    ManageMoney,
    CostMoneySum: money(paid.ZFItemCostMoneySum + paid.ZFPartCostMoneySum + otherCost),
    AssignManHourSum: hours(sumOf(Repairer, (row) => hours(row.AssignManHour))),
    BillMoneySum: owed,
    ShouldMoney: owed,
  } satisfies Partial<ServiceSums>)

  // These names carry no payer, yet they hold the customer's confirmed lines only.
  if (mode === 'zhuijia') {
    master.PartAmountSum = money(paid.ZFPartAmountSum)
    master.PartMoneySum = money(paid.ZFPartMoneySum)
    master.ItemManHourSum = money(paid.ZFItemManHourSum)
    master.ItemMoneySum = money(paid.ZFItemMoneySum)
  }
  // The goods came from the other bill, so its head gets their total as well.
  if (goodsBill !== bill) put(goodsBill.master, { partMoney, itemMoney: 0 })

  // Unlike `owed`, this covers the lines of every payer and the gifts. Fees have no list price and
  // enter at what is charged.
  const listed = (lines: PricedLine[]) => sumOf(lines, (line) => line.OldMoney)
  return money(listed(parts) + listed(items) + otherMoney + ManageMoney)
}
