/*
 * Handles accounts from registration to logout: codes by text message, logins, password changes
 * and edits of user records. A code is stored by phone number until it is spent, and the message
 * with it goes to the outbox. Actions in the open table run without a caller, and those in the
 * second table receive one. Changes to another person's record go through managedUser(), which
 * decides whose record the caller may touch.
 */
import { randomInt } from 'node:crypto'
import { type Fields, refuse } from '../../core/http'
import { settings } from '../../core/settings'
import { outbox, register } from '../../core/world'
import { storePicture } from '../pictures'
import { newId, newUser, organisations, stores, type User, userRecord, users } from './people'
import {
  type Caller,
  openSession,
  openTradeActions,
  requireManager,
  sessions,
  TopLevel,
  tradeActions,
  userOf,
} from './server'

/** The last code sent to each phone, until it is used. */
const smsCodes = register<string>()

/**
 * Leaves the code in place, so the check in the first step of a password reset does not use it up
 * for the second.
 */
function checkCode(mobile: string, code: unknown) {
  // An empty code is refused first; otherwise an undefined one would equal the missing entry of a
  // phone that was never sent any.
  if (!code || smsCodes.get(mobile) !== code) refuse('验证码错误')
}

/**
 * The check comes first, so a wrong attempt does not delete the valid code.
 */
function spendCode(mobile: string, code: unknown) {
  checkCode(mobile, code)
  smsCodes.delete(mobile)
}

/**
 * Login code and phone share one space of names. Without a name there is no search, or undefined
 * would match a user who lacks one of the two.
 */
export const findAccount = (name: unknown) =>
  name ? users.find(({ loginCode, phone }) => name === loginCode || name === phone) : undefined

const userWithPhone = (mobile: unknown) => findAccount(mobile) ?? refuse('该手机号尚未注册')

const logIn = (user: User) => new TopLevel({ token: openSession(user), userId: user.id })

/**
 * The code is spent only after phone and company name have passed, so a refused name leaves it
 * usable for another try.
 */
function registerCompany({ mobile, validNo, password, clientName, flagType, master, province, city, county }: Fields) {
  if (findAccount(mobile)) refuse('该手机号已注册')
  if (organisations.some((known) => known.clientName === clientName)) refuse('该企业名称已被注册')
  spendCode(mobile, validNo)
  // Both ids are made beforehand because organisation, store and founder refer to them.
  const [clientId, companyId] = [newId('org'), newId('store')]
  organisations.push({ id: clientId, clientName, flagType: String(flagType), pentid: String(randomInt(2e5, 1e6)) })
  const place = { province, city, county }
  stores.push({ id: companyId, clientId, name: clientName, parentId: '', master, phone: mobile, ...place })
  // The phone number doubles as the founder's first login code.
  const founder = { loginCode: mobile, phone: mobile, password, name: master, flagSys: true }
  users.push(newUser(newId('user'), { ...founder, clientIds: [clientId], companyId }))
}

openTradeActions({
  'v1/client/login/login'({ loginCode, password }) {
    // An unknown account and a wrong password get the same answer.
    const user = findAccount(loginCode)
    return user && user.password === password ? logIn(user) : refuse('账号或密码错误')
  },
  'v1/client/shortMsg/notShiro/getShortMsg'({ mobile }) {
    // Eleven digits, of which the first is 1.
    if (!/^1\d{10}$/.test(mobile)) refuse('手机号格式有误')
    // The upper bound is exclusive, so the code runs from 10000 to 99999 and has five digits.
    const code = String(randomInt(10_000, 100_000))
    // A new code replaces an earlier one for the same phone.
    smsCodes.set(mobile, code)
    // Put in front, so the newest message is read first.
    outbox.unshift({ to: mobile, code, text: `【Partavo】您的验证码是 ${code}，请勿告诉他人。` })
  },
  'v1/client/login/notShiro/login'({ mobile, no }) {
    spendCode(mobile, no)
    return logIn(userWithPhone(mobile))
  },
  'v1/checkLoginCode': ({ loginCode }) => Number(!!findAccount(loginCode)),
  'v1/register': registerCompany,
  // The two reset paths come from the settings, and the page calls them one after the other with
  // the same code.
  [settings.resetCheckPath]: ({ mobile, code }) => checkCode(mobile, code),
  [settings.resetPasswordPath]({ mobile, code, pass }) {
    spendCode(mobile, code)
    userWithPhone(mobile).password = pass
  },
  'v1/api/auth/checkToken'({ token, pentid }) {
    const user = userOf(token)
    const organisation =
      organisations.find((one) => one.pentid === pentid && user.clientIds.includes(one.id)) ?? refuse('您不属于该企业')
    // Here token is an object with two ids, unlike the text that a login returns.
    return new TopLevel({ token: { userId: user.id, clientId: organisation.id } })
  },
})

/** Everybody may read and change their own record; a manager also those of the organisation's people. */
export function managedUser(id: unknown, caller: Caller): User {
  // Comes before the manager check, which would otherwise shut people out of their own record.
  if (id === caller.user.id) return caller.user
  requireManager(caller)
  // One organisation in common is enough.
  const isColleague = (user: User) => user.clientIds.some((clientId) => caller.user.clientIds.includes(clientId))
  // A person outside the caller's organisations gets the same refusal as an id that does not
  // exist.
  return users.find((user) => user.id === id && isColleague(user)) ?? refuse('无法找到该操作员')
}

/**
 * Other fields in an update are dropped silently, so nobody can change id, clientIds or flagSys
 * this way.
 */
const EDITABLE = ['name', 'phone', 'sex', 'love', 'headPic', 'companyId', 'deptId', 'loginCode', 'password']

tradeActions({
  'v1/client/login/getClientIds': (_data, { user }) =>
    organisations.filter(({ id }) => user.clientIds.includes(id)).map(({ id, ...rest }) => ({ clientId: id, ...rest })),
  'v1/client/login/logout': (_data, { request }) => void sessions.delete(String(request.headers.token)),

  'v1/client/user/selectEmployeeById'({ id }, caller) {
    const user = managedUser(id, caller)
    // The messaging token is added only to the caller's own record; for others the spread of false
    // adds nothing.
    return { ...userRecord(user), ...(user === caller.user && { [settings.imTokenField]: `im-token-${user.id}` }) }
  },
  'v1/client/user/update'(changed, caller) {
    const user = managedUser(changed.id, caller)
    if (!changed.name) refuse('姓名不能为空')
    // A code that nobody uses falls back to the user, and their present code finds the user as
    // well, so both pass. Another person's phone number is refused too.
    if ((findAccount(changed.loginCode) ?? user) !== user) refuse('该登陆编码已被使用')
    Object.assign(user, Object.fromEntries(Object.entries(changed).filter(([field]) => EDITABLE.includes(field))))
  },
  'v1/client/user/changePasswordCheck': ({ passWord }, { user }) =>
    new TopLevel({ canChangePassword: passWord === user.password }),
  'v1/client/user/changePassword'({ passWord1, passWord2 }, { user }) {
    // The refusal throws before the assignment, so the old password stays if the two differ or are
    // empty.
    user.password = passWord1 && passWord1 === passWord2 ? passWord1 : refuse('两次输入的密码不一致')
  },

  'v1/client/file/uploadBody/base64': ({ file }, { request }) =>
    new TopLevel({ url: `${request.origin}/${storePicture(file)}` }),
})
