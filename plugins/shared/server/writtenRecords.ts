// What a server wrote, it gets back in its own form: an id as the number that it was, a day with its midnight.
import { isObject } from '../helpers/records'
import { readValue, writeValue } from './values'

type Fields = Record<string, unknown>

/** So many records of each server are remembered. What else is sent has the form that the apps use. */
const MOST = 5000

/** The records that each server wrote, as they were written, by their ids. */
const servers = new Map<string, Map<string, Fields>>()

function recordsOf(url: string) {
  const [origin] = /^\w+:\/\/[^/]+/.exec(url) ?? ['']
  if (!servers.has(origin)) servers.set(origin, new Map())
  return servers.get(origin)!
}

const idOf = ({ id, ID }: Fields) => String(id ?? ID ?? '')

/** Records of two kinds may share an id. They keep to their own fields. */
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

/** Gives what is sent in the forms in which its server wrote it. That holds for records: the fields of a query have no id. */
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
