import type { PageStackEntry } from '../profile'
import type { FieldSetting } from '../ui/form/fields'
import type {
  CodedEntry,
  CompanyBaseInfo,
  Edition,
  Employee,
  FunctionRight,
  LoginMess,
  MenuPlace,
  OtherInfo,
  ShopOption,
  SsoUser,
  StewardOperator,
  SupplyPerson,
  Warehouse,
} from './records'
import { observed, storedAddress, storedList, storedRecord, storedText } from './storage'

/**
 * The stored records that shared code or more than one app reads, grouped by who writes them.
 * `lifetimes.ts` says what a log-out clears. What only one app reads stands in that app's `core/stored.ts`. Passwords
 * are never here: see `protectedStore`.
 */
export const stored = {
  // Written by the login pages and the network settings.
  garvioIP: storedAddress('garvioIP'),
  SSOIP: storedAddress('SSOIP'),
  stafforyIP: storedAddress('stafforyIP'),
  UniqueIdentity: storedText('UniqueIdentity'),
  loginName: storedText('loginName'),
  /** "ty" after an app's own login, "plug" when the host opened it. */
  appType: storedText('appType'),

  // Branding code, privacy policy and user agreement, from the launch query.
  gv_c: storedText('gv_c'),
  gv_p: storedText('gv_p'),
  gv_t: storedText('gv_t'),

  // Written when an edition is logged in to.
  loginMess: storedRecord<LoginMess>('loginMess'),
  gvToken: storedText('gvToken'),
  ProductVersion: storedText<Edition>('ProductVersion'),

  // The tokens of the employee app and of the parts-trading app.
  sfToken: storedText('sfToken'),
  tradeToken: storedText('token'),

  // Written together, or not at all, at the start of a session.
  loginUserinfo: storedRecord<Employee>('loginUserinfo'),
  functionData: storedList<FunctionRight>('functionData'),
  operatorData: storedRecord<{ pub?: ShopOption[] }>('operatorData'),
  storage: storedList<Warehouse>('storage'),
  serviceClass: storedList<CodedEntry>('serviceClass'),
  operatorbaseinfo: storedRecord<CompanyBaseInfo>('operatorbaseinfo'),

  // Loaded in the background once a session has started.
  otherInfo: observed(storedRecord<OtherInfo>('otherInfo')),
  priceRight: storedRecord<Record<string, number>>('priceRight'),
  printUser: storedText('printUser'),

  // Written by the single-sign-on login.
  ssoUser: storedRecord<SsoUser>('ssoUser'),
  uniqueId: observed(storedText('uniqueId')),
  operatorInfo: storedRecord<StewardOperator>('operatorInfo'),
  userStation: storedText('userStation'),

  // Written by the supply-chain login.
  gylToken: observed(storedText('gylToken')),
  gylUserInfo: storedRecord<SupplyPerson>('gylUserInfo'),
  /** "1": the operator may order on a customer's behalf. */
  daikeright: observed(storedText('daikeright')),
  /** The login to the supply chain's mall. None of these apps writes it. */
  gylMallToken: storedText('gylMallToken'),

  /** "1": plates and VINs are read from a photo by the server. Written by the personal settings. */
  getCodeAndVINByPic: storedText('getCodeAndVINByPic'),
  /** The warehouses that queries may name. These apps only read it. */
  storageSearch: storedList<Warehouse>('storageSearch'),
  /** The shop app's menu table. An app that opens it removes this, so that the menus are built anew. */
  menudetail_list: storedList<MenuPlace>('menudetail_list'),
  /** The screens that are open, kept by the screen stack. */
  routers: storedList<PageStackEntry>('routers'),
  /** Written by screens that want to know where they were opened from; emptied on leaving a plug-in. */
  fromPage: storedText('fromPage'),
  /** A form's field table as it applies on this phone. */
  fieldTable: (fileName: string) => storedList<FieldSetting>(fileName),
  /** The colour theme that an account chose on this phone. */
  theme: (loginName = '') => storedText(`theme_${loginName}`),
}
