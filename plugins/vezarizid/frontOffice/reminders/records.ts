import type { ListQuery } from '@shared/server/listQuery'

export interface ReminderQuery extends ListQuery {
  /** 1 on the first request of a list. */
  FirstTime: 0 | 1
  flag?: 1 | 2
  amount?: string
}

/** The fields that say whom a reminder is about. A handling repeats them. */
// prettier-ignore
export const SUBJECT = [
  'ClientID', 'ClientCode', 'ClientName', 'ClientNameSimple', 'ClientNameSpell', 'ClientLinkManID', 'ClientLinkMan',
  'ClientLinkManSpell', 'ClientTel', 'ClientMobile', 'ClientAddr', 'CarID', 'CarCode', 'CardCode', 'CardID',
] as const
export type Subject = Record<(typeof SUBJECT)[number], string>

// prettier-ignore
export type ReminderText =
  | keyof Subject | 'ID' | 'ClientOpenID' | 'EntName' | 'Type' | 'NextMaintainDate' | 'CheckDate' | 'InsuranceType'
  | 'InsuranceEnd' | 'Birthday' | 'EndDate' | 'ExamID' | 'ExamName' | 'WarnDate' | 'ItemName' | 'ItemWarnDate' | 'BillNo'
  | 'BillID' | 'LastMaintainTime' | 'RelationID' | 'CreateDate' | 'TipText' | 'PartName' | 'Spec' | 'PartSpec' | 'Brand'
  | 'StorageName' | 'PackingSpec' | 'AttrVal' | 'CarType'

// prettier-ignore
type ReminderFigure =
  | 'NextMaintainKM' | 'ReferAmount' | 'StorageAmount' | 'OOSAmount' | 'Amount' | 'PayAccLeftMoney' | 'RecvAccLeftMoney'
  | 'RemainMoney'

/** Only the fields of the row's own kind are there. */
export type ReminderRow = Partial<Record<ReminderText, string> & Record<ReminderFigure, number>>

export const Again = { always: '0', never: '1', later: '2' } as const

/** How staff dealt with one reminder. */
export interface WarnHandling extends Subject {
  ID: string
  ExamDID: string
  RelationID: string
  WarnType: number
  /** When the thing that is reminded of falls due. */
  EndDate: string
  HandleDate: string
  HandlePersonName: string
  HandleResult: string
  HandleRemark: string
  FlagNoWarn: (typeof Again)[keyof typeof Again]
  FlagNoWarnTxt: string
  NextWarnDate?: string
}
