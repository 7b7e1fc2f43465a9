import { isOn } from '@shared/helpers/records'
import { openScreen } from '@shared/screens'
import { demandRight, Right } from '@shared/session/rights'
import { stored } from '@shared/session/stored'
import { refuse } from '@shared/ui/form/refusal'
import { openPrintHistory } from '@shop/bills/print/history'
import { printBill } from '@shop/bills/print/printBill'
import { billScreens } from '@shop/bills/routes'
import { PURCHASE } from '@shop/core/billTypes'
import { isTraceabilityOn } from '@shop/core/traceability'
import { ticked } from '@shop/lines/frame/section'
import { supplyScreens } from '@shop/supply/routes'
import type { Purchase } from '../editor/usePurchase'
import { buyForCar } from '../forCars/needs'
import type { PurchaseBill } from '../records'
import { purchaseScreens } from '../routes'

const TRADE_HISTORY = 1165

const TRACED_ORDERS = {
  text: '追溯平台订单',
  onClick: () => openScreen(supplyScreens.tracedBills, { paramName: 'zhuisu' }),
}

function buysFromHeadOffice() {
  const { IsMain, HasMainData } = stored.operatorbaseinfo.get() ?? {}
  return !isOn(IsMain) && isOn(HasMainData)
}

function openHistory({ master: { ClientID, ClientName }, details }: PurchaseBill) {
  if (!demandRight(TRADE_HISTORY, Right.open)) return
  if (!ClientID) return refuse('请选择供应商', 'party')
  const [line, ...others] = ticked(details)
  const part = line && !others.length && { ID: line.ID, PartID: line.PartID, PartName: line.PartName }
  return openScreen(purchaseScreens.tradeHistory, { MoreQuery: { ClientID, ClientName, ...part } })
}

/** What the edition offers under 更多 and above the goods. Nothing comes into a bill that waits for approval. */
export function purchaseMenu(purchase: Purchase<PurchaseBill>) {
  const { bill, approval, checkAndSave, mayGiveWay, goOn, draftEntries } = purchase
  const head = () => bill.record.master
  // Of these two, the chosen one takes the bill's place.
  const platformOrders = {
    text: 'Partavo订单',
    onClick: async () => (await mayGiveWay()) && goOn(supplyScreens.platformPurchases, { paramName: 'fqr' }),
  }
  const mallOrders = {
    text: '商城订单',
    onClick: async () => (await mayGiveWay()) && goOn(supplyScreens.mallOrders, { paramName: 'shopbill' }),
  }
  const whileOpen = <Entry>(...entries: Entry[]) => (approval.readOnly ? [] : entries)
  const traced = isTraceabilityOn() ? whileOpen(TRACED_ORDERS) : []

  const edition = stored.ProductVersion.get()
  if (edition === 'garviolt') return { menu: [...draftEntries, ...traced], sources: [] }
  if (edition === 'delmora') {
    const orders = buysFromHeadOffice() ? mallOrders : platformOrders
    return { menu: [...draftEntries, orders, ...traced], sources: [] }
  }

  const forCar = () => buyForCar(bill.record)
  const addPictures = () =>
    openScreen(billScreens.billPicturesScreen, { BillInfo: bill.record, paramName: 'purchasePic' })
  const menu = [
    { text: '打印', onClick: () => checkAndSave(() => printBill(PURCHASE, head())) },
    { text: '打印记录', onClick: () => openPrintHistory(head()) },
    ...draftEntries,
    ...whileOpen<{ text: string; onClick(): unknown }>(
      { text: '上传图片', onClick: addPictures },
      { text: '专车专采', onClick: forCar },
      { text: '历史交易', onClick: () => openHistory(bill.record) },
      platformOrders,
    ),
    ...traced,
  ]
  return { menu, sources: [{ text: '专车专采', run: forCar }] }
}
