import { currDate } from '@shared/helpers/date'
import { toast } from '@shared/ui/toast'
import { sendToBoundAccounts } from '@shop/bills/notices/weChat'
import { Source } from '@shop/pricing/lineKinds'
import type { SaleBill } from './records'
import { saleBillApi } from './saleApi'

/** What follows a settled sale. Nothing waits for it. */
export function afterSaleSettled(bill: SaleBill, client?: SaleBill['Client'], sendWX = true) {
  const { OpBillNo, opBillNo, OpBillType, opBillType, WuLiuBillNo, WClientName } = bill.master
  const orderNo = OpBillNo || opBillNo
  if (orderNo && Number(OpBillType || opBillType) === Source.weChatShopOrder)
    saleBillApi
      .updWXOrderState({ wxOrderBillNo: orderNo, LogisticsNo: WuLiuBillNo, LogisticsName: WClientName })
      .catch(() => toast.info('修改微信订单状态失败!'))

  if (sendWX) sendToBoundAccounts(client, bill, 14)
  if (sendWX && WClientName && WuLiuBillNo) {
    // The bill was loaded before it was settled, so the server's time is not in it yet.
    const shipped = { ...bill, master: { ...bill.master, BillSettleTime: currDate() } }
    sendToBoundAccounts(client, shipped, 21)
  }
  sendToBoundAccounts(client, bill, 8, 'saleOut')
}
