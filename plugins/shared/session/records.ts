export type Edition = 'garvioqs' | 'garviomr' | 'garviomrev' | 'garviolt' | 'delmora' | 'delmoraent'

/** One edition that an account may use. */
export interface EditionOffer {
  ProductVersion: string
  GoodsID: string
  GoodsName: string
}

export interface Company {
  EntInnerCode: string
  EntCode: string
  EntName: string
}

/** The shop session. */
export interface LoginMess extends Company {
  OperatorID: string
  OperatorName: string
  PentID: string
  UserSSOID: string
  GvToken: string
  ProductVersion: string
  DeptInnerCode: string
  DeptName: string
  CircleMark?: number | string
  EntSecretKey?: string
}

export interface Employee extends Company {
  ID: string
  EmpID: string
  EmpCode: string
  EmpName: string
  EmpSpell: string
  DeptInnerCode: string
  DeptName: string
  GroupName?: string
  EmpPic?: string
  /** 0 female, 1 male, anything else unknown. */
  Sex?: number
  SexName?: string
  Mobile?: string
  Email?: string
}

export interface CompanyBaseInfo extends Company {
  PentID: string
  SSOID: string
  YunXinToken: string
  OperationID: string
  OperatorName: string
  OperatorLogo?: string
  OpenID?: string
  CreateSysMonth: string
  MainOutUrl?: string
  HasMainData?: number | string
  IsMain?: number | string
  mainWXFlag?: number | string | boolean
  HasLyData?: string
  /** The most that may be taken off a bill: with `CheapBy` 0 a share of its total, otherwise an amount. */
  CheapValue?: number
  CheapBy?: number
  HasTxCx?: number | string
  EntTel?: string
  EntAddr?: string
  /** The lowest discount factors that the operator may give on goods and on service items. */
  PartAgio?: number
  ItemAgio?: number
}

/** The account at the single-sign-on service, with what the customer steward knows of it. */
export interface SsoUser {
  id: string
  authid: string
  logincode: string
  pentid: string
  username?: string
  companyname?: string | null
  /** As a rule without a scheme. */
  headpic?: string | null
  isUse?: boolean
  carOwnerNum?: number
  state?: number
}

export interface StewardOperator {
  id: string
  yxId?: string
}

/** The operator and the company as the supply-chain server knows them. */
export interface SupplyPerson {
  EntInnerCode: string
  EntCode: string
  EmpName: string
  EntNameSimple: string
  EntNameSpell: string
  EntAreaName: string
  ParentEntInnercode: string
  MyPentID: string
}

export interface FunctionRight {
  FunctionCode: number
  OperRight: number
}

/** A menu entry in an operator's arrangement: whether it is on, and where. */
export interface MenuPlace {
  id: string
  parentid: string
  state: number
  ind: number
}

export interface ShopOption {
  OptionNo: number
  OptionValue1: string
  /** Set on personal options. */
  EmpID?: string
}

export interface Warehouse {
  ID: string
  StorageCode: string
  StorageName: string
}

export interface CodedEntry {
  ID: string
  Kind: number
  SimpleName: string
  NumValue?: number
  NumValue2?: number
  NumValue3?: number
  Remark?: string
  RowWeight?: number
}

export type CodedListName =
  | 'PackMethod'
  | 'TransportMethod'
  | 'Brand'
  | 'Unit'
  | 'Color'
  | 'BusinessCategory'
  | 'FeeItem'
  | 'EngineOilLevel'
  | 'CarLevel'
  | 'OilName'
  | 'ClientSource'
  | 'cardSort'
  | 'ServiceCycle'
  | 'Tag'
  | 'Tags'
  | 'Vender'
  | 'ExamDescription'
  | 'ItemKindList'

export interface InvoiceType {
  InvoiceType: string
  TaxRate: number
}

export interface SettleType {
  SettleName: string
}

export interface CashBankAccount {
  CashBankCode: string
  SettleName: string
  FlagPay: number
}

export interface ApprovalSwitch {
  BillType: number
  OpenAudit: number
}

/** The company's reference lists. They arrive one by one after the login, so any may be missing. */
export type OtherInfo = Partial<
  Record<CodedListName, CodedEntry[]> & {
    InvoiceType: InvoiceType[]
    SettleName: SettleType[]
    SettleType: SettleType[]
    CashBankCode: CashBankAccount[]
    checkSet: ApprovalSwitch[]
  }
>
