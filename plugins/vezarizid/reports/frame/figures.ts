import { forceToNumber, NumberFixed, Precision } from '@shared/helpers/numbers'
import { getUserRight, Right } from '@shared/session/rights'
import type { Fact } from '@shared/ui/figures/fact'
import type { CategoryRow } from '../records'

export const maySeeProfit = () => getUserRight(2540, Right.open)

export const money = (label: string, value?: number | string): Fact => ({
  label,
  value: value ?? 0,
  money: true,
  alert: Number(value) < 0,
})
export const count = (label: string, value?: number | string): Fact => ({ label, value: value ?? 0 })

/** For cost and profit, which not every operator may see. */
export const guarded = (fact: Fact): Fact => (maySeeProfit() ? fact : { label: fact.label, value: '***' })

/** Largest first; equal ones keep their order. */
export const ranked = <Row>(rows: Row[] | null | undefined, field: keyof Row) =>
  [...(rows ?? [])].sort((a, b) => forceToNumber(b[field]) - forceToNumber(a[field]))

/** Those with the most output, without the row that the server adds for the total. */
export const topCategories = (rows: CategoryRow[] | null | undefined, most: number) =>
  ranked(rows, 'WorthMoney')
    .filter(({ BusinessCategory }) => BusinessCategory !== '合计：')
    .slice(0, most)

export const sumOver = <Row>(rows: Row[] = [], field: keyof Row, precision: number = Precision.money) =>
  NumberFixed(
    rows.reduce((sum, row) => sum + forceToNumber(row[field]), 0),
    precision,
  )

/** In percent; nothing when there was nothing to compare with. */
export const changeOf = (now?: number, before?: number) =>
  forceToNumber(before) ? NumberFixed(((forceToNumber(now) - before!) / before!) * 100, Precision.money) : undefined

export const outputFacts = (worth?: number, cost?: number, gain?: number) => [
  money('产值', worth),
  guarded(money('成本', cost)),
  guarded(money('利润', gain)),
]
