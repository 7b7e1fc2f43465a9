import { shallowRef, triggerRef } from 'vue'
import { isObject, parseJson } from '../helpers/records'

/** One key of the local storage that the three apps share. */
export interface Stored<T> {
  /** Absent, empty and unreadable texts all count as "not there". */
  get(): T | undefined
  set(value: T): void
  /** Keeps the key, holding the empty text. */
  empty(): void
  remove(): void
}

function slot<T>(key: string, read: (text: string) => T | undefined, write: (value: T) => string): Stored<T> {
  return {
    get() {
      const text = localStorage.getItem(key)
      return text ? read(text) : undefined
    },
    set: (value) => localStorage.setItem(key, write(value)),
    empty: () => localStorage.setItem(key, ''),
    remove: () => localStorage.removeItem(key),
  }
}

function storedJson<T>(key: string, fits: (value: unknown) => boolean) {
  const read = (text: string) => {
    const value = parseJson(text)
    return fits(value) ? (value as T) : undefined
  }
  return slot<T>(key, read, (value) => JSON.stringify(value) ?? '')
}

export const storedText = <T extends string = string>(key: string) =>
  slot<T>(
    key,
    (text) => text as T,
    (value) => String(value ?? ''),
  )
/** A server's base address. */
export const storedAddress = (key: string) =>
  slot(key, (text) => (/^(https?:)?\//i.test(text) ? text : undefined), String)
export const storedRecord = <T extends object>(key: string) => storedJson<T>(key, isObject)
export const storedList = <T>(key: string) => storedJson<T[]>(key, Array.isArray)

export const forgetStored = (keys: readonly string[]) => keys.forEach((key) => localStorage.removeItem(key))

/** For a key that is written behind a screen which is already showing: whatever has read it is drawn again. */
export function observed<T>(plain: Stored<T>): Stored<T> {
  const source = shallowRef(plain)
  function change(write: () => void) {
    write()
    triggerRef(source)
  }
  return {
    get: () => source.value.get(),
    set: (value) => change(() => plain.set(value)),
    empty: () => change(plain.empty),
    remove: () => change(plain.remove),
  }
}
