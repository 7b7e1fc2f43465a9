/*
 * Receives the shop's web calls and hands each to the action named in its query. Other modules
 * fill two tables as they load: one for the login gate, which needs no token, and one for
 * logged-in operators, whose session is resolved first. What an action returns is wrapped in the
 * usual envelope with code 0, unless it is a BareReply; a refusal anywhere on the way becomes code
 * 1 with its message. Modules must therefore be loaded before their actions can be called.
 */
import { type Fields, refuse, type Refused, type Request, route } from '../../core/http'
import { register } from '../../core/world'
import { people, type Person } from './people'

export interface Caller {
  person: Person
  edition: string
  request: Request
}

/** Sent in place of the usual envelope. */
export class BareReply {
  constructor(readonly body: unknown) {}
}

/** By token. */
export const sessions = register<{ personId: string; edition: string }>()

const actions = new Map<string, (data: Fields, caller: Caller) => unknown>()
const openActions = new Map<string, (data: Fields) => unknown>()

function add<Action>(known: Map<string, Action>, table: Record<string, Action>) {
  for (const [code, action] of Object.entries(table)) {
    // Without this check a second module would silently replace the first one's action.
    if (known.has(code)) throw new Error(`The action ${code} is answered twice.`)
    known.set(code, action)
  }
}

/** Adds actions for logged-in operators. What one returns is the reply's `data`; `refuse` says no. */
export const shopActions = (table: Record<string, (data: Fields, caller: Caller) => unknown>) => add(actions, table)

/** Adds actions of the login gate, which need no token. */
export const loginActions = (table: Record<string, (data: Fields) => unknown>) => add(openActions, table)

/** The bits of a function's rights mask. */
export const Right = { open: 0, add: 1, modify: 2, void: 3, settle: 4 } as const

/**
 * A function missing from the mask table counts as 0xff, so everything is allowed; a mask of 0 is
 * kept and denies everything. A mask of 5 has bits 0 and 2 set and allows open and modify, but not
 * add.
 */
export const holdsRight = ({ rights }: Person, funCode: number, bit: number) =>
  ((rights[funCode] ?? 0xff) & (1 << bit)) !== 0

export function requireRight({ person }: Caller, funCode: number, bit: number) {
  if (!holdsRight(person, funCode, bit)) refuse('您没有权限做此操作')
}

export function sessionOf(token: unknown) {
  const session = sessions.get(String(token))
  // A session whose person is no longer in the list is refused like an unknown token. A missing
  // token turns into the text 'undefined' and finds no session.
  const person = people.find(({ ID }) => ID === session?.personId)
  return session && person ? { person, edition: session.edition } : refuse('该用户已被迫下线或非法请求')
}

const reply = (data: unknown) => (data instanceof BareReply ? data.body : { code: 0, msg: '', data: data ?? null })
const refusal = ({ message, details }: Refused) => ({ code: 1, msg: message, ...details })

const actionOf = <Action>(known: Map<string, Action>, { query }: Request) =>
  known.get(query.action ?? '') ?? refuse(`未知的操作：${query.action}`)

route(
  '/api/web/login',
  async (request) => reply(await actionOf(openActions, request)(request.body.data ?? {})),
  refusal,
)

// The pattern is anchored at both ends, so it leaves /api/web/login to the route above.
route(
  /^\/api\/web(\/loginOut)?$/,
  async (request) => {
    // The session comes before the action, so a caller without one is not told whether an action
    // exists.
    const caller = { ...sessionOf(request.headers.token), request }
    return reply(await actionOf(actions, request)(request.body.data ?? {}, caller))
  },
  refusal,
)
