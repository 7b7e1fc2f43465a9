import type { BillRecord } from './records'

/** What people enter into a line. Times, stocks and costs are none of it: servers join them anew at each load. */
const ENTERED = ['Amount', 'NewAmount', 'TaxInMoney', 'PayMoney', 'RecvMoney', 'CheapMoney', 'FeeMoney']

type Line = { ID?: string } & Record<string, unknown>

/** The lines of a bill as one text, whatever their order: two loads differ in it when somebody changed the lines. */
export const worthOf = (bill: Omit<BillRecord, 'flag'>) =>
  Object.values(bill)
    .flatMap((lines) => (Array.isArray(lines) ? (lines as Line[]).filter((line) => line?.ID) : []))
    .map((line) => [line.ID, ...ENTERED.map((field) => Number(line[field]) || 0)].join())
    .sort()
    .join(';')
