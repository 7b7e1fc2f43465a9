import { currDate } from '@shared/helpers/date'
import { isOn } from '@shared/helpers/records'
import { ownCompany } from '@shared/session/operator'
import { shopOption } from '@shared/session/options'
import { getUserRight, Right } from '@shared/session/rights'
import { stored } from '@shared/session/stored'
import { refuse } from '@shared/ui/form/refusal'
import { billApi } from './billApi'

const OTHERS_BILLS = 2515
const BILL_DATE = 2520
const REDATE_OPTION = 101006
const MAINTENANCE_UPLOAD_OPTION = 400100

/**
 * What the server checks for each step. A code is a sum of bits, one for each check, and only the server knows what
 * they mean.
 */
export const CHECKS = {
  purchase: 26,
  purchaseReturn: 54,
  sale: 432,
  transferOut: 30,
  takePart: 14,
  /** In shops that want one check more. */
  takePartStrictly: 14 + 256,
  /** A service bill or a return, before its settlement screen opens. */
  service: 962,
  /** The same, from the page that says the bill is saved. */
  savedService: 962 + 8 + 16,
  /** On the settlement screen, where the bill has been saved with its payments. */
  paidService: 1022,
  completion: 54,
  /** A full repair, before its settlement screen opens, and on it. */
  fullRepair: 714,
  paidFullRepair: 254,
} as const

/** The server's own check before a settlement. `CheckCode` is one of `CHECKS`. */
export async function checkBill(BillType: number | string, BillID: string, CheckCode: number, loading = false) {
  const { master, detail } = await billApi.checkBill({ BillType, BillID, CheckCode }, loading)
  return Number(master) === 0 || refuse(detail)
}

/** Whether the month of this date is still open. */
export async function monthCheck(date: string) {
  const closed = await billApi.getMonthTime({ EntInnerCode: ownCompany() })
  return !(isOn(closed?.FlagSettle) && date < closed.EndDate)
}

/** As `monthCheck`, and tells the user when the month is closed. */
export const demandOpenMonth = async (date: string) => (await monthCheck(date)) || refuse('单据已经月结不允许重新结算')

export const hasEditRight = ({ OperatorID }: { OperatorID?: string }) =>
  !OperatorID || getUserRight(OTHERS_BILLS, Right.open) || OperatorID === stored.loginMess.get()?.OperatorID

export const mayChangeBillDate = () => getUserRight(BILL_DATE, Right.open)

/** Dates a draft that is taken up again today, in a shop that wants it so. */
export function setBillDate<Field extends string>(
  head: { OperatorID?: string; FlagUnSettle?: number } & { [Name in NoInfer<Field>]?: string | null },
  field: Field,
) {
  if (shopOption(REDATE_OPTION) !== '1' || !hasEditRight(head) || !mayChangeBillDate()) return
  if (field === 'ServiceSettleDate' && (isOn(head.FlagUnSettle) || !head[field])) return
  const dates: { [Name in Field]?: string | null } = head
  dates[field] = currDate()
}

/** Whether settled bills of this business category go to the maintenance-record upload. */
export function setEJWH(category: string) {
  const entry = stored.otherInfo.get()?.BusinessCategory?.find(({ SimpleName }) => SimpleName === category)
  return isOn(entry?.NumValue3) && isOn(shopOption(MAINTENANCE_UPLOAD_OPTION))
}
