import { screenRoute } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'

export default [
  screenRoute('/majorService', () => import('./reception/ReceptionBill.vue')),
  screenRoute('/majorItems', () => import('./reception/ReceptionLines.vue')),
  screenRoute('/majorWorkShopBill', () => import('./reception/WorkshopReception.vue')),
  screenRoute('/majorQueryTemp', () => import('./reception/ReceptionDrafts.vue')),
  screenRoute('/majorReceptionInfo', () => import('./reception/MajorReceptionInfo.vue')),

  screenRoute('/majorDiaoDu', () => import('./dispatch/DispatchBill.vue')),
  screenRoute('/majorComplete', () => import('./dispatch/RepairCompletion.vue')),
  screenRoute('/MyItem', () => import('./technicians/OwnJobs.vue')),
  screenRoute('/BoardList', () => import('./technicians/TechnicianBoard.vue')),
  screenRoute('/BoardDetail', () => import('./technicians/TechnicianJobs.vue')),

  screenRoute('/majorSettleInfo', () => import('./settlement/SettlementBill.vue')),
  screenRoute('/majorSettleBill', () => import('./settlement/RepairPayment.vue')),

  screenRoute('/ZhuiJiaBill', () => import('./addOns/AddOnEditor.vue')),
  screenRoute('/billQuery', () => import('./addOns/RepairOrderPicker.vue')),
  screenRoute('/ZhuiJiaTemp', () => import('./addOns/AddOnDrafts.vue')),
  screenRoute('/ZhuiJiaSearch', () => import('./addOns/AddOnSearch.vue')),
  conditionRoute('/ZhuiJiaQuery'),
  screenRoute('/ZhuiJiaDetail', () => import('./addOns/AddOnDetail.vue')),
]
