// The workshop and the store have changed the lines since their commission was computed.
import { decimalsOf, forceToNumber, Precision } from '@shared/helpers/numbers'
import { Commission, getItemPerf, getPartPerf, workersEarn } from '@shop/pricing/commission'
import type { Item, Part, Repairer, ServiceLines } from '@shop/pricing/records'
import { asMoney, figure, sumOf } from '@shop/pricing/rounding'
import { repairersOf, setWorkers } from '@shop/pricing/shares'

/** One unit of the last decimal; 6 where money has none. */
const tolerance = () => asMoney(`${(0).toFixed(decimalsOf(Precision.money))}6`)

function agree(line: Item, rows: Repairer[]) {
  const rules = ['WorkerPerfType', 'WorkerPerfTypeVal'] as const
  if (rows.some((row) => rules.some((rule) => figure(row[rule]) !== figure(line[rule])))) return false
  const shared = sumOf(rows, (row) => asMoney(row.WorkerNormPerf))
  return asMoney(Math.abs(asMoney(line.WorkerNormPerf) - shared)) <= tolerance()
}

function refreshPart(line: Part) {
  const figures = [line.SellerNormPerf, line.SellerActualPerf, line.WorkerNormPerf, line.WorkerActualPerf]
  const isUntouched = !line.SellerID && !figures.some(figure)
  getPartPerf(line, false)
  if (isUntouched) line.WorkerActualPerf = workersEarn(line)
}

/** Shares that still fit their item stay as the dispatcher has set them. */
export function refreshCommission(bill: ServiceLines) {
  bill.Part.forEach(refreshPart)
  for (const line of bill.Item) {
    getItemPerf(line)
    const rows = repairersOf(bill, line)
    if (rows.length && !agree(line, rows)) setWorkers(bill, line)
  }
  for (const row of bill.Repairer)
    if (figure(row.WorkerPerfType) === Commission.ofShare)
      row.WorkerActualPerf = asMoney(asMoney(row.AssignItemMoney) * forceToNumber(row.WorkerPerfTypeVal, 3))
}
