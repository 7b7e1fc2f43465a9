/*
 * Decides what each member of staff may do and whose data they may see. Roles are worked out anew
 * at each call, from `holders` and from the audit flows, so a change in either shows at once.
 * `forRoles` puts a role test before a table of actions, and `companyAskedFor` turns a requested
 * company into one the person may read, or refuses. Other staff modules build their own checks on
 * these two and on `colleague`.
 */
import { type Fields, refuse, route } from '../../core/http'
import { shownApps } from '../../core/shownApps'
import { register } from '../../core/world'
import { storePicture } from '../pictures'
import { PENT_ID, people, type Person, SAMPLE_PASSWORD } from '../shop/people'
import { ADVISER, Audited, audits, OWNER } from './auditFlows'
import { NO_RIGHT, type StaffActions, staffActions, staffSessions } from './server'

shownApps.staff.accounts.push(
  { account: 'branch', about: 'An agency user, and boss of a branch that has no figures yet.' },
  { account: 'newcomer', about: 'An employee without any figures.' },
)
shownApps.staff.links.push({
  text: "Launch as the host's plug-in",
  href: `plugins/vezarizid/staffory/index.html#/index?loginCode=tech&passWord=${SAMPLE_PASSWORD}&version=1.00`,
})

/** Who holds each right, by their ids. `Kind` is the administrator's. */
export const holders = register<string[]>(() => ({
  IsAgency: ['emp-13'],
  IsAuthority: [OWNER],
  IsFrontAuthority: [ADVISER],
  IsBoss: [OWNER, 'emp-13'],
  Kind: ['emp-10'],
}))

/**
 * Flags are 1 or 0, except `Kind`: a holder gets `1 && -1`, which is -1, and others get 0. Since
 * -1 is truthy, `Kind` still works in plain role tests. The two audit flags come from standing at
 * some level of a flow, not from `holders`.
 */
export function rolesOf({ ID }: Person) {
  const holds = (right: string) => Number(holders.get(right)!.includes(ID))
  return {
    IsAgency: holds('IsAgency'),
    IsAuthority: holds('IsAuthority'),
    IsFrontAuthority: holds('IsFrontAuthority'),
    IsBoss: holds('IsBoss'),
    IsCheckReport: Number(audits(Audited.reports, ID)),
    IsCheckScore: Number(audits(Audited.points, ID)),
    Kind: holds('Kind') && -1,
  }
}

type Role = keyof ReturnType<typeof rolesOf>

const WORK: [text: string, roles: Role[]][] = [
  ['company figures', ['IsBoss']],
  ["everybody's targets", ['IsFrontAuthority', 'Kind']],
  ['audits', ['IsCheckReport', 'IsCheckScore']],
  ['settings', ['IsAuthority', 'Kind']],
]

shownApps.staff.workOf = (account) => {
  // The account must belong to somebody in `people`; `rolesOf` cannot read an ID from undefined.
  const roles = rolesOf(people.find(({ loginCode }) => loginCode === account)!)
  // One matching role is enough for a text, and an empty array makes `flatMap` leave the text out.
  const work = WORK.flatMap(([text, needed]) => (needed.some((role) => roles[role]) ? text : []))
  return roles.IsBoss ? work : ['own reports and points', ...work]
}

export const BOSSES: Role[] = ['IsBoss', 'IsAgency']

/** The same actions, refused to whoever has none of the roles. */
export const forRoles = (roles: Role[], table: StaffActions): StaffActions =>
  Object.fromEntries(
    Object.entries(table).map(([path, action]) => [
      path,
      (data, person, query) =>
        roles.some((role) => rolesOf(person)[role]) ? action(data, person, query) : refuse(NO_RIGHT),
    ]),
  )

/**
 * An unknown id gives an empty string instead of a refusal, unlike `colleague`.
 */
export const nameOf = (id: string) => people.find(({ ID }) => ID === id)?.EmpName ?? ''

/** Somebody of the person's own company. */
export const colleague = (id: string, { EntInnerCode }: Person) =>
  staffOf(EntInnerCode).find(({ ID }) => ID === id) ?? refuse('员工不存在')

export const staffOf = (company: string) => people.filter(({ EntInnerCode }) => EntInnerCode === company)

/** The company that a request names. Only an agency user may look at another than their own. */
export function companyAskedFor({ Name, ID }: Fields, person: Person): string {
  // The chain's id has to match even when people ask for their own company. The name is not looked
  // up in `companies`, so an agency user gets back whatever they name, and filters on an unknown
  // one simply find nobody.
  const mayLook = ID === PENT_ID && (Name === person.EntInnerCode || rolesOf(person).IsAgency)
  return mayLook ? Name : refuse('您没有权限查看该单位')
}

export const userRow = ({ ID, EmpName, EmpSpell }: Person) => ({ UserID: ID, UserName: EmpName, EmpSpell })

staffActions({
  '/Web/GetUserPermissions': (_data, person) => ({
    UserId: person.ID,
    UserName: person.EmpName,
    EntInnerCode: person.EntInnerCode,
    PentID: PENT_ID,
    ...rolesOf(person),
  }),
  '/Score/GetUserList': (data, person) => staffOf(companyAskedFor(data, person)).map(userRow),
  /** People report for their own department. */
  '/DailyReport/GetDailyUserList': (_data, person) =>
    staffOf(person.EntInnerCode)
      .filter(({ DeptInnerCode }) => DeptInnerCode === person.DeptInnerCode)
      .map(userRow),
  '/FileUpLoad/FileUpLoad': ({ picCode }) => storePicture(picCode || refuse('图片不能为空')),
})

// This route reports failure as `success: false` instead of refusing. The session test comes
// first, so `data` is known to exist when `picCode` is read.
route(/^\/img\//, ({ body: { data } }) =>
  staffSessions.has(data?.sfToken) && data.picCode
    ? { success: true, discussionId: storePicture(data.picCode) }
    : { success: false },
)
