import type { BillRecord } from './records'

/** What people enter into a line. Times, stocks and costs are none of it: servers join them anew at each load. */
// prettier-ignore
const ENTERED = [
  'Amount', 'NewAmount', 'NewMoney', 'TaxInMoney', 'PayMoney', 'RecvMoney', 'CheapMoney', 'FeeMoney', 'PremiumMoney',
  'ManHour', 'AssignManHour', 'AssignItemMoney', 'ExamResult',
]

/** The money that people enter into the head beside the lines, and that of a bill that has no lines at all. */
const BESIDE = ['IncCardMoney', 'JQMoney', 'VVTax']
const BOOKED = ['ShouldMoney', 'RecvMoney', 'PayMoney', 'TransferMoney']

type Row = { ID?: string } & Record<string, unknown>

const worth = (row: object, fields: string[]) =>
  [(row as Row).ID, ...fields.map((field) => Number((row as Row)[field]) || 0)].join()

const worthOfLines = (lines: Row[]) =>
  lines
    .filter((line) => line?.ID)
    .map((line) => worth(line, ENTERED))
    .sort()
    .join(';')

/** What people have entered into a bill, as a text for its head and one for each list. */
export function worthOf({ master, ...bill }: Omit<BillRecord, 'flag'>) {
  const lists = Object.entries(bill).filter(([, lines]) => Array.isArray(lines)) as [string, Row[]][]
  const texts = lists.map(([name, lines]) => [name, worthOfLines(lines)] as const)
  return new Map([['master', worth(master, lists.length ? BESIDE : BOOKED)], ...texts])
}

export type Worth = ReturnType<typeof worthOf>

/** Two loads differ when somebody has changed the bill in between. An empty list may also be left out. */
export const isSameWorth = (one: Worth, other: Worth) =>
  [...one.keys(), ...other.keys()].every((name) => (one.get(name) ?? '') === (other.get(name) ?? ''))
