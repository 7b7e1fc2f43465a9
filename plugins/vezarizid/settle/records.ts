/** One account's share, where several take the money. */
export interface AccountRow {
  BillID: string
  BillType: number
  CashBankCode: string
  TaxInMoney: number
  RowNO: number
}

/** What a bill takes from an advance receipt or a prepayment. */
export interface AdvanceUse {
  ID: string
  OpBillID: string
  ClientID: string
  UseMoney: number
}

/** A red packet or a coupon on a bill. */
export interface CouponUse {
  QuanBaoNo: string
  QuanBaoKind: string
  UseMoney: number
  QuanBaoMoney: number
  LimitMoney: number
  StartDate: string
  EndDate: string
  FlagUsed: number
  RowNO: number
}

export type SettleMoney =
  | 'BillMoneySum'
  | 'BillCheapMoney'
  | 'ShouldMoney'
  | 'ThisRecvMoney'
  | 'ThisPayMoney'
  | 'PreRecvMoney'
  | 'UsePreMoney'
  | 'QuanBaoMoneySum'
  | 'UseCardMoneySum'
  | 'UseSCardMoney'
  | 'UseMCardMoney'
  | 'UseMCardItemPartMoney'
  | 'UseMCardIntegralAsMoney'

/** What settling reads and writes of a head. Each kind of bill has the money fields that it needs. */
export interface SettleHead extends Partial<Record<SettleMoney, number | string>> {
  ID: string
  BillNo: string
  BillType: number
  ClientID?: string
  ClientName?: string
  SettleName?: string
  CashBankCode?: string
  /** 1 when a settlement of the bill was reversed. */
  FlagUnSettle?: number
  /** The bill's member card. */
  MCardID?: string
  MCardTypeID?: string
  /** The card that pays with its stored value, which may be another. */
  SCardID?: string
  SCardCode?: string
  SCardTypeID?: string
  SCardTypeName?: string
  SCardMoney?: number
  SCardItemPartMoney?: number
  SCardIntegral?: number
}

export interface SettleBill {
  master: SettleHead
  /** Empty while the head's one account takes the money. */
  Accounts?: AccountRow[]
  PreRecvd?: AdvanceUse[]
  prepay?: AdvanceUse[]
  quanbao?: CouponUse[]
}

export interface ScanCharge {
  ID: string
  BillNo: string
  BillType: number
  paycode: string
  paymoney: number
  cashbankcode: string
}

export interface ScanPayment {
  BillID: string
  Trxid: string
  Reqsn: string
  CreateTime: string
}
