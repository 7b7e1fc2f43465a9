// A repair that is in the workshop, with one add-on order confirmed and one that waits for the adviser.
import type { Fields } from '../../../core/http'
import {
  billById,
  type Clerk,
  goodsLine,
  handledBy,
  itemLine,
  numbered,
  ofCar,
  sampleBill,
  sampleDraft,
  sumService,
} from '../books'
import { BillKind, processOfItems, serviceBills } from '../service/serviceBills'
import { addOns } from './addOns'

const REPAIR = 'repair-1'

/**
 * Builds both the repair and its add-on orders. FlagAdd is 1 on every line, which lets the add-on
 * orders pass their check for confirmed lines. head comes last and can replace any field of the
 * master.
 */
function work(ID: string, item: string, part: string, { person }: Clerk, head: Fields) {
  const BusinessCategory = itemLine(item).BusinessCategory
  const Item = numbered(ID, 'item', [{ ...itemLine(item), FlagAdd: 1 }])
  const Part = numbered(ID, 'goods', [{ ...goodsLine(part, 1), BusinessCategory, FlagAdd: 1 }])
  const master = { ID, ...ofCar('沪C82J16'), ...handledBy(person), BusinessCategory, InvoiceType: '收据', ...head }
  return { master, Item, Part, Other: [], Repairer: [] }
}

/**
 * Reads the repair's number and type from the stored bill, so the repair must exist by the time an
 * add-on order is made.
 */
function onRepair() {
  const { BillNo: OpBillNo, BillType: OpBillType, PersonName: OpPersonName } = billById(REPAIR)!.master
  return { OpBillID: REPAIR, OpBillNo, OpBillType, OpPersonName }
}

// Has to come before the add-on orders, which look this repair up.
sampleDraft(
  serviceBills,
  [0, '08:05', 2],
  (clerk) => {
    const head = { BillKind: BillKind.fullRepair, TroubleExplain: '冷车异响' }
    return sumService(work(REPAIR, 'item-10', 'part-42', clerk, head))
  },
  (bill) => (bill.master.Process = processOfItems(bill)),
)

const addOn = (ID: string, item: string, part: string) => (clerk: Clerk) =>
  sumService(work(ID, item, part, clerk, onRepair()), 'zhuijia')
// Its settlement passes item-5 and part-10 on to the repair, while add-on-2 stays a draft and
// leaves the repair as it is.
sampleBill(addOns, [0, '09:10', 3], addOn('add-on-1', 'item-5', 'part-10'))
sampleDraft(addOns, [0, '10:20', 3], addOn('add-on-2', 'item-16', 'part-45'))
