import { isOn } from '@shared/helpers/records'
import type { DeliveryHead } from '../records'

/** The total and the badge of a purchase's or a return's card. */
export function standingOf({ BillMoneySum: total, FlagUnSettle, YuEMoney = 0 }: DeliveryHead) {
  if (isOn(FlagUnSettle)) return { total, status: '反结算', color: '1' }
  return YuEMoney > 0 ? { total, status: '未结清', color: '8' } : { total }
}
