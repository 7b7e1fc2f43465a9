import { reportUnexpected } from '@shared/server/failure'
import { asMoney, figure } from '@shop/pricing/rounding'
import type { ServiceHead } from '@shop/service/records'
import { returnBill } from '@shop/service/serviceBill'

/** Whoever hands out money for a return must know that the customer had paid from the card. Points are off the lines already. */
export async function paidByCard({ ThisRecvMoney, BackBillID: ID, BackBillNo: BillNo = '' }: ServiceHead) {
  if (!ID || !figure(ThisRecvMoney)) return ''
  const source = await returnBill.load({ ID, BillNo }).catch(reportUnexpected)
  const paid = asMoney(source?.master.UseSCardMoney)
  return paid ? `原单储值卡支付${paid}元，` : ''
}
