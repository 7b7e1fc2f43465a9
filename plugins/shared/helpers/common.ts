import dayjs from 'dayjs'
import { stored } from '../session/stored'
import { uniqueBy } from './records'

export { isObject } from './records'
export const { isArray } = Array

/** Fills each "X" of the pattern with a random hexadecimal digit. */
const randomised = (pattern: string) => pattern.replace(/X/g, () => Math.floor(Math.random() * 16).toString(16))

/** The id of a new record. */
export const newGuid = () => dayjs().format('YYYYMMDD-HHmm-ss') + randomised('XX-XXXX-XXXX-XXXXXXXX')

/** The identity of a new device. */
export const uniqID = () => dayjs().format('YYYYMMDD-HHmmss') + randomised('-XXXX-XXXX')

/** The code of a new member card. */
export const newCardCode = () => (stored.loginMess.get()?.EntCode ?? '') + dayjs().format('YYYYMMDDHHmmss')

export const notEmpty = (value: unknown) => Boolean(value)

export function notEmptyObject(value: object | null | undefined) {
  for (const _key in value) return true
  return false
}

/** A comparison for `Array.sort`, by one field. */
export const sort =
  <Row>(key: keyof Row, ascending: unknown = true) =>
  (a: Row, b: Row) => {
    if (!ascending) [a, b] = [b, a]
    return a[key] < b[key] ? -1 : Number(a[key] > b[key])
  }

/** Turns the named fields into numbers, in place; what is no number becomes 0. */
export function checkInputValue<Row extends object>(record: Row, keys: (keyof Row)[]) {
  for (const key of keys) Object.assign(record, { [key]: Number(record[key]) || 0 })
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
  const copy = (isArray(value) ? [] : {}) as T
  for (const key in value) copy[key] = typeof value[key] === 'object' ? objDeepCopy(value[key]) : value[key]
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

export const rem2px = (rem: number) => parseFloat(getComputedStyle(document.documentElement).fontSize) * rem
/** Takes the pixels of a 750 wide design. */
export const px2rem = (px: number) => px / 100

export const IsIOS = () => /iphone|ipad|ipod|ios/i.test(navigator.userAgent)

/** The name of a bill's urgency. */
export const PriorityLevel = (level: number | string) => ['一般', '紧急', '加急'][parseInt(String(level))] ?? ''
