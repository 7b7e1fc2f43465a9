import type { InjectionKey } from 'vue'

export const FLEXBOX: InjectionKey<() => { gutter: number; vertical: boolean }> = Symbol('flexbox')

/** A cell's share of the row: a fraction as it is, from 1 on twelfths, a text as pixels of the page's width. */
export function shareOf(span: number | string | undefined, pageWidth: number) {
  if (typeof span === 'string') return parseFloat(span) / pageWidth || 0
  return span && span >= 1 ? span / 12 : (span ?? 0)
}
