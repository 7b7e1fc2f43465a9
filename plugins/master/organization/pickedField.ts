import type { FormField } from '@shared/ui/form/fields'

/** A required row that holds an id and shows the name that goes with it. An id that came without a name will do. */
export function pickedField<Model>(row: FormField<Model>, nameOf: (record: Model) => string | undefined) {
  const isRequired = (record: Model) => !record[row.field] || !!nameOf(record)
  return {
    ...row,
    text: (record) => (record[row.field] && nameOf(record)) || '',
    props: (record) => ({ rules: { [row.field]: { required: isRequired(record) } } }),
  } satisfies FormField<Model>
}
