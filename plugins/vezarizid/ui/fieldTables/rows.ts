import type { FieldSetting } from '@shared/ui/form/fields'

/** A form's fields in their order. A bare label is an optional field. */
export type Rows = Record<string, string | FieldSetting>

const pattern =
  (show: boolean, display: boolean, require = false) =>
  (name: string): FieldSetting => ({ name, show, display, require })

const optional = pattern(true, true)
export const required = pattern(true, true, true)
/** Not on the form. */
export const off = pattern(false, false)
/** On the form, but hidden until the user switches it on. */
export const hidden = pattern(true, false)
/** Not on the form. If the company adds it, it is visible at once. */
export const notRendered = pattern(false, true)

/** The caption of a list of lines, not a field. */
export const caption = (name: string): FieldSetting => ({ name })

export const table = (rows: Rows): FieldSetting[] =>
  Object.entries(rows).map(([field, row]) => ({ field, ...(typeof row === 'string' ? optional(row) : row) }))

export const section = (tab: string | undefined, tabName: string, rows: Rows): FieldSetting[] =>
  table(rows).map((entry) => ({ ...entry, ...(tab && { tab }), tabName }))

export const base = (rows: Rows) => section('base', '基本信息', rows)

export const without = (rows: Rows, ...fields: string[]): Rows =>
  Object.fromEntries(Object.entries(rows).filter(([field]) => !fields.includes(field)))
