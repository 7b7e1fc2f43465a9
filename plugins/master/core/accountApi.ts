import { action, actions } from '@shared/server/actions'
import { settings } from '@shared/settings'
import type { CompanyEntry, Id, MenuRight, Product, SettingKey, SettingRecord, UserRecord } from './records'
import { clients, type PagedReply, type PartsReply } from './server/clients'

/** Some results stand beside `data` on one server and inside it on another. */
type EitherLevel<Fields> = Partial<Fields> & PartsReply<Partial<Fields> | null | undefined>

export interface LoginReply {
  token: string
  userId: Id
}

export interface Registration {
  mobile: string
  validNo: string
  password: string
  clientName: string
  /** 1 a parts dealer, 0 a repair shop. */
  flagType: 0 | 1
  master: string
  province: string
  city: string
  county: string
}

type OrderCounts = Record<'noConfirm' | 'noSendOut' | 'sendOut' | 'complete', number>
type TokenOwner = { userId: Id; clientId?: Id }
type SmsProof = { mobile: string; code: string }
type PersonalDetails = Pick<UserRecord, 'id' | 'name' | 'phone' | 'sex' | 'love' | 'headPic' | 'companyId'>

const on = { loading: true }

export const accountApi = {
  ...actions(clients.fetch, {
    login: action<{ loginCode: string; password: string }, LoginReply>('v1/client/login/login', {
      ...on,
      fixed: { flagOffice: 0 },
    }),
    getShortMsg: action<{ mobile: string }>('v1/client/shortMsg/notShiro/getShortMsg'),
    msgLogin: action<{ mobile: string; no: string }, LoginReply>('v1/client/login/notShiro/login'),
    /** `data` is 1 when the account exists. */
    checkLoginCode: action<{ loginCode: string }, PartsReply<Id>>('v1/checkLoginCode', on),
    checkMsgCode: action<SmsProof>(settings.resetCheckPath),
    setPwd: action<SmsProof & { pass: string }>(settings.resetPasswordPath),
    getUserInfo: action<{ id?: Id }, PartsReply<UserRecord & Record<string, unknown>>>(
      'v1/client/user/selectEmployeeById',
    ),
    checkPassword: action<{ passWord: string }, EitherLevel<{ canChangePassword: boolean }>>(
      'v1/client/user/changePasswordCheck',
    ),
    updatePassword: action<{ passWord1: string; passWord2: string }>('v1/client/user/changePassword', on),
  }),
  // A session that has ended already is no reason to leave before the phone has forgotten it.
  ...actions(clients.fetchNoJump, { loginOut: action<{ userId?: Id }>('v1/client/login/logout') }),
  ...actions(clients.fetchJson, { registerFast: action<Registration>('v1/register') }),
  ...actions(clients.tokenCheck, {
    getTokenInfo: action<{ token: string; pentid: string }, EitherLevel<{ token: TokenOwner }>>(
      'v1/api/auth/checkToken',
    ),
  }),
}

export const workbenchApi = actions(clients.fetch, {
  getClient: action<void, PartsReply<CompanyEntry[] | null>>('v1/client/login/getClientIds', on),
  getproduct: action<void, PagedReply<Product>>('v1/client/app/selectAll', on),
  selectSetting: action<SettingKey, PartsReply<SettingRecord | '' | null>>(
    'v1/client/operateSetting/selectSetting',
    on,
  ),
  insertSetting: action<SettingRecord>('v1/client/operateSetting/insert', on),
  updateSetting: action<SettingRecord>('v1/client/operateSetting/update', on),
  getLoginUserMenus: action<void, PartsReply<MenuRight[]>>('v1/client/menu/getLoginUserMenus'),
  updateUserInfo: action<PersonalDetails>('v1/client/user/update', on),

  // No screen sends these.
  getDictList: action<{ type: string }, PartsReply<object[]>>('v1/client/dict/selectList'),
  adSelectAll: action<{ province: string; city: string }, PartsReply<{ list: object[] }>>('v1/api/ad/selectAllAd'),
})

export const mineApi = actions(clients.fetch, {
  getBillNum: action<void, PartsReply<OrderCounts>>('v1/client/index/getBillNum'),
})
