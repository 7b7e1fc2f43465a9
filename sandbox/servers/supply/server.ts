/*
 * Runs the supply chain's single address, where the action in the query decides what is done.
 * Other modules enter their actions through supplyActions() into one shared table. A login stores
 * the person under a new token, and later calls need that token and a matching checkcode before
 * their action runs with the body and the person. A plain result becomes the reply's data, and a
 * WholeReply supplies the fields itself.
 */
import { randomUUID } from 'node:crypto'
import { type Fields, refuse, route } from '../../core/http'
import { listPage } from '../../core/listQuery'
import { md5 } from '../../core/settings'
import { register } from '../../core/world'
import { authenticate } from '../shop/login'
import { HEAD_OFFICE, PENT_ID, type Person } from '../shop/people'

/**
 * The only code that JK030 ties to a role.
 */
const ORDER_FOR_CUSTOMER = '002001011'

/** By token. */
const sessions = register<Person>()

/** For an answer that is more than `data`. */
export class WholeReply {
  /**
   * A code given here replaces the 0 of an ordinary reply, which is how saveOrder() answers -1
   * without an exception.
   */
  constructor(readonly fields: { code?: number; msg?: string; data?: unknown; outData?: unknown }) {}
}

type Actions = Record<string, (data: Fields, person: Person) => unknown>
/**
 * Filled by Object.assign, so an action name used twice keeps the later entry.
 */
const actions: Actions = {}

/** What each returns is the reply's `data`. */
export const supplyActions = (table: Actions) => void Object.assign(actions, table)

/**
 * Maps this server's operators to those of listPage(); one that is not listed passes unchanged. In
 * chainPage() a second field name s is joined to the first, so f 'a' and s 'b' become 'a,b'.
 */
const OPERATORS: Fields = { '%': '%_%', in: '()' }

/** Answers a list query in this server's spelling. */
export const chainPage = <Row extends object>(
  rows: Row[],
  { Param = [], PageNumber, pageNumber, PageSize, OrderBy }: Fields,
) =>
  listPage(rows, {
    param: Param.map(({ f, s, o, v }: Fields) => ({ f: s ? `${f},${s}` : f, o: OPERATORS[o] ?? o, v })),
    pageIndex: PageNumber ?? pageNumber,
    pageSize: PageSize,
    orderBy: OrderBy,
  })

supplyActions({
  JK025: (_data, { EntInnerCode, EntCode, EmpName }) => ({
    EntInnerCode,
    EntCode,
    EmpName,
    EntNameSimple: '远行汽服',
    EntNameSpell: 'YXQF',
    EntAreaName: '浙江省杭州市',
    ParentEntInnercode: HEAD_OFFICE.EntInnerCode,
    MyPentID: PENT_ID,
  }),
  // Granted codes come back in the list, and an empty list means no. Any code other than the one
  // above is granted to everybody.
  JK030: ({ innerCode }, { role }) => (innerCode !== ORDER_FOR_CUSTOMER || role === '店长' ? [innerCode] : []),
})

/**
 * The password arrives in base64. authenticate() is evaluated before the session is stored, so if
 * it throws, no token is kept.
 */
function logIn({ loginCode, passWord }: Fields) {
  const token = randomUUID()
  sessions.set(token, authenticate(loginCode, Buffer.from(String(passWord), 'base64').toString()))
  return { code: 0, msg: token }
}

route(
  '/supply/Service/Handler.ashx',
  ({ query: { action = '' }, headers: { token, timestamp, checkcode }, body }) => {
    // Must come first, since a caller who is logging in has no token yet.
    if (action === 'JK001') return logIn(body)
    const person = sessions.get(String(token))
    // A missing session has a code of its own, distinct from the -200 of a refusal.
    if (!person) return { code: -2000 }
    // The digest covers token, timestamp and action in this order and is compared in capitals.
    if (checkcode !== md5(`${token}${timestamp}${action}`).toUpperCase()) refuse('签名错误')
    const data = (actions[action] ?? refuse(`未知的操作：${action}`))(body, person)
    return { code: 0, ...(data instanceof WholeReply ? data.fields : { data }) }
  },
  ({ message }) => ({ code: -200, msg: message }),
)
