import type { BillHead, BillRecord } from '@shop/bills/records'
import type { Part } from '@shop/pricing/records'

type Texts<Name extends string> = Record<Name, string>

/** What every head of the warehouse has. */
interface WarehouseHead extends BillHead {
  BillDate: string
  SelfNo?: string
  BillRemark?: string
  BillType?: number
  EntInnerCode?: string
  EntCode?: string
  EntName?: string
  OperatorName?: string
  BillSettlePerson?: string
  BillSettleTime?: string
  AmountSum?: number
}

/** What a head also keeps of its customer, supplier or company. */
type PartyTexts = Partial<
  Texts<
    | 'ClientNameSpell'
    | 'ClientLinkMan'
    | 'ClientLinkManSpell'
    | 'ClientTel'
    | 'ClientMobile'
    | 'ClientAddr'
    | 'ClientTypeInnerCode'
    | 'ClientTypeCode'
    | 'ClientTypeName'
  >
>

export type InWarehouse = Texts<'StorageID' | 'StorageName'> & { StorageCode?: string }

/** A row of the lists of settled bills: the head. */
export type Listed<Head> = Head & { BillID: string }

/** The client fields hold the other company; `ClientID` is its inner code. */
export interface TransferHead
  extends WarehouseHead, PartyTexts, Texts<'ClientID' | 'ClientCode' | 'ClientName' | 'ExceptDate'> {
  OperationID: string
  OperationName: string
}

export interface RequestHead extends TransferHead {
  /** 0 open, 1 all sent, 2 closed by force. */
  FlagFinish?: number
  FinishAmountSum?: number
}

/** The head of a bill that moves the goods: out of one company, or into the other. */
export interface MoveHead extends TransferHead, InWarehouse, Texts<'OpID' | 'OpNo'> {
  /** The source's bill type; 0 is none. */
  OpBillType: string | number
  FlagChangePrice?: number
  FlagAccount: number
  ShouldMoney: number
  InAmountSum?: number
}

export interface TransferLine extends Part {
  /** What the source line still allows to be sent. */
  CanOutAmount?: number
  // What later bills have done with the line: sent it, taken it in, sent it back.
  FinishAmount?: number
  InAmount?: number
  BackAmount?: number
}

export interface Transfer<Head extends TransferHead = TransferHead> extends BillRecord<Head> {
  details: TransferLine[]
}

/** The head of the next bill, as the server prepares it from a source. */
export type SourceHead = Partial<MoveHead> & Pick<MoveHead, 'OpID'>

export interface CountHead extends WarehouseHead, InWarehouse, Texts<'PersonID' | 'PersonName'> {
  DeptName?: string
}

/** "Old" is what the books say, "New" what was counted, "Check" the gain or loss. */
export type CountFigures = Record<
  `${'New' | 'Check'}${'Amount' | 'Price' | 'Money'}` | 'OldAmount' | 'OldMoney',
  number
>

export interface CountLine extends CountFigures, Texts<'ID' | 'PartID' | 'PartCode' | 'PartName'> {
  BillID?: string
  PartTypeInnerCode?: string
  BarCode?: string
  BaseUnit?: string
  StorageID?: string
  Location?: string
  DetailRemark?: string
}

export interface Count extends BillRecord<CountHead> {
  details: CountLine[]
}

export interface StockHead
  extends WarehouseHead, PartyTexts, InWarehouse, Texts<'ClientID' | 'PersonID' | 'PersonName'> {
  // A stock-out bill has the first, a stock-in bill the second: 1 follows the trade, 2 its return.
  OutType?: number | string
  InType?: number | string
  ClientName?: string
  ClientCode?: string
  BAmountSum?: number
  CostMoneySum?: number
}

export interface StockLine extends Part {
  /** What was open of the source line. Like `Amount`, it is negative for a return. */
  UnStorageAmount: number
}

export interface StockBill extends BillRecord<StockHead> {
  details: StockLine[]
}

/** A sale, a purchase or a return whose goods have still to move. */
export type StockSource = Texts<'ID' | 'BillNo' | 'BillDate' | 'ClientID' | 'ClientName'> & { OrderBillNo?: string }

export type MoveFigure = 'Amount' | 'FinishAmount' | `${'Should' | 'Storage'}${'Out' | 'In'}Amount`

export type StockSourceLine = Part &
  Texts<'BillNo' | 'BillDate'> &
  Partial<Record<MoveFigure | 'BillType' | 'OrderBillType', number>> &
  Partial<Texts<'OrderBillID' | 'OrderBillNo' | 'OrderDetailID'>>
