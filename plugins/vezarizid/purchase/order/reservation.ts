/*
 * Loads a reservation, looks up the stock of its parts in the order's warehouse and appends them
 * to the order, which it changes in place.
 */
import { newGuid } from '@shared/helpers/ids'
import { put } from '@shared/helpers/records'
import { type BillKey, keyOf } from '@shop/bills/records'
import { reservationApi } from '@shop/frontOffice/reservationApi'
import { partApi } from '@shop/parts/partApi'
import { partTaxTate } from '@shop/pricing/partMoney'
import type { PurchaseOrder } from '../records'

/** Orders the parts of a reservation, at its prices. */
export async function takeReservation({ master, details }: PurchaseOrder, reservation: BillKey) {
  const { Part: parts = [] } = await reservationApi.getReserveDetail(keyOf(reservation))
  const asked = parts.map(({ PartID }) => ({ PartID, StorageID: master.StorageID }))
  // A reservation without parts asks for no stock, yet the head still names it.
  const stocks = asked.length ? await partApi.getPartStorageInfos(asked) : []

  // Nothing is written before both replies are in, so a failed call leaves the order as it was.
  put(master, { ServiceOrderID: reservation.ID, ServiceOrderNo: reservation.BillNo })
  // The reservation's own `StorageAmount` is dropped, so a part without a stock record carries
  // none.
  for (const { StorageAmount, ...part } of parts) {
    const own = { ID: newGuid(), BillID: master.ID, selected: true, TaxRate: master.TaxRate }
    // `own` comes last, so that its new ID and `BillID` win over the reservation's.
    const line: PurchaseOrder['details'][number] = { ...part, ...own }
    const stock = stocks.find(({ PartID }) => PartID === part.PartID)
    if (stock) {
      const { StorageID, StorageCode, StorageName, Location, Amount } = stock
      put(line, { StorageID, StorageCode, StorageName, Location, StorageAmount: Amount })
    }
    partTaxTate(line)
    details.push(line)
  }
}
