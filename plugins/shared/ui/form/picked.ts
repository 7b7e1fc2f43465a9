import type { Handed, Query } from '../../screens'
import { resolve, type FormField } from './fields'
import OtPickerRow from './OtPickerRow.vue'

export interface Picker<Model, Choice> {
  path: string
  query?: Query | ((record: Model) => Query)
  /** For a picker whose answer is no `item`. */
  read?(handed: Handed): Choice | undefined
  /** The fields that the choice gives, or nothing when it has written them itself. */
  take(choice: Choice, record: Model): Partial<Model> | void
  /** The value may be typed as well. */
  typable?: boolean
}

/** A row that is filled by a picker screen. The screen that shows it has nothing to add. */
export const picked = <Model extends object, Choice>(
  field: FormField<Model>['field'],
  label: string,
  { query, take, ...picker }: Picker<Model, Choice>,
  more?: Partial<FormField<Model>>,
): FormField<Model> => ({
  field,
  label,
  placeholder: `${picker.typable ? '请输入' : '请选择'}${label}`,
  control: OtPickerRow,
  ...more,
  props: (record) => ({
    ...picker,
    query: resolve(query, record),
    onChoose: (choice: Choice) => Object.assign(record, take(choice, record)),
    ...resolve(more?.props, record),
  }),
})
