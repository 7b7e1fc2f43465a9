import { currDate } from '@shared/helpers/date'
import { newGuid } from '@shared/helpers/ids'
import type { Numeric } from '@shared/helpers/numbers'
import { blanks } from '@shared/helpers/records'
import type { BillRecord } from '@shop/bills/records'
import { RESERVATION } from '@shop/core/billTypes'
import type { ServiceLines, ServiceSums } from '@shop/pricing/records'

export const ORDER_WAYS = ['来店', '来电', '微信', 'app', '线上', '其它'].map((text, value) => ({ text, value }))
export const BY_WECHAT = 2
export const FLEX_MINUTES = [10, 20, 30, 40, 50, 60].map((value) => ({ text: `${value}分钟`, value }))

export const InState = { open: 0, kept: 1, terminated: 2 } as const
export const IN_STATES = [
  { status: '未完成', color: '3' },
  { status: '已完成', color: '2' },
  { status: '已终止', color: '1' },
]

// prettier-ignore
export const newHead = () => ({
  ID: newGuid(),
  BillType: String(RESERVATION),
  BillDate: currDate(),
  OrderType: '' as Numeric,
  OrderFlexMinute: '10' as Numeric,
  OrderMoney: 0 as Numeric,
  /** "1": it was booked at the head office's WeChat account. */
  BillSource: '',
  ...blanks(
    'OrderDate', 'OrderDetail', 'BusinessCategory', 'ClientSource', 'BillRemark',
    'PersonID', 'PersonName', 'MainRepairer', 'CarID', 'CarCode', 'CarType', 'CarVIN', 'ClientID', 'ClientName',
    'ClientLinkMan', 'ClientMobile',
  ),
})

export interface ReservationHead extends ReturnType<typeof newHead>, Partial<ServiceSums> {
  /** Comes with the first save. */
  BillNo: string
  SelfNo?: string
  /** Of the WeChat booking that it was made from. */
  WeiXinOrderNo?: string
  InState?: number
  ManHourKind?: Numeric
  CarTypeID?: string
  EngineOilLevel?: string
  ClientCode?: string
  ClientTel?: string
  ClientTypeInnerCode?: string
  OperatorID?: string
  OperatorName?: string
  /** The service bill or reception that was made from it. */
  opBillNo?: string
}

export interface Reservation extends BillRecord<ReservationHead>, Omit<ServiceLines, 'Repairer'> {
  /** The car and its owner, as they were shown when it was saved. */
  CarInfo?: object
}

export type ReservationRow = ReservationHead & { BillID: string }

export type Reschedule = Record<'BillID' | 'OrderDate' | 'OrderDetail' | 'BillRemark', string>

/** How many cars the shop takes in the hours around an asked time, and how many it has. */
export interface Peak {
  setNum?: Numeric
  orderCount: Numeric
  setBeginTime: string
  setEndTime: string
}

export const AWAITS_ACCEPTANCE = 1

/** What a customer has booked in the shop's WeChat service. */
export interface WeChatBooking {
  BillNo: string
  State: Numeric
  EntName: string
  OrderDate: string
  BusinessCategory: string
  CarCode: string
  CarType: string
  ClientLinkMan: string
  ClientMobile: string
}

export const Attachment = { voice: 1, picture: 2 } as const

export interface BookingImport {
  master?: Partial<ReservationHead>
  Img?: { Type: Numeric; Path: string }[]
}
