import type { Numeric } from '@shared/helpers/numbers'

export interface BillKey {
  /** Made once, on the phone. */
  ID: string
  /** Given by the server with the first save; empty or absent until then. */
  BillNo: string
}

/** What the shapes read of any head. */
export interface BillHead extends BillKey {
  BillState?: number
  /** The maker. */
  OperatorID?: string
}

/** A bill in memory. Each kind adds its own lists. */
export interface BillRecord<Head extends BillHead = BillHead> {
  /** 1 asks the server to insert, 2 to update. */
  flag: 1 | 2
  master: Head
  /** As the server last gave it. Only on bills that several people work on; never sent. */
  asLoaded?: BillRecord
}

/** An unsettled bill as the drafts list it: its whole head. */
export interface DraftRow extends BillKey {
  BillDate: string
  ClientID: string
  ClientName: string
  CardCode?: string
  CarCode?: string
  CarType?: string
  ClientLinkMan?: string
  ClientMobile?: string
  ClientTypeName?: string
  PersonName?: string
  OperatorName?: string
  StorageName?: string
  BillRemark?: string
  BillMoneySum?: number
  TaxInMoneySum?: number
  ShouldMoney?: number
  PayMoneySum?: number
  RecvMoneySum?: number
  SumpleMoney?: number
  EntName?: string
}

/** Ties a line to the line of a head-office WeChat order that it delivers. */
export interface WriteOff {
  ID: string
  BillID: string
  BillType: number
  DetailID: string
  PartItemID: string
  OpBillID?: string
  OpBillNo?: string
  OpBillType: number
  OpDetailID?: string
  OpDetailPartItemID: string
  OpDetailName: string
  OpDetailPrice: Numeric
  /** 1 a part, 2 an item. */
  FlagPart: 1 | 2
}

/** What a bill's detail is opened with: its key, in any of these spellings. */
export type BillQuery = Partial<Record<'ID' | 'id' | 'BillNo' | 'billNo' | 'billno' | 'fromPage', string>>

/** Whose drafts are looked for first. */
export type DraftQuery = Partial<Record<'clientName' | 'carCode' | 'carcode', string>>

export const isSettled = ({ BillState }: { BillState?: Numeric }) => Number(BillState) === 1

export const keyOf = ({ ID, BillNo }: BillKey): BillKey => ({ ID, BillNo })
