import { put } from '@shared/helpers/records'
import { newGuid } from '@shared/helpers/ids'
import { words } from '@shared/helpers/words'
import type { ListQuery } from '@shared/server/listQuery'
import { storageFields } from '@shop/bills/defaults'
import { useBill } from '@shop/bills/useBill'
import { makeEach } from '@shop/lines/insertion/newLine'
import { getStorageInfo } from '@shop/lines/insertion/partLookups'
import { checkBarCode } from '@shop/lines/insertion/scan'
import { attributeTexts } from '@shop/parts/attributes'
import { partApi } from '@shop/parts/partApi'
import { asQuantity, figure } from '@shop/pricing/rounding'
import { reactive, toRaw } from 'vue'
import { inventoryApi } from '../inventoryApi'
import { partTexts } from '../partTexts'
import { STOCK_TAKING } from '@shop/core/billTypes'
import type { Count, CountLine } from '../records'
import { countBill } from './countBill'
import { asBooked, bearCount, bearsCount, countAs } from './counting'

export type Counting = ReturnType<typeof useCount>

/** A stock-taking bill under edit, and the ways in which its lines come and are counted. */
export function useCount() {
  const bill = useBill(countBill)
  const lines = () => bill.record.details
  /** The parts that were counted. It is kept for lines without a price, which do not show it themselves. */
  const counted = new Set<string>()
  const isCounted = (line: CountLine) => bearsCount(line) || counted.has(line.PartID)
  function markCounted(line: CountLine) {
    counted.add(line.PartID)
    bearCount(line)
  }
  /** A draft does not say whether a line without a price was counted. It counts as counted, so that it is not deleted. */
  function takeUp({ details }: Pick<Count, 'details'>) {
    counted.clear()
    for (const line of details) if (!figure(line.NewPrice)) counted.add(line.PartID)
  }
  const lineOf = (PartID: string) => lines().find((line) => line.PartID === PartID)

  async function takeQuery(query: Pick<ListQuery, 'param'>) {
    const rows = await inventoryApi.getPartByQuery(query)
    const attributes = await attributeTexts(rows)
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
    const booked = asBooked({ Amount: place.StorageAmount, ...cost })
    return { ...named, ...place, ...booked, ID: newGuid(), BillID, Location, DetailRemark: '' }
  }

  async function addParts(parts: { PartID: string }[]) {
    const made = await makeEach(
      parts.filter(({ PartID }) => !lineOf(PartID)),
      bookedLine,
    )
    for (const line of made) {
      // Another scan may have brought the part meanwhile.
      if (lineOf(line.PartID)) continue
      // Whoever has deleted a part and adds it again is to count it anew.
      counted.delete(line.PartID)
      lines().push(line)
    }
  }

  async function scannedLine(barcode: string) {
    // The plain lines are searched: through their proxies, a long bill would slow every scan.
    const found = await checkBarCode({ barcode, partList: toRaw(lines()), billType: STOCK_TAKING })
    if (found.addType === 'amount') return { line: reactive(found.line), amount: found.amount }
    if (found.addType !== 'kind') return
    await addParts([found.info])
    return { line: lineOf(found.info.PartID), amount: found.amount }
  }

  /** Gives the line that the code has counted. */
  async function countScanned(barcode: string) {
    const { line, amount = 0 } = (await scannedLine(barcode)) ?? {}
    if (!line) return
    countAs(line, figure(line.NewAmount) + amount)
    markCounted(line)
    return line
  }

  /** What was counted stands against the books of the head's new warehouse. Without them the head goes back. */
  async function followWarehouse() {
    const { master } = bill.record
    const { StorageID, StorageCode, StorageName } = master
    const strays = lines().filter((line) => line.StorageID !== StorageID)
    if (!strays.length) return
    const asked = strays.map(({ PartID }) => ({ PartID, StorageID }))
    const stocks = await partApi.getPartStorageInfos(asked, true).catch((error) => {
      put(master, storageFields(strays[0]!.StorageID))
      throw error
    })
    const byPart = new Map(stocks.map((stock) => [stock.PartID, stock]))
    for (const line of strays) {
      const { NewAmount, NewPrice } = line
      const [stock, wasCounted] = [byPart.get(line.PartID), isCounted(line)]
      const place = { StorageID, StorageCode, StorageName, StorageAmount: stock?.Amount ?? 0 }
      put(line, place, asBooked(stock), { Location: stock?.Location ?? '' })
      if (!wasCounted) continue
      line.NewPrice ||= NewPrice
      countAs(line, NewAmount)
      markCounted(line)
    }
  }

  /**
   * The books may have moved since a line took them, and nobody but the user knows whether he counted before or after. He sees
   * it by what will be left: the difference is booked on top of what has moved.
   */
  async function movedMeanwhile() {
    const counts = lines().filter(isCounted)
    if (!counts.length) return []
    const { StorageID } = bill.record.master
    const asked = counts.map(({ PartID }) => ({ PartID, StorageID }))
    const now = new Map(
      (await partApi.getPartStorageInfos(asked)).map((stock) => [stock.PartID, asQuantity(stock.Amount)]),
    )
    return counts.flatMap(({ PartID, PartCode, PartName, OldAmount, CheckAmount }) => {
      const then = asQuantity(OldAmount)
      const held = now.get(PartID) ?? then
      const left = asQuantity(held + figure(CheckAmount))
      // Many parts of a shop may bear one name.
      const part = words`${PartName}（${PartCode}）`
      return then === held ? [] : `${part}：账面${then}，现有${held}，结算后${left}`
    })
  }

  return { bill, isCounted, markCounted, takeUp, takeQuery, addParts, countScanned, followWarehouse, movedMeanwhile }
}
