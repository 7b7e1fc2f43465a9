// The rows that advanced queries are made of. `more` overrides any part of one, its `where` included.
import type { AnswerItem } from '../../screens'
import type { Operator, QueryCondition } from '../../server/listQuery'
import OtDate from '../dates/OtDate.vue'
import { resolve, typed } from '../form/fields'
import OtConditionItem from '../form/OtConditionItem.vue'
import { picked, type Picker } from '../form/picked'
import { type Condition, type ConditionRecord, sends } from './conditions'

export type More = Partial<Condition>

/** Typed, and looked for anywhere in the column. */
export const contains = (field: string, label: string, more?: More): Condition => ({
  where: sends(field, '%_%'),
  ...typed<ConditionRecord>(field, label, more),
})

/** A row whose text is sent without the blanks around it. */
export const trimmed = (row: Condition): Condition => ({
  ...row,
  where: (con) => row.where!({ ...con, [row.field]: con[row.field]?.trim() }),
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

/** Chosen on a picker screen, and looked for anywhere in the column. */
export const pickedOn = <Given extends object, Answer extends object, Choice = AnswerItem<Answer>>(
  field: string,
  label: string,
  picker: Picker<ConditionRecord, Given, Answer, Choice>,
  more?: More,
): Condition => ({
  where: sends(field, '%_%'),
  ...picked(field, label, picker, { props: picker.typable ? {} : { clear: true }, ...more }),
})

/** A number with its comparison, which is kept under `<field>Operator`. */
export function compared(field: string, label: string, more?: More): Condition {
  const operatorOf = (con: ConditionRecord) => (con[`${field}Operator`] ?? '=') as Operator
  return {
    field,
    label,
    control: OtConditionItem,
    where: (con) => sends(field, operatorOf(con), 'number')(con),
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
  where: bound && ((con) => (con[field] ? [bound(con[field])] : [])),
})

/** The two ends of a period that the list's date bar sends. */
export const periodRows = [dateRow('BeginTime', '开始日期'), dateRow('EndTime', '结束日期')]
