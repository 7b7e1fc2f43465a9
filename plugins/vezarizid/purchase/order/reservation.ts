import { put } from '@shared/helpers/records'
import { newGuid } from '@shared/helpers/ids'
import { listPrices } from '@shop/bills/listPrices'
import { keyOf, type BillKey } from '@shop/bills/records'
import { PURCHASE_ORDER } from '@shop/core/billTypes'
import { reservationApi } from '@shop/frontOffice/reservationApi'
import { partApi } from '@shop/parts/partApi'
import { partTaxInPrice, pricedAmount } from '@shop/pricing/partMoney'
import { figure } from '@shop/pricing/rounding'
import type { PurchaseOrder } from '../records'

/**
 * Orders the parts of a reservation, whose own prices are the customer's. Everything is read first, so that a refusal
 * leaves the order as it was.
 */
export async function takeReservation({ master, details }: PurchaseOrder, reservation: BillKey) {
  const parts = (await reservationApi.getReserveDetail(keyOf(reservation))).Part ?? []
  const asked = parts.map(({ PartID }) => ({ PartID, StorageID: master.StorageID }))
  const [stocks, prices] = await Promise.all([
    asked.length ? partApi.getPartStorageInfos(asked) : [],
    listPrices(parts, { BillType: PURCHASE_ORDER, ClientID: master.ClientID }),
  ])

  put(master, { ServiceOrderID: reservation.ID, ServiceOrderNo: reservation.BillNo })
  for (const { StorageAmount, ...part } of parts) {
    const price = figure(prices.get(part.ID))
    const line: PurchaseOrder['details'][number] = {
      ...part,
      ...pricedAmount(part.Amount, part, price, price),
      ID: newGuid(),
      BillID: master.ID,
      selected: true,
      TaxRate: master.TaxRate,
    }
    const stock = stocks?.find(({ PartID }) => PartID === part.PartID)
    if (stock) {
      const { StorageID, StorageCode, StorageName, Location, Amount } = stock
      put(line, { StorageID, StorageCode, StorageName, Location, StorageAmount: Amount })
    }
    partTaxInPrice(line)
    details.push(line)
  }
}
