import { type Named, screenRoute } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'
import type { BillQuery, DraftQuery } from '@shop/bills/records'
import type { RepairSource } from '@shop/service/head/handOvers'
import type { HandedBill, RepairSettlement, ServiceBill } from '@shop/service/records'

/** The repair that an add-on order is for. */
type OrderedRepair = { ID: string; OpBillNo: string }

/** The parts-trading app's chat cards lead here, also those who only dispatch, complete or settle: 1590, 1591 and 1595. */
const FOR_THE_WORKSHOP = { addressFunCodes: [1580, 1590, 1591, 1595, 1652, 1655] }

export const fullRepairScreens = {
  receptionBill: screenRoute<{ temp?: RepairSource }>('/majorService', () => import('./reception/ReceptionBill.vue')),
  receptionLines: screenRoute<HandedBill>('/majorItems', () => import('./reception/ReceptionLines.vue')),
  workshopReception: screenRoute('/majorWorkShopBill', () => import('./reception/WorkshopReception.vue')),
  receptionDrafts: screenRoute<DraftQuery & { type?: 'importYuyue' }>(
    '/majorQueryTemp',
    () => import('./reception/ReceptionDrafts.vue'),
  ),
  majorReceptionInfo: screenRoute<HandedBill, Named<{ editbill: ServiceBill }>>(
    '/majorReceptionInfo',
    () => import('./reception/MajorReceptionInfo.vue'),
  ),

  dispatchBill: screenRoute<BillQuery>('/majorDiaoDu', () => import('./dispatch/DispatchBill.vue'), FOR_THE_WORKSHOP),
  repairCompletion: screenRoute<HandedBill, Partial<Named<{ complete: ServiceBill }>>>(
    '/majorComplete',
    () => import('./dispatch/RepairCompletion.vue'),
  ),
  ownJobs: screenRoute('/MyItem', () => import('./technicians/OwnJobs.vue')),
  technicianBoard: screenRoute('/BoardList', () => import('./technicians/TechnicianBoard.vue')),
  technicianJobs: screenRoute<{ EmpID: string }>('/BoardDetail', () => import('./technicians/TechnicianJobs.vue')),

  settlementBill: screenRoute<BillQuery>(
    '/majorSettleInfo',
    () => import('./settlement/SettlementBill.vue'),
    FOR_THE_WORKSHOP,
  ),
  repairPayment: screenRoute<RepairSettlement>('/majorSettleBill', () => import('./settlement/RepairPayment.vue')),

  addOnEditor: screenRoute<BillQuery & { temp?: Named<{ diaodu: OrderedRepair }> }>(
    '/ZhuiJiaBill',
    () => import('./addOns/AddOnEditor.vue'),
  ),
  repairOrderPicker: screenRoute<{ type?: string }, Named<{ billQuery: OrderedRepair }>>(
    '/billQuery',
    () => import('./addOns/RepairOrderPicker.vue'),
  ),
  addOnDrafts: screenRoute('/ZhuiJiaTemp', () => import('./addOns/AddOnDrafts.vue')),
  addOnSearch: screenRoute<{ clientName?: string }>('/ZhuiJiaSearch', () => import('./addOns/AddOnSearch.vue')),
  zhuiJiaQuery: conditionRoute('/ZhuiJiaQuery'),
  addOnDetail: screenRoute<BillQuery>('/ZhuiJiaDetail', () => import('./addOns/AddOnDetail.vue')),
}
