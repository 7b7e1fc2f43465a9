/*
 * Tells the shared bill code how a purchase return begins, loads, sums, saves, settles and is
 * reversed, and fills a return from lines bought earlier. Loading and saving pass through the
 * delivery steps that it shares with purchase bills.
 */
import { stored } from '@shared/session/stored'
import { dialog } from '@shared/ui/dialog'
import { describeBill } from '@shop/bills/describeBill'
import { PURCHASE_RETURN } from '@shop/core/billTypes'
import { addPart } from '@shop/lines/insertion/addPart'
import { purchasePrice } from '@shop/pricing/sums'
import { blankDelivery, incomingDelivery, movesStockAtFirst, outgoingDelivery } from '../heads'
import { purchaseApi } from '../purchaseApi'
import { Freight, type PurchaseReturn, type ReturnableLine } from '../records'

/**
 * With the receiver paying the carrier, freight stays out of the total until another payer is
 * chosen. The stock flag is worked out anew for each blank, from the edition and rights of that
 * moment.
 */
const blank = (): PurchaseReturn => ({
  flag: 1,
  ClientPriceType: '0',
  master: {
    ...blankDelivery(PURCHASE_RETURN),
    WuLiuPayType: Freight.receiverPays,
    FlagSettleStorageIn: movesStockAtFirst(),
  },
  details: [],
})

export const purchaseReturn = describeBill<PurchaseReturn>({
  type: PURCHASE_RETURN,
  right: 1135,
  blank,
  load: purchaseApi.getBillInfoOut,
  incoming: incomingDelivery,
  sum: purchasePrice,
  // `outgoingDelivery` changes the open bill itself before it is sent: base amounts are set, and
  // an empty freight fee becomes 0.
  save: (bill, loading) => purchaseApi.saveBillInfoOut(outgoingDelivery(bill), loading),
  void: purchaseApi.delBillOut,
  settle: purchaseApi.settleBillOut,
  reverse: purchaseApi.fanSettleOut,
})

/** Takes each bought line once, and only from the warehouses that the operator may use. */
export async function takeBoughtLines(bill: PurchaseReturn, lines: ReturnableLine[]) {
  const fresh = lines.filter(({ DetailID }) => !bill.details.some(({ OpDetailID }) => OpDetailID === DetailID))
  // While no warehouses are stored this is undefined for each line, so all are refused.
  const isUsable = ({ StorageID }: ReturnableLine) => stored.storage.get()?.some(({ ID }) => ID === StorageID)
  const refused = fresh.filter((line) => !isUsable(line)).map(({ PartName }) => PartName)
  // Not awaited: usable lines go in while the alert is open. Of three picked, with one already on
  // the bill and one in a foreign warehouse, one is added and one is named.
  if (refused.length) void dialog.alert(`当前操作员没有 ( ${refused.join(',')} ) 单据中所选仓库的使用的权限！`, '警告')
  await addPart(bill, bill.details, fresh.filter(isUsable), 'oldbilltocaitui', PURCHASE_RETURN)
}
