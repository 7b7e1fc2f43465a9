import { isOn } from '@shared/helpers/records'
import { shopOption } from '@shared/session/options'
import { appStore } from '@shared/store/appStore'
import { describeBill } from '@shop/bills/describeBill'
import { PURCHASE } from '@shop/core/billTypes'
import { isTraceabilityOn } from '@shop/core/traceability'
import { purchasePrice } from '@shop/pricing/sums'
import { blankDelivery, incomingDelivery, movesStockAtFirst, outgoingDelivery } from '../heads'
import { purchaseApi } from '../purchaseApi'
import { Freight, type PurchaseBill } from '../records'

const FEES_BECOME_COST = 400093

/** Whether the editor was opened to buy what another bill takes out at once. */
export const isBuyInOut = () => appStore.purchaseType === 'buyInOut'

const blank = (): PurchaseBill => ({
  flag: 1,
  ClientPriceType: '0',
  master: {
    ...blankDelivery(PURCHASE),
    FlagUnSettle: 0,
    WuLiuPayType: Freight.notChosen,
    FlagSettleStorageIn: movesStockAtFirst(),
    FlagShareOtherFee: Number(shopOption(FEES_BECOME_COST) === '1'),
  },
  details: [],
  signpic: [],
  Accounts: [],
})

export const purchaseBill = describeBill<PurchaseBill>({
  type: PURCHASE,
  right: 1115,
  blank,
  load: (key) => purchaseApi.getBillInfo({ ...key, flag: 0 }),
  incoming(bill) {
    incomingDelivery(bill)
    bill.master.FlagShareOtherFee = Number(isOn(bill.master.FlagShareOtherFee))
  },
  sum: purchasePrice,
  save: (bill, loading) => purchaseApi.saveBillInfo(outgoingDelivery(bill), loading),
  void: purchaseApi.delBill,
  settle: (key) => purchaseApi.settleBill({ ...key, uploadVuzevUd: Number(isTraceabilityOn()) }),
  reverse: purchaseApi.fanSettle,
})
