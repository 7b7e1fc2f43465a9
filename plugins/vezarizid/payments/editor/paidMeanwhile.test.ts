import { expect, test } from 'vitest'
import type { MoneyLine, SourceBill } from '../records'
import { overdrawn } from './paidMeanwhile'

test.each<[open: unknown, paid: number[], left: number | undefined]>([
  [100, [60, 40], undefined],
  ['80.00', [60, 40], 80],
  // What is paid up has left the list.
  [undefined, [60], 0],
  // A line holds it at two decimals, also in a shop that counts with three.
  [80.126, [80.13], undefined],
  [-66, [-66], undefined],
  [-66, [-100], -66],
])('a bill with %s open that is paid %j is reported with what is left: %s', (RemainMoney, paid, left) => {
  const bill = { OpBillID: 'a', OpBillNo: 'CG1' }
  const details = paid.map((PayMoney) => ({ ...bill, PayMoney, CheapMoney: 0 }) as MoneyLine)
  const open = [{ OpBillID: 'b', RemainMoney: 1000 }, ...(RemainMoney ? [{ ...bill, RemainMoney }] : [])]
  expect(overdrawn(details, open as SourceBill[])[0]?.left).toBe(left)
})
