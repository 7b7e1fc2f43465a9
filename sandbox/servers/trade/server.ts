import { randomUUID } from 'node:crypto'
import { type Fields, refuse, type Refused, type Request, route } from '../../core/http'
import { register } from '../../core/world'
import { type Organisation, organisations, type User, users } from './people'

export interface Caller {
  user: User
  /** The one that the `clientid` header names, when the user belongs to it. */
  organisation?: Organisation
  request: Request
}

/** Fields that stand at the top of the reply, where `data` would. */
export class TopLevel {
  constructor(readonly fields: Fields) {}
}

export const paged = (records: unknown[], total = records.length) => new TopLevel({ page: { records, total } })

/** The page that a request asks for, its rows as they are `shown`. */
export function pageOf<Row>(rows: Row[], { pageNo = 1, pageSize = 10 }: Fields, shown = (row: Row): unknown => row) {
  return paged(rows.slice((pageNo - 1) * pageSize, pageNo * pageSize).map(shown), rows.length)
}

/** User ids by token. */
export const sessions = register<string>()

export function openSession({ id }: User): string {
  const token = randomUUID()
  sessions.set(token, id)
  return token
}

export const userOf = (token: unknown) =>
  users.find(({ id }) => id === sessions.get(String(token))) ?? refuse('登录已失效，请重新登录', { code: 401 })

export const requireOrganisation = ({ organisation }: Caller) => organisation ?? refuse('请先选择企业')

export function requireManager({ user }: Caller) {
  if (!user.flagSys) refuse('您没有权限做此操作')
}

const reply = (data: unknown) => ({
  code: 200,
  msg: 'success',
  ...(data instanceof TopLevel ? data.fields : { data: data ?? null }),
})
const refusal = ({ message, details }: Refused) => ({ code: 400, msg: message, ...details })

/** A closing "*" stands for the ids that a path carries. */
const addressOf = (path: string) =>
  path.endsWith('*') ? new RegExp(`^/ortavnet-client/${path.slice(0, -1)}`) : `/ortavnet-client/${path}`

/** Adds paths that need no token. What one returns is the reply's `data`; `refuse` says no. */
export function openTradeActions(table: Record<string, (data: Fields, request: Request) => unknown>) {
  for (const [path, action] of Object.entries(table))
    route(addressOf(path), async (request) => reply(await action(request.body, request)), refusal)
}

function callerOf(request: Request): Caller {
  const user = userOf(request.headers.token)
  const organisation = organisations.find(({ id }) => id === request.headers.clientid && user.clientIds.includes(id))
  return { user, organisation, request }
}

/** Adds paths for logged-in users, written without a leading "/". */
export function tradeActions(table: Record<string, (data: Fields, caller: Caller) => unknown>) {
  for (const [path, action] of Object.entries(table))
    openTradeActions({ [path]: (data, request) => action(data, callerOf(request)) })
}

/** Adds paths that only someone with `flagSys` may use. */
export function managerActions(table: Parameters<typeof tradeActions>[0]) {
  for (const [path, action] of Object.entries(table))
    tradeActions({
      [path](data, caller) {
        requireManager(caller)
        return action(data, caller)
      },
    })
}
