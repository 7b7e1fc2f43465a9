import type { BillRecord } from './records'

/** What people enter into a line. Times, stocks and costs are none of it: servers join them anew at each load. */
const ENTERED = [
  'Amount',
  'NewAmount',
  'NewMoney',
  'TaxInMoney',
  'PayMoney',
  'RecvMoney',
  'CheapMoney',
  'FeeMoney',
  'PremiumMoney',
]

/** The money that people enter into the head beside the lines, and that of a bill that has no lines at all. */
const BESIDE = ['IncCardMoney', 'JQMoney', 'VVTax']
const BOOKED = ['ShouldMoney', 'RecvMoney', 'PayMoney', 'TransferMoney']

type Row = { ID?: string } & Record<string, unknown>

const worth = (row: object, fields: string[]) =>
  [(row as Row).ID, ...fields.map((field) => Number((row as Row)[field]) || 0)].join()

/** What people have entered into a bill, as one text: two loads differ in it when somebody changed that. */
export function worthOf({ master, ...bill }: Omit<BillRecord, 'flag'>) {
  const lists = Object.values(bill).filter(Array.isArray) as Row[][]
  const lines = lists.flat().filter((line) => line?.ID)
  return [worth(master, lists.length ? BESIDE : BOOKED), ...lines.map((line) => worth(line, ENTERED)).sort()].join(';')
}
