export interface Body {
  type: string
  text: string
}

export const FORM_TYPE = 'application/x-www-form-urlencoded'

export const jsonBody = (data: unknown, type = 'application/json'): Body => ({ type, text: JSON.stringify(data ?? {}) })

function formPairs(name: string, value: unknown): string[] {
  if (value === undefined) return []
  if (value === null || typeof value !== 'object')
    return [`${encodeURIComponent(name)}=${encodeURIComponent(String(value ?? ''))}`]
  return Object.entries(value).flatMap(([key, inner]) => formPairs(name ? `${name}[${key}]` : key, inner))
}

/** Nested records and lists travel in bracket notation: `a[0][b]=v`. */
export const formBody = (data: unknown): Body => ({ type: FORM_TYPE, text: formPairs('', data ?? {}).join('&') })
