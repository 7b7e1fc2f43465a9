/*
 * Puts an edition and a right into the session store, then checks which `FlagSettleStorageIn`
 * blank purchases and returns begin with.
 */
import type { Edition } from '@shared/session/records'
import { stored } from '@shared/session/stored'
import { expect, test } from 'vitest'
import { purchaseBill } from './bill/purchaseBill'
import { purchaseReturn } from './return/purchaseReturn'

// Only `garviomr` follows the right; the other two editions give 1 even with right 0.
test.each<[Edition, right: number, moves: number]>([
  ['garviomr', 0, 0],
  ['garviomr', 1, 1],
  ['garvioqs', 0, 1],
  ['garviolt', 0, 1],
])(
  'in %s with the right %i to move stock, bought and returned goods move with the settlement: %i',
  (edition, ...is) => {
    const [OperRight, moves] = is
    stored.ProductVersion.set(edition)
    stored.functionData.set([{ FunctionCode: 1150, OperRight }])
    for (const kind of [purchaseBill, purchaseReturn]) expect(kind.blank().master.FlagSettleStorageIn).toBe(moves)
  },
)
