import { yuanText } from '@shared/ui/figures/money'
import { fieldText, type FormField } from '@shared/ui/form/fields'

type More<Head> = Partial<FormField<Head>>

/** The read-only rows of a detail, in their order. A bare label shows the field as it is. */
export const facts = <Head>(rows: { [Field in keyof Head]?: string | (More<Head> & { label: string }) }) =>
  Object.entries(rows).map(
    ([field, row]) => ({ field, ...(typeof row === 'string' ? { label: row } : row!) }) as FormField<Head>,
  )

/** Stay empty where the bill has nothing to show. */
export const plainFacts = <Head>(rows: Parameters<typeof facts<Head>>[0]) =>
  facts<Head>(rows).map((row): FormField<Head> => ({ ...row, text: (head) => fieldText(row, head) }))

export const moneyFact = <Head>(
  field: FormField<Head>['field'],
  label: string,
  more?: More<Head>,
): FormField<Head> => ({
  field,
  label,
  text: (head) => yuanText(head[field] as number),
  ...more,
})

/** As `moneyFact`, but left out at 0. */
export const moneyIfAny = <Head>(field: FormField<Head>['field'], label: string) =>
  moneyFact<Head>(field, label, { when: (head) => Number(head[field]) })
