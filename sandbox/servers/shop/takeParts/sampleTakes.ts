/*
 * Builds linked samples: a repair order with three part lines, a take bill for the first of them,
 * and two bills for the shop's own use. The take bill reads the order back through `billById`, so
 * the order has to be made first. Both sorts of bill put their lines through `numbered` and take
 * their master's stock fields from those same lines.
 */
import {
  billById,
  goodsLine,
  handledBy,
  itemLine,
  numbered,
  ofCar,
  paidBy,
  personOf,
  sampleBill,
  sampleDraft,
  storedAs,
  sumService,
} from '../books'
import { BillKind, Process, serviceBills } from '../service/serviceBills'
import { toolLine } from '../tools/toolStore'
import { innerBills } from './innerBills'
import { takeBills } from './takeBills'

const ORDER = 'work-take'
const PLATE = '浙A5G113'

// A full repair that has its belt, and still waits for two more parts.
sampleDraft(
  serviceBills,
  [1, '14:10', 2],
  ({ person }) => {
    const Item = numbered(ORDER, 'item', [itemLine('item-10')])
    const Part = numbered(ORDER, 'goods', [goodsLine('part-42', 1), goodsLine('part-41', 1), goodsLine('part-11', 2)])
    // The sums are worked out before the master exists, because payment and totals on the master
    // are filled from them.
    const sums = sumService({ master: {}, Item, Part }).master
    const master = {
      ID: ORDER,
      BillKind: BillKind.fullRepair,
      ...ofCar(PLATE),
      ...handledBy(person),
      ...sums,
      ...paidBy('微信', sums.BillMoneySum),
      ThisRecvMoney: 0,
      BusinessCategory: Item[0]!.BusinessCategory,
      TroubleExplain: '正时皮带异响',
      InvoiceType: '收据',
    }
    return { master, Item, Part, Tool: numbered(ORDER, 'tool', [toolLine('tool-1', 1), toolLine('tool-5', 1)]) }
  },
  ({ master }) => (master.Process = Process.undispatched),
)

sampleBill(takeBills, [0, '08:40', 1], () => {
  // The order must exist by the time this runs, as its number, date and part lines are copied from
  // it.
  const { master, Part } = billById(ORDER)!
  // `DetailID` holds the id of the order's line, by which the take bill is counted against the
  // order. The order's other two part lines get no take here.
  const details = numbered('take-1', 'goods', [{ ...Part[0], DetailID: Part[0].ID }])
  const order = { ServiceBillID: ORDER, ServiceBillNo: master.BillNo, ServiceBillDate: master.BillDate }
  return {
    master: { ID: 'take-1', OutType: 0, ...order, ...ofCar(PLATE), ...handledBy(personOf(3)), ...storedAs(details) },
    details,
  }
})

/**
 * `OutType` 0 makes this a take and not a return, so `amount` must be above zero to pass
 * `checkSigns`.
 */
function ownUse(ID: string, PartID: string, amount: number, BillRemark: string) {
  const details = numbered(ID, 'goods', [goodsLine(PartID, amount)])
  return { master: { ID, OutType: 0, ...handledBy(personOf(8)), ...storedAs(details), BillRemark }, details }
}

sampleBill(innerBills, [0, '08:20', 1], () => ownUse('inner-1', 'part-12', 2, '代步车加注'))
sampleDraft(innerBills, [1, '16:00', 1], () => ownUse('inner-2', 'part-51', 1, '救援车更换'))
