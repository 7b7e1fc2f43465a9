import type { FieldSetting } from '@shared/ui/form/fields'

/** A form's fields in their order. A bare label is an optional field. */
export type Rows = Record<string, string | FieldSetting>

const pattern =
  (show: boolean, display: boolean, require = false) =>
  (name: string): FieldSetting => ({ name, show, display, require })

const optional = pattern(true, true)
export const required = pattern(true, true, true)
/** No part of the form. */
export const off = pattern(false, false)
/** Part of the form, but out of sight until the user switches it on. */
export const hidden = pattern(true, false)
/** No part of the form; visible at once should the company switch it on. */
export const notRendered = pattern(false, true)

/** Names a list of lines on the form, and drives no control. */
export const caption = (name: string): FieldSetting => ({ name })

export const table = (rows: Rows): FieldSetting[] =>
  Object.entries(rows).map(([field, row]) => ({ field, ...(typeof row === 'string' ? optional(row) : row) }))

export const section = (tab: string | undefined, tabName: string, rows: Rows): FieldSetting[] =>
  table(rows).map((entry) => ({ ...entry, ...(tab && { tab }), tabName }))

export const base = (rows: Rows) => section('base', '基本信息', rows)

export const without = (rows: Rows, ...fields: string[]): Rows =>
  Object.fromEntries(Object.entries(rows).filter(([field]) => !fields.includes(field)))
