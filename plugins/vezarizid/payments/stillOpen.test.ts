import { expect, test } from 'vitest'
import type { MoneyLine, SourceBill } from './records'
import { PAYMENT } from './sides'
import { overdrawn } from './stillOpen'

const GONE = 'gone'

test.each<[open: unknown, paid: number[], left: number | undefined]>([
  [100, [60, 40], undefined],
  ['80.00', [60, 40], 80],
  // A line holds it at two decimals, also in a shop that counts with three.
  [80.126, [80.13], undefined],
  [GONE, [60], 0],
  [0, [60], 0],
  [-66, [-66], undefined],
  [-66, [-100], -66],
  // One part of it lowers the bill's sum.
  [80, [-20], undefined],
  // A server that leaves the field out.
  [null, [60], undefined],
])('of a bill with %s open, parts for %j', (RemainMoney, paid, left) => {
  const bill = { OpBillID: 'a', OpBillNo: 'CG1' }
  const details = paid.map((PayMoney) => ({ ...bill, PayMoney, CheapMoney: 0 }) as MoneyLine)
  const others = [{ OpBillID: 'b', RemainMoney: 1000 }]
  const open = [...others, ...(RemainMoney === GONE ? [] : [{ ...bill, RemainMoney }])] as SourceBill[]
  expect(overdrawn(PAYMENT, details, open)?.left).toBe(left)
})
