import type { Numeric } from '@shared/helpers/numbers'
import type { Company } from '@shared/session/records'
import type { Flag } from '@shop/ui/customers/records'

/** What a lead takes over from a car that the shop has on file. */
export const MATCHED = [
  'CarCode',
  'CarColor',
  'CarVIN',
  'CarType',
  'ClientCode',
  'ClientName',
  'ClientNameSpell',
  'ClientLinkMan',
  'ClientLinkManSpell',
  'ClientTypeInnerCode',
  'ClientTypeCode',
  'ClientTypeName',
  'ClientMobile',
] as const

export const PICTURE_PLACES = ['CarImg1', 'CarImg2', 'CarImg3', 'CarImg4'] as const

export interface MatchedCar extends Record<(typeof MATCHED)[number], string> {
  /** The customer's WeChat link. */
  ClientOpenID?: string
}

/** A car and its owner, met outside the shop. */
export interface Lead extends MatchedCar, Company, Record<(typeof PICTURE_PLACES)[number], string> {
  /** 1 asks the server to insert, 2 to update. */
  flag?: 1 | 2
  ID: string
  CarID: string
  /** The customer source, in words. */
  ChannelCap: string
  Channel: number
  /** Where the lead was entered. */
  MapAddr: string
  MapLng: Numeric
  MapLat: Numeric
  Remark: string
  FollowerID: string
  FollowerName: string
  OperatorID: string
  OperatorName: string

  // Kept by the server.
  Process?: number
  CreateDate?: string
}

/** A red packet or a paper coupon that was given to a lead. */
export interface LeadCoupon {
  ID: string
  MasterID: string
  CarCode: string
  FlagKind: 1
  QuanBaoNo: string
  QuanBaoKind: string
  QuanBaoMoney: Numeric
  StartDate: string
  EndDate: string
  Remark: string
  FlagUsed: Flag
  EntInnerCode: string
  EntName: string
  CreateDate: string
}
