// Commissions of a merged line: one person may have changed what it earns, and the other who gets it.
import { sameId } from '@shared/helpers/records'
import { paySeller, workersEarn } from './commission'
import type { Item, Part, Repairer } from './records'
import { figure } from './rounding'
import { delRepairer, repairersOf, setWorkers } from './shares'

type Line = Part & Item
type Lists = Partial<Record<'Part' | 'Item' | 'details' | 'items', object[]>>
interface Bill extends Lists {
  master: object
  Repairer?: Repairer[]
}

interface Payee {
  /** Whom this line pays, and what that depends on. */
  terms(bill: Bill, line: Line): unknown[]
  pay(bill: Bill, line: Line): void
}

const PAYEES: Payee[] = [
  { terms: (_, line) => [line.SellerID || '', figure(line.SellerNormPerf)], pay: (_, line) => paySeller(line) },
  {
    terms: (_, line) => (line.GetPartEmpId ? [line.GetPartEmpId, figure(line.WorkerNormPerf)] : []),
    pay: (_, line) => void (line.WorkerActualPerf = workersEarn(line)),
  },
  {
    terms(bill, line) {
      const technicians = repairersOf(bill, line).map(({ EmpID }) => EmpID)
      const earned = [line.TaxInMoney, line.ManHour, line.WorkerNormPerf].map(figure)
      return technicians.length ? [...earned, ...technicians.sort()] : []
    },
    pay: setWorkers,
  },
]

const linesOf = ({ Part = [], Item = [], details = [], items = [] }: Lists) =>
  [...Part, ...Item, ...details, ...items] as Line[]

/** Works out each commission whose terms are those of neither merged state, and drops those of lines that are gone. */
export function payAnew(bill: Bill, states: Bill[]) {
  for (const { ID } of states.flatMap(linesOf))
    if (!linesOf(bill).some((line) => sameId(line.ID, ID))) delRepairer(bill, ID)
  for (const line of linesOf(bill)) {
    const twins = states.flatMap((state) =>
      linesOf(state).flatMap((twin) => (sameId(twin.ID, line.ID) ? { state, twin } : [])),
    )
    for (const { terms, pay } of PAYEES) {
      const agreed = String(terms(bill, line))
      if (agreed && !twins.some(({ state, twin }) => String(terms(state, twin)) === agreed)) pay(bill, line)
    }
  }
}
