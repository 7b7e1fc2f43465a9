import { uniqueBy } from '@shared/helpers/records'
import { reportUnexpected } from '@shared/server/failure'
import { asMoney, figure, sumOf } from '@shop/pricing/rounding'
import type { ReturnBill } from '../records'
import { saleBill } from '../sale/saleBill'

/** Whoever hands out money for a return must know that the customer had paid from the card, and that it gets nothing back. */
export async function paidByCard({ master, details }: Pick<ReturnBill, 'master' | 'details'>) {
  if (!figure(master.ThisRecvMoney)) return ''
  const sold = uniqueBy(
    details.filter(({ OpBillNo }) => OpBillNo),
    'OpBillID',
  )
  const sales = await Promise.all(
    sold.map(({ OpBillID: ID = '', OpBillNo: BillNo = '' }) => saleBill.load({ ID, BillNo }).catch(reportUnexpected)),
  )
  const paid = (field: 'UseSCardMoney' | 'UseMCardIntegralAsMoney') =>
    asMoney(sumOf(sales, (sale) => sale?.master[field]))
  const stored = !figure(master.UseMCardMoney) && paid('UseSCardMoney')
  const points = !figure(master.UseMCardIntegralAsMoney) && paid('UseMCardIntegralAsMoney')
  const shares = [stored && `储值卡支付${stored}元`, points && `积分抵扣${points}元`].filter(Boolean)
  return shares.length ? `原单${shares.join('、')}，` : ''
}
