import { randomUUID } from 'node:crypto'
import type { Condition } from '../../../plugins/vezarizid/staffory/core/server/listRequest'
import { type Fields, refuse, type Refused, route } from '../../core/http'
import { listPage, matching } from '../../core/listQuery'
import { register } from '../../core/world'
import { authenticate } from '../shop/login'
import { people, type Person } from '../shop/people'

/** The person of each token. These are apart from the shop server's, so neither login ends the other. */
export const staffSessions = register<string>()

export const NO_RIGHT = '您没有权限做此操作'

/** An answer that has something to say in `msg` too. */
export class WithMessage {
  constructor(
    readonly data: unknown,
    readonly msg: unknown,
  ) {}
}

function reply(result: unknown) {
  const { data, msg } = result instanceof WithMessage ? result : { data: result, msg: '' }
  return { code: 1, msg: String(msg), data: data ?? null }
}
const refusal = ({ message }: Refused) => ({ code: 0, msg: message })

const personOf = (token: unknown) =>
  people.find(({ ID }) => ID === staffSessions.get(String(token))) ?? refuse('登录已失效，请重新登录')

export type StaffActions = Record<string, (data: Fields, person: Person, query: Fields) => unknown>

/** Adds paths for logged-in people. What one returns is the reply's `data`; `refuse` says no. */
export function staffActions(table: StaffActions) {
  for (const [path, action] of Object.entries(table))
    route(path, ({ body, headers, query }) => reply(action(body, personOf(headers.token), query)), refusal)
}

route(
  '/Web/Login',
  ({ body }) => {
    const { ID } = authenticate(body.logincode, body.password)
    const GvToken = randomUUID()
    staffSessions.set(GvToken, ID)
    return reply([{ GvToken }])
  },
  refusal,
)

const OPERATORS: Record<number, string> = { 0: '=', 1: '%_%', 2: '>', 3: '>=', 4: '<', 5: '<=', 6: '()', 10: '<>' }

/** The rows that meet the conditions of a list request. */
export function meeting<Row extends object>(rows: Row[], { conditionalModel = [] }: Fields) {
  const param = (conditionalModel as Condition[]).map(({ FieldName, ConditionalType, FieldValue }) => ({
    f: FieldName,
    o: OPERATORS[ConditionalType] ?? refuse('不支持的查询条件'),
    v: FieldValue,
  }))
  return matching(rows, { param })
}

/** The page that a list request asks for, in its order. */
export const pageOf = <Row extends object>(rows: Row[], request: Fields) => listPage(rows, request).rows
