// How tools and open lendings become the rows that are filed.
import { currDate } from '@shared/helpers/date'
import { newGuid } from '@shared/helpers/ids'
import type { Numeric } from '@shared/helpers/numbers'
import { filledOnly } from '@shared/helpers/records'
import { asMoney, figure } from '@shop/pricing/rounding'
import { Change, type Handler, type ToolChange } from '../records'
import { hasTool, textsOf } from '../toolLines'

/** A tool of the store, a tool line of a service bill, or a lending. */
type LoanSource = Partial<ToolChange> &
  Partial<Record<'Price' | 'Amount' | 'StorageAmount' | 'TypeInnerCode' | 'FlagMainData' | 'IsEnable', Numeric>>

const HANDLER = ['PersonID', 'PersonName', 'DeptInnerCode', 'DeptName'] as const
const COMPANY = ['EntInnerCode', 'EntName', 'PersonEntInnerCode'] as const

// prettier-ignore
const rowFrom = (source: LoanSource) => ({
  ...textsOf(
    source, 'ToolID', 'ToolCode', 'ToolName', 'ToolUnit', 'ToolBrand', 'ToolBarCode', 'ToolSpec', 'ToolNotice', 'LendDay',
    'ServiceProvider', 'ToolClientID', 'ClientCode', 'ClientName', 'ClientID', 'OperatorID', 'Remark', ...HANDLER,
  ),
  selected: true,
  ID: newGuid(),
  ChangeDate: source.ChangeDate || currDate(),
  EditTime: source.EditTime || currDate(),
  ExpectedBackDate: source.ExpectedBackDate,
  CurrStorage: figure(source.StorageAmount ?? source.CurrStorage),
  TypeInnerCode: source.TypeInnerCode || 0,
  FlagMainData: source.FlagMainData || 0,
  IsEnable: source.IsEnable || 0,
  InAmount: 0,
  BackAmount: 0,
  LendNoBackAmount: 0,
  ScrapAmount: 0,
})

export const amountOf = (row: Pick<ToolChange, 'Kind' | 'BackAmount' | 'OutAmount'>) =>
  row.Kind === Change.return ? row.BackAmount : row.OutAmount

/** Writes the row's money into it. */
export const priced = (row: Omit<ToolChange, 'ToolMoney'>): ToolChange =>
  Object.assign(row, { ToolMoney: asMoney(amountOf(row) * row.ToolPrice) })

/** Adds the tools that have no row yet, each at most its stock. Gives the names of those that were cut down. */
export function addLendings(rows: ToolChange[], tools: (LoanSource & { ToolID: string })[]) {
  const cut: string[] = []
  for (const [RowNO, tool] of tools.entries()) {
    if (hasTool(rows, tool.ToolID)) continue
    const row = rowFrom(tool)
    const wanted = figure(tool.Amount) || figure(tool.OutAmount) || 1
    if (wanted > row.CurrStorage) cut.push(row.ToolName)
    const OutAmount = Math.min(wanted, row.CurrStorage)
    rows.push(priced({ ...row, Kind: Change.lending, RowNO, OutAmount, ToolPrice: asMoney(tool.Price) }))
  }
  return cut
}

/** Adds the lendings that have no row yet, with all that is still out. */
export function addReturns(rows: ToolChange[], lendings: ToolChange[]) {
  for (const [index, lending] of lendings.entries()) {
    if (rows.some(({ OutID }) => OutID === lending.ID)) continue
    const row = rowFrom(lending)
    const open = figure(lending.LendNoBackAmount)
    rows.push({
      ...row,
      ...filledOnly(textsOf(lending, ...COMPANY, 'OpBillNo', 'OpBillType', 'OpBillID')),
      Kind: Change.return,
      RowNO: index + 1,
      OutID: lending.ID,
      ReturnChangeDate: row.ChangeDate,
      InAmount: figure(lending.InAmount),
      OutAmount: figure(lending.OutAmount),
      LendNoBackAmount: open,
      BackAmount: open,
      ToolPrice: asMoney(lending.ToolPrice),
      ToolMoney: asMoney(open * figure(lending.ToolPrice)),
      Remark: '',
    })
  }
}

/** What is wrong with the rows: first the amounts of all, then the dates. */
export function faultsOf(rows: ToolChange[]) {
  const lacking = (field: 'OutAmount' | 'LendDay', name: string) =>
    rows.filter((row) => figure(row[field]) <= 0).map(({ ToolName }) => `“${ToolName}”的${name}必须大于0`)
  const amounts = rows.some(({ Kind }) => Kind === Change.lending) ? lacking('OutAmount', '借出数量') : []
  return amounts.length ? amounts : lacking('LendDay', '借出天数')
}

export type LoanHead = Handler & { OperatorID: string; ChangeDate: string }

/** A return is filed under the name of the person who borrowed the tool. */
export const filedBy = (row: ToolChange, head: LoanHead): ToolChange => ({
  ...row,
  ...head,
  ...(row.Kind === Change.return && filledOnly(textsOf(row, ...HANDLER, ...COMPANY))),
})
