import { topEntry } from '@shared/screens/stack'
import { stored } from '@shared/session/stored'
import { dialog } from '@shared/ui/dialog'
import { unlessRefused } from '@shop/bills/unanswered'
import { partApi } from '@shop/parts/partApi'
import { isAdjustment, isCustomers } from '@shop/pricing/lineKinds'
import type { Part } from '@shop/pricing/records'
import { figure, sumOf } from '@shop/pricing/rounding'
import { partChangeStorage } from '../insertion/partLine'
import { isOut } from './partSection'

const baseUnits = ({ Amount, UnitMultiple }: Part) => figure(Amount) * (figure(UnitMultiple) || 1)
const leaves = (line: Part) =>
  line.StorageID && baseUnits(line) > 0 && !isOut(line) && !isCustomers(line) && !isAdjustment(line)
const isSamePlace = (one: Pick<Part, 'PartID' | 'StorageID'>, other: Pick<Part, 'PartID' | 'StorageID'>) =>
  one.PartID === other.PartID && one.StorageID === other.StorageID

/** Another of the user's warehouses that holds as much of the part, unless the line's own does after all. */
async function warehouseWith(amount: number, { PartID: ID, StorageID: own }: Part) {
  const places = (await partApi.getStockInfo({ ID })).filter((place) => figure(place.Amount) >= amount)
  const isUsers = ({ StorageID }: { StorageID: string }) => stored.storage.get()?.some(({ ID }) => ID === StorageID)
  return places.some(({ StorageID }) => StorageID === own) ? undefined : places.find(isUsers)
}

/** The lines whose own warehouse lacks what leaves it, each with one that has it. */
async function findElsewhere(leaving: Part[]) {
  const stocks = await partApi.getPartStorageInfos(
    leaving.map(({ PartID, StorageID = '' }) => ({ PartID, StorageID })),
    true,
  )
  const moves = await Promise.all(
    leaving.map(async (line) => {
      const wanted = sumOf(
        leaving.filter((other) => isSamePlace(line, other)),
        baseUnits,
      )
      const held = figure(stocks.find((stock) => isSamePlace(line, stock))?.Amount)
      return { line, place: held < wanted ? await warehouseWith(wanted, line) : undefined }
    }),
  )
  return moves.flatMap(({ line, place }) => (place ? { line, place } : []))
}

/**
 * Goods that were bought for a bill may lie in another warehouse than its line says. Where that one lacks them, the user
 * may have them leave the one that has them. Gives the lines that were moved there.
 */
export async function offerOtherWarehouses(lines: Part[]): Promise<Part[]> {
  const screen = topEntry()
  const leaving = lines.filter(leaves)
  const found = leaving.length ? await findElsewhere(leaving).catch(unlessRefused) : []
  // Who may not look at the stock hands goods out all the same.
  if (found === 'refused' || !found.length || topEntry() !== screen) return []
  const texts = found.map(({ line, place }) => `${line.PartName}：${line.StorageName} → ${place.StorageName}`)
  if (!(await dialog.confirm(`库存不足，是否改从有货的仓库出库？\n${texts.join('\n')}`))) return []
  await Promise.all(found.map(({ line, place }) => partChangeStorage(line, place.StorageID)))
  return found.map(({ line }) => line)
}
