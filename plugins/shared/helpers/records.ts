export const isObject = (value: unknown): value is Record<string, unknown> =>
  Object.prototype.toString.call(value) === '[object Object]'

export function notEmptyObject(value: object | null | undefined) {
  for (const _key in value) return true
  return false
}

/** Undefined for a text that is no JSON. */
export function parseJson<T = unknown>(
  text: string | null | undefined,
  reviver?: (field: string, value: unknown) => unknown,
): T | undefined {
  try {
    return JSON.parse(text ?? '', reviver)
  } catch {
    return undefined
  }
}

/** A true deep copy of plain data, reactive or not. */
export const clone = <T>(value: T): T => (value === undefined ? value : JSON.parse(JSON.stringify(value)))

/** Whether two pieces of plain data are alike to the letter. */
export const sameData = (a: unknown, b: unknown) => JSON.stringify(a) === JSON.stringify(b)

/** The first entry for each value of `key`, in their order. */
export function uniqueBy<T>(list: readonly T[], key: keyof T): T[] {
  const seen = new Set<unknown>()
  return list.filter((entry) => !seen.has(entry[key]) && seen.add(entry[key]))
}

/** Zero counts as a value; nothing, blanks and an empty list do not. */
export const isBlank = (value: unknown) => value == null || String(value).trim() === ''

/** Servers send a flag as 1 or true, either of them also as a text. */
export const isOn = (flag: unknown) => ['1', 'true'].includes(String(flag).toLowerCase())

/** Whether a text is a number. Codes with a leading zero, and numbers too long to be counted with, are none. */
export const isFigure = (text: string) => /^-?(0|[1-9]\d{0,14})(\.\d+)?$/.test(text)

/** Servers send one id now as a number, now as a text. */
export const sameId = (a: unknown, b: unknown) => a != null && String(a) === String(b)

/** Servers leave empty fields out, or send null for them. What they did send can be laid over a blank record. */
export const given = (record?: object | null) =>
  Object.fromEntries(Object.entries(record ?? {}).filter(([, value]) => value != null))

/** As `Object.assign`, onto a record whose type is known: a field that the type lacks is an error. */
export const put = <Target extends object>(
  target: Target,
  ...fields: (Partial<NoInfer<Target>> | false | '' | 0 | null | undefined)[]
): Target => Object.assign(target, ...fields)

/** Only the fields that hold something: laid over a record, they wipe nothing. */
export const filledOnly = <Fields extends object>(fields: Fields) =>
  Object.fromEntries(Object.entries(fields).filter(([, value]) => value)) as Partial<Fields>

export const blanks = <Key extends string>(...keys: Key[]) =>
  Object.fromEntries(keys.map((key) => [key, ''])) as Record<Key, string>

export const zeros = <Key extends string>(...keys: Key[]) =>
  Object.fromEntries(keys.map((key) => [key, 0])) as Record<Key, number>
