import type { Numeric } from '@shared/helpers/numbers'
import type { ApprovedHead } from '@shop/bills/approval/records'
import type { BillHead, BillKey, BillRecord } from '@shop/bills/records'
import type { AccountRow, CouponUse, SettleHead } from '@shop/settle/records'

type Texts<Name extends string> = Record<Name, string>

/** The head of a payment or a receipt. Each has the optional fields of its own side. */
export interface MoneyHead
  extends
    BillHead,
    Omit<SettleHead, 'ClientID' | 'ClientName'>,
    Pick<ApprovedHead, 'AuditState' | 'AuditResult'>,
    Texts<'BillDate' | 'ClientID' | 'ClientName' | 'PersonID' | 'PersonName' | 'Summary' | 'BillRemark'>,
    Texts<'EntInnerCode' | 'EntName'>,
    Partial<Texts<'OperatorName' | 'DeptName' | 'BillSettlePerson' | 'ClientLinkMan' | 'ClientMobile' | 'SysSummary'>>,
    Partial<Texts<'ClientCode' | 'LinkManID' | 'LinkMan' | 'Mobile'>> {
  ShouldMoneySum: number
  CheapMoneySum: number
  /** The unused rest of money paid ahead. */
  RemainMoney?: number

  /** 0 by bill, 1 by part. */
  FlagPayDetail?: number
  FlagPrePay?: number
  PayMoneySum?: Numeric
  BuyOrderNo?: string
  BuyOrderID?: string

  FlagRecvDetail?: number
  FlagPreRecv?: number
  RecvMoneySum?: Numeric
  ServiceOrderNo?: string
  ServiceOrderID?: string
  MCardCode?: string
}

/** An open entry, by the business bill that left it. */
interface Entry extends Texts<'OpBillID' | 'OpBillNo' | 'OpBillDate'> {
  PayAccID?: string
  RecvAccID?: string
  OpBillType: number
  ShouldMoney: number
}

export interface SourceBill extends Entry, Partial<Texts<'CarCode' | 'PersonName'>> {
  /** The part of `ShouldMoney` that is still open. */
  RemainMoney: Numeric
}

/** Its `ShouldAmount` and `ShouldMoney` are what is open. */
export interface SourcePart extends Entry, Texts<'OpDetailID' | 'PartName' | 'PartCode' | 'Unit'> {
  ShouldAmount: number
  TaxInPrice: number
}

/** Writes off an entry, or one part of it. `ShouldMoney` is what was open; `CheapMoney` is waived. */
export interface MoneyLine extends Entry, Texts<'ID' | 'BillID' | 'PartName' | 'Unit' | 'DetailRemark'> {
  RowNO: number
  OpDetailID: string | 0
  ShouldAmount: number
  ShouldPrice: number
  CheapMoney: number
  PayAmount?: number
  PayMoney?: number
  RecvAmount?: number
  RecvMoney?: number
}

interface MoneyPicture {
  RowNo: number
  ImagePath: string
}

export interface MoneyBill extends BillRecord<MoneyHead> {
  details: MoneyLine[]
  Accounts: AccountRow[]
  quanbao: CouponUse[]
  PayAccImg?: MoneyPicture[]
  RecvAccImg?: MoneyPicture[]
  /** The supplier's balances, beside a loaded payment. */
  PrePayAccMoney?: number
  PayAccLeftMoney?: number
}

export type FlatReceipt = MoneyHead & Pick<MoneyBill, 'Accounts' | 'RecvAccImg'> & { OrderLines: MoneyLine[] }

/** A purchase order or a reservation, for which a deposit is paid. */
export interface DepositOrder extends BillKey, Texts<'ClientName' | 'BillDate'> {
  OrderMoney: Numeric
  PersonName?: string
}

export interface ReservationRow extends DepositOrder, Partial<Texts<'CarCode' | 'CarVIN' | 'ClientLinkMan'>> {
  BillMoneySum: number
}

/** Money paid ahead, under the field names of the bill that uses it. */
export interface DrawnAdvance extends Texts<'OpBillNo' | 'ClientName' | 'OpBillDate' | 'PersonName'> {
  RemainMoney: number
}

/** Uses money paid ahead for business bills, or with `FlagBack` returns it. */
export interface AdvanceSettlement<Drawn = DrawnAdvance> {
  master: MoneyHead & { FlagBack?: number; BillSettleTime?: string }
  details: MoneyLine[]
  accd?: Drawn
}

export interface OtherIncome {
  master: MoneyHead
  details: { RecvPayTypeName: string; RecvPayMoney: number; DetailRemark: string }[]
}
