import { currDate } from '@shared/helpers/date'
import { newGuid } from '@shared/helpers/ids'
import { blanks, zeros } from '@shared/helpers/records'
import type { BillRecord, DraftRow } from '@shop/bills/records'
import type { Item, Technician } from '@shop/pricing/records'
import type { CommissionShare, ServicePicture } from '@shop/service/records'
import type { AccountRow, AdvanceUse, CouponUse, SettleMoney } from '@shop/settle/records'

/** The `ItemKind` of wash items, and the business category of their lines. */
export const WASHING = '洗车'

// prettier-ignore
const newHead = () => ({
  ID: newGuid(),
  BillDate: currDate(),
  BillCreateTime: currDate(),
  ...blanks('BillNo', 'BillRemark', 'BillSettleTime', 'AuditID', 'OperatorID', 'OperatorName', 'PersonID', 'PersonName'),
  ...blanks('CarID', 'CarCode', 'CarVIN', 'CarType', 'ClientID', 'ClientName', 'ClientMobile', 'InvoiceType'),
  ...blanks('MCardID', 'MCardCode', 'MCardTypeName', 'SCardID', 'SettleName', 'CashBankCode'),
  ...zeros('MCardMoney', 'MCardIntegral', 'MCardItemPartMoney', 'TaxRate', 'BillMoneySum', 'FlagUnSettle'),
  ...zeros('NormPerfSum', 'ActualPerfSum'),
})

export interface WashHead
  extends
    ReturnType<typeof newHead>,
    Partial<Record<'SelfNo' | 'ClientAddr' | 'ClientTypeInnerCode' | 'ClientTypeName', string>>,
    Partial<Record<Exclude<SettleMoney, 'BillMoneySum'>, number>> {
  /** A new head has none: the wash actions imply it. */
  BillType: number
}

/** One of those who wash. They work on the whole bill, not on a line. */
export interface Washer extends Technician {
  ID: string
  DisspatchDate: string
  CompletionDate: string
  DetailRemark: string
  WorkerNormPerf: number
  WorkerActualPerf: number
  selected?: boolean
}

export interface WashBill extends BillRecord<WashHead> {
  items: Item[]
  persons: Washer[]
  Perf: CommissionShare[]
  Accounts: AccountRow[]
  PreRecvd: AdvanceUse[]
  quanbao: CouponUse[]
  MoreAcc: object[]
  JSSignImg: ServicePicture[]
}

export const newWashBill = (): WashBill => ({
  flag: 1,
  master: newHead() as WashHead,
  items: [],
  persons: [],
  Perf: [],
  Accounts: [],
  PreRecvd: [],
  quanbao: [],
  MoreAcc: [],
  JSSignImg: [],
})

/** A bill, one of its lines, or one of its washers, as the query lists it. */
export interface WashRow extends DraftRow {
  BillID: string
  /** How far the machine is with it. */
  AutoWashState?: number
  ItemName?: string
  EmpName?: string
}

export interface WashMachine {
  EntInnerCode: string
  /** Its box number. */
  OptionValue1: string
}
