import { clone } from '@shared/helpers/records'
import { Refusal, untold } from '@shared/server/failure'
import type { BillDescription } from './describeBill'
import { type BillHead, type BillKey, type BillRecord, isSettled } from './records'

type ChangedKind<Whole extends BillRecord> = Pick<BillDescription<Whole>, 'load' | 'save' | 'sum'>

export function demandOpen(head: BillHead) {
  if (isSettled(head)) throw untold(new Refusal('单据已结算'))
}

/**
 * Changes one thing of a saved bill, and leaves the rest as colleagues have made it: reads it, changes it and writes it in
 * one go. `change` throws a `Refusal` when there is nothing left to change.
 */
export async function changeBill<Whole extends BillRecord>(
  kind: ChangedKind<Whole>,
  key: BillKey,
  change: (bill: Whole) => undefined,
) {
  const bill = { ...(await kind.load(key)), flag: 2 } as Whole
  demandOpen(bill.master)
  change(bill)
  kind.sum?.(bill)
  await kind.save(clone(bill))
  return bill
}
