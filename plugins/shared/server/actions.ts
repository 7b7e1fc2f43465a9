import type { Page } from './listQuery'
import { post, type Server } from './request'

interface ActionOptions {
  /** Fixes the busy sign on or off; without it the caller decides. A caller's `false` always turns it off. */
  loading?: boolean
  /** Sent beside whatever the caller gives. */
  fixed?: object
  extra?: string
}

export type Operation<Data, Result> = (data: Data, loading?: boolean) => Promise<Result>

type Row<Data, Result> = (server: Server) => Operation<Data, Result>

/** The fields of a record that hold lists. */
type ListField<Whole> = {
  [Field in keyof Whole]-?: NonNullable<Whole[Field]> extends readonly unknown[] ? Field : never
}[keyof Whole]

function row<Data, Result>(code: string, options: ActionOptions, read: (reply: Result) => Result): Row<Data, Result> {
  const { fixed, extra } = options
  return (server) => async (data, loading) => {
    const sent = fixed ? { ...data, ...fixed } : (data ?? {})
    const isShown = loading !== false && (options.loading ?? loading === true)
    return read(await post(server, { action: code, data: sent, loading: isShown, extra }))
  }
}

/** Servers send null, or nothing at all, for an empty list. */
const listOf = <Entry>(sent: Entry[]) => (Array.isArray(sent) ? sent : [])

function record<Data = void, Result = unknown>(
  code: string,
  { lists, ...options }: ActionOptions & { lists?: ListField<Result>[] } = {},
) {
  const withLists = (sent: Result) =>
    ({ ...sent, ...Object.fromEntries(lists!.map((field) => [field, listOf(sent[field] as unknown[])])) }) as Result
  return row<Data, Result>(code, options, (reply) => (lists && reply ? withLists(reply) : reply))
}

const list = <Data, Entry>(code: string, options: ActionOptions = {}) => row<Data, Entry[]>(code, options, listOf)

const page = <Data, Entry, Footer = unknown>(code: string, options: ActionOptions = {}) =>
  row<Data, Page<Entry, Footer>>(code, options, (reply) => ({ ...reply, rows: listOf(reply?.rows) }))

/**
 * One row of an action table: what is sent, what comes back, and the action's code or path. `action.list` and
 * `action.page` get entries, and `lists` names a record's own lists: these are there also when the server has none.
 */
export const action = Object.assign(record, { list, page })

/** Binds a table of actions to its server. */
export function actions<Table extends Record<string, Row<never, unknown>>>(server: Server, table: Table) {
  const operations = Object.entries(table).map(([name, row]) => [name, row(server)])
  return Object.fromEntries(operations) as { [Name in keyof Table]: ReturnType<Table[Name]> }
}
