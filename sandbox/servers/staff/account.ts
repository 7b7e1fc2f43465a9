import { refuse, route, type Fields } from '../../core/http'
import { shownApps } from '../../core/shownApps'
import { register } from '../../core/world'
import { storePicture } from '../pictures'
import { PENT_ID, people, SAMPLE_PASSWORD, type Person } from '../shop/people'
import { staffActions, staffSessions } from './server'

shownApps.staff.accounts.push(
  { account: 'owner', about: "The boss: the company's trends and targets." },
  { account: 'tech', about: 'An employee: own points, targets and the ranking.' },
  { account: 'adviser', about: 'Runs the front desk, and audits reports and points.' },
  { account: 'admin', about: 'The administrator.' },
  { account: 'branch', about: 'An agency user, and boss of a branch that has no figures yet.' },
  { account: 'newcomer', about: 'An employee without any figures.' },
)
shownApps.staff.links.push({
  text: "Launch as the host's plug-in",
  href: `plugins/vezarizid/staffory/index.html#/index?loginCode=tech&passWord=${SAMPLE_PASSWORD}&version=1.00`,
})

const PLAIN = {
  IsAgency: 0,
  IsAuthority: 0,
  IsFrontAuthority: 0,
  IsBoss: 0,
  IsCheckReport: 0,
  IsCheckScore: 0,
  Kind: 0,
}

/** What differs from a plain employee, by login code. */
const grants = register<Partial<typeof PLAIN>>(() => ({
  owner: { IsBoss: 1, IsAuthority: 1 },
  adviser: { IsFrontAuthority: 1, IsCheckReport: 1, IsCheckScore: 1 },
  admin: { Kind: -1 },
  branch: { IsBoss: 1, IsAgency: 1 },
}))

export const rolesOf = ({ loginCode = '' }: Person) => ({ ...PLAIN, ...grants.get(loginCode) })

export const staffOf = (company: string) => people.filter(({ EntInnerCode }) => EntInnerCode === company)

/** The company that a request names. Only an agency user may look at another than their own. */
export function companyAskedFor({ Name, ID }: Fields, person: Person): string {
  const mayLook = ID === PENT_ID && (Name === person.EntInnerCode || rolesOf(person).IsAgency)
  return mayLook ? Name : refuse('您没有权限查看该单位')
}

const userRow = ({ ID, EmpName, EmpSpell }: Person) => ({ UserID: ID, UserName: EmpName, EmpSpell })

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

route(/^\/img\//, ({ body: { data } }) =>
  staffSessions.has(data?.sfToken) && data.picCode
    ? { success: true, discussionId: storePicture(data.picCode) }
    : { success: false },
)
