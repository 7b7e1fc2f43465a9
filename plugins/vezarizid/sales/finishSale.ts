import { toast } from '@shared/ui/toast'
import { sendToBoundAccounts } from '@shop/bills/notices/weChat'
import type { SaleBill } from './records'
import { saleBillApi } from './saleApi'

const WECHAT_MALL_ORDER = 90201

/** What follows a settled sale. Nothing waits for it. */
export function afterSaleSettled(bill: SaleBill, client?: SaleBill['Client'], sendWX = true) {
  const { OpBillNo, opBillNo, OpBillType, opBillType, WuLiuBillNo, WClientName } = bill.master
  const orderNo = OpBillNo || opBillNo
  if (orderNo && Number(OpBillType || opBillType) === WECHAT_MALL_ORDER)
    saleBillApi
      .updWXOrderState({ wxOrderBillNo: orderNo, LogisticsNo: WuLiuBillNo, LogisticsName: WClientName })
      .catch(() => toast.info('修改微信订单状态失败!'))

  if (sendWX) sendToBoundAccounts(client, bill, 14)
  if (sendWX && WClientName && WuLiuBillNo) sendToBoundAccounts(client, bill, 21)
  sendToBoundAccounts(client, bill, 8, 'saleOut')
}
