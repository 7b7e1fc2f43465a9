import type { Fact } from '@shared/ui/figures/fact'
import { type Amount, moneyText } from '@shared/ui/figures/money'
import { footerSum, type SummaryFigure } from '@shop/bills/lists'

/** The labels of a ledger's money columns, in their order. A ledger shows its figures without a currency sign. */
export type Columns<Row> = { [Field in keyof Row]?: string }

const pairs = (columns: object) => Object.entries(columns) as [field: string, label: string][]

export const figuresOf = <Row extends object>(row: Row, columns: Columns<Row>): Fact[] =>
  pairs(columns).map(([field, label]) => ({ label, value: moneyText(row[field as keyof Row] as Amount) }))

/** The last one has a card of its own. */
export const sumsOf = (columns: object): SummaryFigure[] =>
  pairs(columns).map(([field, label], index, all) => {
    return { ...footerSum(field, label, false), format: moneyText, isTotal: index === all.length - 1 }
  })
