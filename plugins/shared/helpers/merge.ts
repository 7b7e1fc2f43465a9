import { isFigure, isObject } from './records'

type Fields = Record<string, unknown>

function plain(_key: string, value: unknown) {
  if (Array.isArray(value)) return value.length ? value : undefined
  if (value && typeof value === 'object') return value
  return (value === true || isFigure(String(value)) ? Number(value) : value) || undefined
}

/** Whether two records say the same: servers write a figure now as a text, and nothing as null, 0, "" or no field. */
export const sameValues = (a: unknown, b: unknown) => JSON.stringify(a, plain) === JSON.stringify(b, plain)

/** The fields that lead to a value. For a row of a list it holds the row itself, not its index. */
export type Path = readonly unknown[]

export interface Merging {
  /** What identifies a row of a list. Must not be an id that the server changes with each save. */
  rowKey?: (row: Fields) => unknown
  /** Decides over what both have changed. A removed row is undefined. Without it, mine wins. */
  tie?: (mine: unknown, theirs: unknown, path: Path) => unknown
}

/** For lists of several kinds, whose rows are known by the first of these fields that they have. */
export const firstOf =
  (...names: string[]) =>
  (row: Fields) =>
    names.map((name) => row[name]).find(Boolean)

/** Rows with the same key are told apart by their order. */
function byKey(rows: unknown[], rowKey: NonNullable<Merging['rowKey']>) {
  const known = new Map<string, unknown>()
  for (const row of rows) {
    const key = JSON.stringify((isObject(row) && rowKey(row)) || row)
    let place = 0
    while (known.has(key + place)) place++
    known.set(key + place, row)
  }
  return known
}

/** A list that contains lists is compared as one value, not row by row. */
const isRows = (value: unknown): value is unknown[] => Array.isArray(value) && !value.some(Array.isArray)

/** Lays what I changed since `base` over what others made of it, field by field and row by row. */
export function mergeChanges<T>(base: T, mine: T, theirs: T, merging: Merging = {}, path: Path = []): T {
  if (sameValues(base, theirs)) return mine
  if (sameValues(base, mine) || sameValues(mine, theirs)) return theirs
  const { rowKey = firstOf('ID'), tie = () => mine } = merging

  if (isRows(mine) && isRows(theirs)) {
    const [before, own, now] = [isRows(base) ? base : [], mine, theirs].map((rows) => byKey(rows, rowKey))
    const merged = [...new Set([...own!.keys(), ...now!.keys()])].map((key) => {
      const [row, other] = [own!.get(key), now!.get(key)]
      return mergeChanges(before!.get(key), row, other, merging, [...path, row ?? other])
    })
    return merged.filter((row) => row !== undefined) as T
  }
  if (isObject(mine) && isObject(theirs)) {
    const before: Fields = isObject(base) ? base : {}
    const merged = Object.keys({ ...theirs, ...mine }).map((key) => {
      return [key, mergeChanges(before[key], mine[key], theirs[key], merging, [...path, key])]
    })
    return Object.fromEntries(merged) as T
  }
  return tie(mine, theirs, path) as T
}
