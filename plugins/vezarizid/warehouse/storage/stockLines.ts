// The rules of the lines that move the goods of a sale, a purchase or a return.
import { newGuid } from '@shared/helpers/ids'
import { nameAndCode } from '@shop/parts/blocks/texts'
import { costOf, partAmount } from '@shop/pricing/partMoney'
import { asMoney, asPrice, asQuantity, figure, sumOf } from '@shop/pricing/rounding'
import { numberRows } from '@shop/pricing/sums'
import { MOVED, partTexts } from '../partTexts'
import type { MoveFigure, StockBill, StockLine, StockSourceLine } from '../records'

/** How one kind of source names what is due and what has moved. A return's goods move the other way. */
export interface Movement {
  due: MoveFigure
  moved: MoveFigure
  sign: 1 | -1
}

export const openQuantity = (source: StockSourceLine, { due, moved }: Movement) =>
  asQuantity(figure(source[due]) - figure(source[moved]))

/** Takes all that is open. Warehouse and cost are still to be looked up. */
export function stockLine(source: StockSourceLine, movement: Movement, BillID: string): StockLine {
  const Amount = movement.sign * openQuantity(source, movement) || 0
  const UnitMultiple = figure(source.UnitMultiple) || 1
  const TaxInPrice = asPrice(source.TaxInPrice)
  const TaxOutPrice = asMoney(source.TaxOutPrice)
  const links = {
    OpBillType: source.BillType,
    OpBillID: source.BillID,
    OpBillNo: source.BillNo,
    OpBillDate: source.BillDate,
    OpDetailID: source.ID,
    OrderdOpBillType: source.OrderBillType,
    OrderdOpBillID: source.OrderBillID,
    OrderdOpBillNo: source.OrderBillNo,
    OrderdOpDetailID: source.OrderDetailID,
  }
  const line: Partial<StockLine> = {
    ...partTexts(source, MOVED),
    ...links,
    ID: newGuid(),
    BillID,
    DetailRemark: '',
    UnStorageAmount: Amount,
    Amount,
    UnitMultiple,
    BaseUnitAmount: Amount * UnitMultiple,
    TaxRate: figure(source.TaxRate),
    TaxInPrice,
    TaxInMoney: asMoney(TaxInPrice * Amount),
    TaxOutPrice,
    TaxOutMoney: asMoney(TaxOutPrice * Amount),
  }
  return line as StockLine
}

export function followQuantity(line: StockLine) {
  partAmount(line)
  line.CostMoney = costOf(line)
}

export const amountSum = (lines: StockLine[]) => asQuantity(sumOf(lines, (line) => line.Amount))

export function sumStock({ master, details }: Pick<StockBill, 'master' | 'details'>) {
  numberRows(details)
  master.AmountSum = amountSum(details)
  master.BAmountSum = asQuantity(sumOf(details, (line) => line.Amount * line.UnitMultiple))
  master.CostMoneySum = asMoney(sumOf(details, (line) => line.CostMoney))
}

/** Words the first line that moves more than is open. */
export function overdrawnLine(lines: StockLine[]) {
  const index = lines.findIndex(({ Amount, UnStorageAmount }) => Math.abs(Amount) > Math.abs(UnStorageAmount))
  const line = lines[index]
  return line && `第${index + 1}行：${nameAndCode(line)}数量(绝对值)不能大于可出库数量(绝对值)`
}
