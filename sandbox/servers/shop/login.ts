/*
 * Signs operators in and out in two steps. LG001 checks code and password and offers one line for
 * each edition the person has, all with the same ticket; LG002 trades that ticket and a chosen
 * edition for a session token. Live sessions sit in the map shared with the server module, where
 * LoginOut removes them by the token in the request's header.
 */
import { randomUUID } from 'node:crypto'
import type { Edition, LoginMess } from '../../../plugins/shared/session/records'
import { refuse } from '../../core/http'
import { register } from '../../core/world'
import { PENT_ID, people, type Person } from './people'
import { loginActions, sessions, shopActions } from './server'

const EDITION_NAMES: Partial<Record<Edition, string>> = {
  garviomr: '综合维修版',
  garvioqs: '快修快保版',
  garviomrev: '新能源维修版',
  garviolt: '轻量版',
  delmora: '汽配版',
}

/** Each edition on offer carries a ticket, which proves to LG002 that the password was right. */
const tickets = register<string>()

/**
 * People without a login code are passed over first, so an empty or absent code cannot match them.
 */
export function authenticate(loginCode: unknown, password: unknown): Person {
  const person = people.find((one) => one.loginCode && one.loginCode === loginCode) ?? refuse('无法找到该账号')
  return person.password === password ? person : refuse('密码错误')
}

/** An operator has one live token: a second login ends the first. */
function openSession(person: Person, edition: string): LoginMess {
  // This must run before the new token is stored, or it would delete that one too.
  for (const [token, { personId }] of sessions) if (personId === person.ID) sessions.delete(token)
  const GvToken = randomUUID()
  sessions.set(GvToken, { personId: person.ID, edition })
  const { ID, EmpName, EntInnerCode, EntCode, EntName, DeptInnerCode, DeptName } = person
  return {
    OperatorID: ID,
    OperatorName: EmpName,
    UserSSOID: ID,
    PentID: PENT_ID,
    EntInnerCode,
    EntCode,
    EntName,
    DeptInnerCode,
    DeptName,
    GvToken,
    CircleMark: 1,
    EntSecretKey: `key-${EntCode}`,
    ProductVersion: `${edition}:standard`,
  }
}

loginActions({
  LG001({ logincode, password }) {
    const person = authenticate(logincode, password)
    const Ticket = randomUUID()
    tickets.set(Ticket, person.ID)
    return person.editions.map((edition) => ({
      ProductVersion: edition,
      GoodsID: `goods-${edition}`,
      GoodsName: EDITION_NAMES[edition],
      Ticket,
    }))
  },

  LG002({ Ticket, ProductVersion }) {
    // An unknown ticket yields undefined, which matches no person's ID.
    const person = people.find(({ ID }) => ID === tickets.get(Ticket)) ?? refuse('登录已失效，请重新登录')
    // The edition comes from the caller, so it is checked against the person's own again.
    return person.editions.includes(ProductVersion) ? openSession(person, ProductVersion) : refuse('该账号未开通此版本')
  },
})

shopActions({
  LoginOut: (_data, { request }) => void sessions.delete(String(request.headers.token)),
})
