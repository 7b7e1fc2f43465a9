/*
 * Loads the washes on offer and puts the default ones on a new bill, priced by the card at hand.
 * The editor calls `addDefaultItems` again for each further new bill.
 */
import { useLoad } from '@shared/helpers/async'
import { isOn } from '@shared/helpers/records'
import { where } from '@shared/server/listQuery'
import type { Bill } from '@shop/bills/useBill'
import type { CardInfo } from '@shop/cards/records'
import { serviceItemApi } from '@shop/parts/serviceItemApi'
import { type WashBill, WASHING } from '../records'
import { type WashItem, washLine } from './washLines'

/** The washes on offer. A new bill begins with the shop's usual ones. */
export function useWashItems(bill: Bill<WashBill>, beside: { cardInfo: CardInfo }) {
  function addDefaultItems(items: WashItem[] = []) {
    for (const item of items)
      if (isOn(item.FlagWashDefault)) bill.record.items.push(washLine(item, bill.record.master, beside.cardInfo))
    // Once after all lines, and also when there were none to add.
    bill.sum()
  }

  const offered = useLoad<WashItem[]>(async () => {
    const { rows } = await serviceItemApi.getItemDetailList({
      pageSize: -1,
      nototal: 1,
      param: [where('ItemKind', '=', WASHING)],
    })
    // A bill with a number has lines of its own already, which a list that loads later must not
    // add to.
    if (!bill.record.master.BillNo) bill.quietly(() => addDefaultItems(rows))
    return rows
  })

  return { offered, addDefaultItems }
}
