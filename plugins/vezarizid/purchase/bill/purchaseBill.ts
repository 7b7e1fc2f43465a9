import { isOn } from '@shared/helpers/records'
import { shopOption } from '@shared/session/options'
import { stored } from '@shared/session/stored'
import { describeBill, draftsOf } from '@shop/bills/describeBill'
import { isTraceabilityOn } from '@shop/core/traceability'
import { Source } from '@shop/pricing/lineKinds'
import { purchasePrice } from '@shop/pricing/sums'
import { blankDelivery, incomingDelivery, movesStockByRight, outgoingDelivery } from '../heads'
import { purchaseApi } from '../purchaseApi'
import { PURCHASE } from '@shop/core/billTypes'
import { Freight, type PurchaseBill, type PurchaseBillHead } from '../records'

const FEES_BECOME_COST = 400093

/** These editions have no stock-in bill, so the goods always come in with the settlement. */
export const alwaysStocksIn = () => ['garvioqs', 'garviolt'].includes(stored.ProductVersion.get() ?? '')

const blank = (): PurchaseBill => ({
  flag: 1,
  ClientPriceType: '0',
  master: {
    ...blankDelivery(PURCHASE),
    FlagUnSettle: 0,
    WuLiuPayType: Freight.notChosen,
    FlagSettleStorageIn: Number(alwaysStocksIn() || movesStockByRight()),
    FlagShareOtherFee: Number(shopOption(FEES_BECOME_COST) === '1'),
  },
  details: [],
  signpic: [],
  Accounts: [],
})

/** The mall offers a delivery until its goods are in, also when a purchase of it has long been saved. */
async function deliveryTaker({ master: { OpBillType, OpBillNo } }: PurchaseBill) {
  if (!OpBillNo || Number(OpBillType) !== Source.mallOrder) return
  const { rows } = await draftsOf<PurchaseBillHead>(PURCHASE)({ pageIndex: 1, pageSize: -1 })
  return rows.find((draft) => draft.OpBillNo === OpBillNo)?.BillNo
}

export const purchaseBill = describeBill<PurchaseBill>({
  type: PURCHASE,
  right: 1115,
  blank,
  load: purchaseApi.getBillInfo,
  incoming(bill) {
    incomingDelivery(bill)
    bill.master.FlagShareOtherFee = Number(isOn(bill.master.FlagShareOtherFee))
  },
  sum: purchasePrice,
  save: (bill) => purchaseApi.saveBillInfo(outgoingDelivery(bill)),
  takenBy: deliveryTaker,
  void: purchaseApi.delBill,
  settle: (key) => purchaseApi.settleBill({ ...key, uploadVuzevUd: Number(isTraceabilityOn()) }),
  reverse: purchaseApi.fanSettle,
})
