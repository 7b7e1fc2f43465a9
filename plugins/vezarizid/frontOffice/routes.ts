import type { MapPoint } from '@shared/map/places'
import { type Named, screenRoute } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'
import type { BillQuery, DraftQuery } from '@shop/bills/records'
import type { BillCar } from '@shop/ui/bills/billCar'
import type { ChosenPlace } from './fieldWork/place'
import type { MapQuery, OrderLink, SignInfo } from './fieldWork/records'
import type { ReminderRow } from './reminders/records'
import type { Reservation, ReservationHead } from './reservations/records'

const fineTune = () => import('./fieldWork/FineTune.vue')

export const frontOfficeScreens = {
  reservationEditor: screenRoute('/reserve', () => import('./reservations/ReservationEditor.vue')),
  reservationDrafts: screenRoute<DraftQuery>('/reserveTemp', () => import('./reservations/ReservationDrafts.vue')),
  reservationSuccess: screenRoute<{ reserve: Reservation; carInfo: Partial<BillCar> }>(
    '/reserveSuccess',
    () => import('./reservations/ReservationSuccess.vue'),
  ),
  reservationList: screenRoute('/reserveSearch', () => import('./reservations/ReservationList.vue')),
  reservationDetail: screenRoute<BillQuery>('/reserveDetail', () => import('./reservations/ReservationDetail.vue')),
  weChatBookings: screenRoute<{ routerType?: string }>(
    '/reserveWXList',
    () => import('./reservations/WeChatBookings.vue'),
  ),
  weChatBooking: screenRoute<
    { BillNo: string; type?: string; routerType?: string; hasmainwx?: string },
    Named<{ WXreserve: Partial<ReservationHead> }> & { hasmainwx?: string }
  >('/reserveSettle', () => import('./reservations/WeChatBooking.vue')),
  reserveQuery: conditionRoute('/reserveQuery'),

  reminderOverview: screenRoute<{ type?: string; clientid?: string }>(
    '/warnIndex',
    () => import('./reminders/ReminderOverview.vue'),
  ),
  reminderList: screenRoute<{ type: string | number; code: string }>(
    '/warnList',
    () => import('./reminders/ReminderList.vue'),
  ),
  reminderHandling: screenRoute<{ type: number; item: ReminderRow }>(
    '/warnHandle',
    () => import('./reminders/ReminderHandling.vue'),
  ),
  warnQuery: conditionRoute('/warnQuery'),

  checkIn: screenRoute<Partial<SignInfo>>('/signIndex', () => import('./fieldWork/CheckIn.vue')),
  checkInSubmit: screenRoute<{ signInfo: SignInfo }>('/signSubmit', () => import('./fieldWork/CheckInSubmit.vue')),
  checkInList: screenRoute('/signHistory', () => import('./fieldWork/CheckInList.vue')),
  checkInDetail: screenRoute<{ id: string }>('/signDetail', () => import('./fieldWork/CheckInDetail.vue')),
  signMap: screenRoute<MapQuery, Named<{ map: ChosenPlace }>>('/signMap', fineTune),
  visitEditor: screenRoute<{ frompage?: 'list' | 'clientDetail' }>(
    '/xunDian',
    () => import('./fieldWork/VisitEditor.vue'),
  ),
  visitList: screenRoute<{ id?: string }>('/xunDianList', () => import('./fieldWork/VisitList.vue')),
  xunDianMap: screenRoute<MapQuery, Named<{ map: ChosenPlace }>>('/xunDianMap', fineTune),
  orderList: screenRoute('/myWaipai', () => import('./fieldWork/OrderList.vue')),
  orderPicker: screenRoute<{ BillPercess: string }, Named<{ waipaiSelector: OrderLink }>>(
    '/waipaiSelector',
    () => import('./fieldWork/OrderPicker.vue'),
  ),
  orderDetail: screenRoute<BillQuery>('/waipaiDetail', () => import('./fieldWork/OrderDetail.vue')),
  waipaiCondition: conditionRoute('/waipaiCondition'),

  merchantForm: screenRoute('/addTencentCompany', () => import('./travel/MerchantForm.vue')),
  storePosition: screenRoute<object, Named<{ map: MapPoint }>>(
    '/choosePosition',
    () => import('./travel/StorePosition.vue'),
  ),
  outsidePage: screenRoute<{ authUrl: string; title: string }>(
    '/thirdIframe',
    () => import('./outsidePage/OutsidePage.vue'),
    { trusted: ['authUrl'] },
  ),
}
