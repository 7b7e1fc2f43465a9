/*
 * Looks after the shop app's logins: resetting or changing a password, confirming a login that
 * another client shows as a code, and editing one's own details. A reset takes up to three calls,
 * which share `resetCodes`: `LG003` stores a code and puts it in the outbox, `LG004` only checks
 * it, and `LG005` checks it again before it sets the password. Loading also adds sample accounts
 * and a launch link to `shownApps`.
 */
import { randomInt } from 'node:crypto'
import { type Fields, refuse } from '../../core/http'
import { shownApps } from '../../core/shownApps'
import { outbox, register } from '../../core/world'
import { jobsOf, people, SAMPLE_PASSWORD } from './people'
import { loginActions, shopActions } from './server'

export const WAITING_LOGIN = 'pc-login'

shownApps.shop.workOf = (account) => jobsOf(people.find(({ loginCode }) => loginCode === account)!)

shownApps.shop.accounts.push(
  { account: 'branch', about: 'Runs a branch, on the quick-service edition.' },
  {
    account: 'electric',
    about: "The new-energy edition: faults, tools, picture checks, and the head office's WeChat orders.",
  },
  { account: 'light', about: 'The light edition: a shorter service bill, without cards or inspections.' },
  { account: 'parts', about: 'A branch on the parts edition: central purchase, and orders on behalf of customers.' },
  { account: 'newcomer', about: 'Has no edition yet, so cannot get in.' },
)

/** The address with which the host would open a screen of the shop app for the owner. */
export const shopLaunch = (path: string) =>
  `plugins/vezarizid/index.html#${path}?loginCode=owner&passWord=${SAMPLE_PASSWORD}&version=garviomr`

shownApps.shop.links.push({ text: "Launch as the host's plug-in", href: shopLaunch('/') })

/** By person. */
const resetCodes = register<string>()

/** The codes that other clients show, and who confirmed each. */
const scannedLogins = register<string>(() => ({ [WAITING_LOGIN]: '' }))

/**
 * A person without a login code is passed over, as he would otherwise match a request that names
 * none.
 */
const ownerOf = ({ loginCode, mobile }: Fields) =>
  people.find((one) => one.loginCode && one.loginCode === loginCode && one.Mobile === mobile) ??
  refuse('账号与手机号不匹配')

function provenOwner(request: Fields) {
  const person = ownerOf(request)
  return request.code && resetCodes.get(person.ID) === request.code ? person : refuse('验证码不正确')
}

loginActions({
  LG003(request) {
    const { ID, Mobile } = ownerOf(request)
    // The upper bound is excluded, so the code has five digits, from 10000 to 99999. A second
    // request replaces the first code.
    const code = String(randomInt(10_000, 100_000))
    resetCodes.set(ID, code)
    outbox.unshift({ to: Mobile, text: `您正在重置密码，验证码 ${code}。`, code })
  },
  LG004: (request) => void provenOwner(request),
  LG005(request) {
    const person = provenOwner(request)
    person.password = request.pass || refuse('新密码不能为空')
    // A code serves for one new password only.
    resetCodes.delete(person.ID)
  },
})

shopActions({
  JC09024({ oldPwd, newPwd }, { person }) {
    if (oldPwd !== person.password) refuse('旧密码不正确')
    person.password = newPwd || refuse('新密码不能为空')
  },

  JC09031({ token }, { person }) {
    // An empty string means waiting. An unknown token and one that somebody has confirmed both
    // differ from it, so both are refused.
    if (scannedLogins.get(token) !== '') refuse('二维码已失效，请刷新后重新扫描')
    scannedLogins.set(token, person.ID)
  },

  // Copies only the named fields, so a request cannot change others, such as the password.
  JC02006({ ID, EmpName, EmpPic, Sex, Mobile, Email }, { person }) {
    if (ID !== person.ID) refuse('您没有权限做此操作')
    if (!EmpName?.trim()) refuse('姓名不能为空')
    Object.assign(person, { EmpName, EmpPic, Sex, Mobile, Email })
  },
})
