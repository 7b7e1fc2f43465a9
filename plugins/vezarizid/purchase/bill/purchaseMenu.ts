import { PURCHASE } from '@shop/core/billTypes'
import { supplyScreens } from '@shop/supply/routes'
import { purchaseScreens } from '../routes'
import { isOn } from '@shared/helpers/records'
import { openScreen } from '@shared/screens'
import { demandRight, Right } from '@shared/session/rights'
import { stored } from '@shared/session/stored'
import { openBillPictures } from '@shop/bills/pictures/pictures'
import { openPrintHistory } from '@shop/bills/print/history'
import { printBill } from '@shop/bills/print/printBill'
import { refuse } from '@shared/ui/form/refusal'
import { isTraceabilityOn } from '@shop/core/traceability'
import { ticked } from '@shop/lines/frame/section'
import type { Purchase } from '../editor/usePurchase'
import { buyForCar } from '../forCars/needs'
import type { PurchaseBill } from '../records'

const TRADE_HISTORY = 1165

const orders = (text: string, list: typeof supplyScreens.mallOrders, paramName: string) => ({
  text,
  onClick: () => openScreen(list, { paramName }),
})
const PLATFORM_ORDERS = orders('Partavo订单', supplyScreens.platformPurchases, 'fqr')
const MALL_ORDERS = orders('商城订单', supplyScreens.mallOrders, 'shopbill')
const TRACED_ORDERS = orders('追溯平台订单', supplyScreens.tracedBills, 'zhuisu')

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
export function purchaseMenu({ bill, approval, checkAndSave, draftEntries }: Purchase<PurchaseBill>) {
  const head = () => bill.record.master
  const whileOpen = <Entry>(...entries: Entry[]) => (approval.readOnly ? [] : entries)
  const traced = isTraceabilityOn() ? whileOpen(TRACED_ORDERS) : []

  const edition = stored.ProductVersion.get()
  if (edition === 'garviolt') return { menu: [...draftEntries, ...traced], sources: [] }
  if (edition === 'delmora') {
    const ordered = whileOpen(buysFromHeadOffice() ? MALL_ORDERS : PLATFORM_ORDERS)
    return { menu: [...draftEntries, ...ordered, ...traced], sources: [] }
  }

  const forCar = () => buyForCar(head())
  const menu = [
    { text: '打印', onClick: async () => (await checkAndSave()) && printBill(PURCHASE, head()) },
    { text: '打印记录', onClick: () => openPrintHistory(head()) },
    ...draftEntries,
    ...whileOpen<{ text: string; onClick(): unknown }>(
      { text: '上传图片', onClick: () => openBillPictures(bill.record, 'purchasePic') },
      { text: '专车专采', onClick: forCar },
      { text: '历史交易', onClick: () => openHistory(bill.record) },
      PLATFORM_ORDERS,
    ),
    ...traced,
  ]
  return { menu, sources: [{ text: '专车专采', run: forCar }] }
}
