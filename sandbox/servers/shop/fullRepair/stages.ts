// The three desks of a full repair, and the steps between them. The record is the service bill's.
import { type Fields, refuse } from '../../../core/http'
import {
  answerCheck,
  baseAmount,
  type Bill,
  billActions,
  figure,
  goodsOf,
  isSettled,
  issuedFor,
  settleCheck,
} from '../books'
import { type Caller, requireRight, Right, shopActions } from '../server'
import { BillKind, isFromStock, Process, processOfItems, serviceBills } from '../service/serviceBills'

const [RECEIVING, DISPATCHING, COMPLETING, SETTLING] = [1580, 1590, 1591, 1595]
const FAILED_QUALITY_CHECK = 1

export const isFullRepair = ({ master }: Bill) => figure(master.BillKind) === BillKind.fullRepair

type Desk = '接待' | '调度' | '结算'

/**
 * Two states have a desk of their own; every other one, finished included, lies on 调度. Setting
 * Process is therefore all it takes to hand a repair over.
 */
const DESKS: Record<number, Desk> = { [Process.expected]: '接待', [Process.toSettle]: '结算' }
export const deskOf = ({ master }: Bill) => DESKS[master.Process] ?? '调度'

/** The repair, as long as it lies on this desk. */
export function repairAt(desk: Desk, key: Fields) {
  // The kind is checked before the desk, since deskOf would name a desk for any service bill. The
  // last refusal tells the user where the repair lies now.
  const bill = serviceBills.get(key)
  if (!isFullRepair(bill)) refuse('该单据不是维修单')
  if (isSettled(bill)) refuse('该单据已结算')
  return deskOf(bill) === desk ? bill : refuse(`该单据已在${deskOf(bill)}环节`)
}

/**
 * The kind is stamped over whatever was sent, so a bill saved from these desks is a full repair.
 * The answer is cut down to its two keys.
 */
function save(sent: Fields, caller: Caller) {
  const { ID, BillNo } = serviceBills.save(
    { ...sent, master: { ...sent.master, BillKind: BillKind.fullRepair } },
    caller,
  ).master
  return { ID, BillNo }
}

/**
 * Makes the action for one step: the right first, then the desk, then the new state. The target is
 * a function because sending a repair to the workshop depends on its items, while the other steps
 * give a fixed state.
 */
const move =
  (right: [code: number, bit: number], from: Desk, to: (bill: Bill) => number) => (key: Fields, caller: Caller) => {
    requireRight(caller, ...right)
    const bill = repairAt(from, key)
    bill.master.Process = to(bill)
  }

billActions(serviceBills, { load: ['FW04001', 'FW05001', 'FW07001'] })

shopActions({
  FW04002(sent, caller) {
    // The right to add is asked here only when no stored bill has the sent ID.
    if (!serviceBills.find({ ID: sent.master?.ID })) requireRight(caller, RECEIVING, Right.add)
    return save(sent, caller)
  },
  FW04003(key, caller) {
    requireRight(caller, RECEIVING, Right.void)
    // A repair can be voided only at reception; further on it must first be sent back with
    // FW05003.
    serviceBills.void(repairAt('接待', key), caller)
  },
  FW04004: move([RECEIVING, Right.settle], '接待', processOfItems),

  // Technicians send their progress with it, and need no right for that.
  FW05002: (sent, caller) => repairAt('调度', sent.master) && save(sent, caller),
  FW05003: move([DISPATCHING, Right.open], '调度', () => Process.expected),
  FW05004: move([COMPLETING, Right.open], '调度', () => Process.toSettle),

  FW07002(sent, caller) {
    requireRight(caller, SETTLING, Right.open)
    // repairAt either refuses or returns the repair, so the && merely puts the guard before the
    // save. FW05002 does the same.
    return repairAt('结算', sent.master) && save(sent, caller)
  },
  FW07003: move([SETTLING, Right.open], '结算', () => Process.finished),
  FW07004(key, caller) {
    requireRight(caller, SETTLING, Right.settle)
    serviceBills.settle(repairAt('结算', key), caller)
  },
})

/**
 * An empty list gives false, which the filter below drops. Parts are named by PartName, and lines
 * without one by ItemName.
 */
const naming = (lines: Fields[], fault: string) =>
  lines.length > 0 && `【${lines.map((line) => line.PartName ?? line.ItemName).join('、')}】${fault}`

/** Before the completion, by bit: 2 and 4 stop it, 16 and 32 only warn. */
answerCheck(3010102, (request) => {
  const bill = serviceBills.get(request)
  // Items with FlagFalse set need no work, so they hold nothing up.
  const items = (bill.Item as Fields[]).filter(({ FlagFalse }) => !figure(FlagFalse))
  // Only goods that come from the stock can be waiting for issue. The quantities are compared in
  // the base unit.
  const unissued = goodsOf(bill).filter((line) => isFromStock(line) && issuedFor(line.ID) < baseAmount(line))
  const undispatched = items.filter((line) => !figure(line.Process))
  const unfinished = items.filter((line) => figure(line.Process) !== Process.finished)
  const found = Object.entries({
    2: naming(undispatched, '尚未派工'),
    4: figure(bill.master.CheckQAPassed) === FAILED_QUALITY_CHECK && '质检不合格',
    16: naming(unfinished, '尚未修完'),
    32: naming(unissued, '尚未领完，将在结算时出库'),
  }).filter(([, text]) => text)
  // The mask is the sum of the bits found, with their texts beside it. A failed quality check and
  // unissued goods give 4 + 32 = 36, and the 4 in it stops the completion.
  return { master: found.reduce((bits, [bit]) => bits + Number(bit), 0), detail: Object.fromEntries(found) }
})

// The type is set here, after the request's fields, so the check runs on a service bill whatever
// type was sent.
answerCheck(3010103, (request) => settleCheck({ ...request, BillType: serviceBills.type }))
