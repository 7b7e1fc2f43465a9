/*
 * Describes the stock-taking bill to the shared bill code: how a blank one is made and which calls
 * load, save, void and settle it. A settled count comes from another call in another shape, and is
 * brought into the same form through `countBill.read`.
 */
import { currDate } from '@shared/helpers/date'
import { newGuid } from '@shared/helpers/ids'
import { blanks } from '@shared/helpers/records'
import { stored } from '@shared/session/stored'
import { defaultStorage, shopDefaults, storageFields } from '@shop/bills/defaults'
import { describeBill, draftsOf } from '@shop/bills/describeBill'
import type { BillKey } from '@shop/bills/records'
import { STOCK_TAKING } from '@shop/core/billTypes'
import { inventoryApi } from '../inventoryApi'
import type { Count, CountHead } from '../records'

/**
 * Order matters in the spreads: the empty fields come first, so that the shop's defaults can
 * overwrite them.
 */
function blank(): Count {
  const { OperatorID, OperatorName, EntInnerCode, EntName } = stored.loginMess.get() ?? {}
  const master = {
    ID: newGuid(),
    BillType: STOCK_TAKING,
    BillDate: currDate(),
    ...blanks('SelfNo', 'BillRemark', 'StorageID', 'StorageCode', 'StorageName', 'PersonID', 'PersonName'),
    ...shopDefaults('PersonID'),
    ...(defaultStorage() ? storageFields(defaultStorage()) : {}),
    OperatorID,
    OperatorName,
    EntInnerCode,
    EntName,
  }
  // The first save brings the number.
  return { flag: 1, master: master as CountHead, details: [] }
}

export const countBill = describeBill<Count>({
  type: STOCK_TAKING,
  right: 1235,
  blank,
  load: inventoryApi.getBillInfo,
  // `followWarehouse` compares each line's warehouse with the head's, so a line without one would
  // pass for a stray.
  incoming({ master, details }) {
    for (const line of details) line.StorageID ||= master.StorageID
  },
  save: inventoryApi.saveBillInfo,
  drafts: (query) => draftsOf(STOCK_TAKING)({ ...query, pageNumber: undefined }),
  void: inventoryApi.delBillInfo,
  settle: inventoryApi.settleBill,
})

/** A settled bill travels flat. */
export const settledCount = {
  async load(key: BillKey) {
    // What remains once the lines are taken out is the head.
    const { OrderLines, ...master } = await inventoryApi.getBillDetail(key)
    return countBill.read({ master, details: OrderLines })
  },
}
