import type { Numeric } from '@shared/helpers/numbers'
import { where } from '@shared/server/listQuery'
import { stored } from '@shared/session/stored'
import { defaultStorage } from '@shop/bills/defaults'
import { listPrice } from '@shop/bills/listPrices'
import {
  PURCHASE,
  PURCHASE_ORDER,
  PURCHASE_RETURN,
  SALE,
  SALE_ORDER,
  SALE_RETURN,
  STOCK_TAKING,
  TRANSFER_OUT,
  TRANSFER_REQUEST,
} from '@shop/core/billTypes'
import { attributeTexts } from '@shop/parts/attributes'
import { partApi } from '@shop/parts/partApi'
import type { PartStock } from '@shop/parts/records'
import type { Part } from '@shop/pricing/records'
import { figure } from '@shop/pricing/rounding'
import type { LinesHead } from './newLine'

/** The warehouse of a new line that names none. Empty in a company without warehouses. */
export function storageFor(head: LinesHead) {
  const first = stored.storage.get()?.[0]
  return first && (head.StorageID || defaultStorage() || first.ID)
}

/** The part as it is on file now; nothing when it was disabled, deleted or is not shared. */
export async function getPartDetail(PartID = '') {
  if (PartID) return (await partApi.getSelectorList({ param: [where('PartID', '()', PartID)] })).rows[0]
}

export const getPartPrice = (line: Part, { ClientID }: LinesHead, billType: Numeric) =>
  listPrice({ PartID: line.PartID, billType, ClientID, Unit: line.Unit }, line)

/** What a line takes of a part's stock. A warehouse that never held the part may answer with nothing. */
export function storageInfo(StorageID: string, stock?: PartStock) {
  const listed = stored.storage.get()?.find(({ ID }) => ID === StorageID)
  return {
    place: {
      StorageID: stock?.StorageID || StorageID,
      StorageCode: stock?.StorageCode || listed?.StorageCode || '',
      StorageName: stock?.StorageName || listed?.StorageName || '',
      StorageAmount: figure(stock?.Amount),
    },
    Location: stock?.Location ?? '',
    CostPrice: figure(stock?.CostPrice),
    CostMoney: figure(stock?.CostMoney),
  }
}

export const getStorageInfo = async (PartID: string, StorageID: string) =>
  storageInfo(StorageID, await partApi.getPartStorageInfo({ StorageID, PartID }))

/** Transfers, stock-taking, sales and purchases: their lines name no supplier. */
export const WITHOUT_SUPPLIER = [
  TRANSFER_REQUEST,
  TRANSFER_OUT,
  STOCK_TAKING,
  SALE_ORDER,
  SALE,
  SALE_RETURN,
  PURCHASE_ORDER,
  PURCHASE,
  PURCHASE_RETURN,
]

/** The part's usual supplier. */
export async function getPartClient(PartID: string) {
  const supplier = (await partApi.getSupply4Part({ PartID }))[0]
  return { ClientID: supplier?.ClientID ?? '', ClientName: supplier?.ClientName ?? '' }
}

export const attributesOf = async (part: Pick<Part, 'PartID' | 'PartTypeInnerCode'>) =>
  (await attributeTexts([part])).get(part.PartID) ?? ''
