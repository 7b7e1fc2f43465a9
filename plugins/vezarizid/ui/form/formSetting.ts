import { isObject, parseJson } from '@shared/helpers/records'
import { reportUnexpected } from '@shared/server/failure'
import { billOptionApi } from '@shared/server/shopApi'
import { stored } from '@shared/session/stored'
import { fieldConfigIndex } from '../fieldTables'
import type { FieldSetting } from '@shared/ui/form/fields'

const entryOf = (table: FieldSetting[], field?: string) =>
  field === undefined ? undefined : table.find((entry) => entry.field === field)

/** The form's table for the edition that is logged in to, when that has one of its own. */
export function editionTable(fileName: string) {
  const own = fileName.replace(/\.json$/, `-${stored.ProductVersion.get()}.json`)
  return fieldConfigIndex.has(own) ? own : fileName
}

/** The built-in table, and those of the form's `own` entries that it lacks. */
export async function defaultTable(fileName: string, own: FieldSetting[] = []) {
  const builtIn = fieldConfigIndex.has(fileName) ? await fieldConfigIndex.find(fileName) : []
  return [...builtIn, ...own.filter(({ field }) => !entryOf(builtIn, field))]
}

/** Empty when the company has none; undefined when the server could not be asked. */
async function companyTable(FileName: string, Path: string) {
  try {
    const { code, data } = await billOptionApi.getFormSetting({ FileName, Path })
    const table = typeof data === 'string' ? parseJson(data) : data
    return code === 0 && Array.isArray(table) ? (table.filter(isObject) as unknown as FieldSetting[]) : []
  } catch (error) {
    reportUnexpected(error)
  }
}

function mergeByField(defaults: FieldSetting[], company: FieldSetting[]) {
  if (!company.length) return defaults
  return [
    ...company.map((entry) => ({ ...entryOf(defaults, entry.field), ...entry })),
    ...defaults.filter(({ field }) => field && !entryOf(company, field)),
  ]
}

/** Where the local copy's `display` differs from what was last fetched, the user has chosen. */
function withUserChoices(table: FieldSetting[], local: FieldSetting[], lastFetched: FieldSetting[]) {
  return table.map((entry) => {
    const [own, fetched] = [entryOf(local, entry.field), entryOf(lastFetched, entry.field)]
    // A field that has become mandatory must come back: its switch is locked, and hidden it would block every save.
    const isChoice = own && fetched && own.display !== fetched.display && !entry.require
    return isChoice ? { ...entry, display: own.display } : entry
  })
}

/** Brings the local copy of a table up to date and gives it. Without a connection the last known table holds. */
export async function getFormSetting(fileName: string, path: string, own?: FieldSetting[]): Promise<FieldSetting[]> {
  const [defaults, company] = await Promise.all([defaultTable(fileName, own), companyTable(fileName, path)])
  const [local, fetched] = [stored.fieldTable(fileName), stored.fetchedFieldTable(fileName)]
  const table = company ? mergeByField(defaults, company) : (fetched.get() ?? defaults)
  const applied = withUserChoices(table, local.get() ?? [], fetched.get() ?? defaults)
  fetched.set(table)
  local.set(applied)
  return applied
}
