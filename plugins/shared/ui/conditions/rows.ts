// The rows that advanced queries are made of. `more` overrides any part of one, its `where` included.
import { filledOnly, put } from '../../helpers/records'
import type { AnswerItem } from '../../screens'
import type { Operator, QueryCondition } from '../../server/listQuery'
import OtDate from '../dates/OtDate.vue'
import { resolve, typed } from '../form/fields'
import OtConditionItem from '../form/OtConditionItem.vue'
import { picked, type Picker } from '../form/picked'
import { sends, type Condition, type ConditionRecord } from './conditions'
import { OPERATORS } from './operators'

export type More = Partial<Condition>

/** Typed, and looked for anywhere in the column. */
export const contains = (field: string, label: string, more?: More): Condition => ({
  where: sends(field, '%_%'),
  ...typed<ConditionRecord>(field, label, more),
})

/** Chosen from `options` or by a `control`, and compared whole. */
export const equals = (field: string, label: string, more: More): Condition => ({
  field,
  label,
  placeholder: `请选择${label}`,
  where: sends(field, '='),
  ...more,
  props: (con) => ({ clear: true, ...resolve(more.props, con) }),
})

/** Where a field keeps the names of all fields that the same pick has filled. */
const fellowsOf = (field: string) => `${field}PickedWith`

function withFellows(filled: ConditionRecord): ConditionRecord {
  const fields = Object.keys(filledOnly(filled))
  return { ...filled, ...Object.fromEntries(fields.map((field) => [fellowsOf(field), fields.join()])) }
}

/** A name that is typed over a picked one is another customer's: the code beside it no longer holds. */
function dropFellows(con: ConditionRecord, field: string) {
  for (const fellow of con[fellowsOf(field)]?.split(',') ?? []) {
    put(con, fellow !== field && { [fellow]: '' }, { [fellowsOf(fellow)]: '' })
  }
}

/** Chosen on a picker screen, and looked for anywhere in the column. */
export const pickedOn = <Given extends object, Answer extends object, Choice = AnswerItem<Answer>>(
  field: string,
  label: string,
  picker: Picker<ConditionRecord, Given, Answer, Choice>,
  more?: More,
): Condition => {
  const take = (choice: Choice, con: ConditionRecord) => withFellows(picker.take(choice, con) || {})
  return {
    where: sends(field, '%_%'),
    ...picked(field, label, { ...picker, take }, { props: picker.typable ? {} : { clear: true }, ...more }),
    onChange(con) {
      dropFellows(con, field)
      return more?.onChange?.(con)
    },
  }
}

/** A number with its comparison, which is kept under `<field>Operator`. */
export function compared(field: string, label: string, more?: More): Condition {
  const operatorOf = (con: ConditionRecord) => (con[`${field}Operator`] ?? '=') as Operator
  return {
    field,
    label,
    control: OtConditionItem,
    where: (con) => sends(field, operatorOf(con), 'number')(con),
    text: (con) => `${OPERATORS.find(({ value }) => value === operatorOf(con))?.text} ${con[field]}`,
    ...more,
    props: (con) => ({
      condition: operatorOf(con),
      'onUpdate:condition': (operator: string) => (con[`${field}Operator`] = operator),
      ...resolve(more?.props, con),
    }),
  }
}

/** One end of a period. Without `bound` the list's date bar sends it. */
export const dateRow = (field: string, label: string, bound?: (day: string) => QueryCondition): Condition => ({
  field,
  label,
  placeholder: `请选择${label}`,
  control: OtDate,
  props: { fromValue: true },
  where: bound && ((con) => (con[field] ? [bound(con[field])] : [])),
})

/** The two ends of a period that the list's date bar sends. */
export const periodRows = [dateRow('BeginTime', '开始日期'), dateRow('EndTime', '结束日期')]
