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

/** What a full phone did not take, by key. It lasts as long as the page, so that the work at hand can be finished. */
const unkept = new Map<string, string>()

function remove(key: string) {
  unkept.delete(key)
  localStorage.removeItem(key)
}

function keep(key: string, text: string) {
  if (localStorage.getItem(key) === text) return void unkept.delete(key)
  try {
    localStorage.setItem(key, text)
    unkept.delete(key)
  } catch {
    // What it held before would come back with the next page, such as another person's name.
    localStorage.removeItem(key)
    if (!unkept.size) dispatchEvent(new Event('phonefull'))
    unkept.set(key, text)
  }
}

function slot<T>(key: string, read: (text: string) => T | undefined, write: (value: T) => string): Stored<T> {
  return {
    get() {
      const text = unkept.get(key) ?? localStorage.getItem(key)
      return text ? read(text) : undefined
    },
    set: (value) => keep(key, write(value)),
    empty: () => keep(key, ''),
    remove: () => remove(key),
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

export const forgetStored = (keys: readonly string[]) => keys.forEach(remove)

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
