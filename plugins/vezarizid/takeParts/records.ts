import { currDate } from '@shared/helpers/date'
import { newGuid } from '@shared/helpers/ids'
import { blanks, zeros } from '@shared/helpers/records'
import type { BillRecord, DraftRow } from '@shop/bills/records'
import type { Part } from '@shop/pricing/records'

export const isBack = ({ OutType }: { OutType?: unknown }) => !!Number(OutType)

export const newHead = (BillType: number) => ({
  ID: newGuid(),
  BillType,
  BillDate: currDate(),
  ...blanks('BillNo', 'SelfNo', 'PersonID', 'PersonName', 'StorageID', 'StorageName'),
  ...blanks('OperatorID', 'OperatorName', 'EntInnerCode', 'EntName'),
  ...zeros('TaxRate', 'TaxInMoneySum'),
  /** 0 takes parts, 1 brings them back. */
  OutType: 0,
})

/** What a bill copies from its repair order. */
// prettier-ignore
export const FROM_ORDER = [
  'InvoiceType', 'BusinessCategory', 'ClientID', 'ClientName', 'ClientMobile', 'ClientTel',
  'CarID', 'CarCode', 'CarBrand', 'CarType', 'CarVolume', 'CarVIN', 'CarSerial',
] as const

type OrderText =
  (typeof FROM_ORDER)[number] | `Service${'BillID' | 'BillNo' | 'BillDate' | 'Name'}` | `Card${'ID' | 'Code'}`

/** An internal bill has no repair order. */
export interface TakeHead extends ReturnType<typeof newHead>, Partial<Record<OrderText, string>> {
  BillRemark?: string
  BillKind?: number
  FlagCostOut?: number
  TaxOutMoneySum?: number
}

export interface TakeLine extends Part {
  /** The repair order's line. */
  DetailID?: string
  /** On a line that goes back: the most that may. */
  CanBackAmount?: number
}

export interface TakeBill extends BillRecord<TakeHead> {
  Part: TakeLine[]
}

/** The server gives the lines as `details`, and is sent them under both names. */
export interface SentTakeBill {
  master: TakeHead
  details: TakeLine[]
}

/** A bill or one of its lines, as lists give it. */
export interface TakeRow extends DraftRow {
  BillID?: string
  OutType?: number
  PartName?: string
}

/** A part line of a repair order, with the quantity that can still be taken or brought back. */
export interface OrderPart extends TakeLine {
  DetailID: string
}

/** A line that has left the warehouse for the shop's own use. */
export interface InnerOutPart extends TakeLine {
  BillNo: string
}
