// The technicians of an item line, and their shares of its money, hours and commission.
import { currDate } from '@shared/helpers/date'
import { newGuid } from '@shared/helpers/ids'
import { NumberFixed, Precision } from '@shared/helpers/numbers'
import dayjs from 'dayjs'
import { Commission, workersEarn } from './commission'
import { type Item, type Repairer, type Technician, WorkState } from './records'
import { asMoney, figure, sumOf } from './rounding'

interface Dispatched {
  Repairer?: Repairer[]
}

export const repairersOf = (bill: Dispatched, line: Item) =>
  bill.Repairer?.filter(({ ItemDetailID }) => ItemDetailID === line.ID) ?? []

/** What a technician is put on. */
export const itemsOf = (bill: Dispatched & { Item: Item[] }, who?: Pick<Repairer, 'EmpID'>) =>
  bill.Item.filter((line) => repairersOf(bill, line).some(({ EmpID }) => EmpID === who?.EmpID))

export const repairerNames = (bill: Dispatched, line: Item) =>
  repairersOf(bill, line)
    .map(({ EmpName }) => EmpName)
    .join(',')

/** Removes the technicians of a line that leaves the bill. */
export function delRepairer({ Repairer: rows = [] }: Dispatched, lineID: string) {
  rows.splice(0, rows.length, ...rows.filter(({ ItemDetailID }) => ItemDetailID !== lineID))
}

type Share = 'AssignItemMoney' | 'AssignManHour' | 'WorkerNormPerf' | 'WorkerActualPerf'

/** The last row takes what rounding leaves over. */
function divide(
  rows: Repairer[],
  share: Share,
  total: unknown,
  partOf: (whole: number, row: Repairer) => number,
  roundRest = asMoney,
) {
  let left = figure(total)
  rows.forEach((row, index) => {
    row[share] = index < rows.length - 1 ? asMoney(partOf(figure(total), row)) : left
    left = roundRest(left - row[share])
  })
}

/** Hours may have more decimals than their shares, which must add up to them. */
const asRestOfHours = (value: unknown) => NumberFixed(value, Precision.six)

/** Splits a line among its technicians: by their rates, or equally when none has one. */
export function setWorkers(bill: Dispatched, line: Item) {
  const rows = repairersOf(bill, line)
  line.RepairerS = repairerNames(bill, line)
  line.Process = rows.length ? figure(line.Process) || WorkState.dispatched : WorkState.open
  line.WorkerActualPerf = rows.length ? workersEarn(line) : 0

  const rates = sumOf(rows, (row) => row.GroupPerfRate)
  const equally = (whole: number) => whole / rows.length
  const byRate = rates ? (whole: number, row: Repairer) => whole * (figure(row.GroupPerfRate) / rates) : equally
  divide(rows, 'AssignItemMoney', line.TaxInMoney, byRate)
  divide(rows, 'AssignManHour', line.ManHour, byRate, asRestOfHours)
  divide(rows, 'WorkerActualPerf', line.WorkerActualPerf, byRate)
  divide(rows, 'WorkerNormPerf', line.WorkerNormPerf, equally)
  if (rates && rows.length > 1) line.WorkerActualPerf = asMoney(sumOf(rows, (row) => row.WorkerActualPerf))
}

/** Puts those who are not on the line yet on it. */
export function insertWorkers(
  bill: Dispatched & { master: { ExceptCompletionDate?: string | null } },
  line: Item,
  workers: Technician[],
) {
  bill.Repairer ??= []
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
      Progress: WorkState.dispatched,
      DisspatchDate: currDate(),
      CompletionDate: '',
      StandardWorkTime: 0,
      FactWorkTime: 0,
      PlanTime: bill.master.ExceptCompletionDate || undefined,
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

export function removeWorker(bill: Dispatched, line: Item, { ID }: Repairer) {
  bill.Repairer = bill.Repairer?.filter((row) => row.ID !== ID)
  setWorkers(bill, line)
}

/** After a technician's commission was set by hand. */
export function addUpCommission(bill: Dispatched, line: Item) {
  line.WorkerActualPerf = sumOf(repairersOf(bill, line), (row) => row.WorkerActualPerf)
}

/** After the line's commission was set by hand: its technicians share it equally. */
export function setRepairPerf(bill: Dispatched, line: Item) {
  const rows = repairersOf(bill, line)
  const shared = workersEarn({ ...line, WorkerNormPerf: line.WorkerActualPerf })
  divide(rows, 'WorkerActualPerf', shared, (whole) => whole / rows.length)
}

/** After a technician's money was set by hand. */
export function followShare(bill: Dispatched, line: Item, row: Repairer) {
  if (figure(line.WorkerPerfType) === Commission.ofShare)
    row.WorkerActualPerf = row.WorkerNormPerf = asMoney(row.AssignItemMoney * figure(line.WorkerPerfTypeVal))
  addUpCommission(bill, line)
}

const PROGRESS = { [WorkState.started]: '开始维修', [WorkState.paused]: '维修暂停', [WorkState.finished]: '修理完毕' }
export type Progress = keyof typeof PROGRESS

/** Starts, pauses or finishes a line with all its technicians. Pauses count as time worked. */
export function setRepairerState(bill: Dispatched, line: Item, state: Progress) {
  line.Process = state
  for (const row of repairersOf(bill, line)) {
    row.Progress = String(state)
    row.ProcessName = PROGRESS[state]
    if (state !== WorkState.finished) continue
    row.CompletionDate = currDate()
    row.FactWorkTime = figure(dayjs(row.CompletionDate).diff(row.DisspatchDate, 'hour', true)).toFixed(2)
  }
}
