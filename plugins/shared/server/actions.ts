import { post, type Server } from './request'

interface ActionOptions {
  /** Fixes the busy sign on or off; without it the caller decides. */
  loading?: boolean
  /** Sent beside whatever the caller gives. */
  fixed?: object
  extra?: string
}

export type Operation<Data, Result> = (data: Data, loading?: boolean) => Promise<Result>

type Row<Data, Result> = (server: Server) => Operation<Data, Result>

/** One row of an action table: what is sent, what comes back, and the action's code or path. */
export function action<Data = void, Result = unknown>(code: string, options: ActionOptions = {}): Row<Data, Result> {
  const { fixed, extra } = options
  return (server) => (data, loading) =>
    post(server, {
      action: code,
      data: fixed ? { ...data, ...fixed } : (data ?? {}),
      loading: options.loading ?? loading === true,
      extra,
    })
}

/** Binds a table of actions to its server. */
export function actions<Table extends Record<string, Row<never, unknown>>>(server: Server, table: Table) {
  const operations = Object.entries(table).map(([name, row]) => [name, row(server)])
  return Object.fromEntries(operations) as { [Name in keyof Table]: ReturnType<Table[Name]> }
}
