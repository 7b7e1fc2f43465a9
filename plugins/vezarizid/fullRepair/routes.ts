import type { BillCar } from '@shop/ui/bills/billCar'
import type { BillQuery, DraftQuery } from '@shop/bills/records'
import type { RepairSettlement, HandedBill } from '@shop/service/records'
import { screenRoute } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'

export const fullRepairScreens = {
  receptionBill: screenRoute('/majorService', () => import('./reception/ReceptionBill.vue')),
  receptionLines: screenRoute<HandedBill>('/majorItems', () => import('./reception/ReceptionLines.vue')),
  workshopReception: screenRoute('/majorWorkShopBill', () => import('./reception/WorkshopReception.vue')),
  receptionDrafts: screenRoute<DraftQuery & { type?: 'importYuyue' }>(
    '/majorQueryTemp',
    () => import('./reception/ReceptionDrafts.vue'),
  ),
  majorReceptionInfo: screenRoute('/majorReceptionInfo', () => import('./reception/MajorReceptionInfo.vue')),

  dispatchBill: screenRoute('/majorDiaoDu', () => import('./dispatch/DispatchBill.vue')),
  repairCompletion: screenRoute<HandedBill & { carInfo: Partial<BillCar> }>(
    '/majorComplete',
    () => import('./dispatch/RepairCompletion.vue'),
  ),
  ownJobs: screenRoute('/MyItem', () => import('./technicians/OwnJobs.vue')),
  technicianBoard: screenRoute('/BoardList', () => import('./technicians/TechnicianBoard.vue')),
  technicianJobs: screenRoute<{ EmpID?: string }>('/BoardDetail', () => import('./technicians/TechnicianJobs.vue')),

  settlementBill: screenRoute('/majorSettleInfo', () => import('./settlement/SettlementBill.vue')),
  repairPayment: screenRoute<RepairSettlement>('/majorSettleBill', () => import('./settlement/RepairPayment.vue')),

  addOnEditor: screenRoute('/ZhuiJiaBill', () => import('./addOns/AddOnEditor.vue')),
  repairOrderPicker: screenRoute<{ type?: string }>('/billQuery', () => import('./addOns/RepairOrderPicker.vue')),
  addOnDrafts: screenRoute('/ZhuiJiaTemp', () => import('./addOns/AddOnDrafts.vue')),
  addOnSearch: screenRoute<{ clientName?: string }>('/ZhuiJiaSearch', () => import('./addOns/AddOnSearch.vue')),
  zhuiJiaQuery: conditionRoute('/ZhuiJiaQuery'),
  addOnDetail: screenRoute<BillQuery>('/ZhuiJiaDetail', () => import('./addOns/AddOnDetail.vue')),
}
