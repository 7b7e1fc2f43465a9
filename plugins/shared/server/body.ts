export interface Body {
  type: string
  data: unknown
  /** Writes the body. The data comes in the server's own forms (dates, ids), so no signature can cover this text. */
  encode(data: unknown): string
}

export const FORM_TYPE = 'application/x-www-form-urlencoded'

export const jsonBody = (data: unknown, type = 'application/json'): Body => ({
  type,
  data: data ?? {},
  encode: (written) => JSON.stringify(written),
})

function formPairs(name: string, value: unknown): string[] {
  if (value === undefined) return []
  if (value === null || typeof value !== 'object')
    return [`${encodeURIComponent(name)}=${encodeURIComponent(String(value ?? ''))}`]
  return Object.entries(value).flatMap(([key, inner]) => formPairs(name ? `${name}[${key}]` : key, inner))
}

/** Nested records and lists travel in bracket notation: `a[0][b]=v`. */
export const formBody = (data: unknown): Body => ({
  type: FORM_TYPE,
  data: data ?? {},
  encode: (written) => formPairs('', written).join('&'),
})
