import { type ListQuery, where, wholeDays } from '@shared/server/listQuery'
import { ownCompany } from '@shared/session/operator'
import { stored } from '@shared/session/stored'

export const ofOwnCompany = () => where('EntInnerCode', '=', ownCompany())

/** The operator's own commission from the bills that were settled on these days. */
export const commissionQuery = (from: string, to: string, pageSize: number): ListQuery => ({
  param: [
    ofOwnCompany(),
    ...wholeDays('BillSettleTime', from, to),
    where('PerfPersonID', '=', stored.loginMess.get()?.OperatorID ?? ''),
  ],
  pageIndex: 1,
  pageNumber: 1,
  pageSize,
  orderBy: 'BillSettleTime desc',
})
