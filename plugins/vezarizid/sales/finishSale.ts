import { currDate } from '@shared/helpers/date'
import { toast } from '@shared/ui/toast'
import { sendToBoundAccounts } from '@shop/bills/notices/weChat'
import { publicLink } from '@shop/bills/share/shareBill'
import { Source } from '@shop/pricing/lineKinds'
import type { SaleBill } from './records'
import { saleBillApi } from './saleApi'

/** Both notices lead to the bill's public page. They go without it when its link cannot be had. */
async function announce(settled: SaleBill, client: SaleBill['Client']) {
  // The bill was loaded before it was settled, so the server's time is not in it yet.
  const master = { ...settled.master, BillSettleTime: currDate() }
  const bill = { ...settled, master }
  master.SaleOutUrl ||= (await publicLink(master).catch(() => undefined))?.url ?? ''
  sendToBoundAccounts(client, bill, 14)
  if (master.WClientName && master.WuLiuBillNo) sendToBoundAccounts(client, bill, 21)
}

/** What follows a settled sale. Nothing waits for it. */
export function afterSaleSettled(bill: SaleBill, client: SaleBill['Client'], sendWX = true) {
  const { OpBillNo, opBillNo, OpBillType, opBillType, WuLiuBillNo, WClientName } = bill.master
  const orderNo = OpBillNo || opBillNo
  if (orderNo && Number(OpBillType || opBillType) === Source.weChatShopOrder)
    saleBillApi
      .updWXOrderState({ wxOrderBillNo: orderNo, LogisticsNo: WuLiuBillNo, LogisticsName: WClientName })
      .catch(() => toast.info('修改微信订单状态失败!'))

  if (sendWX && (client.ClientOpenID || client.ClientMainOpenID)) void announce(bill, client)
  sendToBoundAccounts(client, bill, 8, 'saleOut')
}
