import { action, actions } from '@shared/server/actions'
import type { ListRequest } from '../core/server/listRequest'
import { staffServer, stillThere } from '../core/server/staffServer'
import type { DayHead, Recheck, RecheckLine, Statistic, StatisticRow } from './records'

/** This controller spells it with a capital. */
type ByID = { NameOrID: string }
type OfDay = Pick<DayHead, 'BusinessDate' | 'EntInnerCode' | 'PentID'>

const busy = { loading: true }

export const businessApi = actions(staffServer, {
  GetBusinessList: action.list<ListRequest, StatisticRow>('/Business/GetBusinessList'),
  GetBusinessDetail: stillThere(
    action<ByID, Statistic>('/Business/GetBusinessDetail', {
      lists: ['summarys', 'services', 'dailys'],
    }),
  ),
  DeleteBusinessDetail: action<ByID>('/Business/DeleteBusinessDetail'),
  GetAddBusinessDetail: action<OfDay, Partial<Statistic> | null>('/Business/GetAddBusinessDetail', busy),
  AddBusinessDetail: action<Statistic>('/Business/AddBusinessDetail', busy),

  GetBillReviewList: action.list<ListRequest, Recheck['main']>('/Business/GetBillReviewList'),
  GetBillReviewDetail: stillThere(action<ByID, Recheck>('/Business/GetBillReviewDetail', { lists: ['billreviewds'] })),
  GetAddBillDetail: action.list<OfDay, RecheckLine>('/Business/GetAddBillDetail', busy),
  AddBillDetail: action<Recheck>('/Business/AddBillDetail', busy),
  DeleteBillDetail: action<ByID>('/Business/DeleteBillDetail'),
  GetLY: action<object>('/Business/GetLY'),
})
