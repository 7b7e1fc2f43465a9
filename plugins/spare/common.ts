import { uniqueBy } from '@shared/helpers/records'

export const { isArray } = Array

export const notEmpty = (value: unknown) => Boolean(value)

/** A comparison for `Array.sort`, by one field. */
export const sort =
  <Row>(key: keyof Row, ascending: unknown = true) =>
  (a: Row, b: Row) => {
    if (!ascending) [a, b] = [b, a]
    return a[key] < b[key] ? -1 : Number(a[key] > b[key])
  }

/** Turns flags, in place, from the server's 1 and 0 into true and false; with "num" the other way. */
export function switchType<Row extends object>(record: Row, keys: keyof Row | (keyof Row)[], mode?: 'num') {
  for (const key of isArray(keys) ? keys : [keys]) {
    const flag: unknown = record[key]
    Object.assign(record, { [key]: mode === 'num' ? Number(!!flag) : flag === 1 || flag === '1' })
  }
}

/** Null and dates come out as empty records, which the shop server reads as empty. For a true copy use `clone`. */
export function objDeepCopy<T>(value: T): T {
  if (typeof value !== 'object') return value
  const copy = (isArray(value) ? [] : {}) as T
  for (const key in value) copy[key] = objDeepCopy(value[key])
  return copy
}

const removalBy =
  <Key extends string>(key: Key) =>
  <Row extends Partial<Record<Key, unknown>>>(list: readonly Row[]) =>
    uniqueBy(list, key)

export const DuplicateRemoval = removalBy('key')
export const DuplicateRemovalByEmpID = removalBy('EmpID')
export const DuplicateRemovalByUserID = removalBy('UserID')
export const DuplicateRemovalByBrand = removalBy('c_oem_brand')
export const DuplicateRemovalByBBG = removalBy('c_series_BBG')
export const DuplicateRemovalByKey = uniqueBy

/** Takes the pixels of a 750 wide design. */
export const px2rem = (px: number) => px / 100

/** The name of a bill's urgency. */
export const PriorityLevel = (level: number | string) => ['一般', '紧急', '加急'][parseInt(String(level))] ?? ''
