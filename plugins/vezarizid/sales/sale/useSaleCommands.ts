import { openScreen, useScreen } from '@shared/screens'
import { getUserRight, Right } from '@shared/session/rights'
import { dialog } from '@shared/ui/dialog'
import { toast } from '@shared/ui/toast'
import { openPrintHistory } from '@shop/bills/print/history'
import { printBill } from '@shop/bills/print/printBill'
import { isBegun } from '@shop/bills/questions'
import { shareBill } from '@shop/bills/share/shareBill'
import type { Work } from '@shop/bills/useCommands'
import { SALE } from '@shop/core/billTypes'
import { isBelowCost } from '@shop/pricing/partMoney'
import { serviceScreens } from '@shop/service/routes'
import { toPaySuccess } from '@shop/settle/paySuccess'
import { supplyScreens } from '@shop/supply/routes'
import { afterSaleSettled } from '../finishSale'
import { saleScreens } from './routes'
import type { Sale } from './useSale'

const WARN_BELOW_COST = 2505

/** What the editor's bar and menu do. Each runs under the bill's lock. */
export function useSaleCommands(sale: Sale, isFormValid: () => boolean) {
  const { bill, beside } = sale
  const screen = useScreen()
  const head = () => bill.record.master

  function acceptsBelowCost() {
    const names = [...new Set(bill.record.details.filter(isBelowCost).map(({ PartName }) => PartName))]
    if (!names.length || !getUserRight(WARN_BELOW_COST, Right.open)) return true
    return dialog.confirm(`商品名称为${names.join('、')}的商品，低于成本价，继续么？`)
  }

  const checkAndSave = async (stored?: Work) => bill.mayStore() && isFormValid() && sale.save(stored)
  const saveToSettle = async () => sale.hasLines() && (await acceptsBelowCost()) && checkAndSave()

  async function settle() {
    if (bill.may(Right.settle) && (await saveToSettle()))
      await screen.goOn(saleScreens.saleSettle, {
        billInfo: bill.record,
        cardInfo: beside.cardInfo,
        clientInfo: beside.customer,
      })
  }

  /** For a draft that the customer has paid by scan: it is settled as it was saved. */
  async function settlePaid() {
    if (!bill.may(Right.settle)) return
    await bill.settle(() => {
      afterSaleSettled(bill.record, beside.customer)
      return toPaySuccess(screen, SALE, bill.record, 1)
    })
  }

  const openDrafts = () => bill.may(Right.modify) && sale.openDrafts(saleScreens.saleDrafts, checkAndSave)

  /** An order that is imported takes the place of the bill at hand. */
  const openPlatformOrders = async () =>
    (!isBegun(bill.record) || (await sale.mayGiveWay(checkAndSave))) && screen.goOn(supplyScreens.platformSales)

  async function share() {
    head().SaleOutUrl = (await shareBill(head())) ?? head().SaleOutUrl
  }

  return {
    settlePaid,
    openDrafts,
    actions: [{ text: '结算', onClick: settle }],
    more: [
      { text: '打印', onClick: () => checkAndSave(() => printBill(SALE, head())) },
      { text: '打印记录', onClick: () => openPrintHistory(head()) },
      { text: '打开', onClick: openDrafts },
      { text: '作废', onClick: () => sale.discard('操作成功') },
      { text: '保存', onClick: () => checkAndSave(() => toast.succeed('操作成功')) },
      { text: '佣金分配', onClick: () => openScreen(serviceScreens.commissionSplit, { BillInfo: bill.record }) },
      { text: 'Partavo订单', onClick: openPlatformOrders },
      { text: '分享二维码', onClick: share },
    ],
  }
}
