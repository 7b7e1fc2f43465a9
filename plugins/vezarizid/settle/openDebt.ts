import { reportUnexpected } from '@shared/server/failure'
import { clientApi } from '@shop/customers/clientApi'
import { figure } from '@shop/pricing/rounding'
import type { SettleHead } from './records'

/** Whoever hands out money for a return must know that the customer has yet to pay for it, or for something else. */
export async function openDebt({ ClientID, ThisRecvMoney }: SettleHead) {
  if (!ClientID || !figure(ThisRecvMoney)) return ''
  const debt = figure((await clientApi.getMoneyInfo({ ClientID }).catch(reportUnexpected))?.RecvAccLeftMoney)
  return debt > 0 ? `该客户还欠${debt}元，` : ''
}
