import { put } from '../../helpers/records'
import type { AnswerItem, Opening, Screen } from '../../screens'
import { type FormField, resolve } from './fields'
import OtPickerRow from './OtPickerRow.vue'

export interface Picker<Model, Given extends object, Answer extends object, Choice = AnswerItem<Answer>> {
  screen: Screen<Given, Answer>
  query?: NoInfer<Given & Opening> | ((record: NoInfer<Model>) => NoInfer<Given & Opening>)
  /** For a picker whose answer is no `item`. */
  read?(answer: NoInfer<Answer>): Choice | undefined
  /** The fields that the choice gives, or nothing when it has written them itself. */
  take(choice: NoInfer<Choice>, record: NoInfer<Model>): NoInfer<Partial<Model>> | void
  /** The value may be typed as well. */
  typable?: boolean
}

/** A row that is filled by a picker screen. The screen that shows it has nothing to add. */
export const picked = <Model extends object, Given extends object, Answer extends object, Choice = AnswerItem<Answer>>(
  field: NoInfer<FormField<Model>['field']>,
  label: string,
  { query, take, ...picker }: Picker<Model, Given, Answer, Choice>,
  more?: NoInfer<Partial<FormField<Model>>>,
): FormField<Model> => ({
  field,
  label,
  placeholder: `${picker.typable ? '请输入' : '请选择'}${label}`,
  control: OtPickerRow,
  ...more,
  props: (record) => ({
    ...picker,
    query: resolve(query, record),
    onChoose: (choice: Choice) => put(record, take(choice, record) || {}),
    ...resolve(more?.props, record),
  }),
})
