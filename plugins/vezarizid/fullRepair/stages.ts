// A full repair is one record that goes through three desks. Each has its own actions and its own right.
import { demandAsSeen } from '@shop/bills/demandAsSeen'
import { keyOf } from '@shop/bills/records'
import type { Bill } from '@shop/bills/useBill'
import type { Work } from '@shop/bills/useCommands'
import { BillKind, Process, type ServiceBill } from '@shop/service/records'
import { describeServiceBill, sourceTaker } from '@shop/service/serviceBill'
import { isUncharged } from '@shop/settle/scanPayments'
import { majorRepairApi as api } from './majorRepairApi'
import { RECEPTION } from '@shop/core/billTypes'

const head = { BillKind: BillKind.fullRepair }

export const receptionBill = describeServiceBill({
  type: RECEPTION,
  right: 1580,
  head,
  load: api.getBillInfo,
  save: api.saveBillInfo,
  takenBy: sourceTaker,
  mayChange: isUncharged,
  void: api.delBill,
})

export const dispatchBill = describeServiceBill({
  right: 1590,
  head,
  load: api.getDispatchInfo,
  save: api.saveDispatchInfo,
})

export const settlementBill = describeServiceBill({
  right: 1595,
  head,
  load: api.getSettleInfo,
  save: api.saveSettleInfo,
  mayChange: isUncharged,
  settle: api.settleBill,
})

/** Each step from desk to desk, and how the bill's `Process` shows that it was taken. */
const MOVES = {
  enter: { send: api.innerFactory, shows: (process: number) => process > Process.expected },
  backToReception: { send: api.returnRepair, shows: (process: number) => process === Process.expected },
  complete: { send: api.complate, shows: (process: number) => process >= Process.toSettle },
  backToWorkshop: { send: api.backToBill, shows: (process: number) => process < Process.toSettle },
}

/** `finish` runs once, also when the answer was lost and the bill has to tell. */
export async function moveBill(bill: Bill<ServiceBill>, move: keyof typeof MOVES, finish: Work) {
  await demandAsSeen(bill)
  const { send, shows } = MOVES[move]
  const key = keyOf(bill.record.master)
  const isDone = async () => shows(Number((await bill.kind.load(key)).master.Process))
  return bill.once(() => send(key), isDone, finish)
}
