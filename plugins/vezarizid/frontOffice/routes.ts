import { screenRoute } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'

const fineTune = () => import('./fieldWork/FineTune.vue')

export default [
  screenRoute('/reserve', () => import('./reservations/ReservationEditor.vue')),
  screenRoute('/reserveTemp', () => import('./reservations/ReservationDrafts.vue')),
  screenRoute('/reserveSuccess', () => import('./reservations/ReservationSuccess.vue')),
  screenRoute('/reserveSearch', () => import('./reservations/ReservationList.vue')),
  screenRoute('/reserveDetail', () => import('./reservations/ReservationDetail.vue')),
  screenRoute('/reserveWXList', () => import('./reservations/WeChatBookings.vue')),
  screenRoute('/reserveSettle', () => import('./reservations/WeChatBooking.vue')),
  conditionRoute('/reserveQuery'),

  screenRoute('/warnIndex', () => import('./reminders/ReminderOverview.vue')),
  screenRoute('/warnList', () => import('./reminders/ReminderList.vue')),
  screenRoute('/warnHandle', () => import('./reminders/ReminderHandling.vue')),
  conditionRoute('/warnQuery'),

  screenRoute('/signIndex', () => import('./fieldWork/CheckIn.vue')),
  screenRoute('/signSubmit', () => import('./fieldWork/CheckInSubmit.vue')),
  screenRoute('/signHistory', () => import('./fieldWork/CheckInList.vue')),
  screenRoute('/signDetail', () => import('./fieldWork/CheckInDetail.vue')),
  screenRoute('/signMap', fineTune),
  screenRoute('/xunDian', () => import('./fieldWork/VisitEditor.vue')),
  screenRoute('/xunDianList', () => import('./fieldWork/VisitList.vue')),
  screenRoute('/xunDianMap', fineTune),
  screenRoute('/myWaipai', () => import('./fieldWork/OrderList.vue')),
  screenRoute('/waipaiSelector', () => import('./fieldWork/OrderPicker.vue')),
  screenRoute('/waipaiDetail', () => import('./fieldWork/OrderDetail.vue')),
  conditionRoute('/waipaiCondition'),

  screenRoute('/addTencentCompany', () => import('./travel/MerchantForm.vue')),
  screenRoute('/choosePosition', () => import('./travel/StorePosition.vue')),
  screenRoute('/thirdIframe', () => import('./outsidePage/OutsidePage.vue')),
]
