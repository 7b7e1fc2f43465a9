import { action, actions } from '@shared/server/actions'
import type { ListQuery } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'
import type { BillKey } from '@shop/bills/records'
import type { Estimate, EstimateRow } from './records'

export const assessApi = actions(shopServer, {
  getAssessDetail: action<Partial<BillKey>, Estimate>('FW15001', {
    fixed: { flag: 0 },
    lists: ['Item', 'Part', 'Imgs'],
  }),
  saveAssessInfo: action<Estimate, BillKey>('FW15002', { loading: true }),
  getAssessList: action.page<ListQuery, EstimateRow>('FW15003'),
  getAssessListByPart: action.page<ListQuery, EstimateRow>('FW15004'),
  getAssessListByItem: action.page<ListQuery, EstimateRow>('FW15005'),
  deleteAssessInfo: action<BillKey>('FW15006'),
})
