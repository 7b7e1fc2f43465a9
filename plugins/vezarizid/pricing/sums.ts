import { Freight } from '@shop/purchase/records'
import { isCardLine } from './lineKinds'
import type { Item, Part } from './records'
import { asMoney, figure, sumOf } from './rounding'

export const numberRows = (lines: { RowNO?: number }[] = []) => lines.forEach((line, index) => (line.RowNO = index + 1))

export const chargedSum = (lines: { TaxInMoney: unknown }[]) => sumOf(lines, (line) => line.TaxInMoney)

type Sums<Names extends string> = Partial<Record<Names, unknown>>

interface GoodsBill<Head> {
  master: Head
  Part?: Part[]
  details?: Part[]
}

/** For sale bills, sale orders and take-part bills. Returns what the lines come to at list prices. */
export function salePrice(bill: GoodsBill<Sums<'UseMCardItemPartMoney' | 'TaxInMoneySum' | 'TaxOutMoneySum'>>) {
  const lines = bill.Part ?? bill.details ?? []
  numberRows(lines)
  bill.master.UseMCardItemPartMoney = asMoney(chargedSum(lines.filter(isCardLine)))
  bill.master.TaxInMoneySum = asMoney(chargedSum(lines))
  bill.master.TaxOutMoneySum = asMoney(sumOf(lines, (line) => line.TaxOutMoney))
  return asMoney(sumOf(lines, (line) => line.OldMoney))
}

export function refundPrice({ master, details = [] }: GoodsBill<Sums<'UseCardItemPartMoney' | 'TaxInMoneySum'>>) {
  numberRows(details)
  master.UseCardItemPartMoney = asMoney(chargedSum(details.filter(isCardLine)))
  master.TaxInMoneySum = asMoney(chargedSum(details))
}

type NetSums = 'TaxOutMoneySum' | 'TaxMoneySum' | 'BillMoneySum' | 'ShouldMoney'
type PurchaseHead = Sums<NetSums | 'AmountSum' | 'BAmountSum' | 'TaxInMoneySum' | 'WuLiuPayType' | 'WuLiuFee'>

export function purchasePrice({ master, details = [] }: GoodsBill<PurchaseHead>) {
  const total = (field: keyof Part) => asMoney(sumOf(details, (line) => line[field]))
  const freight = figure(master.WuLiuPayType) === Freight.advanced ? figure(master.WuLiuFee) : 0
  numberRows(details)
  master.AmountSum = total('Amount')
  master.BAmountSum = total('BaseUnitAmount')
  master.TaxOutMoneySum = total('TaxOutMoney')
  master.TaxMoneySum = total('TaxMoney')
  master.TaxInMoneySum = total('TaxInMoney')
  master.BillMoneySum = master.ShouldMoney = asMoney(chargedSum(details) + freight)
}

interface WashBill {
  master: Sums<NetSums | 'CostMoneySum' | 'UseMCardItemPartMoney'>
  items?: Item[]
}

export function CalculationWash({ master, items = [] }: WashBill) {
  master.CostMoneySum = sumOf(items, (line) => line.CostMoney)
  master.TaxOutMoneySum = sumOf(items, (line) => line.TaxOutMoney)
  master.TaxMoneySum = sumOf(items, (line) => line.TaxMoney)
  master.UseMCardItemPartMoney = chargedSum(items.filter(isCardLine))
  master.ShouldMoney = chargedSum(items)
  master.BillMoneySum = asMoney(master.ShouldMoney)
}
