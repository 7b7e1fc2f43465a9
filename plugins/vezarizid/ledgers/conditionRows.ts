/*
 * Builds condition rows with a fixed set of choices. A choice can be sent as a value, or `against`
 * can use it as the operator: choosing `<>` against 0 asks for rows whose field is not 0.
 */
import { type Operator, where } from '@shared/server/listQuery'
import type { Option } from '@shared/ui/choosers/option'
import { type Condition, type ConditionRecord, sends } from '@shared/ui/conditions/conditions'
import { equals } from '@shop/ui/conditions/rows'

/**
 * The popup offers clearing only if every option has a truthy value; a list with a valueless
 * option already has a way back to no choice.
 */
export const choice = (
  field: string,
  label: string,
  options: Option[],
  where: Condition['where'] = sends(field, '='),
) =>
  equals(field, label, {
    options,
    where,
    props: { popupTitle: `选择${label}`, clear: options.every(({ value }) => value) },
  })

/** The `where` of a row whose choices are operators. */
export const against = (field: string, value: number) => (con: ConditionRecord) =>
  con[field] ? [where(field, con[field] as Operator, value)] : []
