/*
 * Holds the sample organisations, stores, departments and users of the trade sandbox, which other
 * modules read and change in place. Records are linked by plain ids: a store to its organisation
 * and parent, a department to its store, and a user to organisations, a store and a department.
 * The seeds of stores, departments and users get their ids from their position, so moving a row
 * changes what every reference to it means. Users pass through newUser for defaults and then
 * withShopPassword; userRecord turns their links into names for a reply.
 */
import { collection } from '../../core/world'
import { PENT_ID, people as shopPeople, SAMPLE_PASSWORD } from '../shop/people'

/** What the server calls a client. */
export interface Organisation {
  id: string
  clientName: string
  pentid: string
  /** "1" a parts dealer, "0" a repair shop. */
  flagType: string
}

/** What the server calls a company. */
export interface Store {
  id: string
  /**
   * Id of the owning Organisation. The store paths take it from the caller or the stored record,
   * not from the request.
   */
  clientId: string
  name: string
  /** Empty on an organisation's head store. */
  parentId: string
  companyLogo?: string
  master?: string
  phone?: string
  province?: string
  city?: string
  county?: string
  address?: string
}

export interface User {
  id: string
  loginCode: string
  password: string
  name: string
  phone: string
  sex: string
  love: string
  headPic: string
  /** The organisations that the user belongs to. */
  clientIds: string[]
  /**
   * Id of a Store, and deptId that of a department; userRecord gives an empty name for either when
   * nothing matches.
   */
  companyId: string
  deptId: string
  /**
   * requireManager lets only users with this flag through.
   */
  flagSys: boolean
  flagClosePtv: number
  regType?: string
  userOpenId?: string
}

export const REPAIR_SHOP = 'org-1'
export const DEALER = 'org-2'

export const organisations = collection<Organisation>(() => [
  { id: REPAIR_SHOP, clientName: '远行汽车服务', pentid: PENT_ID, flagType: '0' },
  { id: DEALER, clientName: '恒达汽配', pentid: '100412', flagType: '1' },
  { id: 'org-3', clientName: '顺通汽配商行', pentid: '100533', flagType: '1' },
  { id: 'org-4', clientName: '钱塘汽车养护中心', pentid: '100671', flagType: '0' },
])

const inHangzhou = (county: string, address: string) => ({ province: '浙江省', city: '杭州市', county, address })

/**
 * Defaults come before the spread, so a row may set its own parentId; 'store-1' there means the
 * first row. Keep an organisation's head store ahead of its branches, because storeOf takes the
 * first match.
 */
export const stores = collection<Store>(() =>
  [
    { clientId: REPAIR_SHOP, name: '滨江总店', master: '陈远', ...inHangzhou('滨江区', '江南大道 588 号') },
    { clientId: REPAIR_SHOP, name: '西湖店', parentId: 'store-1', ...inHangzhou('西湖区', '文三西路 216 号') },
    { clientId: DEALER, name: '恒达汽配城北店', master: '沈国栋', ...inHangzhou('拱墅区', '石祥路 575 号') },
    { clientId: 'org-3', name: '顺通汽配总店', ...inHangzhou('萧山区', '通惠北路 18 号') },
    { clientId: 'org-4', name: '钱塘养护下沙店', ...inHangzhou('钱塘区', '学源街 99 号') },
  ].map((store, index) => ({ id: `store-${index + 1}`, parentId: '', ...store })),
)

/**
 * Numbered like the stores: the fourth row becomes dept-4, which the sample users refer to.
 */
export const departments = collection(() =>
  [
    { companyId: 'store-1', name: '前台接待' },
    { companyId: 'store-1', name: '维修车间' },
    { companyId: 'store-2', name: '美容洗车' },
    { companyId: 'store-3', name: '销售部' },
  ].map((department, index) => ({ id: `dept-${index + 1}`, ...department })),
)

/**
 * The given fields are spread last, so a key that is present with undefined replaces its default
 * as well.
 */
export const newUser = (id: string, fields: Partial<User>): User => ({
  id,
  loginCode: '',
  password: SAMPLE_PASSWORD,
  name: '',
  phone: '',
  sex: '男',
  love: '',
  headPic: '',
  clientIds: [],
  companyId: '',
  deptId: '',
  flagSys: false,
  flagClosePtv: 0,
  ...fields,
})

/** Someone who also works in the shop app has one password for both, which is what lets the hand-over log in. */
function withShopPassword(user: User): User {
  // Accounts are matched by loginCode once, here; afterwards the shop's ID is what ties them
  // together.
  const id = shopPeople.find(({ loginCode }) => loginCode === user.loginCode)?.ID
  if (!id) return user
  // Looks the account up on each use, so a record that has been replaced in shopPeople still
  // counts.
  const account = () => shopPeople.find(({ ID }) => ID === id)!
  // Redefining the property that newUser made keeps it enumerable, so spreading a user copies the
  // current password. Setting it writes through to the shop account.
  return Object.defineProperty(user, 'password', {
    get: () => account().password,
    set: (password: string) => (account().password = password),
  })
}

const atShop = { clientIds: [REPAIR_SHOP], companyId: 'store-1' }
const atDealer = { clientIds: [DEALER], companyId: 'store-3' }

/**
 * Other samples rely on these positions, such as user-2 in the sign-ins. The owner overrides
 * clientIds after the spread to belong to two organisations; 'loner' has none, so
 * requireOrganisation refuses that user.
 */
export const users = collection<User>(() =>
  [
    {
      loginCode: 'owner',
      name: '陈远',
      ...atShop,
      clientIds: [REPAIR_SHOP, DEALER],
      flagSys: true,
      love: '自驾游',
      userOpenId: 'wx-chenyuan',
    },
    { loginCode: 'adviser', name: '林晓雯', sex: '女', ...atShop, deptId: 'dept-1' },
    { loginCode: 'tech', name: '王建国', ...atShop, deptId: 'dept-2', flagClosePtv: 1, regType: 'sso' },
    { loginCode: 'dealer', name: '沈国栋', ...atDealer, deptId: 'dept-4', flagSys: true },
    { loginCode: 'app', name: '体验用户', ...atDealer },
    { loginCode: 'loner', name: '方晴', sex: '女' },
    { loginCode: 'dealer2', name: '周顺', clientIds: ['org-3'], companyId: 'store-4', flagSys: true },
    { loginCode: 'storekeeper', name: '周丽', sex: '女', ...atShop },
  ].map((user, index) =>
    withShopPassword(newUser(`user-${index + 1}`, { phone: String(13805710001 + index), ...user })),
  ),
)

/**
 * One counter serves all kinds, starting above the numbers of the seeded ids: a store may get
 * store-101 and the next user user-102.
 */
let lastNumber = 100
export const newId = (kind: string) => `${kind}-${++lastNumber}`

/** The user as the server gives them out. */
export function userRecord({ clientIds, ...user }: User) {
  const companyName = stores.find(({ id }) => id === user.companyId)?.name ?? ''
  const deptName = departments.find(({ id }) => id === user.deptId)?.name ?? ''
  // The yxId has the same form as the supplierYxId that a quotation stores, such as trade_user-4.
  return { ...user, companyName, deptName, yxId: `trade_${user.id}` }
}
