// Sends each value back in the form in which the server wrote it: an id as a number, a day with its midnight.
import { isObject } from '../helpers/records'
import { readValue, writeValue } from './values'

type Fields = Record<string, unknown>

/** How many records are remembered for each server. Anything else is sent in the apps' own form. */
const MOST = 5000

/** The records that each server wrote, as they were written, by their ids. */
const servers = new Map<string, Map<string, Fields>>()

function recordsOf(url: string) {
  const [origin] = /^\w+:\/\/[^/]+/.exec(url) ?? ['']
  if (!servers.has(origin)) servers.set(origin, new Map())
  return servers.get(origin)!
}

const idOf = ({ id, ID }: Fields) => String(id ?? ID ?? '')

/** Records of two kinds may share an id, so their fields are kept together. */
function remember(records: Map<string, Fields>, sent: Fields) {
  const id = idOf(sent)
  if (!id) return
  const known = records.get(id)
  records.delete(id)
  records.set(id, known ? { ...known, ...sent } : sent)
  if (records.size > MOST) records.delete(records.keys().next().value!)
}

/** Gives an answer's values in the forms that the apps use. */
export function readAnswer(url: string, answer: unknown) {
  const records = recordsOf(url)
  function read(sent: unknown, field: string): unknown {
    if (Array.isArray(sent)) return sent.map((entry, index) => read(entry, String(index)))
    if (!isObject(sent)) return readValue(field, sent)
    remember(records, sent)
    return mapFields(sent, read)
  }
  return read(answer, '')
}

/**
 * Gives data in the forms in which its server wrote it, found by the records' ids. Fields of a query have none, and
 * stay.
 */
export function asWritten(url: string, data: unknown) {
  const records = recordsOf(url)
  function write(value: unknown, field: string, sent: unknown): unknown {
    if (Array.isArray(value)) {
      const rows = Array.isArray(sent) ? sent : []
      return value.map((entry, index) => write(entry, String(index), rows[index] ?? rows[0]))
    }
    if (!isObject(value)) return sent === undefined ? value : writeValue(field, value, sent)
    const known = records.get(idOf(value)) ?? (isObject(sent) ? sent : {})
    return mapFields(value, (inner, name) => write(inner, name, known[name]))
  }
  return write(data, '', undefined)
}

function mapFields(fields: Fields, change: (value: unknown, field: string) => unknown) {
  const changed = { ...fields }
  for (const name of Object.keys(changed)) changed[name] = change(changed[name], name)
  return changed
}
