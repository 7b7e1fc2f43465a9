import type {
  ApprovalSwitch,
  CashBankAccount,
  CodedEntry,
  Company,
  CompanyBaseInfo,
  EditionOffer,
  Employee,
  FunctionRight,
  InvoiceType,
  LoginMess,
  SettleType,
  ShopOption,
  Warehouse,
} from '../session/records'
import { action, actions } from './actions'
import type { ListQuery } from './listQuery'
import { type ActionReply, shopServer } from './shopServer'

type OfCompany = { EntInnerCode?: string }
type OfClient = { ClientID: string }
type ResetRequest = { mobile: string; loginCode: string; logincode?: string }
type Photo = { piccode: string; pictype: 'jpg' }

interface ServerFile {
  FileName: string
  Path: string
}

export interface OtherFee {
  ItemID: string
  ItemCode: string
  ItemName: string
  ItemNameSpell: string
  TaxInMoney: number
  CostMoney: number
}

interface SharedCompany {
  EntCode: string
  EntName: string
  ShareToEntInnerCode: string
}

export interface PrintRecord extends Company {
  ID: string
  PrintDate: string
  BillID: string
  BillNo: string
  BillType: number
  OperatorID: string
  OperatorName: string
  Remark: string
  authorizerID: string
  authorizerName: string
}

/** Money received or paid ahead of a bill. */
export interface Advance {
  BillNo: string
  RemainMoney: number
  OpBillID: string
}

export interface WeChatCoupon {
  QuanBaoNo: string
  QuanBaoName: string
  QuanBaoMoney: number
  /** The least that a bill must come to; 0 for any bill. */
  LimitMoney: number
  StartDate: string
  EndDate: string
}

const off = { loading: false }

export const loginApi = actions(shopServer, {
  LoginGV: action.list<{ logincode: string; password: string; UniqueIdentity: string }, EditionOffer>('LG001'),
  LoginGVAgain: action<EditionOffer & { UniqueIdentity: string }, LoginMess>('LG002'),
  getShortMsg: action<ResetRequest>('LG003'),
  checkMsgCode: action<ResetRequest & { code: string }>('LG004'),
  setPwd: action<ResetRequest & { code: string; pass: string }>('LG005'),
  LoginOut: action<void>('LoginOut', off),
  scanLogin: action<{ token: string }>('JC09031'),

  getUserMess: action<{ ID: string }, Employee>('JC09011'),
  /** Not `action.list`: an empty list of rights opens everything, so a missing one must not become empty. */
  getUserFunction: action<{ RightKind: 1; MasterID: string; TypeCode: ''; type: string }, FunctionRight[] | null>(
    'JC09020',
  ),
  getOperatorInfo: action<{ OperatorID: string } | void, { pub: ShopOption[] }>('JC10001', { ...off, lists: ['pub'] }),
  setOperatorInfo: action<ShopOption[]>('JC10002', off),
  getOperatorBaseInfo: action<void, CompanyBaseInfo>('JC10004', off),
  getStorageList: action.list<void, Warehouse>('TY03007', off),
  getSearchStorageList: action.list<OfCompany, Warehouse>('TY03012', off),
  getServiceClass: action.list<void, CodedEntry>('JC03012', { ...off, fixed: { Kind: '10' } }),
  getOtherInfo: action.list<{ Kind: 0 }, CodedEntry>('JC03012'),
  getInvoiceType: action.list<void, InvoiceType>('JC03004'),
  getSettleName: action.list<void, SettleType>('JC03008'),
  getCashBankCode: action.list<OfCompany, CashBankAccount>('TY03006'),
  getPrintUser: action<void, string>('JC09034'),
  checkSet: action.list<void, ApprovalSwitch>('TY03050'),
  getWeiXinAccount: action('JC10006', { ...off, fixed: { OptionNo: '400018' } }),

  /** Resolves with the bare file, or with the whole reply when the server refuses. */
  getMenuData: action<ServerFile, Record<string, unknown>>('YY05003'),
  setMenuData: action<ServerFile & { Content: unknown }>('TY05002'),
  getNotice: action<object>('JC19005'),
  getNoticeDetail: action<object>('JC19001'),
  sendWexinWarn: action<object>('KH03026'),
  getVinByPic: action<Photo, string>('TY04055'),
  getCarCodeByPic: action<Photo, string>('TY04056'),
})

export const lookupApi = actions(shopServer, {
  getDataList: action.list<{ Kind: number | string }, CodedEntry>('JC03012'),
  getPriceList: action<object>('CG02007'),
  getYunXinID: action.list<{ EmpID: string; MsgType: string }, { YunXinID: string; EmpName: string }>('JC19013'),
  getYunXinUser: action.list<ListQuery & { MsgType: string }, { EmpID: string }>('JC19010'),
  getCashBankCode: action.list<OfCompany, CashBankAccount>('TY03006'),
  getQuanBao: action.list<OfClient, WeChatCoupon>('WGV03012'),
  getYuShouKuan: action.list<OfClient, Advance>('TY01013'),
  advanceBill: action<object>('TY01013'),
  getYuFuKuan: action.list<OfClient, Advance>('TY01002'),
  checkCode: action<{ QuanBaoNo: string; QuanBaoKind: string }, { QuanBaoMoney: number }>('WGV03009'),
})

export const billOptionApi = actions(shopServer, {
  getInvoiceType: action.list<void, InvoiceType>('JC03004'),
  getInvoiceTypeOnly: action.list<OfCompany, InvoiceType>('TY03005'),
  getSettleType: action.list<void, SettleType>('JC03008'),
  getFormSetting: action<ServerFile, ActionReply>('YY05009'),
  getFormSettingModule: action<ServerFile, Record<string, unknown>>('YY05003'),
  getOtherMoneyList: action.page<ListQuery & { BillType?: string | number }, OtherFee>('TY04003'),
  /** `Kind`: 0 partners, 1 cars, 2 parts, 5 service items. */
  getShareInfo: action.list<{ Kind: 0 | 1 | 2 | 5 }, SharedCompany>('JC10017'),
})

export const { billEmpList } = actions(shopServer, {
  billEmpList: action.list<OfCompany & { AllPerson: 1; Roles?: string }, Employee>('TY03002', off),
})

export const userInfoApi = actions(shopServer, {
  getApplicantList: action.page<ListQuery, Employee>('JC02008', off),
  /** The server reads the empty work history as "unchanged". */
  saveUserInfo: action<Employee>('JC02006', { ...off, fixed: { WorkHistory: [] } }),
  updatePassword: action<{ oldPwd: string; newPwd: string }>('JC09024'),
})

export const printApi = actions(shopServer, {
  billPrint: action<PrintRecord>('TY03025', off),
  printHistory: action.page<ListQuery, PrintRecord>('TY03026', off),
})

/** Has the shop server read a plate or a VIN from a Base64 photo. */
export const readFromPhoto = (kind: 'plate' | 'vin', piccode: string) =>
  (kind === 'plate' ? loginApi.getCarCodeByPic : loginApi.getVinByPic)({ piccode, pictype: 'jpg' }, true)
