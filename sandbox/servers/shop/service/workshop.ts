// The workshop board, the cars' history and their test drives.
import dayjs from 'dayjs'
import { randomUUID } from 'node:crypto'
import { type Fields, refuse } from '../../../core/http'
import { listPage } from '../../../core/listQuery'
import { collection, removeWhere, upsert } from '../../../core/world'
import { type Bill, billList, bills, figure, goodsOf, isSettled, lineList } from '../books'
import { shopActions } from '../server'
import { serviceBills } from './serviceBills'
import { inquiryColumns, openVisits } from './serviceLists'

/** The minutes before the expected completion from which each further warning holds. */
const WARNINGS = [240, 60, 0]

/**
 * No expected date gives 0. Otherwise 300 minutes left give 1, 90 give 2, 30 give 3, and an
 * overdue car gives 4.
 */
function warnStateOf({ ExceptCompletionDate }: Fields) {
  // The undefined stands for the present moment. The fraction is kept, since half a minute overdue
  // would otherwise be cut to 0 and miss the last warning.
  const left = dayjs(ExceptCompletionDate).diff(undefined, 'minute', true)
  return ExceptCompletionDate ? 1 + WARNINGS.filter((minutes) => left < minutes).length : 0
}

/** A bill's lines, and those that its adjustment has added. */
function historyLines(bill: Bill) {
  // An adjustment carries the same master ID as the bill it adjusts, so the bill itself has to be
  // excluded. One that is not settled yet adds nothing.
  const adjustment = bills.find((other) => other !== bill && other.master.ID === bill.master.ID && isSettled(other))
  const of = (Category: string, linesOf: (bill: Bill) => Fields[] | undefined) => {
    // Of the adjustment only lines marked `FlagFalse` are added; its other lines are left out.
    const added = (adjustment && linesOf(adjustment)?.filter(({ FlagFalse }) => figure(FlagFalse))) ?? []
    return [...(linesOf(bill) ?? []), ...added].map((line) => ({
      ...line,
      Category,
      ItemName: line.PartName ?? line.ItemName,
    }))
  }
  return [
    ...of('服务项目', ({ Item }) => Item),
    ...of('服务用料', goodsOf),
    ...of('其他收费项目', ({ Other }) => Other),
  ]
}

/**
 * Rows get their bill's ID, so several lines of one bill share it. Only the stay is taken from
 * `inquiryColumns`; the stored `Process` is left alone.
 */
const withStay = ({ rows, total }: { rows: Fields[]; total?: number }) => ({
  rows: rows.map((row) => ({ ...row, ID: row.BillID, AtFactoryTime: inquiryColumns(row).AtFactoryTime })),
  total,
})

const testDrives = collection<Fields>()

shopActions({
  FW07005(query, { person }) {
    // Narrowed to the caller's own shop before the query, so bills of other shops do not count in
    // the total.
    const here = () => openVisits().filter(({ master }) => master.EntInnerCode === person.EntInnerCode)
    const { rows, total } = billList(here)(query)
    return { rows: rows.map((head) => ({ master: { ...head, WarnState: warnStateOf(head) } })), total }
  },

  TY04021: (query) => withStay(billList(serviceBills.settled)(query)),
  TY04005: (query) => withStay(lineList(serviceBills.settled, historyLines)(query)),

  FW07021: (query) => listPage(testDrives, query),
  FW07019(drive, { person: { ID: OperatorID, EmpName: OperatorName, EntInnerCode } }) {
    serviceBills.get({ BillNo: drive.BillNo })
    if (!drive.TestOperator) refuse('试车人不能为空')
    // A drive sent without an ID is stored as new, while a known ID replaces its row. The
    // operator's fields come last, so the caller's identity overrides whatever was sent.
    upsert<Fields>(
      testDrives,
      { ...drive, ID: drive.ID || randomUUID(), OperatorID, OperatorName, EntInnerCode },
      ({ ID }) => ID,
    )
  },
  FW07020: ({ ID }) => removeWhere(testDrives, (drive) => drive.ID === ID),
})
