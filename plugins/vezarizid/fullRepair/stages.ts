// A full repair is one record that goes through three desks. Each has its own actions and its own right.
import { keyOf } from '@shop/bills/records'
import type { Bill } from '@shop/bills/useBill'
import type { Work } from '@shop/bills/useCommands'
import { RECEPTION } from '@shop/core/billTypes'
import { BillKind, type ServiceBill } from '@shop/service/records'
import { describeServiceBill, withCommission } from '@shop/service/serviceBill'
import { majorRepairApi as api } from './majorRepairApi'

const head = { BillKind: BillKind.fullRepair }

export const receptionBill = describeServiceBill({
  type: RECEPTION,
  right: 1580,
  isShared: true,
  head,
  lacks: ['RepaireImg', 'QAImg', 'WPCheckIn', 'Perf'],
  notFromCar: ['OilName'],
  load: api.getBillInfo,
  save: api.saveBillInfo,
  void: api.delBill,
})

export const dispatchBill = describeServiceBill({
  right: 1590,
  isShared: true,
  head,
  load: api.getDispatchInfo,
  save: api.saveDispatchInfo,
})

export const settlementBill = describeServiceBill({
  right: 1595,
  isShared: true,
  head,
  load: api.getSettleInfo,
  save: withCommission(api.saveSettleInfo),
  settle: api.settleBill,
})

/** The steps from desk to desk. */
const MOVES = {
  enter: api.innerFactory,
  backToReception: api.returnRepair,
  complete: api.complate,
  backToWorkshop: api.backToBill,
}

export async function moveBill({ record }: Bill<ServiceBill>, move: keyof typeof MOVES, finish: Work) {
  await MOVES[move](keyOf(record.master))
  await finish()
}
