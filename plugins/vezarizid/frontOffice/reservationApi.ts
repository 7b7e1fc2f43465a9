import { action, actions } from '@shared/server/actions'
import type { ListQuery } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'
import type { BillKey } from '@shop/bills/records'
import type {
  BookingImport,
  Peak,
  Reschedule,
  Reservation,
  ReservationRow,
  WeChatBooking,
} from './reservations/records'

export const Verdict = { confirm: 1, terminate: 2 } as const

export const reservationApi = actions(shopServer, {
  getReserveDetail: action<{ BillNo: string; ID?: string }, Reservation>('FW01001', {
    fixed: { flag: 0 },
    lists: ['Part', 'Item', 'Other'],
  }),
  saveReserve: action<Reservation, BillKey>('FW01002', { loading: true }),
  delBill: action<BillKey>('FW01003'),
  checkCar: action<{ CarID: string; CarCode: string }>('FW01005'),
  checkReserveNum: action<{ curdate: string }, Peak | null>('FW01010'),
  getReserveList: action.page<ListQuery, ReservationRow>('FW01012'),
  confirmBill: action<{ BillNo: string; flag: 1 | 2 }>('FW01014'),
  changeReserve: action<Reschedule>('FW01020'),

  getOrderList: action.page<ListQuery, WeChatBooking>('WGV02001'),
  getOrderDetail: action<{ BillNo: string }, WeChatBooking>('WGV02002'),
  /** Gives a booking as a reservation's head. The booking is not accepted by that. */
  exportOrder: action<{ BillNo: string }, BookingImport>('WGV02009'),

  // No screen sends these.
  getWXTemplate: action<object>('WGV01008'),
  sendWXTemplate: action<object>('WGV03006'),
})
