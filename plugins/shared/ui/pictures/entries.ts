import { put } from '../../helpers/records'

/** A record that holds an address, or the bare address. */
export type PictureEntry = string | object

export const fieldOf = (entry: PictureEntry, key: string) =>
  typeof entry === 'string' ? '' : String((entry as Record<string, unknown>)[key] ?? '')

export const addressOf = (entry: PictureEntry, keyName: string) =>
  typeof entry === 'string' ? entry : fieldOf(entry, keyName)

/** Some records carry their position, from 1. */
export function renumber(entries: PictureEntry[]) {
  entries.forEach((entry, index) => typeof entry === 'object' && 'RowNo' in entry && put(entry, { RowNo: index + 1 }))
}
