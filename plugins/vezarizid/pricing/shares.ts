// The technicians of an item line, and their shares of its money, hours and commission.
import { newGuid } from '@shared/helpers/common'
import { currDate } from '@shared/helpers/date'
import dayjs from 'dayjs'
import { Commission, workersEarn } from './commission'
import { Work, type Item, type Repairer, type Technician } from './records'
import { asMoney, figure, sumOf } from './rounding'

export interface Dispatched {
  master: { ExceptCompletionDate?: string }
  Repairer: Repairer[]
}

export const repairersOf = (bill: Pick<Dispatched, 'Repairer'>, line: Item) =>
  bill.Repairer.filter(({ ItemDetailID }) => ItemDetailID === line.ID)

export const repairerNames = (rows: Repairer[]) => rows.map(({ EmpName }) => EmpName).join(',')

/** Removes the technicians of a line that leaves the bill. */
export function delRepairer({ Repairer: rows = [] }: { Repairer?: Repairer[] }, lineID: string) {
  rows.splice(0, rows.length, ...rows.filter(({ ItemDetailID }) => ItemDetailID !== lineID))
}

type Share = 'AssignItemMoney' | 'AssignManHour' | 'WorkerNormPerf' | 'WorkerActualPerf'

/** The last row takes what rounding leaves over. Hours too have the decimals of money here. */
function divide(rows: Repairer[], share: Share, total: unknown, partOf: (whole: number, row: Repairer) => number) {
  let left = figure(total)
  rows.forEach((row, index) => {
    row[share] = index < rows.length - 1 ? asMoney(partOf(figure(total), row)) : left
    left = asMoney(left - row[share])
  })
}

/** Splits a line among its technicians: by their rates, or equally when none has one. */
export function setWorkers(bill: Pick<Dispatched, 'Repairer'>, line: Item) {
  const rows = repairersOf(bill, line)
  line.RepairerS = repairerNames(rows)
  line.Process = rows.length ? figure(line.Process) || Work.dispatched : Work.open
  line.WorkerActualPerf = rows.length ? workersEarn(line) : 0

  const rates = sumOf(rows, (row) => row.GroupPerfRate)
  const equally = (whole: number) => whole / rows.length
  const byRate = rates ? (whole: number, row: Repairer) => whole * (figure(row.GroupPerfRate) / rates) : equally
  divide(rows, 'AssignItemMoney', line.TaxInMoney, byRate)
  divide(rows, 'AssignManHour', line.ManHour, byRate)
  divide(rows, 'WorkerActualPerf', line.WorkerActualPerf, byRate)
  divide(rows, 'WorkerNormPerf', line.WorkerNormPerf, equally)
}

/** Puts those who are not on the line yet on it. */
export function insertWorkers(bill: Dispatched, line: Item, workers: Technician[]) {
  const before = bill.Repairer.length
  for (const { EmpID, EmpCode, EmpName, GroupName, GroupInnerCode, GroupPerfRate } of workers) {
    if (repairersOf(bill, line).some((row) => row.EmpID === EmpID)) continue
    bill.Repairer.push({
      ID: newGuid(),
      RowNO: bill.Repairer.length + 1,
      ItemDetailID: line.ID,
      EmpID,
      EmpCode,
      EmpName,
      GroupName,
      GroupInnerCode,
      GroupPerfRate: figure(GroupPerfRate),
      Progress: Work.dispatched,
      DisspatchDate: currDate(),
      CompletionDate: '',
      StandardWorkTime: 0,
      FactWorkTime: 0,
      PlanTime: bill.master.ExceptCompletionDate,
      WorkerPerfType: line.WorkerPerfType,
      WorkerPerfTypeVal: line.WorkerPerfTypeVal,
      AssignItemMoney: 0,
      AssignManHour: 0,
      WorkerNormPerf: 0,
      WorkerActualPerf: 0,
      DetailRemark: '',
    })
  }
  if (bill.Repairer.length > before) setWorkers(bill, line)
}

export function removeWorker(bill: Pick<Dispatched, 'Repairer'>, line: Item, { ID }: Repairer) {
  bill.Repairer.splice(0, bill.Repairer.length, ...bill.Repairer.filter((row) => row.ID !== ID))
  setWorkers(bill, line)
}

/** After a technician's commission was set by hand. */
export function addUpCommission(bill: Pick<Dispatched, 'Repairer'>, line: Item) {
  line.WorkerActualPerf = sumOf(repairersOf(bill, line), (row) => row.WorkerActualPerf)
}

/** After a technician's money was set by hand. */
export function followShare(bill: Pick<Dispatched, 'Repairer'>, line: Item, row: Repairer) {
  if (figure(line.WorkerPerfType) === Commission.ofShare)
    row.WorkerActualPerf = row.WorkerNormPerf = asMoney(row.AssignItemMoney * figure(line.WorkerPerfTypeVal))
  addUpCommission(bill, line)
}

const PROGRESS = { [Work.started]: '开始维修', [Work.paused]: '维修暂停', [Work.finished]: '修理完毕' }

/** Starts, pauses or finishes a line with all its technicians. Pauses count as time worked. */
export function setRepairerState(bill: Pick<Dispatched, 'Repairer'>, line: Item, state: keyof typeof PROGRESS) {
  line.Process = state
  for (const row of repairersOf(bill, line)) {
    row.Progress = String(state)
    row.ProcessName = PROGRESS[state]
    if (state !== Work.finished) continue
    row.CompletionDate = currDate()
    row.FactWorkTime = figure(dayjs(row.CompletionDate).diff(row.DisspatchDate, 'hour', true)).toFixed(2)
  }
}
