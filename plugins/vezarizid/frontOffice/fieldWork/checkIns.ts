import { formatDate } from '@shared/helpers/date'
import { where, wholeDays } from '@shared/server/listQuery'
import { ownCompany } from '@shared/session/operator'
import { stored } from '@shared/session/stored'
import { outsourceSignApi } from '../signApi'
import { CHECK_IN_KINDS, CheckInKind, type SignInfo } from './records'

/** Only the edition with dispatch orders tells the kinds apart. */
export const tellsKinds = () => stored.ProductVersion.get() === 'garviomrev'

export const kindOf = ({ CheckInType }: SignInfo) => CHECK_IN_KINDS[Number(CheckInType)] ?? CHECK_IN_KINDS[0]!
export const isTrip = (info: SignInfo) => kindOf(info).value !== CheckInKind.clockIn

export const addressOf = ({ position, address }: Partial<SignInfo>) =>
  (position ? `${position},` : '') + (address ?? '')

export async function countOwnToday() {
  const param = [
    where('PersonName', '=', stored.loginUserinfo.get()?.EmpName ?? ''),
    ...wholeDays('CheckInTime', formatDate(), formatDate()),
    where('EntInnerCode', '=', ownCompany()),
  ]
  return (await outsourceSignApi.signList({ param, pageIndex: 1, pageSize: 1 })).total
}
