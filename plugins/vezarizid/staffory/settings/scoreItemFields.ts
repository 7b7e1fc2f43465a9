/*
 * Describes the fields of a points item, each with its label, its control or typed input, and the
 * text that shows its value.
 */
import { type FormField, TRIMMED, typed } from '@shared/ui/form/fields'
import type { ScoreItem } from '../points/records'
import ScoreType from '../points/ScoreType.vue'

const rules = { required: true }
/**
 * An empty or missing text is shown as "--".
 */
const note = (field: 'ScoreExplain' | 'ScoreGrant', label: string) =>
  typed<ScoreItem>(field, label, { props: TRIMMED, text: (item) => item[field] || '--' })

/**
 * A `ScoreDetail` of 5 reads "5分"; null or undefined leaves just "分".
 */
export const scoreItemFields: FormField<ScoreItem>[] = [
  { field: 'ScoreType', label: '积分类型', control: ScoreType, props: { hasEdit: true }, rules },
  typed('ScoreItem', '积分项', { rules, props: TRIMMED }),
  typed('ScoreDetail', '积分值', { rules, props: TRIMMED, text: ({ ScoreDetail }) => `${ScoreDetail ?? ''}分` }),
  note('ScoreExplain', '积分发放说明'),
  note('ScoreGrant', '发放方式'),
]
