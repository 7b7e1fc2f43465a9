// The rules of a transfer's lines. Their prices carry no tax.
import { newGuid } from '@shared/helpers/ids'
import { blanks, put, zeros } from '@shared/helpers/records'
import { fmtPartUnit, transferredMoney } from '@shop/lines/insertion/partLine'
import { costOf, setPartBaseAmount } from '@shop/pricing/partMoney'
import { blankPart } from '@shop/pricing/records'
import { asMoney, asPrice, asQuantity, figure, quotient } from '@shop/pricing/rounding'
import { chargedSum } from '@shop/pricing/sums'
import { MOVED, partTexts } from '../partTexts'
import type { TransferLine } from '../records'

/** A part as the selector, a scan or another bill gives it. */
export type OfferedPart = Pick<TransferLine, 'PartID' | 'PartCode' | 'PartName'> & Partial<TransferLine>

export const transferTotal = (lines: TransferLine[]) => asMoney(chargedSum(lines))

export function transferMoney(line: TransferLine) {
  const TaxInMoney = transferredMoney(line)
  setPartBaseAmount(line)
  const untaxed = { TaxOutPrice: line.TaxInPrice, TaxOutMoney: TaxInMoney, TaxRate: 0, TaxMoney: 0 }
  return put(line, untaxed, { TaxInMoney, CostMoney: costOf(line) })
}

/** A scan knows no limit: the bill's own checks do. */
export function addScanned(line: TransferLine, amount: number) {
  line.Amount = asQuantity(figure(line.Amount) + amount)
  if (line.Amount === line.CanInAmount) line.TaxInPrice = quotient(transferredMoney(line), line.Amount, asPrice) ?? 0
  transferMoney(line)
}

const newLine = (part: OfferedPart) => ({
  ...blankPart(),
  ...partTexts(part, [...MOVED, 'Produce']),
  ID: newGuid(),
  DetailRemark: '',
})

/** A request counts in base units, whatever the part was chosen in. */
export function requestLine(part: OfferedPart): TransferLine {
  const Amount = figure(part.BaseUnitAmount ?? part.Amount ?? 1)
  const line = newLine(fmtPartUnit({ ...part }, undefined, true))
  return { ...line, BaseUnit: line.Unit, Amount, BaseUnitAmount: Amount, StorageAmount: 0, FinishAmount: 0 }
}

/**
 * A line for a part that is added by hand. When the bill answers another store's request (`isRequested`), that store
 * has asked for none of it, so its `CanOutAmount` is 0.
 */
export const outLine = (part: OfferedPart, isRequested: boolean): TransferLine =>
  transferMoney({
    ...newLine(part),
    ...zeros('OpBillType', 'InAmount', 'BInAmount', 'InMoney', 'StorageAmount'),
    ...blanks('OpBillID', 'OpDetailID'),
    DetailRemark: part.DetailRemark ?? '',
    Amount: figure(part.CanOutAmount ?? part.Amount ?? 1),
    CanOutAmount: isRequested ? 0 : figure(part.CanOutAmount),
    UnitMultiple: figure(part.UnitMultiple) || 1,
    TaxInPrice: figure(part.TaxInPrice),
  })

/** The lines of a source, each with all that is still open of it. */
export const openLines = (rows: TransferLine[], open: 'CanOutAmount' | 'CanInAmount'): TransferLine[] =>
  rows.map((row) => ({ ...row, ID: newGuid(), Amount: figure(row[open] ?? 1) }))

/** The parts that are new to the bill, and the names of those that it has. */
export function sortOut(parts: OfferedPart[], lines: TransferLine[]) {
  const fresh: OfferedPart[] = []
  const repeated: string[] = []
  for (const part of parts) {
    const taken = [...lines, ...fresh]
    const known = taken.find(({ PartCode }) => PartCode === part.PartCode)
    if (known) repeated.push(known.PartName)
    else if (!taken.some(({ PartID }) => PartID === part.PartID)) fresh.push(part)
  }
  return { fresh, repeated }
}
