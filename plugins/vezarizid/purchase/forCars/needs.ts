/*
 * Opens the choice of service bills for a purchase, and adds the lines picked there to that
 * purchase.
 */
import { onPicked, openScreen } from '@shared/screens'
import { passes } from '@shared/ui/form/refusal'
import type { Bill } from '@shop/bills/useBill'
import { addPart } from '@shop/lines/insertion/addPart'
import { lock } from '@shop/lines/orderLocks'
import { purchasePrice } from '@shop/pricing/sums'
import type { PurchaseRecord } from '../records'
import { purchaseScreens } from '../routes'

export const buyForCar = ({ master }: PurchaseRecord) =>
  passes(lock(master, 'buyForCar')) && openScreen(purchaseScreens.serviceBills, { paramName: 'billInfo' })

/** The lines that a service bill still needs come in bound to that bill and its car. */
export function onNeedsPicked(bill: Pick<Bill, 'fill'> & { readonly record: PurchaseRecord }) {
  onPicked<typeof purchaseScreens.neededLines>({
    billInfo: (lines, { billInfo: from }) =>
      bill.fill(async () => {
        // Read when the lines arrive, so they go into the record that the bill holds then.
        const { record } = bill
        // Awaited, since summing any earlier would miss the new lines.
        await addPart(record, record.details, lines, 'billtocaigou', record.master.BillType, { from })
        purchasePrice(record)
      }),
  })
}
