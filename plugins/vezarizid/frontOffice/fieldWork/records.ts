import type { Numeric } from '@shared/helpers/numbers'
import type { NearbyPlace } from '@shared/map/places'
import type { BillKey } from '@shop/bills/records'

export const CheckInKind = { clockIn: 0, departure: 1, arrival: 2 } as const
export const CHECK_IN_KINDS = [
  { text: '打卡', value: CheckInKind.clockIn, color: 6 },
  { text: '出发', value: CheckInKind.departure, color: 3 },
  { text: '到达', value: CheckInKind.arrival, color: 1 },
]

/** How a check-in, a service bill or an inspection names the dispatch order that it belongs to. */
export interface OrderLink {
  OpBillID: string
  OpBillNo: string
  OpBillType: Numeric
}

/** What the check-in screen knows, for the screen that submits it. */
export interface SignInfo extends OrderLink {
  CheckInType: number
  TravelType: string
  /** The place's title. */
  position: string
  address: string
  CheckMapLng: Numeric
  CheckMapLat: Numeric
}

/** A point to be adjusted, and the places around it. */
export interface MapQuery {
  points?: NearbyPlace[]
  title?: string
  lng?: Numeric
  lat?: Numeric
  /** The place can only be looked at. */
  linshi?: boolean
  /** 确定 waits for a tap on a place. */
  mustChoose?: boolean
}

type ReadBack = 'CheckInTime' | 'PersonName' | 'DeptName' | 'BillPercess'

export interface CheckInHead extends SignInfo, Partial<Record<ReadBack, string>> {
  ID: string
  CheckInAddr: string
  Remark: string
  Distance: Numeric
  FeeMoney: Numeric
}

export interface CheckIn {
  master: CheckInHead
  details: { ImagePath: string }[]
}

export interface StoreVisit {
  ID: string
  ClientID: string
  ClientCode: string
  ClientName: string
  ClientNameSimple?: string
  /** Who went, whom they met, and in which way. */
  PersonID: string
  PersonName: string
  AccessedName: string
  ClockType: Numeric
  ClockDate: string
  ClockReason: string
  ClockResult: string
  Remark: string
  MapAddr: string
  MapLng: Numeric
  MapLat: Numeric
  OperatorID: string
  OperatorName: string
}

export interface VisitRecord {
  flag: 1 | 2
  master: StoreVisit
  pics: { ID: string; RecordID: string; Pic: string; Remark: string }[]
}

export const DISPATCHED = '派单'
export const SET_OFF = '已出发'

/** Every state of a dispatch order, with its card's colour. */
export const ORDER_STATES: Record<string, number> = {
  已取消: 7,
  [DISPATCHED]: 5,
  [SET_OFF]: 3,
  已到达: 1,
  已开工: 4,
  已完工: 8,
  结算: 6,
}

// prettier-ignore
type OrderText =
  | 'BillDate' | 'BillPercess' | 'OrderDate' | 'CancelReason' | 'CarID' | 'CarCode' | 'VenderSimple' | 'ClientID' | 'ClientName'
  | 'ClientLinkMan' | 'ClientMobile' | 'PersonName' | 'TroubleLocation' | 'FailureTypeName' | 'TroubleExplain' | 'OutEntName'
  | 'ServiceBillNo'

/** Sends an employee out to a customer's car. It is made at the computer. */
export interface DispatchOrder extends BillKey, Record<OrderText, string> {
  BillType: number
  /** 1: the customer has called for rescue. */
  BillSource: Numeric
  MapLng?: Numeric
  MapLat?: Numeric
}

export type Solution = Record<'FailureID' | 'FailureTypeName' | 'FailureCode' | 'FailureContent' | 'Brand', string>

export interface OrderRecord {
  master: DispatchOrder
  pics: { ImagePath: string }[]
  voices: { ImagePath: string }[]
  solutions: Solution[]
}

export interface OrderProgress {
  /** A step that lies ahead has no text. */
  steps: { name: string; text: string }[]
  current: number
}
