/** Servers send ids and flags now as numbers, now as texts. */
export type Id = string | number

/** An organisation that the user belongs to; the server calls it a client. */
export interface CompanyEntry {
  clientId: Id
  clientName: string
  pentid: string
  /** 1 a parts dealer, 0 a repair shop. */
  flagType: Id
}

export interface UserRecord {
  id: Id
  name: string
  loginCode: string
  headPic?: string
  sex?: string
  phone?: string
  love?: string
  /** The user's store. */
  companyId?: Id
  companyName?: string
  officeLogo?: string
  userOpenId?: string
  /** The account at the message service. */
  yxId?: string
  userLongExplain?: string
  /** 1 closes the trading part of the app. */
  flagClosePtv?: Id
  /** May manage the organisation's stores, departments and operators. */
  flagSys?: boolean | Id
  /** Set when the password is kept by the authentication platform. */
  regType?: Id
}

export interface Product {
  id?: Id
  /** Decides how it opens; for another app of the package, that app's folder. */
  identification: string
  appName: string
  appLogo?: string
  remark?: string
  source?: string
  /** Labels, joined by commas. */
  appIntroduce?: string
  versionNo?: string
  /** These two addresses come without "http://" or "https://". */
  serverUrl?: string
  loginUrl?: string
  /** Follows "index.html" when the product is opened. */
  url?: string
  /** It needs a login of its own. */
  flagSetting?: boolean | Id
  /** 1: a service, never listed. */
  flagService?: Id
}

export interface SettingKey {
  userId?: Id
  type: '1001'
  clientId?: Id
  appId?: Id
}

/** What the server keeps for one user, company and product. */
export interface SettingRecord extends SettingKey {
  /** A `ProductLogin` as JSON text. */
  setting: string
}

export interface ProductLogin {
  userName: string
  password: string
  serverUrl: string
  loginUrl: string
}

export interface MenuRight {
  permission: string
  code?: string | null
}
