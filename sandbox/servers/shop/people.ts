/*
 * Builds the shop's staff: three companies, a builder that turns a number and a role into a full
 * record, and the people made with it. Rights are stored as exceptions, so a function code missing
 * from the rights map counts as open and a 0 closes it. Two small helpers write such maps from
 * codes or from job names, and jobsOf reads them back into job names. When a person goes into a
 * staff list, employeeOf first takes off the login data, the editions and the rights.
 */
import type { Company, Edition, Employee } from '../../../plugins/shared/session/records'
import { collection } from '../../core/world'

export const PENT_ID = '100286'
export const SAMPLE_PASSWORD = 'demo1234'

/**
 * Inner codes are hierarchical: '001001' starts with '001', so a prefix test finds a company and
 * those below it. The company tree also needs the head office to come first in the list.
 */
export const HEAD_OFFICE: Company = { EntInnerCode: '001', EntCode: 'HZ01', EntName: '远行汽车服务·滨江总店' }
const BRANCH: Company = { EntInnerCode: '001001', EntCode: 'HZ02', EntName: '远行汽车服务·西湖店' }
export const companies: Company[] = [
  HEAD_OFFICE,
  BRANCH,
  { EntInnerCode: '001002', EntCode: 'HZ03', EntName: '远行汽车服务·萧山店' },
]

export interface Person extends Employee {
  role: string
  Mobile: string
  /** People without one are staff who never log in. */
  loginCode?: string
  password: string
  editions: Edition[]
  /** The rights masks that differ from "everything", by function code. */
  rights: Record<number, number>
  /** The linked WeChat account. */
  OpenID?: string
}

const DEPARTMENTS: Record<string, [code: string, name: string]> = {
  店长: ['01', '总经办'],
  服务顾问: ['02', '前台接待'],
  技师: ['03', '维修车间'],
  库管: ['04', '配件仓库'],
  财务: ['05', '财务部'],
}

/**
 * Number 3 gives emp-3, YG003 and 13805710003. The rest is spread last, so it can replace any
 * default, including the company fields when BRANCH is spread into it.
 */
function person(number: number, EmpName: string, EmpSpell: string, role: string, rest: Partial<Person> = {}): Person {
  // A role without an entry in DEPARTMENTS throws here.
  const [DeptInnerCode, DeptName] = DEPARTMENTS[role]!
  const ID = `emp-${number}`
  return {
    ...HEAD_OFFICE,
    ID,
    EmpID: ID,
    EmpCode: `YG${String(number).padStart(3, '0')}`,
    EmpName,
    EmpSpell,
    DeptInnerCode,
    DeptName,
    role,
    Mobile: String(13805710000 + number),
    password: SAMPLE_PASSWORD,
    editions: ['garviomr'],
    rights: {},
    ...rest,
  }
}

/** The jobs in a shop, as the front page names them, with the function codes that each needs. The rest is for all. */
const JOBS = {
  'cars and repairs': [1580, 1590, 1591, 1595, 1605, 1615, 1617, 1618, 1635, 1655, 1667, 1685],
  'sales and cards': [1413, 1414, 1415, 1450, 1460, 1465, 2595, 2610, 2615],
  receipts: [1740, 1745, 1750, 1760, 1770, 1775, 1777, 1786, 1788],
  purchases: [1100, 1110, 1113, 1115, 1125, 1135, 1145, 1159, 2015],
  stock: [1235, 1280, 1282, 1285, 1290, 1300, 1606],
  payments: [1700, 1705, 1710, 1720, 1730, 1735, 1779, 1787, 1790, 1840, 1845, 1855],
  approvals: [1016, 1017, 1018, 1019, 1020, 1021],
  reports: [2701, 2702, 2703, 2705, 2706, 2707, 2708, 2709, 2711, 2715, 2716, 2735],
}
type Job = keyof typeof JOBS
const ALL_JOBS = Object.keys(JOBS) as Job[]

const denied = (...codes: number[]) => Object.fromEntries(codes.map((code) => [code, 0]))
/**
 * Closes the codes of the jobs that are not named. Codes outside JOBS, such as 1625, stay open
 * unless they are denied separately.
 */
const only = (...jobs: Job[]) => denied(...ALL_JOBS.filter((job) => !jobs.includes(job)).flatMap((job) => JOBS[job]))

/**
 * One closed code is enough to drop a job. With nothing dropped the list shrinks to 'everything',
 * and a person with no open job gets an empty list.
 */
export function jobsOf({ rights }: Person): string[] {
  const open = ALL_JOBS.filter((job) => JOBS[job].every((code) => rights[code] !== 0))
  return open.length < ALL_JOBS.length ? open : ['everything']
}

export const people = collection(() => [
  person(1, '陈远', 'CY', '店长', { loginCode: 'owner', editions: ['garviomr', 'garvioqs'], OpenID: 'wx-chenyuan' }),
  person(2, '林晓雯', 'LXW', '服务顾问', {
    loginCode: 'adviser',
    OpenID: 'wx-linxiaowen',
    rights: { ...only('cars and repairs', 'sales and cards', 'receipts'), ...denied(2540, 2555) },
  }),
  person(3, '王建国', 'WJG', '技师', {
    loginCode: 'tech',
    GroupName: '机修一组',
    rights: {
      ...only('cars and repairs'),
      ...denied(1625, 2515, 2540, 2555, 2560),
      2025: 1,
      2070: 1,
    },
  }),
  person(4, '赵敏', 'ZM', '服务顾问', { loginCode: 'electric', editions: ['garviomrev'] }),
  person(5, '刘强', 'LQ', '技师', { GroupName: '机修一组' }),
  person(6, '孙大伟', 'SDW', '技师', { GroupName: '机修二组', loginCode: 'light', editions: ['garviolt'] }),
  person(7, '何志鹏', 'HZP', '技师', { GroupName: '钣喷组' }),
  person(8, '郭小虎', 'GXH', '技师', { GroupName: '美容组' }),
  person(9, '周丽', 'ZL', '库管', { loginCode: 'storekeeper', rights: only('purchases', 'stock') }),
  person(10, '吴芳', 'WF', '财务', {
    loginCode: 'accountant',
    rights: only('receipts', 'payments', 'approvals', 'reports'),
  }),
  person(11, '马骏', 'MJ', '技师', { GroupName: '机修二组' }),
  person(12, '唐宁', 'TN', '服务顾问', { loginCode: 'newcomer', editions: [] }),
  person(13, '徐静', 'XJ', '店长', { ...BRANCH, loginCode: 'branch', editions: ['garvioqs'] }),
  person(14, '杨帆', 'YF', '技师', { ...BRANCH, GroupName: '快修组' }),
  person(15, '沈涛', 'ST', '店长', { ...BRANCH, loginCode: 'parts', editions: ['delmora'] }),
])

/** The person as the server's staff lists give them. */
export function employeeOf({ loginCode, password, editions, rights, OpenID, role, ...employee }: Person) {
  // A new field on Person is passed on to the lists unless it is also named in the parameter
  // above.
  return { ...employee, Roles: role, Disabled: 0 }
}
