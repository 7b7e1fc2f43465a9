import { put, sameId } from '@shared/helpers/records'
import { changeBill } from '@shop/bills/changeBill'
import type { BillDescription } from '@shop/bills/describeBill'
import { keyOf, type BillRecord } from '@shop/bills/records'
import type { Bill } from '@shop/bills/useBill'
import { offerOtherWarehouses } from '@shop/lines/parts/otherWarehouses'
import { isOut } from '@shop/lines/parts/partSection'
import type { Part } from '@shop/pricing/records'
import { restoreCharged } from './scanPayments'

/**
 * `restoreCharged` for a bill whose settlement takes goods out of stock. Should they have run out since the customer has
 * paid, they may still come from another warehouse: that moves no money. `kind` is the bill's own, without what an editor
 * changes on loading.
 */
export async function restoreWithGoods<Whole extends BillRecord>(
  bill: Pick<Bill<Whole>, 'record' | 'isChanged' | 'reload' | 'isLeft'>,
  kind: BillDescription<Whole>,
  goodsOf: (record: Whole) => Part[],
) {
  if (!(await restoreCharged(bill))) return false
  const moved = await offerOtherWarehouses(goodsOf(bill.record))
  if (!moved.length) return true
  await changeBill(kind, keyOf(bill.record.master), (current) => {
    for (const { ID, StorageID, StorageCode, StorageName, Location, CostPrice, CostMoney } of moved) {
      const line = goodsOf(current).find((one) => sameId(one.ID, ID) && !isOut(one))
      if (line) put(line, { StorageID, StorageCode, StorageName, Location, CostPrice, CostMoney })
    }
  })
  await bill.reload()
  return true
}
