/*
 * Keeps a stock-taking bill under edit and offers the ways to fill and count it: from a query,
 * from picked parts or by scanning. New lines start in agreement with the books, and counted
 * quantities go through `calcPriceByChange`, which works out prices, money and differences. The
 * set of touched parts is shared by these functions, because the figures alone cannot tell a part
 * that was counted and found right from one nobody has counted. When the head's warehouse changes,
 * `followWarehouse` must run to set the lines against the new books.
 */
import { newGuid } from '@shared/helpers/ids'
import { put } from '@shared/helpers/records'
import type { ListQuery } from '@shared/server/listQuery'
import { storageFields } from '@shop/bills/defaults'
import { useBill } from '@shop/bills/useBill'
import { STOCK_TAKING } from '@shop/core/billTypes'
import { makeEach } from '@shop/lines/insertion/newLine'
import { getStorageInfo } from '@shop/lines/insertion/partLookups'
import { checkBarCode } from '@shop/lines/insertion/scan'
import { attributeTexts } from '@shop/parts/attributes'
import { partApi } from '@shop/parts/partApi'
import { figure } from '@shop/pricing/rounding'
import { inventoryApi } from '../inventoryApi'
import { partTexts } from '../partTexts'
import type { CountLine } from '../records'
import { countBill } from './countBill'
import { asBooked, calcPriceByChange, differs } from './counting'

export type Counting = ReturnType<typeof useCount>

/** A stock-taking bill under edit, and the ways in which its lines come and are counted. */
export function useCount() {
  const bill = useBill(countBill)
  const lines = () => bill.record.details
  /** The parts whose lines were edited or scanned on this screen. */
  const touched = new Set<string>()
  const markCounted = ({ PartID }: CountLine) => touched.add(PartID)
  // A part counted at exactly the booked quantity has no difference, so only the set knows of it.
  // A reopened draft starts with an empty set, so there only the differences tell.
  const isCounted = (line: CountLine) => touched.has(line.PartID) || differs(line)
  const lineOf = (PartID: string) => lines().find((line) => line.PartID === PartID)

  async function takeQuery(query: Pick<ListQuery, 'param'>) {
    const rows = await inventoryApi.getPartByQuery(query)
    const attributes = await attributeTexts(rows)
    // Replaces all lines of the bill, and only after both requests have succeeded, so a failure
    // leaves the old lines in place. The texts are copied to the names that bill lines use.
    bill.record.details = rows.map((row) => ({
      ...row,
      ID: newGuid(),
      StorageID: row.StorageID || bill.record.master.StorageID,
      BaseUnit: row.Unit1,
      PartBrand: row.Brand,
      PartSpec: row.Spec,
      PartAttr: attributes.get(row.PartID) ?? '',
      CheckPrice: row.NewPrice,
    }))
  }

  async function bookedLine(part: { PartID: string }): Promise<CountLine> {
    const { ID: BillID, StorageID } = bill.record.master
    const { place, Location, ...cost } = await getStorageInfo(part.PartID, StorageID)
    const texts = partTexts(part)
    const unit = texts.BaseUnit || texts.Unit
    const named = { ...texts, Brand: texts.PartBrand, Spec: texts.PartSpec, Unit: unit, BaseUnit: unit }
    // `place` also goes into the line, but the booked figures are spread after it and win where
    // names coincide.
    const booked = asBooked({ Amount: place.StorageAmount, ...cost })
    return { ...named, ...place, ...booked, ID: newGuid(), BillID, Location, DetailRemark: '' }
  }

  /** Each joins the bill as soon as its stock is known. */
  const addParts = (parts: { PartID: string }[]) =>
    makeEach(
      parts.filter(({ PartID }) => !lineOf(PartID)),
      (part) => bookedLine(part).then((line) => lines().push(line)),
    )

  // The quantity must be on the line before the calculation, which rounds it and derives the rest
  // from it.
  function countAs(line: CountLine, amount: number) {
    line.NewAmount = amount
    calcPriceByChange.NewAmount(line)
    markCounted(line)
  }

  async function countScanned(barcode: string) {
    const found = await checkBarCode({ barcode, partList: lines(), billType: STOCK_TAKING })
    if (!found.addType) return
    if (found.addType === 'kind') await addParts([found.info])
    // A new part is looked up again in the bill, as `addParts` does not hand back its line. If it
    // did not get there, nothing is counted.
    const line = found.addType === 'kind' ? lineOf(found.info.PartID) : found.line
    if (line) countAs(line, figure(line.NewAmount) + found.amount)
  }

  /** What was counted stands against the books of the head's new warehouse. Without them the head goes back. */
  async function followWarehouse() {
    const { master } = bill.record
    const { StorageID, StorageCode, StorageName } = master
    const strays = lines().filter((line) => line.StorageID !== StorageID)
    if (!strays.length) return
    const asked = strays.map(({ PartID }) => ({ PartID, StorageID }))
    const stocks = await partApi.getPartStorageInfos(asked).catch((error) => {
      // No line has been changed yet, so the first stray still names the warehouse to go back to.
      put(master, storageFields(strays[0]!.StorageID))
      throw error
    })
    const byPart = new Map(stocks.map((stock) => [stock.PartID, stock]))
    for (const line of strays) {
      const { NewAmount, NewPrice } = line
      // Asked before the line is overwritten: `asBooked` sets the differences to 0, and a count
      // known only by its difference would be lost.
      const wasCounted = isCounted(line)
      // A part that the new warehouse does not list has no entry, and is then booked as 0 pieces
      // worth 0.
      const stock = byPart.get(line.PartID)
      const place = { StorageID, StorageCode, StorageName, StorageAmount: stock?.Amount ?? 0 }
      put(line, place, asBooked(stock), { Location: stock?.Location ?? '' })
      if (!wasCounted) continue
      // Without a price in the new warehouse the old one is kept. 3 pieces counted at 10 then come
      // to a gain of 30, and not of 0.
      line.NewPrice ||= NewPrice
      countAs(line, NewAmount)
    }
  }

  return { bill, isCounted, markCounted, takeQuery, addParts, countScanned, followWarehouse }
}
