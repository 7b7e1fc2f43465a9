import { type FormField, resolve } from '@shared/ui/form/fields'

/** An editor's rows while its bill is submitted: all are locked, the `special` ones as `disabledSpecial` says. */
export const lockedFields = <Head>(
  fields: FormField<Head>[],
  approval: { readOnly: boolean; disabledSpecial: boolean },
  special: FormField<Head>['field'][] = [],
): FormField<Head>[] =>
  fields.map((row) => ({
    ...row,
    disabled: (head) =>
      (special.includes(row.field) ? approval.disabledSpecial : approval.readOnly) || !!resolve(row.disabled, head),
  }))
