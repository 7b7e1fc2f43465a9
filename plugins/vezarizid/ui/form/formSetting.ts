import { given, isObject, isOn, parseJson } from '@shared/helpers/records'
import { billOptionApi } from '@shared/server/shopApi'
import { stored } from '@shared/session/stored'
import type { FieldSetting } from '@shared/ui/form/fields'
import { fieldConfigIndex } from '../fieldTables'

const entryOf = (table: FieldSetting[], field?: string) =>
  field === undefined ? undefined : table.find((entry) => entry.field === field)

/** The form's table for the edition that is logged in to, when that has one of its own. */
export function editionTable(fileName: string) {
  const own = fileName.replace(/\.json$/, `-${stored.ProductVersion.get()}.json`)
  return fieldConfigIndex.has(own) ? own : fileName
}

export const defaultTable = (fileName: string): FieldSetting[] =>
  fieldConfigIndex.has(fileName) ? fieldConfigIndex.find(fileName) : []

/** Reads an entry of any server: null counts as not set, and texts such as "0" as flags. */
function readEntry(sent: object) {
  const entry = given(sent)
  for (const flag of ['show', 'display', 'require']) if (flag in entry) entry[flag] = isOn(entry[flag])
  return entry as unknown as FieldSetting
}

/** Empty when the company has none. */
async function companyTable(FileName: string, Path: string) {
  const { code, data } = await billOptionApi.getFormSetting({ FileName, Path })
  const table = typeof data === 'string' ? parseJson(data) : data
  return code === 0 && Array.isArray(table) ? table.filter(isObject).map(readEntry) : []
}

/**
 * The company's table stands in place of the default one: a field that it does not name is visible and optional. Only
 * what one of its entries leaves open is as in the default.
 */
const tableInForce = (defaults: FieldSetting[], company: FieldSetting[]) =>
  company.length ? company.map((entry) => ({ ...entryOf(defaults, entry.field), ...entry })) : defaults

/** Brings the local copy of a table up to date and gives it. What the user has switched there stays. */
export async function getFormSetting(fileName: string, path: string): Promise<FieldSetting[]> {
  const company = await companyTable(fileName, path)
  const local = stored.fieldTable(fileName)
  const switched = local.get()?.filter((entry) => entry.switched) ?? []
  const table = tableInForce(defaultTable(fileName), company).map((entry) => {
    const choice = entryOf(switched, entry.field)
    // The switch of a mandatory field is locked, so it must be visible.
    return choice && !entry.require ? { ...entry, display: choice.display, switched: true } : entry
  })
  local.set(table)
  return table
}
