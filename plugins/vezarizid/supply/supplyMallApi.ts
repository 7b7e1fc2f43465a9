import { action, actions } from '@shared/server/actions'
import { shopServer } from '@shared/server/shopServer'
import type { PurchaseBill } from '@shop/purchase/records'

const ofPlatform = { fixed: { FlagPlatForm: 'tygyl' } }

export const supplyMallApi = actions(shopServer, {
  /** A purchase bill, prepared from a mall order or its delivery note. */
  getShopBillInfo: action<{ BillNo: string; DetailID: '' }, Omit<PurchaseBill, 'flag'>>('GYL01009', ofPlatform),
})
