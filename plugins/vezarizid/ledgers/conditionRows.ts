import { where, type Operator } from '@shared/server/listQuery'
import type { Option } from '@shared/ui/choosers/option'
import { sends, type Condition, type ConditionRecord } from '@shared/ui/conditions/conditions'
import { company, equals } from '@shared/ui/conditions/rows'

/** Its picker offers 查询全部. */
export const companyOrAll = (empties?: string[]) => company(empties, { props: { query: {} } })

export const choice = (
  field: string,
  label: string,
  options: Option[],
  where: Condition['where'] = sends(field, '='),
) => equals(field, label, { options, where, props: { popupTitle: `选择${label}` } })

/** The `where` of a row whose choices are operators. */
export const against = (field: string, value: number) => (con: ConditionRecord) =>
  con[field] ? [where(field, con[field] as Operator, value)] : []
