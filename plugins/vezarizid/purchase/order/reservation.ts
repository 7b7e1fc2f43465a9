import { put } from '@shared/helpers/records'
import { newGuid } from '@shared/helpers/ids'
import { keyOf, type BillKey } from '@shop/bills/records'
import { reservationApi } from '@shop/frontOffice/reservationApi'
import { partApi } from '@shop/parts/partApi'
import { PURCHASE_ORDER } from '@shop/core/billTypes'
import { partTaxTate, pricedAmount } from '@shop/pricing/partMoney'
import { figure } from '@shop/pricing/rounding'
import type { PurchaseOrder } from '../records'

/**
 * Orders the parts of a reservation. What they are reserved at is the customer's price, not the supplier's. Everything is
 * read first, so that a refusal leaves the order as it was.
 */
export async function takeReservation({ master, details }: PurchaseOrder, reservation: BillKey) {
  const parts = (await reservationApi.getReserveDetail(keyOf(reservation))).Part ?? []
  const places = parts.map(({ PartID }) => ({ PartID, StorageID: master.StorageID }))
  const terms = { BillType: PURCHASE_ORDER, ClientID: master.ClientID }
  const units = parts.map(({ ID, PartID, Unit }) => ({ ID, PartID, Unit, ...terms }))
  const [stocks, prices] = parts.length
    ? await Promise.all([partApi.getPartStorageInfos(places), partApi.getPartPrices(units)])
    : [[], []]

  put(master, { ServiceOrderID: reservation.ID, ServiceOrderNo: reservation.BillNo })
  for (const { StorageAmount, ...part } of parts) {
    const line = { ...part, ID: newGuid(), BillID: master.ID, selected: true, TaxRate: master.TaxRate }
    const price = figure(prices.find(({ ID }) => ID === part.ID)?.DefaultPrice)
    if (price) Object.assign(line, pricedAmount(line.Amount, line, price, price), { Agio: 1 })
    const stock = stocks?.find(({ PartID }) => PartID === part.PartID)
    if (stock) {
      const { StorageID, StorageCode, StorageName, Location, Amount } = stock
      Object.assign(line, { StorageID, StorageCode, StorageName, Location, StorageAmount: Amount })
    }
    partTaxTate(line)
    details.push(line)
  }
}
