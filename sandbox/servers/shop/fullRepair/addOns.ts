// Add-on orders. Confirming one is its settlement: it posts nothing, and its repair takes the confirmed lines over.
import { randomUUID } from 'node:crypto'
import { type Fields, refuse } from '../../../core/http'
import { type Bill, billKind, billList, figure, lineList, onBills, sumService } from '../books'
import { shopActions } from '../server'
import { processOfItems, serviceBills } from '../service/serviceBills'
import { deskOf, isFullRepair, repairAt } from './stages'

const LISTS = ['Item', 'Part', 'Other']

/**
 * Finds the repair and guards it at once: repairAt refuses one that is settled or lies on another
 * desk.
 */
const repairOf = ({ master }: Bill) => repairAt('调度', { ID: master.OpBillID })
const linesOf = (list: string) => (bill: Bill) => (bill[list] ?? []) as Fields[]
const confirmed = (bill: Bill, list: string) => linesOf(list)(bill).filter(({ FlagAdd }) => figure(FlagAdd))

export const addOns = billKind({
  type: 30105,
  prefix: 'FWZJ',
  right: 1655,
  actions: { load: 'FW13002', save: 'FW13001', void: 'FW13008', settle: 'FW13004' },
  check(bill) {
    // Called just for its refusals; the result is not needed yet.
    repairOf(bill)
    if (!LISTS.some((list) => confirmed(bill, list).length)) refuse('没有确认追加的明细')
  },
})

onBills({
  settled(bill) {
    // The hook hears of settlements of other kinds of bill too, and those must not reach repairOf.
    if (bill.master.BillType !== addOns.type) return
    const repair = repairOf(bill)
    const { master } = repair
    for (const list of LISTS) {
      // The copies get IDs of their own, so the add-on order keeps its lines and the repair's
      // lines stay distinct.
      const added = confirmed(bill, list).map((line) => ({ ...line, ID: randomUUID(), BillID: master.ID }))
      // Rows are numbered anew over the whole list: three old lines and two added ones end as 1 to
      // 5.
      repair[list] = [...linesOf(list)(repair), ...added].map((line, index) => ({ ...line, RowNO: index + 1 }))
    }
    sumService(repair)
    // Must follow the merge, because the added items can change how far the repair has come.
    master.Process = processOfItems(repair)
  },
})

shopActions({
  FW05005(query, { person }) {
    const isHere = (bill: Bill) => deskOf(bill) === '调度' && bill.master.EntInnerCode === person.EntInnerCode
    return billList(() => serviceBills.open().filter(isFullRepair).filter(isHere))(query)
  },
  FW13003: billList(addOns.all),
  FW13005: lineList(addOns.all, linesOf('Item')),
  FW13006: lineList(addOns.all, linesOf('Part')),
  FW13007: lineList(addOns.all, linesOf('Other')),
})
