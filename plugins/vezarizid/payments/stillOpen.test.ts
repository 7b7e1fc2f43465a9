/*
 * Checks that a payment is stopped when its lines write off more than the server still lists as
 * open. The first table feeds lines and open bills straight to `overdrawn`; the second goes
 * through `isStillOpen`, with a made-up server answer and a dialog that says yes. Toasts and
 * dialog calls are collected, so a refusal and a question can be told apart.
 */
import { dialog } from '@shared/ui/dialog'
import { expect, test, vi } from 'vitest'
import { serverAnswers, shopSession, watchToasts } from '../../../tests/support/wire'
import type { MoneyBill, MoneyLine, SourceBill } from './records'
import { PAYMENT } from './sides'
import { isStillOpen, overdrawn } from './stillOpen'

/**
 * A bill that is missing from the list counts as 0 open, whereas a listed row with null says
 * nothing and is passed over.
 */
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
  // Another bill's 1000 is in every answer; were it counted, no line here would be over.
  const others = [{ OpBillID: 'b', RemainMoney: 1000 }]
  const open = [...others, ...(RemainMoney === GONE ? [] : [{ ...bill, RemainMoney }])] as SourceBill[]
  // No entry means not overdrawn. Parts of 60 and 40 against '80.00' give 100 over 80, so 80 is
  // left.
  expect(overdrawn(PAYMENT, details, open)[0]?.left).toBe(left)
})

test.each<[what: string, open: object[], asked: string[], refused: string[]]>([
  ['are open', [{ OpBillID: 'a' }, { OpBillID: 'b' }], [], []],
  ['have both left the list', [], ['单据CG1的未付金额现为0元，单据CG2的未付金额现为0元，确定要继续吗？'], []],
  [
    'have been paid, one of them in part,',
    [{ OpBillID: 'b', RemainMoney: 50 }],
    [],
    ['info: 单据CG1的未付金额现为0元，单据CG2的未付金额现为50元'],
  ],
])(
  'of two debts that %s all are named, and none is paid that is known to be lower',
  async (_, open, asked, refused) => {
    shopSession()
    serverAnswers({ code: 0, data: { rows: open.map((row) => ({ RemainMoney: 100, ...row })) } })
    const [toasts, ask] = [watchToasts(), vi.spyOn(dialog, 'confirm').mockReset().mockResolvedValue(true)]
    const details = ['a', 'b'].map((OpBillID, index) => ({ OpBillID, OpBillNo: `CG${index + 1}`, PayMoney: 100 }))
    // The dialog is answered with yes, so only a refusal yields false. One bill that is still
    // listed, here at 50, is enough to refuse for both.
    expect(await isStillOpen(PAYMENT, { master: {}, details } as unknown as MoneyBill)).toBe(!refused.length)
    expect([ask.mock.calls.flat(), toasts]).toEqual([asked, refused])
  },
)
