export interface Key {
  text: string
  /** Absent on a key that types its text. "turn" shows the other page of keys. */
  action?: 'delete' | 'ok' | 'turn'
  enabled: boolean
}

export const DIGITS = '1234567890'
export const LATIN_ROWS = [DIGITS, 'QWERTYUIOP', 'ASDFGHJKL', 'ZXCVBNM']

/** Rows of characters as keys; `last` joins the last row. */
export function keyRows(rows: string[], isEnabled: (character: string) => boolean, last: Key[]): Key[][] {
  const keys = rows.map((row): Key[] => [...row].map((text) => ({ text, enabled: isEnabled(text) })))
  keys[keys.length - 1]!.push(...last)
  return keys
}

export const deleteKey = (text: string): Key => ({ text: '删除', action: 'delete', enabled: !!text })

/** The character, when the rows leave no choice. */
export function onlyCharacter(rows: Key[][]) {
  const offered = rows.flat().filter(({ action, enabled }) => enabled && !action)
  return offered.length === 1 ? offered[0]!.text : undefined
}

/** A plate or VIN as people pass it on (blanks, dots, dashes, lower case, full width) in its bare form. */
export const tidyCode = (text: string) =>
  text
    .normalize('NFKC')
    .replace(/[\s\u200b-\u2015\u202a-\u202e·•・.-]/g, '')
    .toUpperCase()
