import type { Component } from 'vue'
import { isOn } from '../../helpers/records'
import type { Option } from '../choosers/option'
import type { Rules } from './rules'

/** One entry of a field table: what a company, and then its user, decided about a field. */
export interface FieldSetting {
  /** Absent on captions. */
  field?: string
  name: string
  /** The form offers the field at all. */
  show?: boolean
  display?: boolean
  /** The user of this phone has chosen `display`. */
  switched?: boolean
  require?: boolean
  tab?: string
  tabName?: string
  order?: number
}

type OfRecord<Model, Value> = Value | ((record: Model) => Value)

/** One row of a form, as data. */
export interface FormField<Model> {
  field: keyof Model & string
  /** What the company's field table calls it, where that is not `field`. */
  name?: string
  label: string
  /** A kind of typed input ("text" when absent), or any row that takes `v-model` and the `ControlProps`. */
  control?: 'text' | 'number' | 'digit' | 'tel' | 'password' | 'textarea' | 'switch' | Component
  /** Makes it a row that chooses from these. */
  options?: OfRecord<Model, readonly Option[]>
  /** Makes it a row that runs this when tapped, as a rule to open a picker. */
  pick?: (record: Model) => unknown
  rules?: Rules
  placeholder?: string
  /** The row exists only while this holds. */
  when?: (record: Model) => unknown
  disabled?: OfRecord<Model, boolean>
  /** Further properties and listeners for the control. */
  props?: OfRecord<Model, Record<string, unknown>>
  /** Runs after the user changed the value. */
  onChange?: (record: Model) => unknown
  /** The value as the read-only view words it. */
  text?: (record: Model) => string
}

/** A row that is typed into, and asks for its value by its label. */
export const typed = <Model>(
  field: FormField<Model>['field'],
  label: string,
  more?: Partial<FormField<Model>>,
): FormField<Model> => ({ field, label, placeholder: `请输入${label}`, ...more })

/** `props` of a row that drops the blanks around its text as it is typed. */
export const TRIMMED = { modelModifiers: { trim: true } }

export const nameOf = ({ field, name }: { field: string; name?: string }) => name ?? field

export const resolve = <Model, Value>(given: OfRecord<Model, Value>, record: Model) =>
  typeof given === 'function' ? (given as (record: Model) => Value)(record) : given

/** By the positions that the company gave. Fields without one come first. */
export function inCompanyOrder<Field extends { field: string; name?: string }>(
  fields: Field[],
  orderOf: (field: string) => number | undefined,
) {
  const positionOf = (field: Field) => orderOf(nameOf(field)) ?? 0
  return [...fields].sort((a, b) => positionOf(a) - positionOf(b))
}

/** The field's value in words. */
export function fieldText<Model>({ field, text, options, control }: FormField<Model>, record: Model): string {
  if (text) return text(record)
  if (control === 'switch') return isOn(record[field]) ? '是' : '否'
  const value = String(record[field] ?? '')
  return resolve(options, record)?.find((option) => String(option.value) === value)?.text ?? value
}
